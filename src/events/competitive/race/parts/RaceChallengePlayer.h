#pragma once

#include "data/events/race/RacePlayer.h"
#include "ui/words/Texts.h"

class UISpineAnimation;

// A boat or a knight on the race's board, with the levels that it has won in a bubble.
class RaceChallengePlayer : public Node {
public:
    // What it has yet to run, in levels. A knight that has fallen runs up to its mark, and then anew from the start.
    struct Move {
        int from = 0;
        int to = 0;
        int fallsAt = 0;

        int getLevels() const { return std::abs(fallsAt + to - from); }
    };

    // Null without a racer.
    static RaceChallengePlayer* create(RacePlayer* racer) { return make<RaceChallengePlayer>(racer); }
    using Node::init;
    bool init(RacePlayer* racer);

    RacePlayer* getRacePlayer() const { return racePlayer; }
    Move move;

    // The numbers are the animations' lengths. Boats do not fall.
    void playIdleAnim();
    float playMoveAnim();
    float playFallDownAnim();
    float playRebornAnim();

    void updateScore();
    // Counts up, never down, and is done a little before a run of that length.
    void startUpdateScore(float seconds);

private:
    struct Look;

    const Look& getLook() const;
    void updatingScore(float delta);

    RefPtr<RacePlayer> racePlayer;
    UISpineAnimation* skeleton = nullptr;
    Node* bubble = nullptr;
    Digits* scoreLabel = nullptr;
    float shownScore = 0;
    int targetScore = 0;
    float countRate = 0;
};
