#pragma once

#include "engine/base/Ref.h"

#include <tuple>

class MergeBuildSlotData;

// A step in the building of a land on the merge map.
class TAEventMergeBuild : public Ref {
public:
    static TAEventMergeBuild* create(MergeBuildSlotData* slot, int level) {
        return makeValue<TAEventMergeBuild>(slot, level);
    }
    TAEventMergeBuild(MergeBuildSlotData* slot, int level);

    auto fields() const { return std::tuple(mapID, landID, slotID, level); }

private:
    int mapID = 0;
    int landID = 0;
    int slotID = 0;
    int level;
};
