#pragma once

#include "engine/scene/Node.h"

class RoomData;

// Tells what completing a main room will give.
class RoomDetailBubble : public Node {
public:
    // Null for a room without rewards.
    static RoomDetailBubble* create(RoomData* room, bool arrowOnTop) {
        return make<RoomDetailBubble>(room, arrowOnTop);
    }

    using Node::init;
    bool init(RoomData* room, bool arrowOnTop);
};
