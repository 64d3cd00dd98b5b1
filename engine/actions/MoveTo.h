#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/base/Geometry.h"

// Moves a node from where it stands at the start to a point, overwriting whatever else moves it. Subclasses may aim it
// anew while it runs.
class MoveTo : public IntervalAction {
public:
    static MoveTo* create(float duration, const Vec2& position) { return make<MoveTo>(duration, position); }
    virtual bool init(float duration, const Vec2& position);
    virtual bool init(float duration, const Vec3& position);
    void startWithTarget(Node* node) override;
    void update(float progress) override;
    MoveTo* clone() const override;

protected:
    Vec3 startPosition;
    Vec3 positionDelta;
    Vec3 endPosition;
};
