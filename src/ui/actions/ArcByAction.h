#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/base/Geometry.h"

// Leads a node around a point, from where it stands. The angle is in radians, clockwise positive.
class ArcByAction : public IntervalAction {
public:
    static ArcByAction* create(float duration, const Vec2& centre, float angle) {
        return makeWith<ArcByAction>(&ArcByAction::initWithDuration, duration, centre, angle);
    }
    bool initWithDuration(float duration, const Vec2& centre, float angle);

    void startWithTarget(Node* node) override;
    void update(float progress) override;
    ArcByAction* clone() const override;
    ArcByAction* reverse() const override;

private:
    Vec2 startPosition;
    Vec2 arcCentre;
    float arcAngle = 0;
};
