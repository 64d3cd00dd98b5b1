/*
 * Fills the board with elements and keeps its maps by cell key in step when one is set, removed,
 * swapped or moved. The elements map holds all that are set, weeders and treasures repeat the
 * single-tile collectors among them, and bombs lists each bomb once. An element's own position
 * decides which keys are touched, so it must be removed before its position changes and set again
 * afterwards. The queries filter the whole elements map, where a large element appears under each
 * of its cells.
 */
#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/config/TilePageCfg.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/model/elements/ElementPotion.h"
#include "puzzle/model/elements/ElementWeeder.h"

namespace {

template <class Test> RefVector<Element> select(const RefMap<int, Element>& elements, Test test) {
    RefVector<Element> chosen;
    for (const auto& [key, element] : elements) {
        if (test(*element)) chosen.append(element);
    }
    return chosen;
}

std::vector<TilePos> positionsOf(const RefVector<Element>& elements) {
    std::vector<TilePos> positions;
    for (const Element* element : elements) positions.push_back(element->getTilePos());
    return positions;
}

bool isEmptiedPotion(const Element* element) {
    return element->isPotion() && static_cast<const ElementPotion*>(element)->isCleared();
}

}

void TilePage::initElements() {
    // checkInitElements() can call this several times, so whatever the last try left has to go
    // first. That includes bombs, which removeElement() does not take off their list.
    elements.clear();
    weeders.clear();
    treasures.clear();
    bombs.clear();
    elements.reserve(tiles.size());
    for (const auto& [key, cfg] : tilePageCfg->getElements()) {
        // A large element is listed under each of its cells, and made for the first.
        if (cfg->getType() == ElementType::None || (!cfg->isSingleTile() && elements.contains(key))) continue;
        Element* element = ElementFactory::createElement(cfg.get());
        completeRandomParts(element);
        // An emptied potion is not registered, so its cell stays free.
        if (!isEmptiedPotion(element)) setElement(element);
    }
}

void TilePage::registerElement(int key, Element* element) {
    elements.set(key, element);
    // The cell may have held a collector before. Without these erases, its old entry would remain
    // when a plain element takes over the key.
    weeders.erase(key);
    treasures.erase(key);
    if (element->isWeeder()) weeders.set(key, dynamic_cast<ElementWeeder*>(element));
    if (element->isTreasureHolder()) treasures.set(key, dynamic_cast<ElementWeeder*>(element));
}

void TilePage::setElement(Element* element) {
    if (!element) return;
    // A bomb that is moved or swapped comes through here again and must not be listed twice.
    if (element->isBomb() && !bombs.contains(element)) bombs.append(element);
    if (element->isSingleTile()) return registerElement(element->getPosKey(), element);
    // Large elements go into this map only, not into weeders or treasures.
    for (int key : element->getPosKeys()) elements.set(key, element);
}

void TilePage::removeElement(Element* element) {
    if (!element || element->isStatusOutOfTile()) return;
    // The maps may hold the last reference, and the element is still asked for its key after the
    // first erase.
    RefPtr<Element> held = element;
    if (!element->isSingleTile()) {
        for (int key : element->getPosKeys()) elements.erase(key);
        return;
    }
    elements.erase(element->getPosKey());
    if (element->isWeeder()) weeders.erase(element->getPosKey());
    if (element->isTreasureHolder()) treasures.erase(element->getPosKey());
}

void TilePage::exchangeElement(Element* first, Element* second) {
    if (!first || !second) return;
    RefPtr<Element> held[] = {first, second};
    // Both go before either is set. With the two at keys 3 and 7, setting the first at 7 and then
    // removing the second from 7 would erase the first.
    removeElement(first);
    removeElement(second);
    TilePos firstPos = first->getTilePos();
    first->setTilePos(second->getTilePos());
    second->setTilePos(firstPos);
    setElement(first);
    setElement(second);
}

void TilePage::moveElement(Element* element, const TileData* tile) {
    if (!element || !tile) return;
    RefPtr<Element> held = element;
    removeElement(element);
    element->setTilePos(tile->getTilePos());
    // Takes over the target cell: an element registered there loses its entry.
    setElement(element);
}

RefVector<Element> TilePage::getAllElement(ElementType type) const {
    return select(elements, [type](const Element& element) { return element.getType() == type; });
}

std::vector<TilePos> TilePage::getAllElementPos(ElementType type) const { return positionsOf(getAllElement(type)); }

std::vector<TilePos> TilePage::getAllPinataCandyPos() const {
    return positionsOf(select(elements, [](const Element& element) { return element.isPinataCandy(); }));
}

// Counts locked bombs too, in the window or not.
int TilePage::getBombCount(BombType type) const {
    return std::ranges::count_if(elements, [type](const auto& entry) { return entry.second->isBomb(type); });
}

RefVector<Element> TilePage::getAllUnlockBomb(BombType type) const {
    return select(elements, [type](const Element& element) { return element.isBomb(type) && !element.isLocked(); });
}

std::vector<TilePos> TilePage::getTappableBombs() const {
    return positionsOf(select(elements, [this](const Element& element) {
        const TilePos pos = element.getTilePos();
        // A rainbow bomb needs something on the board to clear. That test comes last, so the board
        // is scanned only for such a bomb.
        return element.isMatchableByTaps() && isTileActive(pos) && isTileMatchableDisplay(pos) &&
               (!element.isBomb(BombType::Rainbow) || hasNormalElement());
    }));
}

bool TilePage::hasNormalElement() const {
    return std::ranges::any_of(elements, [](const auto& entry) { return entry.second->isClearableByRainbow(); });
}
