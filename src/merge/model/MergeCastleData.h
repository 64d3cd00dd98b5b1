#pragma once

#include "merge/model/MergeGateData.h"

// The way into the castle and its rooms.
class MergeCastleData : public MergeGateData {
public:
    static constexpr int kUnlockLevel = 11;

    explicit MergeCastleData(quarn2d::QNCodingMark* mark) : MergeGateData(mark, kUnlockLevel) {}
};
