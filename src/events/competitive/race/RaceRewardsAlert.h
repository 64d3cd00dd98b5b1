#pragma once

#include "rewards/flights/RewardFan.h"
#include "ui/dialogs/Dialog.h"

class RaceRound;
class UISpineAnimation;

// The box of a won round. Its contents are granted and saved as the dialog is made; one tap opens it, and a second
// flies them home.
class RaceRewardsAlert : public Dialog {
public:
    // Null, and nothing is granted, where the round has no box for the player's place.
    static RaceRewardsAlert* create(RaceRound* round) { return make<RaceRewardsAlert>(round); }
    using Dialog::init;
    bool init(RaceRound* round);

    // All has landed; the dialog goes a little later.
    std::function<void(RaceRewardsAlert*)> didClaimAllCallback;

    void openBoxWhenTouch();
    void close() override { openBoxWhenTouch(); }
    void onTouchEnded(Touch*, Event*) override { openBoxWhenTouch(); }
    void didShow() override;

private:
    enum class State { Closed, Opening, Open };

    void addBox(int place);
    void playEntrance() override;
    void openReward();
    void idleGift();
    void playExit() override;

    State state = State::Closed;
    // Null when its files are missing.
    UISpineAnimation* box = nullptr;
    Node* tapLabel = nullptr;
    RewardFan fan;
};
