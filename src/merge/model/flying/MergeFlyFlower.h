#pragma once

#include "merge/model/flying/MergeFlyFlowerCfg.h"
#include "merge/model/flying/MergeFlyer.h"

// A flower that flies across the map, and becomes a money tree when it is caught.
class MergeFlyFlower : public MergeFlyer {
public:
    // In the pixels of the layout: its size, and how far it keeps from its neighbours in a wave.
    static constexpr float kFlyFlowerWidth1620 = 168;
    static constexpr float kFlyFlowerHeight1620 = 202.5f;
    static constexpr float kFlyFlowerDistanceMinX = 179.2f;
    static constexpr float kFlyFlowerDistanceMaxX = 392;
    static constexpr float kFlyFlowerDistanceMinY = 216;
    static constexpr float kFlyFlowerDistanceMaxY = 472.5f;

    using MergeFlyer::MergeFlyer;

    // Drawn anew each time.
    int getMoneyTreeLevel() const { return MergeFlyFlowerCfg::getFlyFlowerToMoneyTreeLevel(); }
};
