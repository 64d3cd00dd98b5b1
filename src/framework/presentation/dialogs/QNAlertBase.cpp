#include "framework/presentation/dialogs/QNAlertBase.h"

#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "framework/presentation/actions/QNActionCommon.h"

namespace quarn2d {

namespace {

constexpr int kMenuZOrder = 10;

// How far a dialog swings past the middle when it drops in, and past both ends of its way when it slides.
constexpr float kDropSwing = 40;
constexpr float kSlideSwing = 15;

// A dialog that pops away swells to the first and has gone at the second.
constexpr float kSwollen = 1.1f;
constexpr float kShrunken = 0.8f;

// A dialog's container with what its ways in and out depend on.
struct Mover {
    Node* container;
    float scale;
    Vec2 offset;
    Size window;
    Size layer;

    // Where it rests.
    Vec2 center() const { return Vec2(window) / 2 + offset; }
    Vec2 aboveWindow() const { return {center().x, window.height + container->getContentSize().height / 2}; }
    float leftOfWindow() const { return container->getContentSize().width / 2 - window.width; }
};

IntervalAction* popIn(const Mover& dialog) {
    dialog.container->setAnchorPoint({0.5f, 0.5f});
    dialog.container->setPosition(dialog.center());
    dialog.container->setScale(0);
    return QNActionCommon::scaleUp(dialog.scale);
}

IntervalAction* popOut(const Mover& dialog) {
    return sequence({scaleTo(0.2f, kSwollen * dialog.scale), spawn({fadeTo(0.1f, 0), scaleTo(0.1f, kShrunken)})});
}

IntervalAction* dropIn(const Mover& dialog) {
    dialog.container->setPosition(dialog.aboveWindow());
    return sequence({
        sineIn(moveTo(0.25f, dialog.center())),
        sineInOut(moveTo(0.15f, dialog.center() + Vec2(0, kDropSwing))),
        sineOut(moveTo(0.15f, dialog.center())),
    });
}

IntervalAction* riseOut(const Mover& dialog) {
    return sequence({
        sineOut(moveTo(0.15f, dialog.center() - Vec2(0, kDropSwing))),
        sineIn(moveTo(0.25f, dialog.aboveWindow())),
    });
}

IntervalAction* slide(const Vec2& start, const Vec2& end) {
    Vec2 swing(end.x > start.x ? kSlideSwing : -kSlideSwing, 0);
    return sequence({moveTo(0.1f, start - swing), sineInOut(moveTo(0.25f, end + swing)), moveTo(0.15f, end)});
}

IntervalAction* slideInFrom(float x, const Mover& dialog) {
    Vec2 start(x, dialog.center().y);
    dialog.container->setPosition(start);
    return slide(start, dialog.center());
}

IntervalAction* slideOutTo(float x, const Mover& dialog) {
    return slide(dialog.container->getPosition(), {x, dialog.layer.height / 2 + dialog.offset.y});
}

IntervalAction* leftIn(const Mover& dialog) { return slideInFrom(dialog.leftOfWindow(), dialog); }
IntervalAction* leftOut(const Mover& dialog) { return slideOutTo(dialog.leftOfWindow(), dialog); }
IntervalAction* rightIn(const Mover& dialog) {
    return slideInFrom(dialog.window.width + dialog.container->getContentSize().width / 2, dialog);
}
IntervalAction* rightOut(const Mover& dialog) {
    return slideOutTo(dialog.window.width + dialog.layer.width / 2, dialog);
}

struct Motion {
    // Puts the container where its way begins, and tells the way.
    IntervalAction* (*way)(const Mover&);
    // Until the dialog counts as arrived or gone.
    float time;
    float shadowTime;
};

struct Style {
    Motion entrance;
    Motion exit;
};

// In the order of QNAlertBase::Animation.
constexpr Style kStyles[] = {
    {{nullptr, 0, 0}, {nullptr, 0, 0}},
    {{popIn, 0.5f, 0.5f}, {popOut, 0.3f, 0.3f}},
    {{dropIn, 0.55f, 0.55f}, {riseOut, 0.5f, 0.4f}},
    {{leftIn, 0.5f, 0.5f}, {leftOut, 0.5f, 0.4f}},
    {{rightIn, 0.5f, 0.5f}, {rightOut, 0.5f, 0.4f}},
};

const Style& styleOf(QNAlertBase::Animation animation) {
    auto index = static_cast<std::size_t>(animation);
    return kStyles[index < std::size(kStyles) ? index : 0];
}

Size windowSize() { return Director::sharedInstance()->getWindowSize(); }

Mover moverOf(QNAlertBase* alert, Node* container) {
    return {container, alert->alertContainerScale(), alert->alertOffset(), windowSize(), alert->getContentSize()};
}

}

bool QNAlertBase::init() {
    if (!QNLayerBase::init()) return false;
    enableTouch();

    shadowLayer = ColorLayer::create({0, 0, 0, 0});
    addChild(shadowLayer);

    container = Node::create();
    container->setAnchorPoint({0.5f, 0.5f});
    container->setPosition(Vec2(windowSize()) / 2 + alertOffset());
    container->setScale(alertContainerScale());
    container->setOpacityCascading(true);
    addChild(container);

    bgNode = getBGNode();
    if (bgNode) {
        const Size& size = bgNode->getContentSize();
        container->setContentSize({size.width * bgNode->getScaleX(), size.height * bgNode->getScaleY()});
        bgNode->setAnchorIgnoredForPosition(false);
        bgNode->setAnchorPoint({0.5f, 0.5f});
        bgNode->setPosition(Vec2(container->getContentSize()) / 2);
        container->addChild(bgNode);
    }

    menu = Menu::create();
    container->addChild(menu, kMenuZOrder);
    return true;
}

void QNAlertBase::showInNode(Node* parent) { showInNode(parent, animation); }

void QNAlertBase::showInNode(Node* parent, Animation style) {
    if (!parent || showing || dismissing) return;
    RefPtr<QNAlertBase> held(this);
    willShow();

    const Motion& entrance = styleOf(style).entrance;
    setPosition(0, 0);
    shadowLayer->stopAllActions();
    shadowLayer->setOpacity(entrance.way ? 0 : shadowOpacity());
    container->stopAllActions();
    container->setOpacity(255);
    container->setScale(alertContainerScale());
    if (entrance.way) {
        shadowLayer->runAction(fadeTo(entrance.shadowTime, shadowOpacity()));
        container->runAction(entrance.way(moverOf(this, container)));
    }
    takePlaceIn(parent);
    if (entrance.way) {
        runAction(sequence({delay(alertEntranceTime(entrance.time)), call([this] { didShow(); })}));
    } else {
        didShow();
    }
}

void QNAlertBase::takePlaceIn(Node* parent) {
    parent->addChild(this, alertZorder(), alertTag());
    // A finger that rests on a button below would open another dialog on top of this one.
    Director::sharedInstance()->getEventDispatcher()->cancelTouches();
}

void QNAlertBase::willShow() {
    showing = true;
    menuWasEnabled = menu->isEnabled();
    menu->setEnabled(false);
    tell(willShowCallback, this);
}

void QNAlertBase::didShow() {
    showing = false;
    menu->setEnabled(menuWasEnabled);
    tell(didShowCallback, this);
}

void QNAlertBase::dismiss() { dismiss(animation); }

void QNAlertBase::dismiss(Animation style) {
    if (showing || dismissing) return;
    RefPtr<QNAlertBase> held(this);
    willDismiss();

    const Motion& exit = styleOf(style).exit;
    // Out of sight no animation would ever end.
    if (!exit.way || !getParent()) {
        didDismiss();
        return;
    }
    shadowLayer->stopAllActions();
    shadowLayer->runAction(fadeTo(exit.shadowTime, 0));
    // It goes back there once it is out of sight, for an entrance that only shows it.
    Vec2 place = container->getPosition();
    container->runAction(exit.way(moverOf(this, container)));
    runAction(sequence({delay(exit.time), call([this, place] {
                            container->setPosition(place);
                            didDismiss();
                        })}));
}

void QNAlertBase::willDismiss() {
    dismissing = true;
    menuWasEnabled = menu->isEnabled();
    menu->setEnabled(false);
    tell(willDismissCallback, this);
}

void QNAlertBase::didDismiss() {
    RefPtr<QNAlertBase> held(this);
    menu->setEnabled(menuWasEnabled);
    // A hidden dialog keeps its actions, to go on when it is shown again.
    removeFromParentAndCleanup(!hiddenByPush);
    tell(didDismissCallback, this);
    if (!hiddenByPush) didClose();
    dismissing = false;
}

void QNAlertBase::didClose() {
    if (parentAlert) parentAlert->didClose();
    tell(didCloseCallback, this);
}

void QNAlertBase::pushAlert(QNAlertBase* child) { pushAlert(child, Animation::Right, Animation::Left); }

void QNAlertBase::pushAlert(QNAlertBase* child, Animation childIn, Animation selfOut) {
    if (!child || !getParent() || showing || dismissing) return;
    // Without an animation the dialog leaves its parent before the child holds it; and any call-back may drop the
    // child.
    RefPtr<QNAlertBase> held(this);
    RefPtr<QNAlertBase> heldChild(child);
    RefPtr<Node> parent = getParent();
    hiddenByPush = true;
    dismiss(selfOut);
    child->setParentAlert(this);
    child->showInNode(parent, childIn);
}

void QNAlertBase::popAlert() { popAlert(Animation::Left, Animation::Right); }

void QNAlertBase::popAlert(Animation parentIn, Animation selfOut) {
    if (showing || dismissing) return;
    RefPtr<QNAlertBase> held(this);
    if (parentAlert) {
        // One that is still on its way out cannot come back yet: the pop is tried again with the next tick.
        if (parentAlert->isDismissing()) {
            runAction(call([=, this] { QNAlertBase::popAlert(parentIn, selfOut); }));
            return;
        }
        parentAlert->hiddenByPush = false;
        parentAlert->showInNode(getParent(), parentIn);
    }
    setParentAlert(nullptr);
    dismiss(selfOut);
}

void QNAlertBase::enableTouch() { listenToTouches(swallowTouches); }
void QNAlertBase::disableTouch() { ignoreTouches(); }

bool QNAlertBase::onTouchBegan(Touch*, Event*) { return true; }

void QNAlertBase::onKeyReleased(KeyCode code, Event* event) {
    if (code != KeyCode::Back || hiddenByPush) return;
    // Nothing below reacts while the dialog moves.
    if (showing || dismissing) {
        event->setHandled(true);
    } else {
        QNLayerBase::onKeyReleased(code, event);
    }
}

}
