#pragma once

#include "data/saves/SavedData.h"
#include "merge/model/flying/MergeBalloon.h"

// When the video balloon may fly: while a video is ready, a few times a day, with pauses, all by the device's clock.
class MergeBalloonData : public SavedData {
public:
    using SavedData::SavedData;

    bool isBalloonEnabled();
    MergeBalloon* getFlyingBalloon() const { return balloon; }
    // 0 when there was no launch, or when it lies in the future because the clock has been corrected since.
    double getLastFlyingDate() const;
    int getWatchedNum() const { return watchedNum; }

    // Launches one from just left of the point, when one is due.
    void checkAndFlyOutBalloon(const Vec2& launchPoint);
    void flyingBalloonWatched();
    void flyingBalloonOutOfMap() { balloon = nullptr; }
    // Starts the count anew on a new day.
    void updateNum();

protected:
    void describe(SavedFields& fields) override;

private:
    bool isDue();

    int watchedNum = 0;
    double watchedDate = 0;
    double lastFlyingDate = 0;
    RefPtr<MergeBalloon> balloon;
    bool enabled = false;
};
