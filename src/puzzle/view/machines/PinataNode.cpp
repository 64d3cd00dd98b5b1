/*
 * Draws a pinata box with the pinatas inside it, a loose pinata or a candy, and plays their hits
 * and armed state. Loose pinatas use a skeleton, the others a sprite, and updateElementSprite
 * hides or removes the one not in use. runClearAction lowers the displayed level, starts the hit
 * and redraws after a short delay. Once playReadyAnimation has set ready, a piece at level 0 stays
 * in view, and clearWhenReady plays its end.
 */
#include "puzzle/view/machines/PinataNode.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/BoardZOrder.h"
#include "ui/util/Fitted.h"

namespace {
using enum Ease;

constexpr UISpineAnimationID kReady{546};
constexpr UISpineAnimationID kIdle{547};
constexpr UISpineAnimationID kHitJump{548};
constexpr UISpineAnimationID kLastJump{549};

constexpr int kOpenLevel = 1;
// Indexed by quarterOf, so the order has to match it.
constexpr Vec2 kInBoxPlaces[] = {{-69, 65}, {68, 65}, {-69, -87}, {68, -87}};
constexpr float kBoxChangeDelay = 0.1f;
constexpr float kPinataChangeDelay = 0.2f;
constexpr float kCandyLift = 120;

// The moves add up to zero, 0 + 9 - 18 + 9 across and 18 - 4 - 28 + 8 + 6 upwards, so the box ends
// where it began.
constexpr KeyFrame kBoxHit[] = {
    {.time = 0.06f, .move = {0, 18}},
    {.time = 0.07f, .move = {9, -4}, .turn = 3},
    {.time = 0.07f, .move = {-18, -28}, .turn = -3},
    {.time = 0.06f, .move = {9, 8}, .scale = {1.03f, 0.98f}, .turn = 0},
    {.time = 0.06f, .move = {0, 6}, .moveTime = 0.07f, .scale = 1},
};
// These moves add up to zero as well, which matters more here: the frames repeat without end, and
// any remainder would make the box drift.
constexpr KeyFrame kBoxArmed[] = {
    {.time = 0.1f, .move = {0, 6}},
    {.time = 0.1f, .move = {4, -2}, .turn = 1},
    {.time = 0.1f, .move = {-8, 0}, .turn = -1},
    {.time = 0.1f, .move = {4, -9}, .scale = {1.05f, 0.98f}, .turn = 0},
    {.time = 0.1f, .move = {0, 5}, .scale = 1},
};
constexpr KeyFrame kInBoxArmed[] = {
    {.time = 0.1f, .ease = InOut, .move = {-4, 5}, .turn = -3},
    {.time = 0.1f, .ease = InOut, .move = {8, 0}, .turn = 3},
    {.time = 0.1f, .ease = InOut, .move = {-6, -1}, .turn = -1},
    {.time = 0.1f, .ease = InOut, .move = {4, 1}, .turn = 1},
    {.time = 0.1f, .ease = InOut, .move = {-2, -5}, .turn = 0},
};
}

std::string PinataNode::getElementSpriteFrameName() const {
    int level = element->getDisplayLevel();
    // A box or candy at level 0 keeps the picture of level 1, so a box of stage 2 still gives
    // Pinata_2_1. Other kinds get an empty name, on which updateElementSprite removes the sprite.
    if (level < 1 && !element->isPinataBox() && !element->isPinataCandy()) return {};
    return "Elements/Pinata_" + numeral(element->getStage()) + "_" + numeral(std::max(level, 1)) + ".png";
}

void PinataNode::updateElementSprite() {
    if (element->isLoosePinata()) {
        setVisibleIfAny(elementSprite, false);
        bool isNew = !pinataSpine;
        if (!showBody(pinataSpine, BoardSkeletons::PinataJumpAni)) return;
        pinataSpine->setSkin("Lv" + numeral(element->getLevel()));
        // Only a new skeleton starts with idle; a redraw during a jump would otherwise cut the
        // jump off.
        if (isNew) playOnce(pinataSpine, kIdle);
        return;
    }
    setVisibleIfAny(pinataSpine, false);
    std::string frame = getElementSpriteFrameName();
    if (frame.empty()) return removeAndForget(elementSprite);
    showPicture(frame);
    if (element->isPinataBox() && element->getDisplayLevel() <= kOpenLevel) updateInBoxPinatas();
}

