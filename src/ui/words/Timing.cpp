/*
 * Ties delayed steps and event listening to the life of a node. runAfter() runs a delay and a call
 * as one action of the node. listen() adds an Ear as a child, which joins the event centre on
 * entering the scene and leaves it on exit, so it follows its parent in and out.
 */
#include "ui/words/Timing.h"

#include "engine/actions/Actions.h"
#include "framework/core/events/QNEventCenter.h"

using quarn2d::QNEvent;
using quarn2d::QNEventCenter;

namespace {

class Ear : public Node {
public:
    Ear(std::string event, std::function<void(QNEvent*)> hear) : event(std::move(event)), hear(std::move(hear)) {}

    void onEnter() override {
        Node::onEnter();
        QNEventCenter::sharedInstance()->addListener(event, this, &Ear::heard);
    }
    void onExit() override {
        QNEventCenter::sharedInstance()->removeListener(event, this);
        Node::onExit();
    }

private:
    // The centre goes on with a delivery during which the node has left.
    void heard(QNEvent* posted) {
        if (isRunning()) hear(posted);
    }

    std::string event;
    std::function<void(QNEvent*)> hear;
};

}

Action* runAfter(Node* node, float seconds, std::function<void()> step) {
    return node->runAction(sequence({delay(seconds), call(std::move(step))}));
}

void listen(Node* node, const std::string& event, std::function<void(QNEvent*)> hear) {
    node->addChild(makeValue<Ear>(event, std::move(hear)));
}

void listen(Node* node, const std::string& event, std::function<void()> hear) {
    // The wrapper drops the event, so both overloads end in the same Ear.
    listen(node, event, [hear = std::move(hear)](QNEvent*) { hear(); });
}
