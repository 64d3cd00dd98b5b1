/*
 * Places a bobbing arrow in a bubble, hidden until show is called.
 */
#include "guide/NextArrow.h"

#include "ui/words/Words.h"

namespace {
constexpr Spot kFromCorner{-88, 63};
constexpr float kBobHeight = 10, kBobTime = 0.3f;
}

Node* nextArrow::putIn(Node* bubble) {
    Node* arrow = put(bubble, frame("Guide/Arrow2.png"));
    arrow->setVisible(false);
    return arrow;
}

void nextArrow::show(Node* arrow) {
    arrow->setVisible(true);
    arrow->stopAllActions();
    // Put back each time, since moveBy is relative and a stopped bob may have left it off its
    // place.
    shift(arrow, kFromCorner, At::BottomRight);
    arrow->runAction(repeatForever(sequence(
        {sineInOut(moveBy(kBobTime, fitted(0, kBobHeight))), sineInOut(moveBy(kBobTime, fitted(0, -kBobHeight)))})));
}
