#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

class Node;

// One finger from the moment it is put down until it is lifted: the same object all the time, updated in place. Whoever
// keeps it may read it later and hand it on.
class Touch : public Ref {
public:
    static Touch* create(int id, const Vec2& location);
    bool init(int id, const Vec2& location);

    // Unique while the finger is down.
    int getId() const { return id; }
    // In design units of the window.
    const Vec2& getLocation() const { return location; }
    const Vec2& getPreviousLocation() const { return previousLocation; }
    const Vec2& getStartLocation() const { return startLocation; }
    Vec2 getDelta() const { return location - previousLocation; }
    void moveTo(const Vec2& point);
    // Whether the finger is down and heard. A listener that keeps a touch it has not claimed, or one that was forgotten
    // while the dispatch was off, learns only here that it has ended.
    bool isDown() const { return down; }
    void lift() { down = false; }

    // Whether it lies in the rectangle, which is given in the node's own space.
    bool hits(const Node* node, const Rect& rect) const;

private:
    int id = 0;
    bool down = true;
    Vec2 location;
    Vec2 previousLocation;
    Vec2 startLocation;
};
