/*
 * Moves and scales the container in answer to fingers, flings and direct calls. The touch handlers
 * keep a list of fingers: one drags, two pinch if zooming is enabled, and lifting the last one
 * after a drag starts a fling that a timer slows frame by frame. axisX and axisY describe the
 * current limits, and the relocate methods bring content from beyond an edge back to rest. Flags
 * such as relocatingX, scrollActionRunning and decelerating mirror running actions and timers, so
 * whatever stops one of these has to reset its flag as well.
 */
#include "framework/presentation/scrolling/QNScrollLayerBase.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Director.h"
#include "framework/core/QNNumber.h"
#include "framework/presentation/actions/QNMoveX.h"
#include "framework/presentation/actions/QNMoveY.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quarn2d {

namespace {

constexpr float kFastestDeceleration = 0.99f;
// Points a second.
constexpr float kScrollSpeed = 400;
constexpr float kFastestFling = 8000;
constexpr float kSlowestFling = 1;
constexpr float kRelocationTime = 0.8f;

constexpr std::size_t kMostTouches = 4;
constexpr std::size_t kMostSamples = 10;
// A fling is as fast as the finger was in this time before it was lifted, or over this many samples.
constexpr std::chrono::milliseconds kFlingWindow{100};
constexpr std::size_t kFlingSamples = 3;
constexpr float kShortestFlingTime = 0.001f;

// Relocation and scroll actions run on the container, the zoom on the layer itself, so a tag has
// to be stopped on the right node.
enum Tag { RelocationXTag = 10, RelocationYTag = 11, ScrollTag = 12, ZoomTag = 13 };

std::chrono::nanoseconds frameTime() {
    return std::chrono::nanoseconds(std::llround(Director::sharedInstance()->getFrameTime() * 1e9));
}

float secondsOf(std::chrono::nanoseconds time) { return std::chrono::duration<float>(time).count(); }

float flingSpeed(float speed) { return std::clamp(speed, -kFastestFling, kFastestFling); }

bool isZero(float value) { return QNNumber::isFloatEqual(value, 0); }

}

bool QNScrollLayerBase::init(const Size& viewSize, const Size& contentSize) {
    if (!initContainer(viewSize, contentSize)) return false;
    containerNode->setOpacityCascading(true);
    containerNode->setColorCascading(true);
    setOpacityCascading(true);
    setColorCascading(true);
    enableTouch();
    return true;
}

void QNScrollLayerBase::onEnter() {
    QNContainerLayer::onEnter();
    // Its way back may have ended with its last time in a scene.
    relocateAtOnce();
}

void QNScrollLayerBase::onExit() {
    QNContainerLayer::onExit();
    stopAndClearTouches();
}

// What runs here ends, and with it the marks of its running.
void QNScrollLayerBase::cleanup() {
    stopAllContainerAction();
    stopUpdateScrollAction();
    stopUpdateRelocate();
    stopScrollDecelerating();
    stopZoomAction();
    QNContainerLayer::cleanup();
}

void QNScrollLayerBase::setDeceleration(float rate) {
    // Negative rates become 0 and rates from 1 up become 0.99, so the stored value stays below 1.
    deceleration = rate < 0 ? 0 : rate >= 1 ? kFastestDeceleration : rate;
}

void QNScrollLayerBase::setBounce(Bounce value) {
    bounce = value;
    clearBounceDistanceCache();
}

void QNScrollLayerBase::setBoundSize(const Size& size) {
    if (size == boundSize) return;
    boundSize = size;
    // The layer's own setContentSize leads back to setBoundSize, which would return early now that
    // boundSize is set, and the node would not receive its size.
    QNClipLayer::setContentSize(size);
    relocateAtOnce();
    clearBounceDistanceCache();
}

void QNScrollLayerBase::setScrollSize(const Size& size) {
    if (!containerNode || containerNode->getContentSize() == size) return;
    containerNode->setContentSize(size);
    relocateAtOnce();
}

Size QNScrollLayerBase::getScrollSize() const { return containerNode ? containerNode->getContentSize() : Size(); }

