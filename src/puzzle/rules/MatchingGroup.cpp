/*
 * Collects the hits of one match and arranges them for clearing. Views go through
 * addMatchingElement, which sorts them into matched or exploding and marks their elements; hits on
 * grass, bushes, walls, curtains and large elements go into lists of their own. Groups can be
 * merged, and exploded bombs move over to the matched list. The last three methods rearrange the
 * views with the layer's help, by refill order and by what lies hidden.
 */
#include "puzzle/rules/MatchingGroup.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementBomb.h"

#include <algorithm>
#include <utility>

namespace {

void markAsMatched(Element* element, MatchType type) {
    element->getMatchInfo()->setMatchType(type);
    element->setStatus(MatchStatus::Matched);
}

// Only the position is compared, and the hit already held wins, so it keeps its own delay.
template <class Hit> void addOnOtherCells(std::vector<Hit>& hits, const std::vector<Hit>& others) {
    for (const Hit& hit : others) {
        if (std::ranges::find(hits, hit.pos, &Hit::pos) == hits.end()) hits.push_back(hit);
    }
}

// For each view, the index of the first that stands on the cell from which its own is refilled.
std::vector<std::optional<std::size_t>> linksUpwards(const RefVector<ElementNode>& nodes, const TilePage& page) {
    std::vector<std::optional<std::size_t>> links;
    for (const ElementNode* node : nodes) {
        const TileData* tile = page.getTileAt(node->getTilePos());
        // Up is taken relative to the tile's gravity, so the link follows the refill where gravity
        // does not point down. A missing tile counts as Down.
        TileGravity gravity = tile ? tile->getTileGravity() : TileGravity::Down;
        TilePos above = TileConvert::transformTilePos(gravity, TileDirection::Up, node->getTilePos());
        auto found = std::ranges::find(nodes, above, &ElementNode::getTilePos);
        links.push_back(found == nodes.end() ? std::nullopt : std::optional<std::size_t>(found - nodes.begin()));
    }
    return links;
}

// Where a slow and a fast walker meet on links that run in a circle.
std::size_t findInCircle(const std::vector<std::optional<std::size_t>>& links, std::size_t start) {
    // Every link followed must exist. That holds when the caller is stuck, since each view left
    // then waits for another one left. With links 0 to 1, 1 to 2 and 2 to 1, and start 0, the
    // walkers stand on 1 and 2, then both on 2, which lies in the circle while 0 only leads into
    // it.
    std::size_t slow = start;
    std::size_t fast = start;
    do {
        slow = *links[slow];
        fast = *links[*links[fast]];
    } while (slow != fast);
    return slow;
}

RefVector<ElementNode> sortedDownwards(const RefVector<ElementNode>& nodes, const TilePage& page) {
    auto above = linksUpwards(nodes, page);
    std::vector<bool> isPlaced(nodes.size());
    RefVector<ElementNode> sorted;
    auto place = [&](std::size_t index) {
        isPlaced[index] = true;
        sorted.append(nodes[index]);
    };
    // A view is placed once the one above it is. If index 0 waits for 1 and 1 for 2, three passes
    // place 2, then 1, then 0.
    while (sorted.size() < nodes.size()) {
        std::size_t before = sorted.size();
        for (std::size_t i = 0; i < nodes.size(); ++i) {
            if (!isPlaced[i] && (!above[i] || isPlaced[*above[i]])) place(i);
        }
        // The gravities of the tiles that are left point at each other.
        if (sorted.size() == before) {
            // Placing one member opens the circle, and later passes place the rest. The first view
            // left may only hang on the circle, and placing that would put it before the one above
            // it.
            place(findInCircle(above, std::find(isPlaced.begin(), isPlaced.end(), false) - isPlaced.begin()));
        }
    }
    return sorted;
}

}

bool MatchingGroup::isSpecialMatchType(MatchType type) {
    return type == MatchType::RingMove || type == MatchType::Key || type == MatchType::Pumpkin;
}

bool MatchingGroup::isEmpty() const {
    return matchedElements.empty() && explodingElements.empty() && noElementGrass.empty() && noElementBush.empty() &&
           matchedCurtains.empty();
}

bool MatchingGroup::contains(const ElementNode* node) const {
    return matchedElements.contains(node) || explodingElements.contains(node);
}

bool MatchingGroup::containsTileCurtain(const TileCurtain& curtain) const {
    return std::ranges::any_of(matchedCurtains, [&](const MatchTileCurtain& hit) {
        return hit.tileCurtain->getStartPos() == curtain.getStartPos();
    });
}

bool MatchingGroup::addMatchingElement(ElementNode* node, MatchType type, bool strictStatus) {
    if (!node) return false;
    const Element* element = node->getElement();
    // A matchable status, a special type or an element that takes several hits is each enough to
    // get in. A refused element is not marked.
    if (!element->isStatusMatchable(strictStatus) && !isSpecialMatchType(type) && !element->canClearMulti()) {
        return false;
    }
    auto* bomb = dynamic_cast<const ElementBomb*>(element);
    return bomb && bomb->isBombCanExplode() ? addExplodingElement(node, type) : addMatchedElement(node, type);
}

bool MatchingGroup::addExplodingElement(ElementNode* node, MatchType type) {
    if (!node || contains(node)) return false;
    markAsMatched(node->getElement(), type);
    explodingElements.append(node);
    return true;
}

