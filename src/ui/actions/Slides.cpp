#include "ui/actions/Slides.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Node.h"

namespace {
constexpr float kInTime = 0.5f;
}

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