void QNScrollLayerBase::setMaxBounceDistanceX(float distance) {
    customMaxBounceDistanceX = distance;
    clearBounceDistanceCache();
}

void QNScrollLayerBase::setMaxBounceDistanceY(float distance) {
    customMaxBounceDistanceY = distance;
    clearBounceDistanceCache();
}

Vec2 QNScrollLayerBase::convertToContainerNodeSpace(const Vec2& worldPoint) const {
    return containerNode ? containerNode->toNode(worldPoint) : toNode(worldPoint);
}

Vec2 QNScrollLayerBase::convertContainerToWorldSpace(const Vec2& containerPoint) const {
    return containerNode ? containerNode->toWorld(containerPoint) : toWorld(containerPoint);
}

// A view of 320 over content 1000 wide at scale 1 gives -680. Content narrower than the view gives
// a positive value, and axisX then switches to fixed().
float QNScrollLayerBase::minOffsetX() { return boundSize.width - getScrollSize().width * containerNode->getScaleX(); }
float QNScrollLayerBase::minOffsetY() { return boundSize.height - getScrollSize().height * containerNode->getScaleY(); }

bool QNScrollLayerBase::isWideEnoughToScroll() {
    return getScrollSize().width * containerNode->getScaleX() >= boundSize.width;
}

bool QNScrollLayerBase::isHighEnoughToScroll() {
    return getScrollSize().height * containerNode->getScaleY() >= boundSize.height;
}

float QNScrollLayerBase::maxBounceDistanceX() {
    if (bounceDistanceCacheX >= 0) return bounceDistanceCacheX;
    // The custom distance is given in the container's units, so it grows with the scale. A
    // negative one stays negative and still means that none is set.
    float custom = customMaxBounceDistanceX * containerNode->getScaleX();
    float distance = QNScrollAxis::bounceDistance(bounce, boundSize.width, custom);
    // A pinch keeps changing the scale, so the result is not stored while it lasts. A cached -1
    // stands for not yet computed.
    if (!zooming) bounceDistanceCacheX = distance;
    return distance;
}

float QNScrollLayerBase::maxBounceDistanceY() {
    if (bounceDistanceCacheY >= 0) return bounceDistanceCacheY;
    float custom = customMaxBounceDistanceY * containerNode->getScaleY();
    float distance = QNScrollAxis::bounceDistance(bounce, boundSize.height, custom);
    if (!zooming) bounceDistanceCacheY = distance;
    return distance;
}

void QNScrollLayerBase::clearBounceDistanceCache() { bounceDistanceCacheX = bounceDistanceCacheY = -1; }

QNScrollAxis QNScrollLayerBase::axisX() {
    QNScrollAxis axis{containerNode->getPositionX(), minOffsetX(), maxOffsetX(), minBounceOffsetX(),
                      maxBounceOffsetX()};
    // Narrower content would have its low above its high; fixed() sets both to high and leaves it
    // one place to rest.
    return isWideEnoughToScroll() ? axis : axis.fixed();
}

QNScrollAxis QNScrollLayerBase::axisY() {
    QNScrollAxis axis{containerNode->getPositionY(), minOffsetY(), maxOffsetY(), minBounceOffsetY(),
                      maxBounceOffsetY()};
    return isHighEnoughToScroll() ? axis : axis.fixed();
}

void QNScrollLayerBase::setContentOffset(const Vec2& offset, bool animated) {
    Vec2 way = offset - getContentOffset();
    // The longer of the two ways sets the time: a way of (300, -800) takes 800 / 400 = 2 seconds.
    float duration = std::max(std::fabs(way.x), std::fabs(way.y)) / kScrollSpeed;
    setContentOffset(offset, animated ? duration : 0.0f);
}

