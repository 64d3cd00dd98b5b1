/*
 * Finds the matches that a landed gem completes in a cascade. It first gathers the connected gems
 * of the same colour, then tries them as centres, pass by pass, from the most valuable shape to
 * the plain line. Gems that a match claims drop out of the later tries, so the order of passes and
 * centres decides which match gets them.
 */
#include "puzzle/rules/MatchMatrixGroup.h"

#include "puzzle/rules/GemMatch.h"

#include <algorithm>

namespace {

constexpr std::size_t kShortestMatch = 3;
constexpr TileDirection kWalkOrder[] = {TileDirection::Up, TileDirection::Right, TileDirection::Down,
                                        TileDirection::Left};
// A pass for row bombs finds column bombs too.
constexpr BombType kPasses[] = {BombType::Rainbow, BombType::Area, BombType::Row, BombType::Single, BombType::None};

// At rest, or on its last step.
bool isArriving(const Element& element) {
    MoveStatus status = element.getMoveStatus();
    bool moves = status == MoveStatus::Entering || status == MoveStatus::Falling || status == MoveStatus::Leaving;
    // A path with one entry left counts as arriving, one with two does not.
    return !moves || !element.getMoveInfo() || element.getMoveInfo()->getMovePaths().size() <= 1;
}

void gatherRegion(const TilePageLayer& layer, ElementNode* gem, std::vector<ElementNode*>& region) {
    // Listed before the walk goes on, which keeps two neighbours from calling each other forever.
    region.push_back(gem);
    if (gem->isEmpty()) return;
    for (TileDirection side : kWalkOrder) {
        ElementNode* next = GemMatch::partnerAt(layer, *gem, gem->getTilePos().step(side));
        if (next && isArriving(*next->getElement()) && std::ranges::count(region, next) == 0) {
            gatherRegion(layer, next, region);
        }
    }
}

// The shape of that pass around a gem, of gems that no other match has claimed.
MatchingGroupRepair* claimMatch(const TilePageLayer& layer, ElementNode* center, BombType pass) {
    if (!center->getElement()->isStatusMatchable(false)) return nullptr;
    auto nodeAt = [&](MatrixPoint point) {
        return GemMatch::partnerAt(layer, *center, center->getTilePos() + offsetOf(point));
    };
    MatrixPoints matched = findMatchedPoints(true, [&](MatrixPoint point) {
        const ElementNode* node = nodeAt(point);
        return node && node->getElement()->isStatusMatchable(false) && isArriving(*node->getElement());
    });
    // Better shapes have had their passes, so the best that is left is of this pass or of a later one.
    const MatchPattern* pattern = findPattern(getCascadePatterns(), matched);
    // A centre whose best shape belongs to a later pass waits for it: a square met in the area
    // pass is left for the single pass.
    if (!pattern || (isLineBomb(pattern->bomb) ? BombType::Row : pattern->bomb) != pass) return nullptr;

    MatchingGroupRepair* match = MatchingGroupRepair::create();
    match->setCombineBomb(pattern->bomb);
    match->addMatchingElement(center);
    for (MatrixPoint point : pattern->cells) match->addMatchingElement(nodeAt(point));
    if (match->getIsAllStopped()) GemMatch::shareCovers(layer, match->getMatchedElements());
    return match;
}

}

RefVector<MatchingGroupRepair> MatchMatrixGroup::checkMatching(TilePageLayer* layer) const {
    if (!layer || !landedNode) return {};
    std::vector<ElementNode*> region;
    gatherRegion(*layer, landedNode, region);
    if (region.size() < kShortestMatch) return {};

    RefVector<MatchingGroupRepair> matches;
    for (BombType pass : kPasses) {
        // The whole region is tried before the next pass. In a line of five, the rainbow pass
        // takes the middle gem as centre and claims all five; with the loops swapped, an end gem
        // could claim three of them first.
        for (ElementNode* center : region) matches.append(claimMatch(*layer, center, pass));
    }
    return matches;
}
