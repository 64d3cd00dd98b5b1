#pragma once

#include "puzzle/rules/MatchingGroupRepair.h"

// The matches among a gem that has landed and all of its colour that touch it.
class MatchMatrixGroup {
public:
    explicit MatchMatrixGroup(ElementNode* landed) : landedNode(landed) {}

    // The most valuable shapes claim their gems first. The caller turns each into a group, or revokes it.
    RefVector<MatchingGroupRepair> checkMatching(TilePageLayer* layer) const;

private:
    RefPtr<ElementNode> landedNode;
};
