#pragma once

#include "engine/scene/Node.h"

class RoomData;

// Tells what completing a snow room will give, in one row of tiles or two.
class SnowRoomDetailBubble : public Node {
public:
    // Null for a room without rewards.
    static SnowRoomDetailBubble* create(RoomData* room) { return make<SnowRoomDetailBubble>(room); }

    using Node::init;
    bool init(RoomData* room);
};
