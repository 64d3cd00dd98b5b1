#pragma once

#include "puzzle/rules/MatchingGroup.h"

// What bombs hit: alone, swapped with a gem, and in pairs. Bombs that a blast reaches wait among the group's exploding
// elements, so that a chain unfolds one blast at a time.
class MatchMatrixBomb {
public:
    // Adds the blast of each of the group's exploding bombs.
    static void checkExploding(MatchingGroup* group, TilePageLayer* layer);
    // Adds what a flying single bomb, or the shot of a single box, lands on.
    static void checkExplodingSingleTarget(MatchingGroup* group, TilePageLayer* layer, ElementNode* node);

    // The first view is the one that the player moved; a tapped bomb has no second.
    MatchMatrixBomb(ElementNode* node1, ElementNode* node2, ExchangeDirection direction1 = ExchangeDirection::None,
                    ExchangeDirection direction2 = ExchangeDirection::None)
        : elementNode1(node1), elementNode2(node2), direction1(direction1), direction2(direction2) {}

    // Null when neither is a bomb.
    MatchingGroup* checkMatching(TilePageLayer* layer) const;
    // Where a single bomb takes the line or area bomb that it was swapped with: a view, or a cell that is listed as
    // grass. Null for any other pair.
    MatchingGroup* checkMatchingSingleBombTarget(TilePageLayer* layer) const;

private:
    MatchingGroup* checkMatchingBombNormal(TilePageLayer* layer) const;

    RefPtr<ElementNode> elementNode1;
    RefPtr<ElementNode> elementNode2;
    ExchangeDirection direction1;
    ExchangeDirection direction2;
};
