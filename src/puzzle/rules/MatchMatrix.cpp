#include "puzzle/rules/MatchMatrix.h"

#include "framework/core/QNRandom.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/rules/GemMatch.h"

#include <vector>

namespace {

// Whether two cells that follow each other in a shape have the same claim to its bomb: those that face each other
// across the centre, and the two sides of a square.
bool areEquals(const MatchPattern& pattern, const MatrixPoint* first) {
    if (pattern.bomb == BombType::Single) return first == pattern.cells.begin();
    return first + 1 != pattern.cells.end() && offsetOf(first[0]) + offsetOf(first[1]) == TilePos();
}

// For a centre that cannot become a bomb itself. Null when no other can either.
template <class NodeAt> ElementNode* findBombPlace(const MatchPattern& pattern, NodeAt nodeAt) {
    for (const MatrixPoint* next = pattern.cells.begin(); next != pattern.cells.end();) {
        std::vector<MatrixPoint> turn(next, next + (areEquals(pattern, next) ? 2 : 1));
        if (turn.size() == 2 && !quarn2d::QNRandom::randomBool()) std::swap(turn[0], turn[1]);
        for (MatrixPoint point : turn) {
            if (nodeAt(point)->getElement()->canCombineToBomb()) return nodeAt(point);
        }
        next += turn.size();
    }
    return nullptr;
}

}

MatchingGroup* MatchMatrix::checkMatching(TilePageLayer* layer) const {
    if (!layer || !centerNode) return nullptr;
    RotateAngle angle = TilePage::getRotateAngle(exchangeDirection);
    auto nodeAt = [&](MatrixPoint point) {
        return GemMatch::partnerAt(*layer, *centerNode, centerNode->getTilePos() + offsetOf(point, angle));
    };
    bool looksBehind = exchangeDirection == ExchangeDirection::None || isPartnerMatch;
    MatrixPoints matched = findMatchedPoints(looksBehind, [&](MatrixPoint point) {
        const ElementNode* node = nodeAt(point);
        return node && node->getElement()->isStatusMatchable(true);
    });
    const MatchPattern* pattern = findPattern(getSwapPatterns(), matched);
    if (!pattern) return nullptr;

    MatchingGroup* group = MatchingGroup::create();
    group->addMatchingElement(centerNode, MatchType::Match, true);
    for (MatrixPoint point : pattern->cells) group->addMatchingElement(nodeAt(point), MatchType::Match, true);
    if (pattern->bomb != BombType::None) {
        // The fourth arm of a full cross stays on the board, but may take the bomb.
        ElementNode* place = centerNode->getElement()->canCombineToBomb()
                                 ? centerNode.get()
                                 : findBombPlace(*findPattern(getCascadePatterns(), matched), nodeAt);
        if (place) GemMatch::mergeIntoBomb(group->getMatchedElements(), *place, pattern->getBomb(exchangeDirection));
    }
    GemMatch::shareCovers(*layer, group->getMatchedElements());
    return group;
}