void QNScrollLayerBase::setContentOffset(const Vec2& offset, float duration) {
    stopAllContainerAction();
    stopScrollDecelerating();
    stopZoomAction();
    if (duration < 0 || isZero(duration)) {
        containerNode->setPosition(offset);
        // The timer of a stopped slide is removed before checkAndRelocate, which schedules it anew
        // if the offset lies beyond an edge. In the other order the new timer would be lost.
        stopUpdateRelocate();
        checkAndRelocate();
        containerDidScrollCallback();
        return;
    }
    scrollActionRunning = true;
    // Kept in a member so that updateTweenAction can redirect the move while a zoom runs beside
    // it.
    scrollMoveAction = QNMoveTo::create(duration, offset);
    Action* scroll = sequence({
        sineInOut(scrollMoveAction),
        call([this] { didCompleteScrollAction(); }),
        call([this] { checkAndRelocate(); }),
    });
    scroll->setTag(ScrollTag);
    containerNode->runAction(scroll);
    startUpdateScrollAction();
}

void QNScrollLayerBase::scrollContainerPositionToCenter(const Vec2& position, bool animated) {
    setContentOffset(centeredOffset(position), animated);
}

void QNScrollLayerBase::scrollContainerPositionToCenter(const Vec2& position, float duration) {
    setContentOffset(centeredOffset(position), duration);
}

Vec2 QNScrollLayerBase::centeredOffset(const Vec2& position) {
    // With a view of 400 over content 1000 wide at scale 1, position 500 gives 200 - 500 = -300.
    // Position 900 would give -700 and is held at the edge, -600.
    return {axisX().resting(boundSize.width * 0.5f - position.x * containerNode->getScaleX()),
            axisY().resting(boundSize.height * 0.5f - position.y * containerNode->getScaleY())};
}

void QNScrollLayerBase::stopAllContainerAction() {
    containerNode->stopAllActions();
    // Stopped actions do not reach the calls at the end of their sequences, so the marks are reset
    // by hand.
    relocatingX = relocatingY = scrollActionRunning = false;
    scrollMoveAction = nullptr;
}

void QNScrollLayerBase::startUpdateScrollAction() {
    if (scrollActionUpdateScheduled) return;
    scrollActionUpdateScheduled = true;
    schedule(&QNScrollLayerBase::updateScrollAction);
}

void QNScrollLayerBase::stopUpdateScrollAction() {
    if (!scrollActionUpdateScheduled) return;
    scrollActionUpdateScheduled = false;
    unschedule(&QNScrollLayerBase::updateScrollAction);
}

// Timers run before actions, so the last place is told in the frame after the action has ended.
void QNScrollLayerBase::updateScrollAction(float) {
    containerDidScrollCallback();
    if (!scrollActionRunning) stopUpdateScrollAction();
}

void QNScrollLayerBase::didCompleteScrollAction() {
    scrollActionRunning = false;
    scrollMoveAction = nullptr;
}

void QNScrollLayerBase::stopScrollAction() {
    if (!scrollActionRunning) return;
    scrollActionRunning = false;
    containerNode->stopActionByTag(ScrollTag);
    scrollMoveAction = nullptr;
}

// The null test lets setBoundSize run before the container exists.
bool QNScrollLayerBase::shouldRelocateX() { return containerNode && !relocatingX && axisX().isBeyondEdge(); }
bool QNScrollLayerBase::shouldRelocateY() { return containerNode && !relocatingY && axisY().isBeyondEdge(); }

void QNScrollLayerBase::checkAndRelocate() {
    if (shouldRelocateX()) relocateContainerX(true);
    if (shouldRelocateY()) relocateContainerY(true);
}

void QNScrollLayerBase::relocateAtOnce() {
    if (shouldRelocateX()) relocateContainerX(false);
    if (shouldRelocateY()) relocateContainerY(false);
}

// What moved beside it, or changed its limits, may have left the content beyond an edge where nothing else finds it.
void QNScrollLayerBase::relocateAtRest() {
    forgetLiftedTouches();
    // While a finger, a scroll action or a fling still moves the content, a slide would work
    // against it.
    if (touches.empty() && !scrollActionRunning && !decelerating) checkAndRelocate();
}

