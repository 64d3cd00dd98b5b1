/*
 * Carries a dialog from building to leaving. `initFrame` copies the Frame into `look`; by that,
 * showing and dismissing choose between the framework's animation and a passage that the dialog
 * plays itself. Such a passage sets `showing` or `dismissing` and ends in `didShow` or
 * `didDismiss`, and calls that come in between are ignored. A player's wish to go arrives at
 * `close`, which subclasses can answer with `leave`.
 */
#include "ui/dialogs/Dialog.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Timing.h"

namespace {

// Above all that the dialog shows, but for dialogs that stand in it.
constexpr int kCoverZOrder = 1999;

// Lies over a locked dialog and claims what reaches it, so that neither touches nor the back key
// get to the dialog beneath.
class Cover : public quarn2d::QNLayerBase {
public:
    static Cover* create() { return make<Cover>(); }
    bool init() override {
        if (!QNLayerBase::init()) return false;
        listenToTouches(true);
        enableKeyboard();
        return true;
    }
    bool onTouchBegan(Touch*, Event*) override { return true; }
    bool onKeyBackAction() override { return true; }
};

}

bool Dialog::initFrame(const Frame& shell) {
    // Has to come first: `loadResources` and the getters that the base may ask while it builds
    // read `look`.
    look = shell;
    loadResources();
    if (!QNAlertBase::init()) return false;
    setAnimation(look.animation);
    if (bgNode) shift(bgNode, look.background.at);
    if (look.backKey != Frame::BackKey::Off) enableKeyboard();
    return true;
}

Node* Dialog::getBGNode() {
    const std::string file = getBGFrameName();
    // Without a file the dialog has no background, which is why `initFrame` checks `bgNode`.
    if (file.empty()) return nullptr;
    resources.load({.dropOnly = {file}});
    return picture(file, look.background.scale);
}

MainSpriteItem* Dialog::addButton(const Button& button, ButtonAction action) {
    if (button.picture) resources.load({.dropOnly = {button.picture}});
    return putButton(menu, button, std::move(action));
}

MainSpriteItem* Dialog::addButton(Node* face, const Spot& at, ButtonAction action) {
    return putButton(menu, face, at, std::move(action));
}

MainSpriteItem* Dialog::addCloseButton(const Button& button) {
    return addButton(button, [this] {
        playButtonSound();
        close();
    });
}

void Dialog::lock(bool locked) {
    if (locked == isLocked()) return;
    // The pointer is cleared before the node goes, so `isLocked` is already false during the
    // removal. The scene tree owns the cover.
    if (!locked) return std::exchange(cover, nullptr)->removeFromParent();
    addChild(cover = Cover::create(), kCoverZOrder);
    // Another finger may rest on a button.
    Director::sharedInstance()->getEventDispatcher()->cancelTouches();
}

void Dialog::showInNode(Node* parent, Animation style) {
    if (!parent || isMoving()) return;
    // Keeps the dialog alive to the end of the function, whatever the calls below release.
    RefPtr<Dialog> held(this);
    if (!look.silent) SoundManager::playEffect(SoundEffect::Alert);
    // The test is against 0, not above it, because `kByHand` is -1 and also means a passage of its
    // own.
    if (look.ownEntrance.time != 0) {
        beginOwnEntrance(parent);
    } else {
        QNAlertBase::showInNode(parent, look.keepsAnimation ? animation : style);
    }
    playEntrance();
}

void Dialog::didShow() {
    QNAlertBase::didShow();
    settlePlaces(this);
}

void Dialog::dismiss(Animation style) {
    if (isMoving()) return;
    RefPtr<Dialog> held(this);
    // Out of sight no exit would ever end, which the base knows.
    if (look.ownExit.time != 0 && getParent()) {
        beginOwnExit();
    } else {
        QNAlertBase::dismiss(look.keepsAnimation ? animation : style);
    }
    // One that only makes way comes back, and what is on its way then lands on it.
    if (!hiddenByPush) sendPlacesToBack(this);
    // A dismissal that took effect at once leaves no parent, and then there is no exit to play.
    if (getParent()) playExit();
}

void Dialog::beginOwnEntrance(Node* parent) {
    const Frame::Passage& entrance = look.ownEntrance;
    showing = true;
    // Noted before `willShow`, where the buttons may go off, so that the earlier state is not
    // lost.
    menuWasEnabled = menu->isEnabled();
    if (entrance.announced) willShow();
    setPosition(0, 0);
    // The fade starts from nothing; with a `shadowTime` of 0 the shadow keeps its opacity.
    if (entrance.shadowTime > 0) shadowLayer->setOpacity(0);
    fadeShadow(entrance, alertShadowOpacity());
    takePlaceIn(parent);
    if (entrance.time != Frame::kByHand) runAfter(this, entrance.time, [this] { didShow(); });
}

void Dialog::beginOwnExit() {
    const Frame::Passage& exit = look.ownExit;
    dismissing = true;
    menuWasEnabled = menu->isEnabled();
    if (exit.announced) willDismiss();
    fadeShadow(exit, 0);
    if (exit.time != Frame::kByHand) runAfter(this, exit.time, [this] { didDismiss(); });
}

void Dialog::fadeShadow(const Frame::Passage& passage, float opacity) {
    if (passage.shadowTime <= 0) return;
    // A fade still under way would otherwise go on beside the new one. The opacity runs from 0 to
    // 1 and is cut to a whole byte: 0.7 becomes 178.
    shadowLayer->stopAllActions();
    shadowLayer->runAction(
        sequence({delay(passage.shadowDelay), fadeTo(passage.shadowTime, static_cast<std::uint8_t>(opacity * 255))}));
}

bool Dialog::onKeyBackAction() {
    // The key counts as used even where `close` does nothing.
    close();
    return true;
}

void Dialog::leave(Bar bar) {
    if (isMoving()) return;
    // A pushed dialog hands over to the one that pushed it, so `bar` has no effect here.
    if (getParentAlert()) return popAlert();
    if (bar == Bar::ShownBefore) HomeBar::notifyShowItems();
    dismiss();
    // Touches no member, since the dialog may be gone after `dismiss`.
    if (bar == Bar::ShownAfter) HomeBar::notifyShowItems();
}
