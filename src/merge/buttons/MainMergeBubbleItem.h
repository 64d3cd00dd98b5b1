#pragma once

#include "ui/buttons/MainMenuItem.h"

class FiniteAction;
class MergeBubble;
class MergeBubbleItem;
class MergeButtonBubbleNode;

// The merge map's main bubble on its cushion. It shows the items that wait in it, one after another.
class MainMergeBubbleItem : public MainMenuItem {
public:
    // One that starts empty shows its first item when that has flown in.
    static MainMergeBubbleItem* create(MergeBubble* bubble, bool startsEmpty, const Callback& callback) {
        return make<MainMergeBubbleItem>(bubble, startsEmpty, callback);
    }
    MainMergeBubbleItem();
    ~MainMergeBubbleItem() override;
    using MainMenuItem::init;
    bool init(MergeBubble* bubble, bool startsEmpty, const Callback& callback);

    MergeBubble* getMergeBubble() const { return mergeBubble; }
    MergeButtonBubbleNode* getBubbleNode() const { return bubbleNode; }

    // While items fly in it keeps what it shows, and ignores both updates.
    void pauseUpdateDisplay();
    void resumeUpdateDisplay();
    void updateToDisplayItem(MergeBubbleItem* item);
    // Goes on to the next item.
    void updateDisplay();

    bool needRunShowAction() const { return showActionDue; }
    void setNeedRunShowAction(bool due) { showActionDue = due; }
    void runShowAction();
    // Tells how long it takes.
    float runDismissAction();
    void runIdleAction();
    void runTouchAction();
    // An item leaves, and one arrives.
    void runShootAction();
    void runCollectAction();

private:
    void createReminderNode() override;
    bool needDisplayReminder() override { return getReminderNum() > 1; }
    int getReminderNum() override;
    Vec2 getReminderPosition() override;
    void wobble(FiniteAction* motion);

    RefPtr<MergeBubble> mergeBubble;
    // Carries the bubble and the badge.
    Node* holder = nullptr;
    MergeButtonBubbleNode* bubbleNode = nullptr;
    bool displayPaused = false;
    bool showActionDue = false;
};
