#pragma once

#include "merge/model/tiles/MergeArea.h"

// The areas whose tiles have to be healed before the next clouds go.
struct HealingAreas {
    int getHealedNum() const { return sum(&MergeArea::getHealedTilesNum); }
    int getTotalNum() const { return sum(&MergeArea::getTotalTilesNum); }

    RefVector<MergeArea> areas;

private:
    int sum(int (MergeArea::*tiles)() const) const {
        int total = 0;
        for (const MergeArea* area : areas) total += (area->*tiles)();
        return total;
    }
};
