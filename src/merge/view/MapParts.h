#pragma once

#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Words.h"

class Reward;

// What the things on the merge map have in common. Whatever takes a node passes over null.

// It gives way under a finger to a share of its scale at rest, and bounces back.
void pressDown(Node* node, float rest, float share);
void letGo(Node* node, float rest, float peak);
// How clouds shake at a tap.
FiniteAction* wobble(float rest);
// How a soap bubble trembles, for ever.
Action* shimmering();
// How a button over the land comes, resting a little squashed, and goes.
FiniteAction* popUp();
FiniteAction* popAway();
FiniteAction* fadeAway(float time);
// For ever between a place and one so much higher, in the lengths of the layout.
Action* bobbing(const Vec2& low, float rise, float riseTime = 2, float sinkTime = 2);
// Stops the action that has this tag, and gives the tag to the new one.
void runAnew(Node* node, int tag, Action* action);

// A glowing trail among the flying experience, at the place of what will draw it. Null without its picture.
Node* addTail(Node* flyer, Node* parent, const char* file, float fadeTime, float width, const Color3& color);
// That of a reward's merge item, or else its icon. Null for a merge item that is not there.
Node* rewardPicture(const Reward* reward);
// The scale, 1 at most, at which one size fits into another.
float scaleInto(const Size& size, const Size& room);

// Moves a shown number by a step, and tells whether it has arrived.
bool countTowards(float& shown, float target, float step);
// Keeps a timer running or stopped; one that runs is not started anew.
template <class T> void keepScheduled(Node* node, bool runs, void (T::*function)(float), float interval = 0) {
    if (!runs) {
        node->unschedule(function);
    } else if (!node->isScheduled(function)) {
        node->schedule(function, interval);
    }
}
