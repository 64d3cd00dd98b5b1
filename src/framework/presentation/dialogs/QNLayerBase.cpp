/*
 * Keeps one key listener for the layer while keys are on, whose call-backs run the virtual key
 * methods, so that a subclass can step in before the released back key reaches onKeyBackAction.
 */
#include "framework/presentation/dialogs/QNLayerBase.h"

#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"

namespace quarn2d {

void QNLayerBase::enableKeyboard() {
    // Without this a second listener would replace the first, which disableKeyboard could then no
    // longer remove.
    if (keyboardEnabled) return;
    keyboardEnabled = true;
    keyboardListener = KeyListener::create();
    keyboardListener->onKeyPressed = [this](KeyCode code, Event* event) { onKeyPressed(code, event); };
    keyboardListener->onKeyReleased = [this](KeyCode code, Event* event) { onKeyReleased(code, event); };
    Director::sharedInstance()->getEventDispatcher()->addListener(keyboardListener, this);
}

void QNLayerBase::disableKeyboard() {
    if (!keyboardEnabled) return;
    keyboardEnabled = false;
    Director::sharedInstance()->getEventDispatcher()->removeListener(keyboardListener);
    keyboardListener = nullptr;
}

void QNLayerBase::onKeyReleased(KeyCode code, Event* event) {
    if (code != KeyCode::Back || !isShown() || event->isHandled()) return;
    if (onKeyBackAction()) event->setHandled(true);
}

}
