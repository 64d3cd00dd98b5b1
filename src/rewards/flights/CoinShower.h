#pragma once

#include "engine/base/Geometry.h"

#include <functional>

class Node;

// Of the sheet "Common/TreasureRewardNum".
inline constexpr const char* kRisingAmountDigits = "TreasureRewardNum/";
// "+500" grows at a place in the parent, rises and fades.
void showRisingAmount(Node* parent, const Vec2& place, int amount, int z = 0, const char* prefix = kRisingAmountDigits);

// Ten spinning coins that appear around a reward, bob, and fly to the coin counter one by one, while the amount rises
// from where they were. It needs the sheet "Common/TreasureRewardNum".
struct CoinShower {
    // In the parent.
    Vec2 from;
    int amount = 0;
    // Where the coins appear: in the lengths of the layout, from the start.
    Rect scatter = {{-120, -77}, {240, 200}};
    // The amount rises from so far beside the reward.
    Vec2 amountOffset = {};
    // Whether the start is heard, and whether the counter bounces at every coin.
    bool jingles = true;
    bool hitsCounter = true;

    // `release` runs when the first coin lands, or at once when there are none to show. Answers when the last one does.
    float fly(Node* parent, std::function<void()> release) const;
};

// How long a way of that length in design units takes what flies to the home screen's upper edge.
float flightTimeToCounter(float length);
