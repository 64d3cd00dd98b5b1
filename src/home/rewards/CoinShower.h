#pragma once

#include "engine/base/Geometry.h"

#include <functional>

class Node;

// Ten spinning coins that appear around a reward, bob, and fly to the counter one by one, while the amount rises from
// where they were. It needs the sheet "Common/TreasureRewardNum".
struct CoinShower {
    // In the parent.
    Vec2 from;
    Vec2 to;
    int amount = 0;

    // `release` runs when the first coin lands, or at once when there are none to show. Answers when the last one does.
    float fly(Node* parent, std::function<void()> release) const;
};