void QNScrollLayerBase::relocateContainerX(bool animated) {
    if (animated && relocatingX) return;
    float x = axisX().resting();
    if (animated) {
        relocatingX = true;
        slideBack(QNMoveX::create(kRelocationTime, x), RelocationXTag, [this] { didRelocatedX(); });
    } else {
        // A slide still running would overwrite the new position in the next frame.
        stopRelocateX();
        jumpBack({x, containerNode->getPositionY()});
    }
}

void QNScrollLayerBase::relocateContainerY(bool animated) {
    if (animated && relocatingY) return;
    float y = axisY().resting();
    if (animated) {
        relocatingY = true;
        slideBack(QNMoveY::create(kRelocationTime, y), RelocationYTag, [this] { didRelocatedY(); });
    } else {
        stopRelocateY();
        jumpBack({containerNode->getPositionX(), y});
    }
}

void QNScrollLayerBase::slideBack(IntervalAction* move, int tag, std::function<void()> done) {
    // The target was chosen when the slide began. The limits may have changed since, so the last
    // step checks the edges once more.
    Action* slide = sequence({exponentialOut(move), call(std::move(done)), call([this] { relocateAtRest(); })});
    slide->setTag(tag);
    containerNode->runAction(slide);
    startUpdateRelocate();
}

void QNScrollLayerBase::jumpBack(const Vec2& offset) {
    Vec2 way = offset - getContentOffset();
    // zoomToLimit relocates without asking whether it is needed, and content that already rests
    // must not report a scroll.
    if (isZero(way.x) && isZero(way.y)) return;
    containerNode->setPosition(offset);
    containerDidScrollCallback();
}

void QNScrollLayerBase::stopRelocate() {
    stopRelocateX();
    stopRelocateY();
}

void QNScrollLayerBase::stopRelocateX() {
    if (!relocatingX) return;
    relocatingX = false;
    containerNode->stopActionByTag(RelocationXTag);
}

void QNScrollLayerBase::stopRelocateY() {
    if (!relocatingY) return;
    relocatingY = false;
    containerNode->stopActionByTag(RelocationYTag);
}

void QNScrollLayerBase::startUpdateRelocate() {
    if (relocateUpdateScheduled) return;
    relocateUpdateScheduled = true;
    schedule(&QNScrollLayerBase::updateRelocateScroll);
}

void QNScrollLayerBase::stopUpdateRelocate() {
    if (!relocateUpdateScheduled) return;
    relocateUpdateScheduled = false;
    unschedule(&QNScrollLayerBase::updateRelocateScroll);
}

void QNScrollLayerBase::updateRelocateScroll(float) {
    containerDidScrollCallback();
    // One timer serves both axes. stopRelocateX and stopRelocateY leave it running, and it ends
    // here after a last report.
    if (!relocatingX && !relocatingY) stopUpdateRelocate();
}

void QNScrollLayerBase::disableTouch() {
    if (!touchEnabled) return;
    QNContainerLayer::disableTouch();
    stopAndClearTouches();
}

void QNScrollLayerBase::setIsSupportMultiTouches(bool multiple) {
    if (multiple == supportMultiTouches) return;
    supportMultiTouches = multiple;
    renewTouchListener();
}

void QNScrollLayerBase::stopAndClearTouches() {
    if (touches.empty()) return;
    dragAfterPinchPending = false;
    clearDragTouch();
    clearZoomTouch();
    // The list has to be empty before relocateAtRest, which starts nothing while fingers are in
    // it.
    touches.clear();
    relocateAtRest();
}

// Refused fingers, and all fingers while the dispatch is off, are lifted without a call.
void QNScrollLayerBase::forgetLiftedTouches() {
    // Runs from the end, so that a removal does not shift the entries still to be visited.
    for (std::size_t i = touches.size(); i-- > 0;) {
        if (touches[i]->isDown()) continue;
        if (touches[i] == dragTouch) clearDragTouch();
        clearZoomTouch();
        touches.removeAt(i);
    }
}

