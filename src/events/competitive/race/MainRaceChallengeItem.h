#pragma once

#include "events/competitive/MainContestItem.h"

// The race of the boats or of the knights, with the player's place in it.
class MainRaceChallengeItem : public MainContestItem {
public:
    static MainRaceChallengeItem* create(const Callback& callback) { return make<MainRaceChallengeItem>(callback); }
    using MainContestItem::init;
    bool init(const Callback& callback) override;

    void updateRanking();
    void updateTime(float delta = 0) override;
    // The player has advanced, or fallen back.
    void playHitAnim();
    void playFallDownAnim();

private:
    bool needDisplayReminder() override;

    Digits* rankLabel = nullptr;
};
