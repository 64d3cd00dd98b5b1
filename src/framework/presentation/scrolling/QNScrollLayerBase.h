#pragma once

#include "engine/actions/Tween.h"
#include "framework/presentation/actions/QNMoveTo.h"
#include "framework/presentation/scrolling/QNContainerLayer.h"
#include "framework/presentation/scrolling/QNScrollAxis.h"

#include <chrono>
#include <functional>
#include <vector>

namespace quarn2d {

// A view of a fixed size onto a container that is larger: dragged with a finger, it follows, flies on and gives way
// softly at its edges; two fingers zoom it. QNScrollLayer and QNScrollZoomLayer are this, each as a class of its own.
//
// The content offset is the container's position. At (0, 0) the content's lower left corner lies in that of the view;
// further right and further up in the content the offset is negative.
//
// All steps call each other through their virtual operations, so that a subclass can change a single one.
class QNScrollLayerBase : public QNContainerLayer, public TweenDelegate {
public:
    enum class Direction { None, Horizontal, Vertical, Both };
    using Bounce = QNScrollBounce;

    using QNContainerLayer::init;
    virtual bool init(const Size& viewSize, const Size& contentSize);

    // Forgets the touches in progress.
    void disableTouch() override;
    virtual void stopAndClearTouches();

    virtual void setDirection(Direction value) { direction = value; }
    virtual Direction getDirection() const { return direction; }
    // What a fling keeps of its speed from one frame to the next: 0 to 0.99.
    virtual void setDeceleration(float rate);
    virtual float getDeceleration() const { return deceleration; }
    virtual void setBounce(Bounce value);
    virtual Bounce getBounce() const { return bounce; }

    // The view and the content.
    void setBoundSize(const Size& size) override;
    virtual void setScrollSize(const Size& size);
    virtual Size getScrollSize() const;

    // Shorten the way beyond an edge. Lengths in the content, so they grow with the zoom; negative for none.
    virtual void setMaxBounceDistanceX(float distance);
    virtual void setMaxBounceDistanceY(float distance);
    virtual float getMaxBounceDistanceX() const { return customMaxBounceDistanceX; }
    virtual float getMaxBounceDistanceY() const { return customMaxBounceDistanceY; }

    // Changing it forgets the touches in progress.
    virtual void setIsSupportMultiTouches(bool multiple);
    virtual bool getIsSupportMultiTouches() const { return supportMultiTouches; }

    // At once, or with the given time; "animated" takes a second for 400 points. An offset beyond the limits slides
    // back.
    Vec2 getContentOffset() const { return containerNode->getPosition(); }
    virtual void setContentOffset(const Vec2& offset, bool animated);
    virtual void setContentOffset(const Vec2& offset, float duration);

    virtual Vec2 convertToContainerNodeSpace(const Vec2& worldPoint) const;
    virtual Vec2 convertContainerToWorldSpace(const Vec2& containerPoint) const;

    // Bring a point of the container to the middle of the view, or as near to it as the limits allow.
    virtual void scrollContainerPositionToCenter(const Vec2& position, bool animated);
    virtual void scrollContainerPositionToCenter(const Vec2& position, float duration);
    virtual void scrollAndZoomContainerPositionToCenter(const Vec2& position, float scale, float duration);

    // Between these offsets the content rests; content smaller than the view rests at 0.
    virtual float maxOffsetX() { return 0; }
    virtual float minOffsetX();
    virtual float maxOffsetY() { return 0; }
    virtual float minOffsetY();
    // The outermost offsets that a finger or a fling reaches.
    virtual float maxBounceOffsetX() { return maxBounceDistanceX(); }
    virtual float minBounceOffsetX() { return minOffsetX() - maxBounceDistanceX(); }
    virtual float maxBounceOffsetY() { return maxBounceDistanceY(); }
    virtual float minBounceOffsetY() { return minOffsetY() - maxBounceDistanceY(); }
    virtual float maxBounceDistanceX();
    virtual float maxBounceDistanceY();

    // Zoom by two fingers or by call; off at first. Without a point, the middle of the view stays in place.
    bool isZoomEnabled() const { return zoomEnabled; }
    void setIsZoomEnabled(bool enabled) { zoomEnabled = enabled; }
    void setMinZoomScale(float scale);
    void setMaxZoomScale(float scale);
    float getMinZoomScale() const { return minZoomScale; }
    float getMaxZoomScale() const { return maxZoomScale; }
    void setZoomScale(float scale);
    virtual void setZoomScale(const Vec2& worldPoint, float scale);
    float getZoomScale() const { return containerNode->getScale(); }
    // Whether two fingers are zooming.
    bool isZooming() const { return zooming; }

    // Touches, which owners may also hand on.
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    virtual bool isParentsVisiable() const;
    virtual void addTouch(Touch* touch);
    virtual void removeTouch(Touch* touch);
    virtual void startDragTouch(Touch* touch);
    virtual void clearDragTouch();
    virtual void startZoomTouch();
    virtual void clearZoomTouch();
    virtual void updateZoomCenter(Touch* first, Touch* second);
    // Cut the finger's last move, `touchMoveDelta`, down to what the content follows.
    virtual void checkTouchMoveX();
    virtual void checkTouchMoveY();

