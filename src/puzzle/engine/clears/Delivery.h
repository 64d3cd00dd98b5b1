#pragma once

#include "puzzle/engine/clears/ClearWork.h"
#include "puzzle/view/machines/TreasureNode.h"
#include "puzzle/view/machines/WeederNode.h"
#include "puzzle/view/overlays/TileAboveMinecart.h"

// The way of a cleared element to whoever wants it: a minecart first, then a weeder, a treasure holder, the level's
// goal. The element is counted when the delivery is made, and shown as counted when it lands.
class Delivery : public ClearWork {
public:
    // Who is asked.
    enum Takers { kGoal = 1, kMinecart = 2, kWeeder = 4, kTreasure = 8, kAnyone = 15 };

    Delivery(ClearController& controller, const Element* element, int takers);

    // Whether somebody has taken it. If not, the operations do nothing.
    explicit operator bool() const { return minecart || weeder || treasure || isForGoal; }
    void fly(ElementNode* node) const;
    void flyCopy(ElementNode* node) const;
    // Shows it as counted without a flight; for a minecart or the goal.
    void report(ElementNode* node) const;

private:
    void serveElsewhere(const Element* element, int takers);

    RefPtr<TileAboveMinecart> minecart;
    RefPtr<WeederNode> weeder;
    RefPtr<TreasureNode> treasure;
    bool isForGoal = false;
};
