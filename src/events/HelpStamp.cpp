/*
 * Makes the stamp and plays its entrance, which overshoots to 1.2 of its scale and shrinks to 0.9
 * before it settles.
 */
#include "events/HelpStamp.h"

#include "ui/util/LocalizedFrame.h"
#include "ui/words/Words.h"

Sprite* helpStamp() { return localizedFrame("Complete/Complete.png"); }

// Place and scale are read before they are changed, so a call during the entrance would take a
// halfway state for the final one.
void stampIn(Node* stamp, float startRaise, float dip) {
    const Vec2 place = stamp->getPosition();
    const float scale = stamp->getScaleY();
    stamp->setPosition(place + fitted(-165, startRaise));
    stamp->setScale(0, scale);
    stamp->setOpacity(0);
    stamp->runAction(sequence({
        delay(0.4f),
        sineInOut(spawn({moveTo(0.46f, place + fitted(10, 7)), scaleTo(0.46f, 1.2f * scale), fadeIn(0.46f)})),
        sineInOut(spawn({moveTo(0.17f, place - fitted(0, dip)), scaleTo(0.17f, 0.9f * scale)})),
        sineInOut(spawn({moveTo(0.27f, place), scaleTo(0.27f, scale)})),
    }));
}