bool QNScrollLayerBase::onTouchBegan(Touch* touch, Event*) {
    if (!isVisible() || !isParentsVisiable()) return false;
    if (getClipTopBounds() && !touch->hits(this, Rect(Vec2(), boundSize))) return false;
    // Stale fingers would count towards the limit of four and towards the two that make a pinch.
    forgetLiftedTouches();
    if (touches.size() >= kMostTouches) return false;
    addTouch(touch);
    dragAfterPinchPending = false;
    if (zoomEnabled && touches.size() == 2) {
        clearDragTouch();
        startZoomTouch();
    } else {
        // A third finger ends a pinch. As the pinch had cleared the drag, this finger then becomes
        // the dragging one.
        clearZoomTouch();
        // It stays among the touches: a second finger may begin a pinch with it.
        if (direction == Direction::None) return false;
        if (!dragTouch) startDragTouch(touch);
    }
    stopScrollDecelerating();
    stopScrollAction();
    stopZoomAction();
    // The fling or scroll stopped above may have left the content beyond an edge, so it starts
    // back even with the finger down.
    checkAndRelocate();
    return true;
}

void QNScrollLayerBase::onTouchMoved(Touch* touch, Event*) {
    forgetLiftedTouches();
    if (!touches.contains(touch)) return;
    if (zoomEnabled && touches.size() == 2) {
        pinch();
    } else if (dragTouch && dragTouch->getId() == touch->getId()) {
        drag(touch);
    } else if (dragAfterPinchPending && !dragTouch && direction != Direction::None) {
        // The finger left over from a pinch takes up the drag at its first move. The drag starts
        // from where it is now, so the content does not jump.
        dragAfterPinchPending = false;
        clearZoomTouch();
        startDragTouch(touch);
    }
}

void QNScrollLayerBase::onTouchEnded(Touch* touch, Event*) {
    if (!touches.contains(touch)) return;
    // The list may hold the last reference, and the touch is still needed below.
    RefPtr<Touch> kept = touch;
    // endDrag flings only when the list is empty, so this finger has to leave it first.
    removeTouch(touch);
    if ((zooming || !isZero(zoomStartDistance)) && touches.size() <= 1) {
        clearZoomTouch();
        if (!touches.empty() && !dragTouch && direction != Direction::None) dragAfterPinchPending = true;
    }
    if (dragTouch && dragTouch->getId() == touch->getId()) endDrag(touch);
    // Going from three fingers to two starts a new pinch, measured between the two that remain.
    if (zoomEnabled && touches.size() == 2) {
        clearDragTouch();
        startZoomTouch();
    }
    if (touches.empty()) dragAfterPinchPending = false;
    relocateAtRest();
}

void QNScrollLayerBase::onTouchCancelled(Touch* touch, Event* event) { onTouchEnded(touch, event); }

bool QNScrollLayerBase::isParentsVisiable() const {
    for (const Node* node = getParent(); node; node = node->getParent()) {
        if (!node->isVisible()) return false;
    }
    return true;
}

void QNScrollLayerBase::addTouch(Touch* touch) {
    if (!touches.contains(touch)) touches.append(touch);
}

void QNScrollLayerBase::removeTouch(Touch* touch) { touches.remove(touch); }

void QNScrollLayerBase::startDragTouch(Touch* touch) {
    if (!touch) return;
    dragTouch = touch;
    dragStartLocation = lastTouchLocation = touch->getLocation();
    dragStartTime = frameTime();
    dragSamples.assign(1, {dragStartLocation, dragStartTime});
    dragStarted = false;
}

void QNScrollLayerBase::clearDragTouch() {
    if (!dragTouch) return;
    dragTouch = nullptr;
    dragStarted = false;
    dragSamples.clear();
}

void QNScrollLayerBase::drag(const Touch* touch) {
    if (!dragStarted) {
        dragStarted = true;
        didBeginDragging();
        // The owner may have dropped the touches.
        if (!dragTouch) return;
    }
    // The step is a member because checkTouchMoveX and checkTouchMoveY shorten it in place, and a
    // subclass can shorten it further, as QNMapLayer does.
    touchMoveDelta = touch->getLocation() - lastTouchLocation;
    lastTouchLocation = touch->getLocation();
    checkTouchMoveX();
    checkTouchMoveY();
    Vec2 offset = getContentOffset() + touchMoveDelta;
    containerNode->setPosition(axisX().draggedTo(offset.x), axisY().draggedTo(offset.y));
    // Only the latest ten samples are kept, oldest first, an order flingStart relies on.
    if (dragSamples.size() == kMostSamples) dragSamples.erase(dragSamples.begin());
    dragSamples.push_back({touch->getLocation(), frameTime()});
    containerDidScrollCallback();
}

