/*
 * Sets a node to its hidden or starting state at once, then runs a sequence that waits before it
 * animates. The functions return nothing and leave the actions to the node.
 */
#include "ui/actions/Entrances.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Node.h"
#include "ui/util/Fitted.h"

void fadeInAfter(Node* node, float wait, float time) {
    node->setOpacity(0);
    node->runAction(sequence({delay(wait), show(), fadeIn(time)}));
}

void popInAfter(Node* node, float wait, float peak, float growTime, float settleTime) {
    // The scale at the time of the call is where the motion ends, so it must be set before. Only
    // the horizontal one is read and used for both axes.
    const float scale = node->getScaleX();
    node->setScale(0);
    node->runAction(sequence({delay(wait), scaleTo(growTime, peak * scale), scaleTo(settleTime, scale)}));
}

void swellInAfter(Node* node, float wait) {
    node->setScale(0.5f);
    fadeInAfter(node, wait, 0.16f);
    node->runAction(sequence({delay(wait), sineInOut(scaleTo(0.23f, 1.1f)), sineInOut(scaleTo(0.27f, 1))}));
}

void dropInOneByOne(std::span<Node* const> nodes) {
    constexpr float kDropTime = 0.233f;
    for (float wait = kDropTime; Node * node : nodes) {
        // Nodes must already stand in their final places. Each starts 25 above, falls to 19 below
        // and rises back.
        const Vec2 place = node->getPosition();
        node->stopAllActions();
        node->setPosition(place + fitted(0, 25));
        node->setOpacity(0);
        node->runAction(
            sequence({delay(wait), sineInOut(spawn({moveTo(kDropTime, place - fitted(0, 19)), fadeIn(kDropTime)})),
                      sineInOut(moveTo(0.267f, place))}));
        wait += 1.0f / 3;
    }
}

void fadeOutAfter(Node* node, float wait, float time) {
    node->setOpacity(255);
    node->runAction(sequence({delay(wait), fadeOut(time)}));
}
