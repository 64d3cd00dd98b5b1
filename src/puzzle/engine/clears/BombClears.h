#pragma once

#include "puzzle/engine/clears/ClearWork.h"

// One bomb going off. The rules have put what its blast hits into the same group, so this only shows the bomb and
// takes it away; a single bomb alone looks for its target now.
class BombClears : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clearBomb(ElementNode* node) const;

    // Sends one ray to each view of what the rainbow takes along, and answers how long the rainbow shows.
    using RayHit = std::function<FiniteAction*(ElementNode* target)>;
    float sendRays(ElementNode* rainbow, const RayHit& hitOf) const;

private:
    void clearBombAreaRowCol(ElementNode* node) const;
    void clearBombRainbow(ElementNode* node) const;
    void onRainbowLightHit(ElementNode* target) const;
    void clearBombSingle(ElementNode* node) const;
    void playExtarCoinAction(ElementNode* node) const;
    void didCollectCoin(BombType bomb) const;
};
