#pragma once

#include "engine/scene/Node.h"
#include "merge/rules/MergeTouchItemType.h"

// A node of the merge map that takes a finger. It says which gestures it accepts and gives its own visual answer; what
// the touch does to the map is the controller's business.
class MergeTouchNode : public Node {
public:
    virtual MergeTouchItemType getTouchItemType() const = 0;

    virtual bool isActiveForTouch() const { return isActiveForTap() || isActiveForLongTap() || isActiveForDrag(); }
    virtual bool isActiveForTap() const = 0;
    virtual bool isActiveForLongTap() const = 0;
    virtual bool isActiveForDrag() const = 0;

    // The finger has come down. The tap then counts, is cancelled, or turns into a drag.
    virtual void tapBegin() {}
    virtual void tapActive() {}
    virtual void longTapBegin() {}
    virtual void longTapActive() {}
    virtual void tapCancelled() {}

    virtual void startDragging() {}
    // In the parent's space.
    virtual void dragToPosition(const Vec2& position) { setPosition(position); }
    virtual void endDragging() {}
};
