#pragma once

#include "engine/base/RefVector.h"
#include "merge/model/flying/MergeBalloonData.h"
#include "merge/model/flying/MergeFlyFlower.h"

// The waves of flying flowers. A wave needs one of a small stock, which refills by the server's clock, and uses it up
// with its first catch. What is in the air is not saved.
class MergeFlyData : public SavedData {
public:
    // The least time between a wave and a balloon, in seconds.
    static constexpr double kFlyItemGapTime = 5;

    using SavedData::SavedData;

    MergeBalloonData* getBalloonData();

    bool isFlyFlowerEnabled() const { return MergeFlyFlowerCfg::isEnabled(); }
    const RefVector<MergeFlyFlower>& getFlyingFlowers() const { return flowers; }
    double getLastFlyingFlowerDate() const { return lastWaveDate; }
    int getFlyFlowerNum() const { return stock; }
    // Adds the waves that have been regained.
    void updateFlyFlowerNum();

    // Launches a wave that trails to the left of the point, when one is due.
    void checkAndFlyOutFlyFlowers(const Vec2& launchPoint);
    void flyFlowerTapped(const MergeFlyFlower* flower);
    void flyFlowerOutOfMap(const MergeFlyFlower* flower) { flowers.remove(flower); }

protected:
    void describe(SavedFields& fields) override;

private:
    enum class Row { Lower = -1, Middle, Upper };

    void updateNextFlyingFlowerDate();
    void placeWave(const Vec2& launchPoint);
    // Answers the flower's x.
    float createFlyFlowerAtPosition(const Vec2& base, Row row, bool firstColumn);
    void useUpWave();

    int stock = MergeFlyFlowerCfg::kMaxNum;
    // When the wait for the next of the stock began; 0 while it is full.
    double fillDate = 0;
    double lastWaveDate = 0;
    // 0 until it is drawn.
    double nextWaveDate = 0;
    int lastWaveSize = 0;
    int lastWaveCatches = 0;
    RefVector<MergeFlyFlower> flowers;
    RefPtr<MergeBalloonData> balloonData;
};
