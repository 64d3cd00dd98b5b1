#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <string>

namespace quarn2d {
class QNEvent;
}

// Does something after so many seconds. It is an action of the node: it waits while the node is out of the scene, and
// ends with it.
Action* runAfter(Node* node, float seconds, std::function<void()> step);

// Keeps a function of the node called once a second for as long as the condition holds. The function itself ends with
// this:
//
//     tickWhile(this, now <= end, &Offer::updateTime);
template <class T> void tickWhile(Node* node, bool goesOn, void (T::*tick)(float)) {
    if (!goesOn) {
        node->unschedule(tick);
    } else if (!node->isScheduled(tick)) {
        node->schedule(tick, 1);
    }
}

// Lets a node hear an event of the event centre whenever it is in the scene. Called once, when the node is built. The
// ear is an empty child of the node.
void listen(Node* node, const std::string& event, std::function<void(quarn2d::QNEvent*)> hear);
void listen(Node* node, const std::string& event, std::function<void()> hear);
