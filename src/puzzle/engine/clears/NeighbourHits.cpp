/*
 * Passes a match on to what lies beside its gems, by two routes. One takes a single gem and hits
 * the blockers and overlays on its sides. The other takes the whole match, sorts its gems by
 * colour and hits the large blockers, while a Tally gathers the curtains and the overlays of large
 * blockers until the end. The neighbour's needCleardByNormalElementGroup decides which route
 * handles it, so that no blocker is hit by both.
 */
#include "puzzle/engine/clears/NeighbourHits.h"

#include "puzzle/engine/clears/GroupClear.h"
#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/engine/clears/blockers/BlockerHit.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/elements/ElementPotion.h"
#include "puzzle/rules/blast/ToolBlasts.h"
#include "puzzle/view/boxes/BoxNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"

// What one match has reached so far.
struct NeighbourHits::Tally {
    // Sets, so that a curtain or overlay touched by several gems, even of different colours, is
    // hit once for the whole match.
    std::set<int> curtainStarts;
    std::set<int> overlaidCells;
    // Hits so far by the bookcase's position key. The count runs on from one colour to the next.
    std::map<int, int> bookcaseHits;
    // For the colour whose turn it is.
    ElementColor color = ElementColor::None;
    std::vector<TilePos> gemCells;
    RefVector<ElementNode> handled;
};

namespace {
constexpr TileArea kPotionQuarters{{0, 0}, {1, 1}};

// Gems do when they match, when a single bomb lands on them, and when a rainbow takes them.
bool gemHitsNeighbours(const Element* gem) {
    const MatchInfo* match = gem->getMatchInfo();
    // Types other than Match and Explosion end here with false. An explosion has to pass the bomb
    // test below.
    if (match->getMatchType() != MatchType::Explosion) return match->getMatchType() == MatchType::Match;
    return match->getExplodeBomb1() == BombType::Rainbow ||
           (match->getExplodeBomb1() == BombType::Single && match->getIsSingleTarget());
}

bool isHitBy(const Element* blocker, const Element* gem, bool isPlainMatch) {
    switch (blocker->getKind().beside) {
        using enum ElementKind::Beside;
    case EveryGem:
        return true;
    case GemOfItsColor:
        return blocker->getColor() == gem->getColor();
    case GemOfPlainMatch:
        return isPlainMatch;
    // No single gem hits these. Naming them instead of using a default lets a compiler warn when a
    // new value is left out.
    case WholeMatch:
    case Nothing:
        break;
    }
    return false;
}

// A potion of the match's colour, and one that the match touches if there is any.
std::optional<TilePos> choosePotion(const ElementPotion* box, ElementColor color, const std::vector<TilePos>& gems) {
    const InsideContainer* inside = box->getInsideContainer();
    std::vector<TilePos> colored;
    std::vector<TilePos> touched;
    // Fills two lists, of which touched is the narrower: its quarters must still hold an element
    // and lie next to a gem. For a box at (4, 4) the quarter (1, 1) is compared as cell (5, 5). If
    // two quarters have the colour and one is touched, that one is taken; if neither is, chance
    // decides between them.
    for (TilePos quarter : kPotionQuarters) {
        if (box->getPotionColor(quarter) != color) continue;
        colored.push_back(quarter);
        auto touches = [&](TilePos gem) { return gem.isNearBy(box->getTilePos() + quarter); };
        if (inside && inside->getInsideElementAt(quarter) && std::ranges::any_of(gems, touches)) {
            touched.push_back(quarter);
        }
    }
    if (!touched.empty()) return randomOf(touched);
    if (!colored.empty()) return randomOf(colored);
    // No quarter has the colour, so a random inside position is asked for. Without a container
    // there is no choice, and the caller leaves the inside position as it was.
    return inside ? randomInsidePos(*inside) : std::nullopt;
}
}

void NeighbourHits::clearOtherElementByNormalElement(ElementNode* node) const {
    const Element* gem = node->getElement();
    const MatchInfo* match = gem->getMatchInfo();
    // A rainbow with a colour to explode hits as a plain match does, whatever its match type.
    const bool isColoredRainbow = gem->isBomb(BombType::Rainbow) && match->getExplodeColor() != ElementColor::None;
    if (!isColoredRainbow && !(gem->isMatchType() && gemHitsNeighbours(gem))) return;
    const bool isPlainMatch = isColoredRainbow || match->getMatchType() == MatchType::Match;

    // Overlays wait until all four sides have been looked at. Opening one may lay bare other cells
    // of a large element, and a later side would then hit that element directly.
    std::vector<TilePos> overlaidCells;
    for (ExchangeDirection side : kExchangeDirections) {
        const TilePos cell = gem->getTilePos().step(side);
        if (!board().isTileActive(cell) || !board().isTileFallable(cell)) continue;
        if (board().hasCanClearWallBetween(gem->getTilePos(), cell)) continue;
        ElementNode* neighbour = views().getElementAt(cell);
        if (neighbour && neighbour->getElement()->needCleardByNormalElementGroup()) continue;
        if (isOverlaid(cell)) {
            overlaidCells.push_back(cell);
        } else if (neighbour) {
            hitBeside(gem, neighbour, isPlainMatch);
        }
    }
    for (TilePos cell : overlaidCells) hitOverlay(cell);
}

