/*
 * Shows the box as one sprite with up to four layers on it, and shakes the box and its key each in
 * their own way. A hit lowers the displayed level at once, while the layers may follow a moment
 * later through updateElementSprite(), which reads the level when it runs. Between
 * playReadyAnimation() and clearWhenReady() the ready flag overrides that level, so the key stays
 * on show until it is fired.
 */
#include "puzzle/view/boxes/KeyGeneratorNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/view/BoardZOrder.h"

namespace {
using enum Ease;

constexpr const char* kLayerFrames[] = {"Elements/KeyGeneratorKey.png", "Elements/KeyGeneratorGlass.png",
                                        "Elements/KeyGeneratorBox2.png", "Elements/KeyGeneratorRibbon.png"};
// The displayed levels at which these are outermost.
constexpr int kKeyLevel = 1;
constexpr int kGlassLevel = 2;
constexpr int kOuterBoxLevel = 3;

// All moves are places around the middle.
constexpr KeyFrame kBoxHit[] = {
    {.time = 0.1f, .ease = InOut, .move = {0, 18}, .moveTime = 0.06f, .scale = 1},
    {.time = 0.1f, .ease = InOut, .move = {9, 14}, .moveTime = 0.07f, .turn = 3},
    {.time = 0.1f, .ease = InOut, .move = {-4, -14}, .moveTime = 0.07f, .turn = -3},
    {.time = 0.1f, .ease = InOut, .move = {0, -6}, .moveTime = 0.06f, .scale = {1.03f, 0.98f}, .turn = 0},
    {.time = 0.1f, .ease = InOut, .moveTime = 0.07f, .scale = 1},
};
constexpr KeyFrame kKeyHit[] = {
    {.time = 0.1f, .ease = InOut, .move = {-4, 5}, .turn = -8},
    {.time = 0.1f, .ease = InOut, .move = {4, 5}, .turn = 8},
    {.time = 0.1f, .ease = InOut, .move = {-2, 4}, .turn = -4},
    {.time = 0.1f, .ease = InOut, .move = {2, 5}, .turn = 4},
    {.time = 0.16f, .ease = InOut, .turn = 0},
};
constexpr KeyFrame kBoxArmed[] = {
    {.time = 0.1f, .ease = InOut, .move = {0, 6}, .scale = 1},
    {.time = 0.1f, .ease = InOut, .move = {4, 4}, .turn = 1},
    {.time = 0.1f, .ease = InOut, .move = {-4, 4}, .turn = -1},
    {.time = 0.1f, .ease = InOut, .move = {0, -5}, .scale = {1.05f, 0.98f}, .turn = 0},
    {.time = 0.1f, .ease = InOut, .scale = 1},
};
constexpr KeyFrame kKeyArmed[] = {
    {.time = 0.1f, .ease = InOut, .move = {-2, 3}, .turn = -2},
    {.time = 0.1f, .ease = InOut, .move = {2, 3}, .turn = 1},
    {.time = 0.1f, .ease = InOut, .move = {-2, 2}, .turn = 0},
    {.time = 0.1f, .ease = InOut, .move = {2, 2}, .turn = 1},
    {.time = 0.16f, .ease = InOut, .turn = 0},
};

void wobble(Node* node, std::span<const KeyFrame> frames, bool forever) {
    if (!node) return;
    // The frames place the node around its parent's middle, so a new wobble may cut off another at
    // any point, an endless one included. The cut may leave the node turned, so the turn is set
    // back.
    node->stopAllActions();
    node->setRotation(0);
    IntervalAction* once = keyFrames(frames, {.around = middleOf(node->getParent())});
    node->runAction(forever ? repeatForever(once) : once);
}
}

void KeyGeneratorNode::updateElementSprite() {
    int count = ready ? kKeyLevel : element->getDisplayLevel();
    // Level 3 shows layers 0 to 2: the key, the glass and the outer box. Outside 1 to 4 the box is
    // hidden, and its layers with it.
    if (count < kKeyLevel || count > std::ssize(layers)) return setVisibleIfAny(elementSprite, false);

    showPicture("Elements/KeyGeneratorBox1.png");
    for (int i = 0; i < std::ssize(layers); ++i) {
        if (i < count) {
            showSprite(layers[i], elementSprite, kLayerFrames[i], middleOf(elementSprite), kPictureZOrder);
        } else {
            setVisibleIfAny(layers[i], false);
        }
    }
}

void KeyGeneratorNode::runClearBoxAction() {
    clearDisplayLevel();
    wobble(elementSprite, kBoxHit, false);
    wobble(getKeySprite(), kKeyHit, false);

    if (element->getDisplayLevel() == kGlassLevel) return updateElementSprite();
    // Drops a change still waiting from an earlier hit. With level 3 left the new wait is 0.06 s,
    // otherwise 0.1 s.
    contentNode->stopAllActions();
    runAfter(contentNode, element->getDisplayLevel() == kOuterBoxLevel ? 0.06f : 0.1f,
             [this] { updateElementSprite(); });
}

void KeyGeneratorNode::playReadyAnimation() {
    if (std::exchange(ready, true)) return;
    setZOrder(BoardZOrder::kArmed);
    if (elementSprite) blinkArmedLight(lightSprite, "Elements/KeyGenerator_Light.png");
    wobble(elementSprite, kBoxArmed, true);
    wobble(getKeySprite(), kKeyArmed, true);
}

void KeyGeneratorNode::clearWhenReady() {
    // Reset before the hit, whose update would otherwise still count the key as there. The hit's
    // wobble also ends the endless one.
    ready = false;
    if (lightSprite) {
        lightSprite->stopAllActions();
        lightSprite->runAction(fadeOut(0.1f));
    }
    runClearBoxAction();
}

Vec2 KeyGeneratorNode::getKeyWorldPos() const {
    // Until an update has made the key sprite, the answer is the origin.
    return getKeySprite() ? getKeySprite()->toWorld(middleOf(getKeySprite())) : Vec2();
}
