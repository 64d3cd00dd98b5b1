#pragma once

#include "puzzle/rules/MatchingGroup.h"

// The match in which a swapped gem now stands, and the bomb that it earns.
class MatchMatrix {
public:
    // The cells behind the gem count only when it has not moved, or its partner has the same colour.
    MatchMatrix(ElementNode* node, ExchangeDirection direction, bool isPartnerMatch)
        : centerNode(node), exchangeDirection(direction), isPartnerMatch(isPartnerMatch) {}

    // Null when there is none.
    MatchingGroup* checkMatching(TilePageLayer* layer) const;

private:
    RefPtr<ElementNode> centerNode;
    ExchangeDirection exchangeDirection;
    bool isPartnerMatch;
};
