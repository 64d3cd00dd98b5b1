#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

// Something that drifts across the map. The view moves it and reports where it is, so that it can go on from there.
class MergeFlyer : public Ref {
public:
    explicit MergeFlyer(const Vec2& launchPoint);

    const Vec2& getStartPosition() const { return startPosition; }
    const Vec2& getCurrentPosition() const { return currentPosition; }
    // Of the last report, on the device's clock.
    double getLastUpdateDate() const { return lastUpdateDate; }
    void updatePosition(const Vec2& position);

private:
    Vec2 startPosition;
    Vec2 currentPosition;
    double lastUpdateDate = 0;
};
