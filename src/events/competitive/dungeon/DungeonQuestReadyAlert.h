#pragma once

#include "ui/dialogs/Dialog.h"

#include <array>
#include <vector>

class DungeonQuestMainAlert;
class UISpineAnimation;

// The search for the other players of a new round: a crowd gathers around the player. Once it is complete, a tap leads
// to the board.
class DungeonQuestReadyAlert : public Dialog {
public:
    static DungeonQuestReadyAlert* create() { return make<DungeonQuestReadyAlert>(); }
    bool init() override;

    // The board is shown; this dialog is about to fade.
    std::function<void(QNAlertBase*, DungeonQuestMainAlert*)> willDismissWithBoardCallback;

    using Dialog::dismiss;
    void dismiss(Animation style) override;
    void close() override { dismiss(); }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }
    void loadResources() override;

private:
    void addCrowd();
    void playEntrance() override;
    void addPlayerCountWhenAvatarDisplay();
    void playExit() override;

    UISpineAnimation* pictures = nullptr;
    std::array<Node*, 3> labels{};
    Node* light = nullptr;
    std::vector<Node*> crowd;
    Node* counter = nullptr;
    Digits* counterLabel = nullptr;
    Node* tapLabel = nullptr;
    int shownCount = 0;
};