void QNScrollLayerBase::checkTouchMoveX() {
    float custom = customMaxBounceDistanceX * containerNode->getScaleX();
    bool isHeld = direction == Direction::Vertical;
    touchMoveDelta.x = isHeld ? 0 : axisX().follow(touchMoveDelta.x, bounce, boundSize.width, custom);
}

void QNScrollLayerBase::checkTouchMoveY() {
    float custom = customMaxBounceDistanceY * containerNode->getScaleY();
    bool isHeld = direction == Direction::Horizontal;
    touchMoveDelta.y = isHeld ? 0 : axisY().follow(touchMoveDelta.y, bounce, boundSize.height, custom);
}

void QNScrollLayerBase::endDrag(const Touch* touch) {
    // Otherwise it was a tap.
    bool hasMoved = std::exchange(dragStarted, false);
    if (hasMoved && touches.empty()) {
        fling(touch->getLocation());
    } else if (hasMoved) {
        // Other fingers are still down, so there is no fling, only the way back from an edge.
        checkAndRelocate();
    }
    clearDragTouch();
}

void QNScrollLayerBase::fling(const Vec2& releaseLocation) {
    // Has to be read before the samples are cleared.
    DragSample start = flingStart(releaseLocation);
    dragSamples.clear();
    Vec2 way = releaseLocation - start.location;
    // A touch that begins and ends in the same frame would give a time of zero; the floor keeps
    // the divisions below finite.
    float time = std::max(secondsOf(frameTime() - start.time), kShortestFlingTime);
    scrollVelocity = {direction == Direction::Vertical ? 0 : flingSpeed(way.x / time),
                      direction == Direction::Horizontal ? 0 : flingSpeed(way.y / time)};
    // A slide back and a fling would both set the container's position.
    stopRelocate();
    didEndDragging(scrollVelocity.x >= kSlowestFling || scrollVelocity.y >= kSlowestFling);
    // The owner may have sent the content to a place of its choice.
    if (scrollActionRunning) return;
    // Content that fits the view has not followed the finger, and does not fly either.
    if (axisX().isFixed()) scrollVelocity.x = 0;
    if (axisY().isFixed()) scrollVelocity.y = 0;
    // Negative means not chosen yet: brake picks a value the first time this fling is beyond an
    // edge.
    edgeDecelerationX = edgeDecelerationY = -1;
    // Started even without speed, because the first run of the timer sends content beyond an edge
    // back.
    startScrollDecelerating();
}

// Where the finger was a moment before it was lifted.
QNScrollLayerBase::DragSample QNScrollLayerBase::flingStart(const Vec2& releaseLocation) const {
    Time now = frameTime();
    if (now - dragStartTime < kFlingWindow) return {dragStartLocation, dragStartTime};
    std::size_t left = dragSamples.size();
    for (const DragSample& sample : dragSamples) {
        // Takes the oldest sample within the last 100 milliseconds, or the third from the end if
        // that comes first. If the finger rested for half a second before lifting, the third from
        // the end is used, and the long time makes the fling slow.
        if (now - sample.time < kFlingWindow || left-- <= kFlingSamples) return sample;
    }
    // With no samples, start and release coincide and the speed is zero.
    return {releaseLocation, dragStartTime};
}

void QNScrollLayerBase::startScrollDecelerating() {
    if (decelerating) return;
    decelerating = true;
    schedule(&QNScrollLayerBase::scrollDecelerating);
}

void QNScrollLayerBase::stopScrollDecelerating() {
    if (!decelerating) return;
    decelerating = false;
    unschedule(&QNScrollLayerBase::scrollDecelerating);
}

