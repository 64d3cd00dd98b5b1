/*
 * Moves nodes in and out with an overshoot at the resting end. Each function first stops all the
 * node's running actions, so an earlier slide cannot pull against the new one, but unrelated
 * actions end too.
 */
#include "ui/actions/Slides.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Node.h"
#include "ui/util/Fitted.h"

namespace {
constexpr float kInTime = 0.5f;
}

// Here from is an offset from the place, used as given; slideInFrom passes its own through fitted.
void slideIn(Node* node, const Vec2& place, const Vec2& from) {
    node->stopAllActions();
    node->setPosition(place + from);
    node->runAction(backOut(moveTo(kInTime, place)));
}

void slideOut(Node* node, const Vec2& place, const Vec2& end, float time) {
    node->stopAllActions();
    node->setPosition(place);
    node->runAction(backIn(moveTo(time, end)));
}

void slideInFrom(Node* node, const Vec2& from, float time, float wait) {
    const Vec2 place = node->getPosition();
    node->stopAllActions();
    node->setPosition(place + fitted(from));
    node->runAction(sequence({delay(wait), backOut(moveTo(time, place))}));
}

void slideOutBy(Node* node, const Vec2& by, float time, float wait) {
    node->stopAllActions();
    // The goal is worked out now, before the wait, from where the node stands at the call.
    node->runAction(sequence({delay(wait), backIn(moveTo(time, node->getPosition() + fitted(by)))}));
}

void stepIn(Node* node, const Vec2& from, const Vec2& to, float time) {
    node->stopAllActions();
    node->setPosition(from);
    node->setOpacity(0);
    node->runAction(spawn({backOut(moveTo(time, to)), fadeIn(0.1f)}));
}

void stepOut(Node* node, const Vec2& from, const Vec2& to) {
    node->stopAllActions();
    node->setPosition(from);
    node->setOpacity(255);
    // The fade begins at 0.24 seconds and lasts 0.06, so it ends together with the move at 0.3.
    node->runAction(spawn({backIn(moveTo(0.3f, to)), sequence({delay(0.24f), fadeOut(0.06f)})}));
}
