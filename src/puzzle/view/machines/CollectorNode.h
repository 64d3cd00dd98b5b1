#pragma once

#include "puzzle/view/elements/ElementNode.h"

class CarGoal;

// What weeders and treasure holders share: a goal of their own, into which cleared elements fly.
class CollectorNode : public ElementNode {
public:
    // An element is counted when it sets off, and shown as counted when it has landed.
    bool collectGoal(const Element* collected);
    void didCollectGoal(const Element* collected);

    bool isGoalComplete() const;
    // The last element has landed.
    bool isDone() const { return done; }

protected:
    // Null for an element without one.
    static CarGoal* goalOf(const Element* collector);
    // The view shows the new count already.
    virtual void didCountLanding() = 0;

private:
    bool done = false;
};