bool MatchingGroup::addMatchedElement(ElementNode* node, MatchType type) {
    // An element that takes several hits is appended again for each, and its match type is then
    // that of the latest.
    if (!node || (contains(node) && !node->getElement()->canClearMulti())) return false;
    markAsMatched(node->getElement(), type);
    matchedElements.append(node);
    return true;
}

void MatchingGroup::addNoElementGrass(TilePos pos, float delay, bool isSpecial) {
    noElementGrass.push_back({pos, delay, isSpecial});
}

void MatchingGroup::addNoElementBush(TilePos pos, float delay, bool isSpecial) {
    // This finds only grass that was added earlier, so a caller with both must add the grass
    // first.
    auto grass = std::ranges::find(noElementGrass, pos, &MatchNoElementPos::pos);
    if (grass != noElementGrass.end()) noElementGrass.erase(grass);
    noElementBush.push_back({pos, delay, isSpecial});
}

void MatchingGroup::addMatchedTileWall(TilePos pos, float delay, TileDirection side, bool isSpecial) {
    matchedTileWall.push_back({pos, delay, side, isSpecial});
}

void MatchingGroup::addBlastedElement(ElementNode* node) {
    if (node && node->getElement()->isBlastable()) blastedElements.append(node);
}

void MatchingGroup::addMatchedTileCurtain(TileCurtain* curtain, float delay, bool isSpecial) {
    if (curtain && !containsTileCurtain(*curtain)) matchedCurtains.push_back({curtain, delay, isSpecial});
}

void MatchingGroup::addMatchedClearMultiElement(Element* element, std::optional<TilePos> insidePos, MatchType type,
                                                float matchDelay, float clearDelay) {
    if (element) matchedMultiInfo.push_back({element, insidePos, type, matchDelay, clearDelay});
}

void MatchingGroup::addMatchingGroup(const MatchingGroup* other) {
    // Merging a group into itself would insert matchedMultiInfo's own range into it, which
    // std::vector does not allow.
    if (!other || other == this) return;
    for (ElementNode* node : other->matchedElements) {
        if (!contains(node)) matchedElements.append(node);
    }
    for (ElementNode* node : other->explodingElements) {
        if (!contains(node)) explodingElements.append(node);
    }
    addOnOtherCells(noElementGrass, other->noElementGrass);
    addOnOtherCells(noElementBush, other->noElementBush);
    addOnOtherCells(matchedTileWall, other->matchedTileWall);
    for (ElementNode* node : other->blastedElements) {
        if (!blastedElements.contains(node)) blastedElements.append(node);
    }
    for (const MatchTileCurtain& hit : other->matchedCurtains) {
        addMatchedTileCurtain(hit.tileCurtain, hit.matchDelay, hit.isSpecial);
    }
    matchedMultiInfo.insert(matchedMultiInfo.end(), other->matchedMultiInfo.begin(), other->matchedMultiInfo.end());
}

// Taken by value, so that a caller may pass the group's own exploding list, which shrinks as the
// loop runs.
void MatchingGroup::elementsDidExplode(RefVector<ElementNode> bombs) {
    for (ElementNode* bomb : bombs) {
        if (!matchedElements.contains(bomb)) matchedElements.append(bomb);
        explodingElements.remove(bomb);
    }
}

void MatchingGroup::frontUpAndUnrepairPos(const TilePageLayer* layer) {
    RefVector<ElementNode> nodes = std::exchange(matchedElements, {});
    RefVector<ElementNode> lastBombs;
    // Only bombs at the very end are set aside: of a, B1, b, B2, B3 the last two, in that order,
    // while B1 is sorted with the rest.
    while (!nodes.empty() && nodes.back()->getElement()->getType() == ElementType::Bomb) {
        lastBombs.insert(0, nodes.back());
        nodes.removeLast();
    }
    RefVector<ElementNode> refilled;
    // Splitting after the sort keeps the downward order within both parts.
    for (ElementNode* node : sortedDownwards(nodes, *layer->getTilePage())) {
        (layer->isUnrepairAt(node->getTilePos()) ? matchedElements : refilled).append(node);
    }
    matchedElements.append(refilled);
    matchedElements.append(lastBombs);
}

void MatchingGroup::moveBushExplodingElement(const TilePageLayer* layer) {
    for (ElementNode* bomb : std::exchange(explodingElements, {})) {
        (layer->getTilePage()->isUnderBush(bomb->getTilePos()) ? matchedElements : explodingElements).append(bomb);
    }
}

void MatchingGroup::clearBushMultiElement(const TilePageLayer* layer) {
    std::vector<TilePos> seen;
    // Walking from the back, a removal does not shift what is still to be visited, and the last
    // entry for a position is the one kept: of hidden entries at 1, 4 and 6, only 6 stays.
    for (std::size_t i = matchedElements.size(); i-- > 0;) {
        const Element* element = matchedElements[i]->getElement();
        TilePos pos = element->getTilePos();
        if (!element->canClearMulti() || layer->getTilePage()->isTileMatchableDisplay(pos)) continue;
        if (std::ranges::count(seen, pos) > 0) matchedElements.removeAt(i);
        seen.push_back(pos);
    }
}
