/*
 * Shows pages by moving one container node, whose position falls as the page index rises. The
 * first move of a touch starts a drag, its moves shift the container, and its end picks a page
 * from the position and the last speed and starts an animated move. `dragging` and `touchFinished`
 * together tell whether the finger still leads; onTouchMoved and endTouch look again after calling
 * the owner, who may have sent the pages elsewhere. `currentPage` names the goal as soon as a move
 * starts.
 */
#include "framework/presentation/scrolling/QNScrollPageLayer.h"

#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "engine/scene/Director.h"

#include <algorithm>

namespace quarn2d {

namespace {

constexpr float kPageTime = 0.7f;
constexpr int kPageTag = 10;
// Points a second.
constexpr float kSlowestFlick = 350;
constexpr double kShortestFlickTime = 0.001;

double now() { return Director::sharedInstance()->getFrameTime(); }

}

bool QNScrollPageLayer::init(const Size& newBoundSize, const Size& newPageSize, int newNumberOfPage) {
    if (!initContainer(newBoundSize, newPageSize)) return false;
    pageSize = newPageSize;
    numberOfPage = std::max(newNumberOfPage, 0);
    // Quietly: a subclass has nothing yet that could hear of it.
    fitContainer();
    containerNode->setPosition(positionForPage(currentPage));
    enableTouch();
    return true;
}

void QNScrollPageLayer::setDirection(Direction value) {
    if (value == direction) return;
    direction = value;
    layOut();
}

void QNScrollPageLayer::setBoundSize(const Size& size) {
    if (size == boundSize) return;
    boundSize = size;
    QNClipLayer::setContentSize(size);
    if (containerNode) layOut();
}

void QNScrollPageLayer::setPageSize(const Size& size) {
    if (size == pageSize) return;
    pageSize = size;
    layOut();
}

void QNScrollPageLayer::setNumberOfPage(int count) {
    count = std::max(count, 0);
    if (count == numberOfPage) return;
    numberOfPage = count;
    currentPage = nearestPage(currentPage);
    layOut();
}

void QNScrollPageLayer::setBounceRate(float rate) { bounceRate = std::clamp(rate, 0.0f, 1.0f); }

void QNScrollPageLayer::fitContainer() {
    containerNode->setContentSize(isHorizontal() ? Size(pageSize.width * numberOfPage, pageSize.height)
                                                 : Size(pageSize.width, pageSize.height * numberOfPage));
}

void QNScrollPageLayer::layOut() {
    fitContainer();
    if (!isFollowingFinger()) showCurrentPage();
}

void QNScrollPageLayer::showCurrentPage() {
    stopMoving();
    containerNode->setPosition(positionForPage(currentPage));
    didScroll();
}

void QNScrollPageLayer::didScroll() {
    containerDidScroll();
    tell(didScrollCallback, this);
}

// The lower bound is applied last, so that a layer without pages gets 0 and not -1.
int QNScrollPageLayer::nearestPage(int page) const { return std::max(std::min(page, numberOfPage - 1), 0); }

float QNScrollPageLayer::maxOffsetX() const { return (boundSize.width - pageSize.width) / 2; }
float QNScrollPageLayer::maxOffsetY() const { return (boundSize.height - pageSize.height) / 2; }

float QNScrollPageLayer::minOffsetX() const {
    return isHorizontal() ? maxOffsetX() - pageSize.width * nearestPage(numberOfPage) : maxOffsetX();
}

float QNScrollPageLayer::minOffsetY() const {
    return isHorizontal() ? maxOffsetY() : maxOffsetY() - pageSize.height * nearestPage(numberOfPage);
}

Vec2 QNScrollPageLayer::positionForPage(int page) const {
    page = nearestPage(page);
    return isHorizontal() ? Vec2(maxOffsetX() - pageSize.width * page, 0)
                          : Vec2(0, maxOffsetY() - pageSize.height * page);
}

// The next page takes over when half of the last one has gone, or half the view where that is smaller.
int QNScrollPageLayer::pageForPosition(const Vec2& position) const {
    float way = isHorizontal() ? maxOffsetX() - position.x : maxOffsetY() - position.y;
    float page = isHorizontal() ? pageSize.width : pageSize.height;
    float half = std::min(page, isHorizontal() ? boundSize.width : boundSize.height) / 2;
    // The cast cuts toward zero, so a way shorter than half must be caught first. With a view of
    // 300 and pages of 200, half is 100: a way of 90 would give -0.05, cut to 0, and end as page
    // 1. A way of 110 does belong to page 1.
    if (page <= 0 || way < half) return 0;
    return nearestPage(static_cast<int>((way - half) / page) + 1);
}

void QNScrollPageLayer::scrollToPage(int page, bool animated) {
    if (page == currentPage) return;
    currentPage = nearestPage(page);
    if (animated) {
        // Takes the pages from a finger that is still down, before moveToPage calls the owner.
        // Without animation, a drag goes on from the new page.
        touchFinished = true;
        moveToPage(currentPage);
    } else {
        showCurrentPage();
    }
}

bool QNScrollPageLayer::onTouchBegan(Touch* touch, Event*) {
    if (!scrollEnabled || !isShown()) return false;
    if (getClipTopBounds() && !touch->hits(this, Rect(Vec2(), boundSize))) return false;
    // The pages no longer follow a finger that is still down from before they were sent on their way.
    if (touchFinished) endDragging();
    // A second finger takes the lead here. The moves and the end of the first are ignored from now
    // on, and a drag under way goes on without another beginDraggingCallback.
    leadingTouch = touch;
    lastTouchLocation = touch->getLocation();
    touchDelta = Vec2();
    touchFinished = false;
    previousMoveTime = lastEventTime = now();
    return true;
}

void QNScrollPageLayer::onTouchMoved(Touch* touch, Event*) {
    if (touch != leadingTouch || !scrollEnabled || numberOfPage == 0 || touchFinished) return;
    if (!dragging) {
        dragging = true;
        // Done before the owner is told, so that a move started in the callback is not cut off.
        stopMoving();
        tell(beginDraggingCallback, this);
        // The owner may have sent the pages elsewhere, or the layer away.
        if (!isFollowingFinger()) return;
    }
    touchDelta = touch->getLocation() - lastTouchLocation;
    lastTouchLocation = touch->getLocation();
    isHorizontal() ? checkTouchMoveX() : checkTouchMoveY();
    previousMoveTime = lastEventTime;
    lastEventTime = now();
    didScroll();
}

void QNScrollPageLayer::checkTouchMoveX() {
    float x = containerNode->getPositionX();
    float span = std::min(pageSize.width, boundSize.width);
    touchDelta = {isHorizontal() ? followed(touchDelta.x, x, minOffsetX(), maxOffsetX(), span) : 0, 0};
    containerNode->setPositionX(x + touchDelta.x);
}

void QNScrollPageLayer::checkTouchMoveY() {
    float y = containerNode->getPositionY();
    float span = std::min(pageSize.height, boundSize.height);
    touchDelta = {0, isHorizontal() ? 0 : followed(touchDelta.y, y, minOffsetY(), maxOffsetY(), span)};
    containerNode->setPositionY(y + touchDelta.y);
}

// What the pages follow of a step that leads beyond an end.
float QNScrollPageLayer::followed(float step, float offset, float low, float high, float span) const {
    // Only a step that leads further out is held back; from beyond an end, one toward the pages is
    // followed whole. With a rate of 0.5, a span of 200 and `high` at 50, a step of 10 from 60
    // overshoots by 20 and is followed by 5. Past an overshoot of 100 nothing is followed.
    float overshoot = step > 0 ? offset + step - high : low - offset - step;
    if (step == 0 || overshoot <= 0) return step;
    if (span <= 0 || overshoot > span * bounceRate) return 0;
    return step * std::min(bounceRate, (span - overshoot) / span);
}

void QNScrollPageLayer::onTouchEnded(Touch* touch, Event*) {
    if (touch == leadingTouch) endTouch();
}

void QNScrollPageLayer::onTouchCancelled(Touch* touch, Event* event) { onTouchEnded(touch, event); }

void QNScrollPageLayer::endDragging() {
    if (!dragging) return;
    // Cleared before the owner is told, so that disabling the touch in the callback does not end
    // the drag twice.
    dragging = false;
    tell(endDraggingCallback, this);
}

void QNScrollPageLayer::endTouch() {
    leadingTouch = nullptr;
    endDragging();
    if (touchFinished) return;
    int page = pageForPosition(containerNode->getPosition());
    // With view and pages 200 wide, a container at -230 is nearest to page 1 at -200 and 30 past
    // it, so a flick to the left leads to page 2. At -170 page 1 is not reached yet, and the same
    // flick ends there.
    Vec2 way = containerNode->getPosition() - positionForPage(page);
    // The time runs from the event before the last step, so a finger held still before lifting
    // loses speed: a step of 10 points makes 500 points a second after 0.02 s, but 100 after 0.1
    // s. The shortest time keeps the divisor above zero.
    Vec2 velocity = touchDelta / static_cast<float>(std::max(now() - previousMoveTime, kShortestFlickTime));
    // A flick leads on from a page that has been passed already.
    if (velocity.length() >= kSlowestFlick && velocity.dot(way) > 0) page += velocity.x + velocity.y < 0 ? 1 : -1;
    moveToPage(page);
    touchFinished = true;
}

void QNScrollPageLayer::disableTouch() {
    QNContainerLayer::disableTouch();
    if (dragging) endTouch();
}

// Nobody tells when the finger is lifted now. The owner may be gone as well, so this happens quietly.
void QNScrollPageLayer::onExit() {
    QNContainerLayer::onExit();
    // Read before `dragging` is cleared, since the answer depends on it.
    bool wasFollowing = isFollowingFinger();
    dragging = false;
    if (!wasFollowing) return;
    currentPage = pageForPosition(containerNode->getPosition());
    containerNode->setPosition(positionForPage(currentPage));
}

// What moves here ends, and the pages are found at rest.
void QNScrollPageLayer::cleanup() {
    stopMoving();
    containerNode->setPosition(positionForPage(currentPage));
    QNContainerLayer::cleanup();
}

void QNScrollPageLayer::moveToPage(int page) {
    page = nearestPage(page);
    willMoveToPage(page);
    tell(willScrollToPageCallback, this, page);
    // A move that the owner started in the callback is stopped here and gives way to this one. In
    // that callback getCurrentPage still gives the old page after a drag, but already the goal
    // after scrollToPage.
    stopMoving();
    movingToPage = true;
    currentPage = page;
    Action* move = sequence({
        exponentialOut(moveTo(kPageTime, positionForPage(page))),
        call([this, page] { didMoveToPage(page); }),
    });
    move->setTag(kPageTag);
    containerNode->runAction(move);
    startCheckingScroll();
}

void QNScrollPageLayer::didMoveToPage(int page) {
    // Cleared first: a move started in the callback sets it again, and clearing it afterwards
    // would end the scroll check too early.
    movingToPage = false;
    tell(didScrollToPageCallback, this, page);
}

void QNScrollPageLayer::stopMoving() {
    movingToPage = false;
    containerNode->stopAllActions();
    stopCheckingScroll();
}

void QNScrollPageLayer::startCheckingScroll() {
    if (scrollCheckScheduled || !didScrollCallback) return;
    scrollCheckScheduled = true;
    schedule(&QNScrollPageLayer::checkingScroll);
}

void QNScrollPageLayer::stopCheckingScroll() {
    if (!scrollCheckScheduled) return;
    scrollCheckScheduled = false;
    unschedule(&QNScrollPageLayer::checkingScroll);
}

// Timers run before actions, so the place of rest is told in the frame after the move has ended.
void QNScrollPageLayer::checkingScroll(float) {
    if (!movingToPage) stopCheckingScroll();
    didScroll();
}

}
