/*
 * Starts a touch with all three places equal, so that its delta is zero, and keeps one place back
 * whenever it moves on.
 */
#include "engine/events/Touch.h"

#include "engine/scene/Node.h"

Touch* Touch::create(int id, const Vec2& location) { return make<Touch>(id, location); }

bool Touch::init(int newId, const Vec2& point) {
    id = newId;
    location = previousLocation = startLocation = point;
    return true;
}

void Touch::moveTo(const Vec2& point) {
    previousLocation = location;
    location = point;
}

bool Touch::hits(const Node* node, const Rect& rect) const { return rect.contains(node->toNode(location)); }
