#include "engine/scene/Layer.h"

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