void QNScrollLayerBase::scrollDecelerating(float delta) {
    // Braking comes before the speed test, so an axis brought to 0 starts its way back even in the
    // run that ends the fling.
    bool isBrakingX = scrollDeceleratingX(delta);
    bool isBrakingY = scrollDeceleratingY(delta);
    if (std::fabs(scrollVelocity.x) <= kSlowestFling && std::fabs(scrollVelocity.y) <= kSlowestFling) {
        stopScrollDecelerating();
        containerDidScrollCallback();
        return;
    }
    Vec2 offset = getContentOffset() + scrollVelocity * delta;
    // Goes through a virtual method, so that a subclass can cut the step, as QNMapLayer does
    // before a page it waits for.
    scrollDeceleratingTo({axisX().reachable(offset.x), axisY().reachable(offset.y)});
    // An axis beyond an edge was already slowed by brake in this run.
    if (!isBrakingX) scrollVelocity.x *= deceleratingRateValue();
    if (!isBrakingY) scrollVelocity.y *= deceleratingRateValue();
    containerDidScrollCallback();
}

bool QNScrollLayerBase::scrollDeceleratingX(float delta) {
    QNScrollAxis axis = axisX();
    if (!axis.isBeyondEdge()) return false;
    scrollVelocity.x = axis.brake(scrollVelocity.x, edgeDecelerationX, delta);
    // brake returns exactly 0 when the fling has ended, so the comparison needs no tolerance.
    if (scrollVelocity.x == 0) relocateContainerX(true);
    return true;
}

bool QNScrollLayerBase::scrollDeceleratingY(float delta) {
    QNScrollAxis axis = axisY();
    if (!axis.isBeyondEdge()) return false;
    scrollVelocity.y = axis.brake(scrollVelocity.y, edgeDecelerationY, delta);
    if (scrollVelocity.y == 0) relocateContainerY(true);
    return true;
}

void QNScrollLayerBase::scrollDeceleratingTo(const Vec2& offset) { scrollToPosition(offset.x, offset.y); }
void QNScrollLayerBase::scrollToPosition(float x, float y) { containerNode->setPosition(x, y); }

void QNScrollLayerBase::startZoomTouch() {
    if (touches.size() != 2) return;
    // Measured in the container's units, as pinch does, so that the two distances can be compared.
    zoomStartDistance = touchDistanceInContainer();
    updateZoomCenter(touches[0], touches[1]);
}

void QNScrollLayerBase::clearZoomTouch() {
    zoomStartDistance = 0;
    zoomCenter = Vec2();
    zooming = false;
}

void QNScrollLayerBase::updateZoomCenter(Touch* first, Touch* second) {
    if (first && second) zoomCenter = first->getLocation().midpoint(second->getLocation());
}

float QNScrollLayerBase::touchDistanceInContainer() const {
    return convertToContainerNodeSpace(touches[0]->getLocation())
        .distance(convertToContainerNodeSpace(touches[1]->getLocation()));
}

void QNScrollLayerBase::pinch() {
    clearDragTouch();
    // Two fingers on one spot give no distance to divide by.
    if (isZero(zoomStartDistance)) return;
    stopScrollAction();
    stopScrollDecelerating();
    stopRelocate();
    // Fingers 100 apart at scale 1 that spread to 150 give 1 * 150 / 100 = 1.5. At scale 1.5 the
    // same fingers measure 100 in the container, so 1.5 * 100 / 100 leaves the scale where it is.
    setZoomScale(zoomCenter, getZoomScale() * touchDistanceInContainer() / zoomStartDistance);
    // The owner may have dropped the touches.
    if (touches.size() != 2) return;
    // Updated after the scaling, so a move scales about the middle of the fingers as it was at the
    // move before.
    updateZoomCenter(touches[0], touches[1]);
    zooming = true;
}

void QNScrollLayerBase::setMinZoomScale(float scale) {
    minZoomScale = scale >= 0 ? scale : 0;
    if (getZoomScale() < minZoomScale) zoomToLimit(minZoomScale);
}

