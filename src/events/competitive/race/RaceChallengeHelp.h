#pragma once

#include "events/competitive/race/parts/RaceBoxPeek.h"
#include "ui/dialogs/HelpOverlay.h"

#include <array>

class UISpineAnimation;

// The rules of the open race, over its board, whose sheets it uses. That of the knights also shows what each round
// wins.
class RaceChallengeHelp : public HelpOverlay {
public:
    static RaceChallengeHelp* create() { return make<RaceChallengeHelp>(); }
    bool init() override;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void addHints();
    void addProgress();
    void progressBoxAction(Node* box, int roundID);
    bool isOnProgress(const Touch* touch) const;
    void playEntrance() override;
    void playExit() override;

    UISpineAnimation* pictures = nullptr;
    Node* stamp = nullptr;
    Node* titleLabel = nullptr;
    Node* subtitleLabel = nullptr;
    std::array<Node*, 3> hintLabels{};
    Node* tapLabel = nullptr;
    // Null for the boats.
    Node* progress = nullptr;
    RaceBoxPeek peek;

    Vec2 touchStart;
    // It has neither moved, nor begun on the bar.
    bool isPlainTap = false;
};