// Needs elementSprite, which holds the small pinatas as children. Each is made when its quarter is
// first found filled, and from then on only shown or hidden.
void PinataNode::updateInBoxPinatas() {
    if (!element->getInsideContainer()) return;
    for (TilePos cell : kQuarters) {
        RefPtr<Sprite>& sprite = inBoxPinatas[quarterOf(cell)];
        InsideElement* pinata = element->getInsideContainer()->getInsideElementAt(cell);
        bool isThere = pinata && pinata->getLevel() != 0;
        if (isThere && !sprite) {
            sprite = addSprite(elementSprite, "Elements/Pinata_InBox.png",
                               middleOf(elementSprite) + fitted(kInBoxPlaces[quarterOf(cell)]));
            sprite->setOpacityCascading(true);
            addSprite(sprite, "Elements/Pinata_InBoxShadow.png", middleOf(sprite));
        }
        setVisibleIfAny(sprite, isThere);
    }
}

float PinataNode::runClearAction() {
    clearDisplayLevel();
    int level = element->getDisplayLevel();
    if (element->isPinataBox()) {
        runPinataBoxClearAction();
        runAfterAnimation(contentNode, level == kOpenLevel ? 0 : kBoxChangeDelay, [this, level] {
            reload();
            // The level is the one right after this hit, not the one at the time of the call. A
            // ready box stays visible at 0, because it still has to shake until clearWhenReady.
            if (level == 0 && !ready) elementSprite->setVisible(false);
        });
    } else if (element->isLoosePinata() && pinataSpine) {
        // A ready pinata at level 0 keeps its armed loop, and clearWhenReady plays the last jump
        // instead.
        if (level > 0 || !ready) playOnce(pinataSpine, level > 0 ? kHitJump : kLastJump);
        runAfter(contentNode, kPinataChangeDelay, [this] { reload(); });
    } else {
        reload();
    }
    return 0;
}

void PinataNode::runPinataBoxClearAction() {
    // A hit during the shake does not restart it. The moves are relative, so a second shake from
    // mid-move would end off the middle.
    if (elementSprite->getActionByTag(kShakeActionTag)) return;
    straighten(elementSprite);
    elementSprite->runAction(tagged(kShakeActionTag, keyFrames(kBoxHit)));
}

// Brings box and pinatas to rest before a new motion, and shows the box again in case a clear has
// hidden it.
void PinataNode::settleBox() {
    straighten(elementSprite);
    elementSprite->setVisible(true);
    elementSprite->setPosition(getMiddle());
    for (Sprite* pinata : inBoxPinatas) {
        if (pinata) pinata->stopAllActions();
    }
}

void PinataNode::playReadyAnimation() {
    // A second call would stack another endless shake on the first.
    if (std::exchange(ready, true)) return;
    setZOrder(BoardZOrder::kLeaving);
    if (element->isLoosePinata()) playLoop(pinataSpine, kReady);
    if (!element->isPinataBox()) return;

    settleBox();
    elementSprite->runAction(repeatForever(keyFrames(kBoxArmed)));
    blinkArmedLight(boxLightSprite, "Elements/PinataBox_Light.png");
    for (Sprite* pinata : inBoxPinatas) {
        if (!pinata) continue;
        // Each pinata takes its side at random, so they do not all rock the same way.
        pinata->runAction(repeatForever(keyFrames(kInBoxArmed, {.side = quarn2d::QNRandom::randomBool() ? 1.0f : -1})));
    }
}

void PinataNode::clearWhenReady() {
    ready = false;
    if (element->isLoosePinata()) playOnce(pinataSpine, kLastJump);
    if (!element->isPinataBox()) return;

    settleBox();
    elementSprite->runAction(sequence({delay(kBoxChangeDelay), hide()}));
    setVisibleIfAny(boxLightSprite, false);
}

Vec2 PinataNode::getInBoxPinataWorldPosition(TilePos cell) const {
    Sprite* pinata = kQuarters.contains(cell) ? inBoxPinatas[quarterOf(cell)].get() : nullptr;
    // The sprite's position is in the coordinates of the box picture, so that picture converts it.
    // A cell outside the quarters or without a sprite gives the zero vector.
    return pinata && elementSprite ? elementSprite->toWorld(pinata->getPosition()) : Vec2();
}

void PinataNode::hideSubSprites() {
    if (!element->isPinataBox() || element->getDisplayLevel() != 0) return;
    for (Sprite* pinata : inBoxPinatas) {
        // Fading instead of removing keeps the sprites in place, so getInBoxPinataWorldPosition
        // still finds where the shots start. The shadows fade along through the cascading opacity.
        if (pinata) pinata->setOpacity(0);
    }
}

void PinataNode::runPinataCandyDisappearAction() {
    if (elementSprite) leaveWith(elementSprite, popAway(kCandyLift));
}
