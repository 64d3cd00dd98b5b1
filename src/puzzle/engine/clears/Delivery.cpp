#include "puzzle/engine/clears/Delivery.h"

#include "puzzle/view/overlays/TileAboveLayer.h"

Delivery::Delivery(ClearController& controller, const Element* element, int takers) : ClearWork(controller) {
    // The layers also name those that stand outside the window, and the lit treasure box for any element.
    if (takers & kMinecart && board().isMinecartCanCollect(element) &&
        (minecart = overlays().getCanCollectGoalMinecart(element))) {
        minecart->collectGoal(element);
    } else if (takers & kWeeder && (weeder = views().getCanCollectGoalWeeder(element))) {
        weeder->collectGoal(element);
    } else if (takers & kTreasure && board().isTreasureCanCollect(element) &&
               (treasure = views().getCanCollectGoalTreasure(element))) {
        treasure->collectGoal(element);
    } else if (takers & kGoal && goal().canCollect(element)) {
        goal().collectItem(element);
        isForGoal = true;
    } else if (!element->isNormalElement()) {
        serveElsewhere(element, takers);
    }
}

// Nobody here has a use for it, but one elsewhere may not find enough of its kind. Gems do not count: with them, the
// minecarts of later windows would leave before the player sees them.
void Delivery::serveElsewhere(const Element* element, int takers) {
    if (takers & kMinecart && board().isMinecartShortOf(element) &&
        (minecart = overlays().getCanCollectGoalMinecart(element))) {
        minecart->collectGoal(element);
    } else if (takers & kTreasure && board().isTreasureShortOf(element) &&
               (treasure = views().getCanCollectGoalTreasure(element))) {
        treasure->collectGoal(element);
    }
}

void Delivery::fly(ElementNode* node) const {
    if (minecart) return flights().moveToGoalMinecartAction(node, minecart);
    if (weeder) return flights().moveToGoalWeederAction(node, weeder);
    if (treasure) return flights().moveToGoalTreasureAction(node, treasure);
    if (!isForGoal) return;
    node->getElement()->isSwan() ? flights().moveToGoalSwanAction(node) : flights().moveToGoalElementAction(node);
}

void Delivery::flyCopy(ElementNode* node) const {
    if (minecart) return flights().createGoalMinecartAction(node, minecart);
    if (weeder) return flights().createGoalWeederAction(node, weeder);
    if (treasure) return flights().createGoalTreasureAction(node, treasure);
    if (isForGoal) flights().createGoalElementAction(node);
}

void Delivery::report(ElementNode* node) const {
    if (minecart) return flights().didFinishCollectGoalMinecart(node, minecart);
    if (isForGoal) flights().didFinishCollectGoalElement(node);
}
