#pragma once

#include "engine/base/Geometry.h"

#include <functional>

class Node;

// The price of a slot on its way from its counter to the slot's icon: crowns or flowers, one by one, each with a trail
// of light and a burst where it lands.
struct PriceFlight {
    const char* frame = "";
    int count = 0;
    // In the layer that they fly in.
    Vec2 from = {};
    Vec2 to = {};
    // Of the trails; the pieces fly just above.
    int z = 0;
    // For each piece.
    std::function<void()> leaves = {};
    std::function<void()> lands = {};

    // The seconds until the last piece has gone.
    float start(Node* layer) const;
};

// How long anything takes along such a curve through a room.
float roomFlightTime(const Vec2& from, const Vec2& control1, const Vec2& control2, const Vec2& to);