    // The animated offset.
    virtual void stopAllContainerAction();
    virtual void startUpdateScrollAction();
    virtual void stopUpdateScrollAction();
    virtual void updateScrollAction(float delta);
    virtual void didCompleteScrollAction();
    virtual void stopScrollAction();

    // The fling.
    virtual void startScrollDecelerating();
    virtual void stopScrollDecelerating();
    virtual void scrollDecelerating(float delta);
    // Brake beyond an edge, and tell whether the content is there.
    virtual bool scrollDeceleratingX(float delta);
    virtual bool scrollDeceleratingY(float delta);
    virtual void scrollDeceleratingTo(const Vec2& offset);
    virtual void scrollToPosition(float x, float y);
    virtual float deceleratingRateValue() const { return deceleration; }

    // The animated zoom.
    void updateTweenAction(float value, const std::string& key) override;
    virtual void stopZoomAction();

    // Relocation brings content that lies beyond its limits back.
    virtual bool isWideEnoughToScroll();
    virtual bool isHighEnoughToScroll();
    virtual void checkAndRelocate();
    virtual bool shouldRelocateX();
    virtual bool shouldRelocateY();
    virtual void relocateContainerX(bool animated);
    virtual void relocateContainerY(bool animated);
    virtual void stopRelocate();
    virtual void stopRelocateX();
    virtual void stopRelocateY();
    virtual void didRelocatedX() { relocatingX = false; }
    virtual void didRelocatedY() { relocatingY = false; }
    virtual void startUpdateRelocate();
    virtual void stopUpdateRelocate();
    virtual void updateRelocateScroll(float delta);
    virtual void clearBounceDistanceCache();

    // Tell the subclass and then the owner.
    virtual void containerDidScrollCallback() = 0;
    virtual void containerDidZoomCallback() = 0;
    // For subclasses: the content offset has changed.
    virtual void containerDidScroll() {}

    void onEnter() override;
    void onExit() override;
    void cleanup() override;

protected:
    using Time = std::chrono::nanoseconds;

    // Where the dragging finger was, and when.
    struct DragSample {
        Vec2 location;
        Time time{};
    };

    QNScrollAxis axisX();
    QNScrollAxis axisY();
    // The offset that brings a point of the container as near to the middle of the view as the limits allow.
    Vec2 centeredOffset(const Vec2& position);

    virtual void didBeginDragging() = 0;
    virtual void didEndDragging(bool flung) = 0;

    Direction direction = Direction::Both;
    float deceleration = 0.95f;
    Bounce bounce = Bounce::Stiff;
    float customMaxBounceDistanceX = -1;
    float customMaxBounceDistanceY = -1;
    // Negative when they must be computed anew.
    float bounceDistanceCacheX = -1;
    float bounceDistanceCacheY = -1;
    bool supportMultiTouches = true;

    // The fingers on the layer, and the one of them that drags.
    RefVector<Touch> touches;
    RefPtr<Touch> dragTouch;
    // It has moved, so this is no tap.
    bool dragStarted = false;
    Vec2 dragStartLocation;
    Time dragStartTime{};
    Vec2 lastTouchLocation;
    Vec2 touchMoveDelta;
    std::vector<DragSample> dragSamples;
    // One finger of a pinch is left, and drags once it moves.
    bool dragAfterPinchPending = false;

    // Points a second.
    Vec2 scrollVelocity;
    // Points a second squared; negative until a fling has passed the edge.
    float edgeDecelerationX = 0;
    float edgeDecelerationY = 0;
    bool decelerating = false;

    RefPtr<QNMoveTo> scrollMoveAction;
    bool scrollActionRunning = false;
    bool scrollActionUpdateScheduled = false;
    bool relocatingX = false;
    bool relocatingY = false;
    bool relocateUpdateScheduled = false;

    bool zoomEnabled = false;
    float minZoomScale = 1;
    float maxZoomScale = 1;
    bool zooming = false;
    bool zoomActionRunning = false;
    // The point of the container that an animated zoom leads to the middle.
    Vec2 zoomTarget;
    // Between the fingers of a pinch at its start, in the container; 0 without a pinch.
    float zoomStartDistance = 0;
    Vec2 zoomCenter;

private:
    void slideBack(IntervalAction* move, int tag, std::function<void()> done);
    void jumpBack(const Vec2& offset);
    void relocateAtOnce();
    void relocateAtRest();

    void forgetLiftedTouches();
    void drag(const Touch* touch);
    void endDrag(const Touch* touch);
    void fling(const Vec2& releaseLocation);
    DragSample flingStart(const Vec2& releaseLocation) const;
    void pinch();
    float touchDistanceInContainer() const;
    void zoomToLimit(float scale);
};

}
