#pragma once

#include "data/player/rewards/Reward.h"
#include "engine/base/RefVector.h"

#include <map>

namespace quarn2d {
class QNArray;
}

// What the player's first level boxes hold, by the number of boxes opened before them.
class MergeLevelBoxCfg : public Ref {
public:
    explicit MergeLevelBoxCfg(const quarn2d::QNArray* entries);

    int getMaxCfgIndex() const { return maxIndex; }
    // Null for an opening that is left to chance.
    const RefVector<Reward>* getCfgRewards(int index) const;

private:
    int maxIndex = 0;
    std::map<int, RefVector<Reward>> openings;
};
