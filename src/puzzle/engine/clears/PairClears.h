#pragma once

#include "puzzle/engine/clears/ClearWork.h"

// Two bombs that were swapped together. Both stand in the group: the first of them plays the pair, at the cell of the
// one that leads.
class PairClears : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clearMixBomb(ElementNode* node) const;

private:
    void playSetPiece(const struct SetPiece& piece, ElementNode* main, ElementNode* other) const;
    void clearMixBombRainbowBomb(ElementNode* main, ElementNode* other) const;
    void didClearMixRainbowBomb(ElementNode* rainbow, const RefVector<ElementNode>& unlocked,
                                const RefVector<ElementNode>& locked) const;
    void clearMixBombSingleSingle(ElementNode* main, ElementNode* other) const;
    void clearMixBombSingleBomb(ElementNode* main, ElementNode* other) const;
    void hitCovers(const ElementNode* main, const ElementNode* other) const;
    void didClearMixBomb(ElementNode* main, ElementNode* other) const;
};