void NeighbourHits::hitBeside(const Element* gem, ElementNode* neighbour, bool isPlainMatch) const {
    Element* blocker = neighbour->getElement();
    if (blocker->isEmpty() || blocker->isLocked() || !blocker->isStatusMatchable(false) ||
        registry().isClearingAt(blocker->getTilePos())) {
        return;
    }
    if (blocker->isArtwork()) return static_cast<BoxNode*>(neighbour)->runArtworkShakeAction();

    // Remembered before the colouring, which changes the answer. An empty jar takes the gem's
    // colour and is hit by the same gem, without asking isHitBy.
    const bool isEmptyJar = blocker->isJamJar() && blocker->getColor() == ElementColor::None;
    if (isEmptyJar) board().coloringJamJar(blocker, gem->getColor());
    if (!isEmptyJar && !isHitBy(blocker, gem, isPlainMatch)) return;
    blocker->getMatchInfo()->setMatchDelayTime(0);
    GroupClear(controller).clearByKind(neighbour);
}

void NeighbourHits::hitOverlay(TilePos cell) const {
    if (const ElementNode* node = views().getElementAt(cell)) {
        Element* hidden = node->getElement();
        // Neither value is Matched, so didClearTileAbove will set the element free, unless it has
        // become a target, has been opened or is being cleared by then.
        hidden->setStatus(hidden->getMatchInfo()->canClearAgainMatchType() ? MatchStatus::Hit : MatchStatus::Clearing);
    }
    LayerClears(controller).clearTileAbove(cell, false);
}

void NeighbourHits::clearOtherElementByNormalElementGroup(const RefVector<ElementNode>& nodes) const {
    std::map<ElementColor, std::vector<const ElementNode*>> byColor;
    for (const ElementNode* node : nodes) byColor[node->getElement()->getColor()].push_back(node);

    Tally tally;
    for (const auto& [color, gems] : byColor) {
        tally.color = color;
        // These two start afresh with each colour, so a large blocker between red and blue gems
        // can take a hit from both. The rest of the tally is kept for the whole match.
        tally.handled.clear();
        tally.gemCells.clear();
        for (const ElementNode* gem : gems) tally.gemCells.push_back(gem->getTilePos());
        for (const ElementNode* gem : gems) {
            // One of them may be the match's bomb by now, and still hits as the gem that it was.
            if (!gemHitsNeighbours(gem->getElement())) continue;
            for (ExchangeDirection side : kExchangeDirections) {
                reachLarge(gem->getTilePos(), gem->getTilePos().step(side), tally);
            }
        }
    }
    for (int key : tally.curtainStarts) {
        LayerClears(controller).clearTileCurtain(board().getTileCurtain(TilePos::getPos(key)), false);
    }
    for (int key : tally.overlaidCells) {
        // Asked again, since one of the hits before may already have opened this cell.
        if (isOverlaid(TilePos::getPos(key))) hitOverlay(TilePos::getPos(key));
    }
}

void NeighbourHits::reachLarge(TilePos from, TilePos cell, Tally& tally) const {
    if (board().isUnderMinecart(cell) || board().hasCanClearWallBetween(from, cell)) return;
    // Noted before the element is looked at, so the curtain is hit even where no large blocker
    // stands.
    if (board().isUnderCurtain(cell)) tally.curtainStarts.insert(board().getTileCurtain(cell)->getStartPos().getKey());
    ElementNode* node = board().isTileActive(cell) ? views().getElementAt(cell) : nullptr;
    if (!node || !node->getElement()->needCleardByNormalElementGroup()) return;

    // The overlay takes the hit in the blocker's place.
    if (isOverlaid(cell)) {
        tally.overlaidCells.insert(cell.getKey());
    } else if (!node->isEmpty() && node->getElement()->isStatusMatchable(false) && !tally.handled.contains(node)) {
        hitLarge(node, cell, tally);
    }
}

void NeighbourHits::hitLarge(ElementNode* node, TilePos cell, Tally& tally) const {
    Element* blocker = node->getElement();
    if (blocker->isDrinkMachine() && blocker->getColor() != tally.color) {
        static_cast<DrinkMachineNode*>(node)->playHitAnimation();
        return playVibrationEffect();
    }

    MatchInfo* match = blocker->getMatchInfo();
    match->setMatchDelayTime(0);
    HitCause cause{.color = tally.color};
    if (const auto* potion = dynamic_cast<const ElementPotion*>(blocker)) {
        match->setMatchType(MatchType::Match);
        if (auto quarter = choosePotion(potion, tally.color, tally.gemCells)) match->setInsidePos(quarter);
    } else if (blocker->isBookcase() && board().isTileMatchableDisplay(cell)) {
        // Passes on the number of hits before this one: three gems beside the same bookcase give
        // 0, 1 and 2.
        cause.earlierHits = tally.bookcaseHits[blocker->getPosKey()]++;
    }
    BlockerHit::start(controller, node, cause);
    // These two give something up to every gem.
    if (!blocker->isBookcase() && !blocker->isCanBox()) tally.handled.append(node);
}
