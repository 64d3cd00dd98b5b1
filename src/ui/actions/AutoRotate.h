#pragma once

#include "engine/actions/Action.h"
#include "engine/base/Geometry.h"

// Turns a node to face where it goes, or where a reference node goes. Its picture points upwards, turned clockwise by
// the angle, in degrees. It ends when the node leaves the scene.
class AutoRotate : public Action {
public:
    static AutoRotate* create(float angle, Node* reference = nullptr) {
        return makeWith<AutoRotate>(&AutoRotate::initWithAngle, angle, reference);
    }
    bool initWithAngle(float angle, Node* reference);

    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override;

private:
    Vec2 getWatchedPosition() const;

    RefPtr<Node> referenceNode;
    Vec2 lastPosition;
    float angleOffset = 0;
};
