#pragma once

#include "data/player/attempts/PlayOnItem.h"
#include "engine/base/RefMap.h"

// The offers to play on, which grow dearer within an attempt.
class PlayOnCfg : public Ref {
public:
    explicit PlayOnCfg(const quarn2d::QNArray* array);

    // The last offer stands for all later ones. Null for a number that is left out.
    PlayOnItem* getPlayOnItemByNum(int num) const { return items.get(std::clamp(num, PlayOnItem::kVideoNum, maxNum)); }

private:
    RefMap<int, PlayOnItem> items;
    int maxNum = 0;
};
