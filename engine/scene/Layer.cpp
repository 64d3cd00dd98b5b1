/*
 * Gives a node the window's size and, on request, a touch listener bound to its handlers. The
 * touchEnabled flag pairs the two calls: a listener is added once, and taken out only after it was
 * added.
 */
#include "engine/scene/Layer.h"

#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"

Layer::Layer() {
    setAnchorIgnoredForPosition(true);
    setAnchorPoint({0.5f, 0.5f});
}

bool Layer::init() {
    setContentSize(Director::sharedInstance()->getWindowSize());
    return Node::init();
}

bool Layer::onTouchBegan(Touch*, Event*) { return false; }
void Layer::onTouchMoved(Touch*, Event*) {}
void Layer::onTouchEnded(Touch*, Event*) {}
void Layer::onTouchCancelled(Touch*, Event*) {}
void Layer::onKeyPressed(KeyCode, Event*) {}
void Layer::onKeyReleased(KeyCode, Event*) {}

void Layer::listenToTouches(bool swallowing) {
    // A second call changes nothing, not even the swallowing. To alter that, call ignoreTouches
    // first.
    if (touchEnabled) return;
    touchEnabled = true;
    touchListener = TouchListener::create();
    touchListener->setSwallowing(swallowing);
    touchListener->bind(this);
    Director::sharedInstance()->getEventDispatcher()->addListener(touchListener, this);
}

void Layer::ignoreTouches() {
    if (!touchEnabled) return;
    touchEnabled = false;
    Director::sharedInstance()->getEventDispatcher()->removeListener(touchListener);
    touchListener = nullptr;
}
