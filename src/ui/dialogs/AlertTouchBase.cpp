/*
 * Decides whether a touch is a tap beside the dialog. The start of the touch records where it
 * began and whether that lay in a block, moving can spoil it, and the end calls `close` if nothing
 * spoke against it. The blocks are fixed rectangles in window coordinates, added by `initFrame`
 * and by subclasses.
 */
#include "ui/dialogs/AlertTouchBase.h"

#include <algorithm>

bool AlertTouchBase::initFrame(const Frame& shell) {
    if (!Dialog::initFrame(shell)) return false;
    if (!look.block.exists) return true;
    const Size size = container->getContentSize() * alertContainerScale();
    // Half of what the container leaves free: a window of 1000 x 2000 and a scaled size of 680 x
    // 850 give the corner (160, 575).
    const Vec2 corner = (Vec2(getContentSize()) - Vec2(size)) / 2;
    addTouchBlock(corner.x, corner.y + fitted(look.block.shift), size.width, size.height + fitted(look.block.extra));
    return true;
}

AlertTouchBase* AlertTouchBase::enbaleTouchOutBlockClose() {
    touchOutBlockClose = true;
    return this;
}

AlertTouchBase* AlertTouchBase::disableTouchOutBlockClose() {
    touchOutBlockClose = false;
    return this;
}

void AlertTouchBase::addTouchBlock(float x, float y, float width, float height) {
    touchBlocks.emplace_back(x, y, width, height);
}

void AlertTouchBase::addTouchBlock(const Node* part) {
    const Vec2 a = part->toWorld({});
    const Vec2 b = part->toWorld(Vec2(part->getContentSize()));
    // A mirrored part has its corners swapped, so the smaller one is the origin: x from 300 to 200
    // becomes 200 with width 100.
    addTouchBlock(std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y));
}

bool AlertTouchBase::isInBlock(const Vec2& point) const {
    return std::ranges::any_of(touchBlocks, [&](const Rect& block) { return block.contains(point); });
}

bool AlertTouchBase::onTouchBegan(Touch* touch, Event*) {
    if (!getParent() || !isVisible()) return false;
    if (!touchOutBlockClose) {
        // Counting the touch as begun inside keeps `onTouchEnded` from closing, while the dialog
        // still claims it.
        touchBeganInBlock = true;
        return true;
    }
    touchMoved = false;
    touchBeganLocation = touch->getLocation();
    touchBeganInBlock = isInBlock(touchBeganLocation);
    return true;
}

void AlertTouchBase::onTouchMoved(Touch* touch, Event*) {
    // Measured from the start, so slow drags add up: (3, 4) away is 5 and counts. Coming back does
    // not undo it.
    if (touchBeganLocation.distance(touch->getLocation()) >= touchMoveSlop) touchMoved = true;
}

void AlertTouchBase::onTouchEnded(Touch* touch, Event*) {
    if (!touchBeganInBlock && !touchMoved && !isInBlock(touch->getLocation())) close();
}

void AlertTouchBase::onTouchCancelled(Touch*, Event*) {
    touchBeganInBlock = false;
    touchMoved = false;
    touchBeganLocation = {};
}
