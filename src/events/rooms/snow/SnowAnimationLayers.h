#pragma once

#include "engine/scene/Node.h"

class SnowRoomBuildItem;

// What flies when a slot of a snow room is bought. Both tell how many seconds that takes; 0 without an item.

// Lies in the room, and scrolls with it.
class SnowRoomAnimationLayer : public Node {
public:
    static SnowRoomAnimationLayer* create() { return make<SnowRoomAnimationLayer>(); }

    // From the counter, whose held display counts down with them.
    float playFlowerFlyAnim(SnowRoomBuildItem* item);
};

// Lies above the home screen's buttons.
class MainSnowAnimationLayer : public Node {
public:
    static MainSnowAnimationLayer* create() { return make<MainSnowAnimationLayer>(); }

    // To the gift at the end of the room's bar.
    float flySlotLightToBox(const SnowRoomBuildItem* item);
};
