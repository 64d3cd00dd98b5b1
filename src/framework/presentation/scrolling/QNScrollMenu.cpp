/*
 * Hands touches to Menu only while they stay near where they began. A new touch resets that state;
 * once it strays too far, its press is given up and its end is handled as a cancel.
 */
#include "framework/presentation/scrolling/QNScrollMenu.h"

#include "framework/presentation/scrolling/QNClipLayer.h"

namespace quarn2d {

bool QNScrollMenu::init() {
    if (!Layer::init()) return false;
    setAnchorIgnoredForPosition(false);
    setAnchorPoint(Vec2());
    enableTouch();
    return true;
}

void QNScrollMenu::disableTouch() {
    ignoreTouches();
    letGo();
}

bool QNScrollMenu::onTouchBegan(Touch* touch, Event* event) {
    // A second finger must not bring back the press that the first has given up.
    if (isHeld() || isClippedAway(touch->getLocation())) return false;
    touchBeganLocation = touch->getLocation();
    pressCancelled = false;
    return Menu::onTouchBegan(touch, event);
}

void QNScrollMenu::onTouchMoved(Touch* touch, Event* event) {
    if (!isHeldBy(touch)) return;
    // Measured straight from the start, not along the path: at the default of 5, a move by (3, 4)
    // already cancels. Moving back does not restore the press.
    if (touchBeganLocation.distance(touch->getLocation()) >= moveToCancel) {
        pressCancelled = true;
        releaseItem();
    }
    if (!pressCancelled) Menu::onTouchMoved(touch, event);
}

void QNScrollMenu::onTouchEnded(Touch* touch, Event* event) {
    pressCancelled ? onTouchCancelled(touch, event) : Menu::onTouchEnded(touch, event);
}

bool QNScrollMenu::isClippedAway(const Vec2& point) const {
    for (const Node* node = getParent(); node; node = node->getParent()) {
        const auto* clip = dynamic_cast<const QNClipLayer*>(node);
        // One such ancestor that misses the point is enough, however far up it is.
        if (clip && clip->getClipTopBounds() && !clip->containsWorldPoint(point)) return true;
    }
    return false;
}

}
