#pragma once

#include "engine/scene/Node.h"

class LabelExt;
class UISpineAnimation;

// The player's cup as it was last seen, over the coins that it brings.
class CupSpriteItem : public Node {
public:
    // In design units.
    static CupSpriteItem* create(const Size& size) { return make<CupSpriteItem>(size); }
    using Node::init;
    bool init(const Size& size);

    // Null when its files are missing.
    UISpineAnimation* getCupSpine() const { return cupSpine; }
    Vec2 getCupPostion() const;

    void showCupIdle();
    void playCupShineAnim();
    // The displayed level has just risen.
    void playCupUpgradeAnim();

private:
    void playUpdatedCoinAnimation();

    UISpineAnimation* cupSpine = nullptr;
    LabelExt* coinLabel = nullptr;
    int coinsShown = 0;
};
