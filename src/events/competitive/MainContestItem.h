#pragma once

#include "ui/buttons/AnimatedItem.h"

class MainItemTime;

// What the buttons of the race and the dungeon share: the time that is left, and the way in which they open.
class MainContestItem : public AnimatedItem {
public:
    // Until its dialog may cover it.
    static constexpr float kUnlockTime = 0.9f;

    // Nothing happens to one that is not locked.
    void playAnimationUnlock();
    // It goes on by itself, every second, for as long as there is something to count.
    virtual void updateTime(float delta = 0) = 0;

protected:
    // The countdown stands on the given height.
    bool initContest(Type type, const Look& contestLook, const Spot& timeAt, UISpineAnimationID sparks,
                     const Callback& callback);
    void showCountdown(double endDate);

private:
    Spot countdownAt;
    UISpineAnimationID unlockEffect{};
    MainItemTime* countdown = nullptr;
};
