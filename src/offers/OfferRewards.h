#pragma once

#include "rewards/flights/RewardFlight.h"

struct HolidayItems;

// What the dialogs share that show the goods of an offer.

// Up to five rewards stand in one row; six stand four over two, and more five over the rest.
struct RewardRows {
    float single = 0;
    float upper = 0;
    float lower = 0;

    Vec2 placeOf(int index, int count) const;
};

// A holiday's avatar and its frame. One that is not configured is left out, and keeps its place.
RefVector<RewardNode> avatarKitNodes(const HolidayItems& kit);
inline constexpr int kAvatarKitPlaces = 2;

// Null is passed over.
void fadeAway(std::initializer_list<Node*> parts, float time);
