#include "ui/actions/Entrances.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Node.h"

void fadeInAfter(Node* node, float wait, float time) {
    node->setOpacity(0);
    node->runAction(sequence({delay(wait), show(), fadeIn(time)}));
}

void popInAfter(Node* node, float wait, float peak, float growTime, float settleTime) {
    const float scale = node->getScaleX();
    node->setScale(0);
    node->runAction(sequence({delay(wait), scaleTo(growTime, peak * scale), scaleTo(settleTime, scale)}));
}

void fadeOutAfter(Node* node, float wait, float time) {
    node->setOpacity(255);
    node->runAction(sequence({delay(wait), fadeOut(time)}));
}
