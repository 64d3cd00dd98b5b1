#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/base/Geometry.h"

// Throws a node about by up to the strength on each axis. However it ends, the node stands again where it stood at the
// start.
class Shake : public IntervalAction {
public:
    static Shake* create(float duration, float strength) { return make<Shake>(duration, Vec2(strength, strength)); }
    static Shake* create(float duration, const Vec2& strength) { return make<Shake>(duration, strength); }
    bool init(float duration, const Vec2& strength);
    void startWithTarget(Node* node) override;
    void update(float progress) override;
    void stop() override;
    Shake* clone() const override;

private:
    Vec2 strength;
    Vec2 startPosition;
    bool moved = false;
};
