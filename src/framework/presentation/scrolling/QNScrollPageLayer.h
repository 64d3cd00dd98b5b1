#pragma once

#include "framework/presentation/scrolling/QNContainerLayer.h"

#include <functional>

namespace quarn2d {

// A row or a column of equal pages, one of which rests in the middle of the view. Dragged with a finger, it comes to
// rest at the nearest page, or one further after a quick flick.
class QNScrollPageLayer : public QNContainerLayer {
public:
    // Page 0 lies at the left, or at the bottom.
    enum class Direction { Horizontal = 1, Vertical };

    // One page of the view's size, unless told otherwise.
    static QNScrollPageLayer* create(const Size& boundSize) { return make<QNScrollPageLayer>(boundSize); }
    static QNScrollPageLayer* create(const Size& boundSize, const Size& pageSize, int numberOfPage = 1) {
        return make<QNScrollPageLayer>(boundSize, pageSize, numberOfPage);
    }
    using QNContainerLayer::init;
    bool init(const Size& boundSize) override { return init(boundSize, boundSize); }
    virtual bool init(const Size& boundSize, const Size& pageSize) { return init(boundSize, pageSize, 1); }
    virtual bool init(const Size& boundSize, const Size& pageSize, int numberOfPage);

    std::function<void(QNScrollPageLayer*)> beginDraggingCallback;
    std::function<void(QNScrollPageLayer*)> endDraggingCallback;
    // An animated move to a page starts, and has ended.
    std::function<void(QNScrollPageLayer*, int)> willScrollToPageCallback;
    std::function<void(QNScrollPageLayer*, int)> didScrollToPageCallback;
    // In every frame in which the pages move.
    std::function<void(QNScrollPageLayer*)> didScrollCallback;

    virtual void setDirection(Direction value);
    virtual Direction getDirection() const { return direction; }
    void setBoundSize(const Size& size) override;
    virtual void setPageSize(const Size& size);
    virtual const Size& getPageSize() const { return pageSize; }
    virtual void setNumberOfPage(int count);
    virtual int getNumberOfPage() const { return numberOfPage; }
    virtual void setScrollEnabled(bool enabled) { scrollEnabled = enabled; }
    virtual bool isScrollEnabled() const { return scrollEnabled; }
    // What the pages follow of the finger beyond the first and the last one, and how far, as a share of a page: 0 to 1.
    virtual void setBounceRate(float rate);
    virtual float getBounceRate() const { return bounceRate; }

    // An index without a page leads to the nearest one.
    virtual void scrollToPage(int page, bool animated);
    virtual void setCurrentPage(int page) { scrollToPage(page, false); }
    // The page at rest, or the one that the pages are moving to.
    virtual int getCurrentPage() const { return currentPage; }

    // Where the container stands for the last and for the first page,
    virtual float minOffsetX() const;
    virtual float maxOffsetX() const;
    virtual float minOffsetY() const;
    virtual float maxOffsetY() const;
    // and for any other.
    virtual Vec2 positionForPage(int page) const;
    virtual int pageForPosition(const Vec2& position) const;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    void disableTouch() override;
    void onExit() override;
    void cleanup() override;

    // Move the container by the finger's last step, `touchDelta`.
    virtual void checkTouchMoveX();
    virtual void checkTouchMoveY();
    virtual void moveToPage(int page);
    virtual void didMoveToPage(int page);
    // Tells of the scrolling while the pages move by themselves.
    virtual void startCheckingScroll();
    virtual void stopCheckingScroll();
    virtual void checkingScroll(float delta);

    // For subclasses.
    virtual void willMoveToPage(int) {}
    virtual void containerDidScroll() {}

protected:
    Direction direction = Direction::Horizontal;
    int numberOfPage = 0;
    int currentPage = 0;
    Size pageSize;
    float bounceRate = 0.5f;
    bool scrollEnabled = true;

    // The finger that was put down last leads the pages.
    const Touch* leadingTouch = nullptr;
    Vec2 lastTouchLocation;
    // The last step, along the direction.
    Vec2 touchDelta;
    // The pages have been sent on their way, and follow only the next touch.
    bool touchFinished = false;
    bool dragging = false;
    // Seconds, of the events before and at the last step.
    double previousMoveTime = 0;
    double lastEventTime = 0;

    bool movingToPage = false;
    bool scrollCheckScheduled = false;

private:
    bool isHorizontal() const { return direction == Direction::Horizontal; }
    // Not any more once the pages have been sent on their way meanwhile.
    bool isFollowingFinger() const { return dragging && !touchFinished; }
    int nearestPage(int page) const;
    float followed(float step, float offset, float low, float high, float span) const;
    void fitContainer();
    void layOut();
    void showCurrentPage();
    void endDragging();
    void endTouch();
    void stopMoving();
    void didScroll();
};

}
