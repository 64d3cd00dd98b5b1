#pragma once

#include "ui/dialogs/Dialog.h"

#include <vector>

// A dialog that a tap beside it closes. Its touch blocks are the rectangles of the window that belong to it: a tap that
// begins and ends outside all of them, without moving, calls `close`.
class AlertTouchBase : public Dialog {
public:
    AlertTouchBase* enbaleTouchOutBlockClose();
    AlertTouchBase* disableTouchOutBlockClose();
    // In design units of the window.
    void addTouchBlock(float x, float y, float width, float height);
    // Over a part that stands out of the frame, where it is now.
    void addTouchBlock(const Node* part);

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

protected:
    // Also adds the frame's block.
    bool initFrame(const Frame& shell);
    bool isInBlock(const Vec2& point) const;

    bool touchOutBlockClose = true;
    bool touchBeganInBlock = false;
    std::vector<Rect> touchBlocks;
    bool touchMoved = false;
    float touchMoveSlop = 5;
    Vec2 touchBeganLocation;
};
