#include "puzzle/engine/clears/ClearRegistry.h"

#include "puzzle/engine/clears/ShooterHit.h"

ClearRegistry::ClearRegistry() = default;

ClearRegistry::~ClearRegistry() = default;

void ClearRegistry::addClearingElement(ElementNode* node) {
    if (!node || node->getElement()->isStatusOutOfTile()) return;
    Pending& pending = clearingElements[node->getElement()->getPosKey()];
    if (pending.node != node) pending = {node};
    ++pending.hits;
}

void ClearRegistry::eraseClearingElement(const ElementNode* node) {
    if (!node || node->getElement()->isStatusOutOfTile()) return;
    auto found = clearingElements.find(node->getElement()->getPosKey());
    if (found == clearingElements.end()) return;
    if (found->second.node != node || --found->second.hits == 0) clearingElements.erase(found);
}
