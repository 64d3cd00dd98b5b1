/*
 * Plays a timed sequence on a cover layer above two scenes: the cover fades in, showIncoming swaps
 * which scene is visible behind it, the cover fades out, and the director is given the new scene.
 * The outgoing scene gets its exit hooks in two parts, one from onEnter and the others from
 * onExit.
 */
#include "engine/scene/FadeTransition.h"

#include "engine/actions/Actions.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/ColorLayer.h"
#include "engine/scene/Director.h"

bool FadeTransition::init(float newDuration, Scene* scene) {
    if (!scene || !Scene::init()) return false;
    duration = newDuration;
    incomingScene = scene;
    outgoingScene = Director::sharedInstance()->getRunningScene();
    sceneOrder();
    return true;
}

void FadeTransition::onEnter() {
    Scene::onEnter();
    Director::sharedInstance()->getEventDispatcher()->setEnabled(false);
    if (outgoingScene) outgoingScene->onExitTransitionDidStart();
    incomingScene->setVisible(false);
    incomingScene->onEnter();

    ColorLayer* cover = ColorLayer::create(Color4(0, 0, 0, 0));
    addChild(cover);
    cover->runAction(sequence({
        fadeIn(duration / 2),
        call([this] { showIncoming(); }),
        fadeOut(duration / 2),
        call([this] { Director::sharedInstance()->replaceScene(incomingScene); }),
    }));
}

void FadeTransition::showIncoming() {
    if (outgoingScene) outgoingScene->setVisible(false);
    incomingScene->setVisible(true);
}

void FadeTransition::onExit() {
    Scene::onExit();
    if (outgoingScene) {
        outgoingScene->onExit();
        outgoingScene->cleanup();
        // Undoes the hiding by showIncoming, so that a scene kept for later use is visible when it
        // runs again.
        outgoingScene->setVisible(true);
        outgoingScene = nullptr;
    }
    Director::sharedInstance()->getEventDispatcher()->setEnabled(true);
    incomingScene->onEnterTransitionDidFinish();
}
