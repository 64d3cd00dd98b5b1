#pragma once

#include "engine/scene/Node.h"

enum class MergeTouchItemType : int {
    None,
    Tile,
    Item,
    Bubble,
    FlyFlower,
    Balloon,
    AreaCloud = 7,
    BuildHammer,
    Produce,
    Airship,
};

// Whatever a finger can tap, hold or drag on the merge map. The node only answers with a motion of its own; what the
// touch does is the controller's business.
class MergeTouchNode : public Node {
public:
    virtual MergeTouchItemType getTouchItemType() const = 0;

    bool isActiveForTouch() const { return isActiveForTap() || isActiveForLongTap() || isActiveForDrag(); }
    virtual bool isActiveForTap() const = 0;
    virtual bool isActiveForLongTap() const { return false; }
    virtual bool isActiveForDrag() const { return false; }

    // A touch begins as a tap, and ends as one, is cancelled, or turns into a drag.
    virtual void tapBegin() {}
    virtual void tapActive() {}
    virtual void tapCancelled() {}
    virtual void longTapBegin() {}
    virtual void longTapActive() {}
    virtual void startDragging() {}
    // In the parent's space.
    virtual void dragToPosition(const Vec2& position) { setPosition(position); }
    virtual void endDragging() {}
};
