/*
 * Counts the pending hits of each view, filed under the cell where it was hit but looked up by the
 * view itself.
 */
#include "puzzle/engine/clears/ClearRegistry.h"

#include "puzzle/engine/clears/blockers/ShooterHit.h"

// Defined here, where ShooterHit is a complete type; the header only declares it.
ClearRegistry::ClearRegistry() = default;

ClearRegistry::~ClearRegistry() = default;

void ClearRegistry::addClearingElement(ElementNode* node) {
    if (!node || node->getElement()->isStatusOutOfTile()) return;
    Pending& pending = clearingElements[node->getElement()->getPosKey()];
    // A new view starts from zero: if A had 2 hits on this cell, B replaces it and stands at 1.
    if (pending.node != node) pending = {node};
    ++pending.hits;
}

void ClearRegistry::eraseClearingElement(const ElementNode* node) {
    if (!node) return;
    // It may have fallen on, or left its tile, while this hit was pending.
    auto own = std::ranges::find_if(clearingElements, [node](const auto& entry) { return entry.second.node == node; });
    if (own != clearingElements.end()) {
        if (--own->second.hits == 0) clearingElements.erase(own);
    } else if (!node->getElement()->isStatusOutOfTile()) {
        // A view without an entry of its own frees its present cell, whatever the count there.
        forgetCell(node->getTilePos());
    }
}
