/*
 * Takes cleared elements off the board and starts the refill of their cells, for the classes that
 * build on it. An element leaves the model and the views first, then its hit is taken out of the
 * registry, and only then is the cell repaired, so that the refill finds it free.
 */
#include "puzzle/engine/clears/ClearWork.h"

#include "puzzle/engine/RepairController.h"
#include "puzzle/rules/MatchingGroup.h"

void ClearWork::removeClearedElement(ElementNode* node, bool removeNode) const {
    if (!node) return;
    // The views, the registry and the copies may each let go of the view below, so this reference
    // keeps it alive until the end.
    const RefPtr held = node;
    Element* element = node->getElement();
    const TilePos cell = element->getTilePos();
    // Asked before the status is overwritten with Cleared.
    const bool isInTile = !element->isStatusOutOfTile();

    element->setStatus(MatchStatus::Cleared);
    // A ring, a key or a pumpkin takes the cell of the small element that it hits.
    const bool isReplaced =
        element->isSingleTile() && MatchingGroup::isSpecialMatchType(element->getMatchInfo()->getMatchType());
    // The cell may already belong to another element, which has to stay.
    if (isInTile && !isReplaced && board().getElementAt(cell) == element) {
        board().removeElement(element);
        views().removeElementNode(node);
    }
    registry().eraseClearingElement(node);

    // The last two refill their cells when their exit has been shown.
    if (isInTile && element->isSwan()) {
        after(kTimeExtraClearDelay, &ClearWork::repair, cell);
    } else if (isInTile && !element->isBombBox() && !element->isDrinkMachine()) {
        repair(cell);
    }

    // Only the copy itself takes out its entry; the gem that becomes the bomb shares the cell but
    // is another view. A copy has no further use, so it leaves the scene whatever the caller asked
    // for.
    if (registry().combineCopyNodes.get(cell.getKey()) == node) {
        registry().combineCopyNodes.erase(cell.getKey());
        removeNode = true;
    }
    if (removeNode) node->removeFromParent();
}

// For an element without a view at hand: no view is removed and no pending hit is ended.
void ClearWork::removeClearedElement(Element* element) const {
    const TilePos cell = element->getTilePos();
    element->setStatus(MatchStatus::Cleared);
    board().removeElement(element);
    repair(cell);
}

bool ClearWork::repair(TilePos cell) const { return page().getRepairController()->repairElementAt(cell); }

void ClearWork::repairCellsOf(const Element* element) const {
    for (TilePos cell : element->getCells()) repair(cell);
}

bool ClearWork::isOverlaid(TilePos cell) const {
    const TileAbove* above = board().getTileAboveAt(cell);
    return above && !above->isEmpty();
}

// True only for a matched element hit by one of these three types; null answers false.
bool ClearWork::isAwaitingProduct(const Element* element) {
    if (!element || element->getMatchStatus() != MatchStatus::Matched) return false;
    const MatchType type = element->getMatchInfo()->getMatchType();
    return type == MatchType::PinataShot || type == MatchType::Key || type == MatchType::Pumpkin;
}

void ClearWork::setFree(Element* element) {
    element->clearMatchInfo();
    element->setStatus(MatchStatus::None);
}
