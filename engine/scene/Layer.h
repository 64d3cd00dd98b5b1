#pragma once

#include "engine/events/KeyListener.h"
#include "engine/events/TouchListener.h"
#include "engine/scene/Node.h"

// A node of the window's size with handlers for touches and keys, which subclasses fill and register themselves. It
// stands with its lower left corner at its position until told that the anchor counts.
class Layer : public Node {
public:
    static Layer* create() { return make<Layer>(); }

    Layer();
    bool init() override;

    virtual bool onTouchBegan(Touch* touch, Event* event);
    virtual void onTouchMoved(Touch* touch, Event* event);
    virtual void onTouchEnded(Touch* touch, Event* event);
    virtual void onTouchCancelled(Touch* touch, Event* event);
    virtual void onKeyPressed(KeyCode code, Event* event);
    virtual void onKeyReleased(KeyCode code, Event* event);

protected:
    // Brings touches to the handlers, or no longer.
    void listenToTouches(bool swallowing);
    void ignoreTouches();

    bool touchEnabled = false;
    RefPtr<TouchListener> touchListener;
};
