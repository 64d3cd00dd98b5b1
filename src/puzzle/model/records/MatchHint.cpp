/*
 * Collects the pieces of a hint by position key and tells which neighbouring cells belong to it.
 */
#include "puzzle/model/records/MatchHint.h"

void MatchHint::addToMatchElement(Element* element) {
    if (element) toMatchElements.set(element->getPosKey(), element);
}

bool MatchHint::checkElement(TilePos pos, ExchangeDirection direction) const {
    TilePos neighbour = pos.step(direction);
    // Only a bomb swap counts the cell of the element to move as well.
    return (exchangedTile && exchangedTile->getTilePos() == neighbour) ||
           (hintType == HintType::BombSwap && matchElement->getTilePos() == neighbour) ||
           toMatchElements.contains(neighbour.getKey());
}