void QNScrollLayerBase::setMaxZoomScale(float scale) {
    maxZoomScale = scale >= 0 ? scale : 0;
    if (getZoomScale() > maxZoomScale) zoomToLimit(maxZoomScale);
}

void QNScrollLayerBase::zoomToLimit(float scale) {
    setZoomScale(scale);
    // setZoomScale lets content that was beyond an edge stay there, so both axes are brought to
    // rest here.
    relocateContainerX(false);
    relocateContainerY(false);
}

void QNScrollLayerBase::setZoomScale(float scale) { setZoomScale(toWorld(Vec2(boundSize) * 0.5f), scale); }

void QNScrollLayerBase::setZoomScale(const Vec2& worldPoint, float scale) {
    // If the limits cross, the maximum wins.
    scale = std::min(std::max(scale, minZoomScale), maxZoomScale);
    if (QNNumber::isFloatEqual(scale, getZoomScale())) return;
    // The point and the two edge tests are taken at the old scale, since setScale changes both the
    // mapping and the limits.
    Vec2 point = convertToContainerNodeSpace(worldPoint);
    bool isBeyondX = axisX().isBeyondEdge();
    bool isBeyondY = axisY().isBeyondEdge();
    containerNode->setScale(scale);
    // The bounce distances depend on the scale and are read again by reachable below.
    clearBounceDistanceCache();
    // Puts the point back under worldPoint. From offset 0, going from scale 1 to 2 about 100 moves
    // the point to 200, so the offset becomes 0 + 100 - 200 = -100.
    Vec2 offset = getContentOffset() + worldPoint - convertContainerToWorldSpace(point);
    // Only what was beyond an edge may stay there.
    offset = {isBeyondX ? axisX().reachable(offset.x) : axisX().resting(offset.x),
              isBeyondY ? axisY().reachable(offset.y) : axisY().resting(offset.y)};
    Vec2 way = offset - getContentOffset();
    if (!isZero(way.x) || !isZero(way.y)) {
        scrollToPosition(offset.x, offset.y);
        containerDidScrollCallback();
    }
    containerDidZoomCallback();
}

void QNScrollLayerBase::scrollAndZoomContainerPositionToCenter(const Vec2& position, float scale, float duration) {
    float target = zoomEnabled ? std::min(scale, maxZoomScale) : getZoomScale();
    // Comes before the zoom is started, because setContentOffset stops a running zoom.
    scrollContainerPositionToCenter(position, duration);
    stopZoomAction();
    if (!zoomEnabled || QNNumber::isFloatEqual(target, getZoomScale())) return;
    // The scroll above has already set the offset, so scaling about the same point is all that is
    // left.
    if (duration < 0 || isZero(duration)) return setZoomScale(convertContainerToWorldSpace(position), target);
    Size size = getScrollSize();
    // A position outside the content is drawn to its nearest edge, and the zoom scales about that
    // point.
    zoomTarget = {std::clamp(position.x, 0.0f, size.width), std::clamp(position.y, 0.0f, size.height)};
    zoomActionRunning = true;
    Action* zoom = sequence({
        sineInOut(tween(duration, "ZoomScale", getZoomScale(), target)),
        call([this] {
            zoomActionRunning = false;
            relocateAtRest();
        }),
    });
    zoom->setTag(ZoomTag);
    runAction(zoom);
}

void QNScrollLayerBase::updateTweenAction(float value, const std::string&) {
    Vec2 before = getContentOffset();
    setZoomScale(convertContainerToWorldSpace(zoomTarget), value);
    // Scaling about the point has moved the offset under the running scroll. Its start is shifted
    // by the same amount, and its target is worked out again for the new scale.
    Vec2 shift = getContentOffset() - before;
    // The move that brings the point to the middle goes on from where the zoom has taken it.
    if (scrollMoveAction)
        scrollMoveAction->set(scrollMoveAction->getStartPosition() + shift, centeredOffset(zoomTarget));
}

void QNScrollLayerBase::stopZoomAction() {
    if (!zoomActionRunning) return;
    zoomActionRunning = false;
    stopActionByTag(ZoomTag);
}

}
