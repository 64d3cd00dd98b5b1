#pragma once

#include "puzzle/engine/clears/Delivery.h"

#include <cassert>

// What a blocker may want to know of the match beside it.
struct HitCause {
    // None stands for any.
    ElementColor color = ElementColor::None;
    // Of the same match or blast.
    int earlierHits = 0;
};

// One hit on a blocker. It has three steps: it is decided, and the real level drops; after the match delay it lands,
// and the displayed level drops; after the clear delay it is over, and the blocker leaves the board or comes to rest.
// The page is busy from the first to the last. Each kind tells only what it does differently.
class BlockerHit : public Ref, protected ClearWork {
public:
    struct Target {
        ClearController& controller;
        ElementNode* node;
        HitCause cause;
    };

    // False for a kind that is no blocker.
    static bool start(ClearController& controller, ElementNode* node, const HitCause& cause = {});

    explicit BlockerHit(const Target& target);

protected:
    // The first step.
    virtual void decide();
    virtual bool canBeHit() const { return levelBefore > 0; }
    virtual bool isLastHit() const { return levelBefore == 1 || isSpecialCenter; }
    virtual void lower() { node->clearLevel(); }
    virtual float getLandingDelay() const { return match->getMatchDelayTime(); }

    // The second. A blocker that an earlier hit has taken away is not shown again.
    void land();
    virtual void show() = 0;
    // Null for a kind that takes the third step itself.
    virtual FiniteAction* untilFinish() { return delay(match->getClearDelayTime() + kTimeExtraClearDelay + extraTime); }

    // The third.
    virtual void finish();
    virtual bool isEmptied() const { return element->getDisplayLevel() == 0; }
    virtual void leave() { didClearNormalElement(node); }
    virtual void stay();

    // Ends this hit's registration, and frees the element unless another hit is pending.
    void settle();
    void unregister() { registry().eraseClearingElement(node); }
    Delivery deliver(int takers) const { return {controller, element, takers}; }
    // False when nobody wants it.
    bool flyTo(int takers);
    // The first effect is for a hit that takes one level, the second for one that takes all.
    void playByLevel(void (Effects::*single)(ElementNode*), void (Effects::*both)(ElementNode*, int));

    const RefPtr<ElementNode> node;
    const RefPtr<Element> element;
    MatchInfo* const match;
    const HitCause cause;
    // When the hit was decided.
    const int levelBefore;
    const bool isSpecialCenter;
    // Seconds that the second step adds to the wait for the third.
    float extraTime = 0;
};

// A hit on a blocker whose view is of a known class.
template <class View, class Base = BlockerHit> class HitOn : public Base {
public:
    using Base::Base;

protected:
    View* view() const {
        assert(dynamic_cast<View*>(this->node.get()) &&
               "A kind with a view of its own names its hit in ElementClears.cpp");
        return static_cast<View*>(this->node.get());
    }
};

// Makes a hit. ElementClears tells which kind takes which.
namespace BlockerHits {
using Hit = RefPtr<BlockerHit>(const BlockerHit::Target& target);

// BoxHits.cpp
Hit box, artwork, quickBox, flower, carpetRolls, lantern, singleBox;
// ShooterHits.cpp
Hit gift, keyGenerator, pinata, generator, pumpkin;
// ContainerHits.cpp
Hit pearlBox, jamJar, doghouse, toaster, potion, bookcase;
// MachineHits.cpp
Hit fishBox, bowKnot, bombBox, canBox, drinkMachine;
}
