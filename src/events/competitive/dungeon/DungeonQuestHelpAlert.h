/*
 * Passes both a close and the end of a touch on to dismiss, so a tap anywhere on it ends the page.
 * The node pointers are filled by init and used by the entrance.
 */
#pragma once

#include "ui/dialogs/Dialog.h"

#include <array>

class UISpineAnimation;

// The rules of the dungeon quest on one page, over its board.
class DungeonQuestHelpAlert : public Dialog {
public:
    static DungeonQuestHelpAlert* create() { return make<DungeonQuestHelpAlert>(); }
    bool init() override;

    void close() override { dismiss(); }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

private:
    void playEntrance() override;
    void playExit() override;

    UISpineAnimation* pictures = nullptr;
    Node* stamp = nullptr;
    Node* titleLabel = nullptr;
    Node* ruleLabel = nullptr;
    std::array<Node*, 3> stepLabels{};
    Node* tapLabel = nullptr;
};
