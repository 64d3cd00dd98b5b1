/*
 * Gives a scene the window's size and a central anchor, then answers whatever Node::init does.
 */
#include "engine/scene/Scene.h"

#include "engine/scene/Director.h"

bool Scene::init() {
    setAnchorIgnoredForPosition(true);
    setAnchorPoint({0.5f, 0.5f});
    setContentSize(Director::sharedInstance()->getWindowSize());
    return Node::init();
}
