#pragma once

#include "merge/model/tasks/MergeTaskItem.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Texts.h"

// The card of one mission: blue with its progress, and green with its money once it can be claimed.
class MergeMissionListItem : public MainSpriteItem {
public:
    static MergeMissionListItem* create(MergeTaskItem* task, const Callback& callback) {
        return make<MergeMissionListItem>(task, callback);
    }
    using MainSpriteItem::init;
    bool init(MergeTaskItem* shown, const Callback& callback);

    MergeTaskItem* getMergeTaskItem() const { return task; }
    void resetTaskItem(MergeTaskItem* shown);
    Vec2 getIconWorldPosition() const;

    void updateReminder();
    void updateProgress();

    // Columns count from 1: the one it stands in, and the one it is to move to.
    void setDisplayCol(int column) { displayCol = willDisplayCol = column; }
    void setWillDisplayCol(int column) { willDisplayCol = column; }
    int getWillDisplayCol() const { return willDisplayCol; }
    int getColDifference() const { return willDisplayCol - displayCol; }

private:
    void reloadNormal();
    void reloadComplete();
    void showLook(bool complete);
    void updateClaimLabel();
    void showReminderNode(MainItemReminderNode::Style style, const Spot& at);
    void playCompleteAction();
    void playProgressAction();

    RefPtr<MergeTaskItem> task;
    bool looksComplete = false;
    int shownProgress = 0;
    int displayCol = 0;
    int willDisplayCol = 0;

    Node* content = nullptr;
    Sprite* background = nullptr;
    Sprite* plate = nullptr;
    // Any of these may be null.
    Node* icon = nullptr;
    Digits* progressLabel = nullptr;
    LabelExt* claimLabel = nullptr;
    MainItemReminderNode* reminder = nullptr;
};
