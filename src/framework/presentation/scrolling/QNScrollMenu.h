#pragma once

#include "engine/controls/Menu.h"

namespace quarn2d {

// A menu within a scroll layer: it leaves the touch to the layer as well, and gives up the pressed item once the finger
// has moved. What a clip layer hides cannot be pressed.
class QNScrollMenu : public Menu {
public:
    static QNScrollMenu* create() { return make<QNScrollMenu>(); }
    bool init() override;

    // How far the finger has to move for that.
    virtual void setMoveToCancenl(float distance) { moveToCancel = distance; }

    virtual void enableTouch() { listenToTouches(false); }
    virtual void disableTouch();

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    bool isClippedAway(const Vec2& point) const;

    float moveToCancel = 5;
    Vec2 touchBeganLocation;
    bool pressCancelled = false;
};

}
