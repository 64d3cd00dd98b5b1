/*
 * Asks the board whether all lanterns of a colour are cleared, then marks each one and, after a
 * short delay, either flies it to the goal or lets it fade.
 */
#include "puzzle/engine/clears/LanternClears.h"

#include "puzzle/engine/clears/Delivery.h"
#include "puzzle/view/boxes/LanternNode.h"

bool LanternClears::checkAllLanternCleard(ElementColor color) const {
    if (!board().isAllLanternCleared(color)) return false;
    for (ElementNode* node : views().getAllLanternElements(color)) {
        // The status set below keeps a second call from scheduling the same lantern again.
        if (node->getElement()->isStatusCleared()) continue;
        node->getElement()->setStatus(MatchStatus::Cleared);
        after(kTimeExtraClearDelay, &LanternClears::didClearLanternElement, static_cast<LanternNode*>(node));
    }
    return true;
}

void LanternClears::didClearLanternElement(LanternNode* node) const {
    const Delivery delivery(controller, node->getElement(), Delivery::kGoal);
    if (!delivery) return after(node->runDisappearAction(), &ClearWork::didClearNormalElement, node);
    node->runCollectAction();
    delivery.fly(node);
    didClearElementButKeepNode(node);
}
