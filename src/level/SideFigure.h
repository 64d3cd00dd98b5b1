#pragma once

#include "engine/scene/Node.h"

class AlertTouchBase;
class UISpineAnimation;

namespace quarn2d {
class QNAlertBase;
}

// The girl who stands at the foot of the window, left of a dialog about a level that goes badly. She has the dialog's
// scale, and comes and goes with it. Distances count to the left from the window's middle.
class SideFigure : public Node {
public:
    // While the level can still be saved. In a one-shot level she is animated, and farther away in the narrowest
    // window.
    static SideFigure* putWorried(quarn2d::QNAlertBase* dialog, bool oneShot, float narrowestOneShotDistance);
    // After a loss. She thinks of the life that it has cost, unless lives are unlimited.
    static SideFigure* putDefeated(quarn2d::QNAlertBase* dialog, bool oneShot, float distance);

    // A tap on her does not close the dialog.
    void addTouchBlocks(AlertTouchBase* dialog) const;

    void enter();
    void leave();

private:
    static SideFigure* stand(quarn2d::QNAlertBase* dialog, Node* body, const Vec2& anchor, float distance);
    float wayIn() const;

    Node* body = nullptr;
    UISpineAnimation* animation = nullptr;
    Node* thought = nullptr;
    Vec2 place;
    bool defeated = false;
};
