#pragma once

#include "engine/actions/IntervalAction.h"

namespace quarn2d {

// Moves a node along one axis to a coordinate. The other axis stays free, and whatever else moves the node along this
// one adds up with the move.
class QNMoveAxis : public IntervalAction {
public:
    virtual bool init(float duration, float coordinate);
    void startWithTarget(Node* node) override;
    void update(float progress) override;

protected:
    virtual float getCoordinate() const = 0;
    virtual void setCoordinate(float value) = 0;
    float getDestination() const { return destination; }

private:
    float destination = 0;
    float delta = 0;
    float start = 0;
    // What this action set last; a difference since then is somebody else's.
    float previous = 0;
};

}
