#pragma once

#include "puzzle/view/elements/ElementNode.h"

class ElementPotion;

// A box of four coloured potions. Cells count from its top left one.
class PotionNode : public ElementNode {
public:
    static constexpr int kClearActionTag = 300;
    static constexpr int kShakeActionTag = 301;

    static PotionNode* create(Element* element) { return make<PotionNode>(element); }

    void updateElementSprite() override;
    // One potion pops, and the rest shakes.
    void runClearPotionAction(std::optional<TilePos> cell);
    // After the last potion.
    void runClearPotionBoxAction();

    int getRemainPotionNum() const;
    Vec2 getClearedPotionWorldPosition(std::optional<TilePos> cell) const;
    ElementColor getClearedPotionColor(std::optional<TilePos> cell) const;

private:
    ElementPotion* getPotion() const;
    Sprite* getPotionSprite(TilePos cell) const;
    void shakeWhatIsLeft();

    std::array<RefPtr<Sprite>, 4> potionSprites;
};
