#pragma once

#include "engine/actions/MoveTo.h"

namespace quarn2d {

// Moves a node to a point along a path that may be replaced while it runs.
class QNMoveTo : public MoveTo {
public:
    static QNMoveTo* create(float duration, const Vec2& position) { return make<QNMoveTo>(duration, position); }

    // Goes on along the new path from the progress reached.
    virtual void set(const Vec2& start, const Vec2& end);
    Vec2 getStartPosition() const { return startPosition.xy(); }
    Vec2 getEndPosition() const { return endPosition.xy(); }
};

}
