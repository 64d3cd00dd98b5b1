#pragma once

class Action;
class IntervalAction;

namespace quarn2d {

// Ready-made animations of a node's scale.
class QNActionCommon {
public:
    // Beyond the scale and softly back to it, as dialogs appear.
    static IntervalAction* scaleUp(float scale);
    // The same with one more swing.
    static IntervalAction* popUp(float scale);
    // The breathing of a button that waits to be pressed; it never ends.
    static Action* buttonStandby();
};

}
