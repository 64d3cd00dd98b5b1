#pragma once

#include "engine/base/Ref.h"

#include <tuple>

class MergeArea;

// An area of the merge map whose cloud has been lifted.
class TAEventMergeUnlock : public Ref {
public:
    static TAEventMergeUnlock* create(MergeArea* area, int level) { return makeValue<TAEventMergeUnlock>(area, level); }
    TAEventMergeUnlock(MergeArea* area, int level);

    auto fields() const { return std::tuple(mapID, landID, areaID, level); }

private:
    int mapID = 0;
    int landID = 0;
    int areaID = 0;
    int level;
};
