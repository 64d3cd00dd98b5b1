/*
 * Collects the loose gems of a page's window in two lists and hands them out, the preferred ones
 * before the spared.
 */
#include "puzzle/engine/GemPicker.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/view/elements/ElementLayer.h"

GemPicker::GemPicker(const TilePageLayer& page, bool spareDesigned) {
    const TilePage* tiles = page.getTilePage();
    for (TilePos cell : tiles->getCurrentWindow()) {
        ElementNode* node = page.getElementLayer()->getElementAt(cell);
        // Without spareDesigned every loose gem is preferred. isLooseGem() has already ruled out a
        // null node here.
        if (!tiles->isTileMatchableDisplay(cell) || !isLooseGem(node)) continue;
        (spareDesigned && !node->getElement()->isCfgRandomColor() ? spared : preferred).append(node);
    }
}

GemPicker::GemPicker(RefVector<ElementNode> gems) : preferred(std::move(gems)) {}

GemPicker::~GemPicker() = default;

bool GemPicker::isLooseGem(const ElementNode* node) {
    const Element* gem = node ? node->getElement() : nullptr;
    return gem && !gem->isEmpty() && gem->isStatusMatchable(false) && gem->isNormalElement() && !gem->isLocked();
}

ElementNode* GemPicker::takeAny() {
    return size() == 0 ? nullptr : takeRandom(preferred.empty() ? spared : preferred).get();
}

ElementNode* GemPicker::takeFirst() {
    // Looks only at the preferred gems, of which there must be at least one.
    ElementNode* first = preferred.front();
    preferred.removeAt(0);
    return first;
}

RefVector<ElementNode> GemPicker::take(std::size_t count) {
    RefVector<ElementNode> picks;
    // With 3 preferred and 4 spared gems, take(5) returns the 3 in order and then 2 spared ones by
    // chance. If too few exist in all, the result is shorter.
    if (preferred.size() < count) picks = takePreferred();
    while (picks.size() < count && size() > 0) picks.append(takeAny());
    return picks;
}
