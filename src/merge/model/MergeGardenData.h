#pragma once

#include "merge/model/MergeGateData.h"

// The way into the garden, which is the merge map.
class MergeGardenData : public MergeGateData {
public:
    static constexpr int kUnlockLevel = 35;

    explicit MergeGardenData(quarn2d::QNCodingMark* mark) : MergeGateData(mark, kUnlockLevel) {}
};
