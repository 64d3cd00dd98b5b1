/*
 * Draws a box with a potion in each quarter from the element's colours, and plays the pop and the
 * shake when one is cleared. The model changes first, then the cleared sprite pops, the other
 * potions and the box shake, and a delayed refresh redraws the box from the model. Action tags
 * tell a pop from a shake, so that a popping sprite isn't shaken.
 */
#include "puzzle/view/containers/PotionNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/elements/ElementPotion.h"
#include "ui/util/Fitted.h"

namespace {
// Offsets from the middle, indexed by quarterOf, so their order has to match it.
constexpr Vec2 kPlaces[] = {{-75, 60}, {76, 60}, {-75, -91}, {76, -91}};
constexpr float kRefreshDelay = 0.05f;

constexpr KeyFrame kPotionPop[] = {{.time = 0.08f, .scale = 0.6f, .opacity = 0}};
constexpr KeyFrame kBoxPop[] = {{.time = 0.08f, .scale = 0.8f, .opacity = 0}};
// The moves 12, 1, -3, -7, 2, -3 and -2 add up to zero and the last turn is 0, so the shake ends
// at rest.
constexpr KeyFrame kPotionShake[] = {
    {.time = 0.03f, .move = {0, 12}, .turn = 3}, {.time = 0.07f, .move = {0, 1}, .turn = 9},
    {.time = 0.06f, .move = {0, -3}, .turn = 2}, {.time = 0.1f, .move = {0, -7}, .turn = -7},
    {.time = 0.07f, .move = {0, 2}, .turn = 4},  {.time = 0.1f, .move = {0, -3}, .turn = -4},
    {.time = 0.07f, .move = {0, -2}, .turn = 0},
};
constexpr KeyFrame kBoxShake[] = {
    {.time = 0.03f, .move = {0, 11}, .turn = 4},  {.time = 0.07f, .move = {0, 4}, .turn = -3},
    {.time = 0.06f, .move = {0, -15}, .turn = 2}, {.time = 0.07f, .move = {0, 2}, .turn = 1},
    {.time = 0.07f, .move = {0, 3}, .turn = -2},  {.time = 0.1f, .move = {0, -3}, .turn = 1},
    {.time = 0.1f, .move = {0, -2}, .turn = 0},
};

void shakeOnce(Node* node, std::span<const KeyFrame> frames) {
    // A shake that is still running goes on. Starting over halfway would leave the sprite off its
    // place.
    if (node->getActionByTag(PotionNode::kShakeActionTag)) return;
    node->stopAllActions();
    node->runAction(tagged(PotionNode::kShakeActionTag, keyFrames(frames)));
}
}

ElementPotion* PotionNode::getPotion() const { return dynamic_cast<ElementPotion*>(element.get()); }

Sprite* PotionNode::getPotionSprite(TilePos cell) const {
    return kQuarters.contains(cell) ? potionSprites[quarterOf(cell)].get() : nullptr;
}

void PotionNode::updateElementSprite() {
    if (!getPotion()) return;
    showSprite(elementSprite, this, "Elements/PotionBox.png", getMiddle(), -1);
    for (TilePos cell : kQuarters) {
        RefPtr<Sprite>& sprite = potionSprites[quarterOf(cell)];
        ElementColor color = getPotion()->getPotionColor(cell);
        if (color == ElementColor::None) {
            setVisibleIfAny(sprite, false);
        } else {
            showSprite(sprite, this, "Elements/Potion_" + numeral(color) + ".png",
                       getMiddle() + fitted(kPlaces[quarterOf(cell)]));
        }
    }
}

void PotionNode::runClearPotionAction(std::optional<TilePos> cell) {
    if (!getPotion() || !cell) return;
    getPotion()->clearPotion(*cell);
    // The pop has to start before shakeWhatIsLeft, which knows the popping sprite by its tag and
    // passes it over. Otherwise shakeOnce would stop the pop.
    if (Sprite* sprite = getPotionSprite(*cell)) {
        sprite->runAction(tagged(kClearActionTag, sequence({keyFrames(kPotionPop), hide()})));
    }
    shakeWhatIsLeft();
    runAfter(this, kRefreshDelay, [this] { updateElementSprite(); });
}

void PotionNode::shakeWhatIsLeft() {
    for (Sprite* sprite : potionSprites) {
        if (sprite && sprite->isVisible() && !sprite->getActionByTag(kClearActionTag)) shakeOnce(sprite, kPotionShake);
    }
    shakeOnce(elementSprite, kBoxShake);
}

void PotionNode::runClearPotionBoxAction() {
    if (!elementSprite || !elementSprite->isVisible()) return;
    // Ends a running shake, so that it doesn't move the box while it pops.
    elementSprite->stopAllActions();
    elementSprite->runAction(keyFrames(kBoxPop));
}

int PotionNode::getRemainPotionNum() const { return getPotion() ? getPotion()->remainClearPotionNum() : 0; }

Vec2 PotionNode::getClearedPotionWorldPosition(std::optional<TilePos> cell) const {
    // A hidden sprite still has its position, so this also answers after the pop. Without a sprite
    // the result is a default Vec2.
    Sprite* sprite = cell ? getPotionSprite(*cell) : nullptr;
    return sprite ? toWorld(sprite->getPosition()) : Vec2();
}

ElementColor PotionNode::getClearedPotionColor(std::optional<TilePos> cell) const {
    return getPotion() && cell ? getPotion()->getClearedPotionColor(*cell) : ElementColor::None;
}
