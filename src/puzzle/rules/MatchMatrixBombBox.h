#pragma once

#include "puzzle/rules/MatchingGroup.h"

// The blast of an opened bomb box, which spreads from its middle over the whole window.
class MatchMatrixBombBox {
public:
    explicit MatchMatrixBombBox(Element* box) : bombBox(box) {}

    // Null for any other element.
    MatchingGroup* checkMatching(TilePageLayer* layer) const;

private:
    RefPtr<Element> bombBox;
};
