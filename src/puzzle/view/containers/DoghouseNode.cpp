/*
 * Shows the doghouse as a skeleton while the dog is at home and the display level is not zero,
 * otherwise as a picture, with a crate sprite over it from level 2 up. dogMatching and dogBacking
 * mark a dog on the move: they keep updateElementSprite from swapping the skeleton for the picture
 * and bar a further dog match. The dog's return takes two calls, dogReadyBack and then
 * runDogBackAction, whose end clears the flag and redraws.
 */
#include "puzzle/view/containers/DoghouseNode.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementDoghouse.h"
#include "ui/util/Fitted.h"

namespace {
using Animation = UISpineAnimationID;
using enum Ease;

// Squashes scale about a point 4 per cent of the height above the lower edge, so the house keeps
// its footing.
constexpr float kFootPivot = 0.04f;
constexpr Vec2 kDogOffset{-6, -8};

struct Look {
    Animation wait, runOut, comeBack;
};
constexpr Look kBare{.wait = Animation{399}, .runOut = Animation{401}, .comeBack = Animation{403}};
constexpr Look kCrated{.wait = Animation{400}, .runOut = Animation{402}, .comeBack = Animation{404}};
constexpr Animation kCollect{398};
constexpr float kRunOutTime = 0.7f;
constexpr float kComeBackTime = 0.5f;

constexpr KeyFrame kHitSquash[] = {{.time = 0.15f, .ease = InOut, .scale = {1, 1.07f}},
                                   {.time = 0.18f, .ease = InOut, .scale = {0.95f, 0.88f}},
                                   {.time = 0.15f, .ease = InOut, .scale = 1}};
constexpr KeyFrame kReturnSquash[] = {{.time = 0.17f, .ease = InOut, .scale = {0.95f, 0.85f}},
                                      {.time = 0.16f, .ease = InOut, .scale = {1, 1.07f}},
                                      {.time = 0.17f, .ease = InOut, .scale = 1}};
constexpr KeyFrame kBreak[] = {{.time = 0.07f, .ease = InOut, .scale = {1.2f, 0.9f}},
                               {.time = 0.03f, .ease = InOut, .scale = {1.17f, 0.97f}}};
}

std::string DoghouseNode::getElementSpriteFrameName() const {
    return element->getHoldType() == HoldType::None ? "" : "Elements/Doghouse.png";
}

void DoghouseNode::updateElementSprite() {
    updateEdgeSprite();
    // The crate is brought up to date even while the dog runs; the rest waits, or the dog's
    // animation would be cut off.
    if (dogMatching || dogBacking) return;

    if (element->getHoldType() == HoldType::DogAtHome && element->getDisplayLevel() != 0) {
        playLoop(showDoghouseSpine(), (isCrated() ? kCrated : kBare).wait);
        // The exchange comes after the null test, so the flag is spent only once a skeleton
        // exists. The random phase keeps several houses from moving in unison.
        if (dogSpine && std::exchange(firstIdle, false)) putOutOfStep(dogSpine, quarn2d::QNRandom::random0_1());
        return;
    }
    setVisibleIfAny(dogSpine, false);
    std::string frame = getElementSpriteFrameName();
    if (frame.empty()) return setVisibleIfAny(elementSprite, false);
    showPicture(frame, kFootPivot);
}

void DoghouseNode::updateEdgeSprite() {
    if (!isCrated()) return setVisibleIfAny(edgeSprite, false);
    std::string frame = "Elements/HousePiece_" + numeral(element->getDisplayLevel()) + ".png";
    showSprite(edgeSprite, contentNode, frame, getMiddle(), kOverlayZOrder);
    edgeSprite->setAnchorPoint({0.5f, kFootPivot});
    edgeSprite->setPosition(getCenteredPosition(edgeSprite));
}

void DoghouseNode::squashCrate(std::span<const KeyFrame> frames) {
    if (edgeSprite && edgeSprite->isVisible()) edgeSprite->runAction(keyFrames(frames));
}

UISpineAnimation* DoghouseNode::showDoghouseSpine() {
    setVisibleIfAny(elementSprite, false);
    return showSkeleton(dogSpine, contentNode, BoardSkeletons::BoxDog, getMiddle() + fitted(kDogOffset),
                        kPictureZOrder);
}

void DoghouseNode::resetElementSpriteWhenCollect() {
    ElementNode::resetElementSpriteWhenCollect();
    if (dogSpine) dogSpine->setPosition(getMiddle());
}

void DoghouseNode::runClearDoghouseAction() {
    clearDisplayLevel();
    updateElementSprite();
}

void DoghouseNode::runHouseMatchAction() {
    // While the skeleton is shown the picture is hidden, so a hit on a house with its dog does
    // nothing here.
    if (!elementSprite || !elementSprite->isVisible()) return;
    elementSprite->setScale(1);
    if (element->getDisplayLevel() == 0) {
        for (Sprite* picture : {edgeSprite.get(), elementSprite.get()}) {
            if (picture && picture->isVisible()) picture->runAction(sequence({keyFrames(kBreak), hide()}));
        }
    } else {
        squashCrate(kHitSquash);
        elementSprite->runAction(keyFrames(kHitSquash));
    }
}

float DoghouseNode::runDogMatchAction() {
    updateElementSprite();
    auto* house = dynamic_cast<ElementDoghouse*>(element.get());
    if (!canMatchDog() || !house) return 0;
    // The element changes first: if no skeleton can be shown, it has taken the match all the same,
    // and the answer is 0.
    house->dogMatch();
    if (!showDoghouseSpine()) return 0;

    playOnce(dogSpine, (isCrated() ? kCrated : kBare).runOut);
    dogMatching = true;
    // Only the flag falls; the picture of the empty house appears with the next
    // updateElementSprite.
    runAfter(this, kRunOutTime, [this] { dogMatching = false; });
    squashCrate(kHitSquash);
    return kRunOutTime;
}

void DoghouseNode::dogReadyBack() {
    if (dogBacking || element->getHoldType() == HoldType::None) return;
    if (auto* house = dynamic_cast<ElementDoghouse*>(element.get())) house->dogBack();
    // Until didDogBack resets this, updateElementSprite redraws only the crate and a dog match is
    // refused, so runDogBackAction has to follow.
    dogBacking = true;
}

void DoghouseNode::runDogBackAction() {
    if (!dogBacking) return;
    if (!showDoghouseSpine()) return didDogBack();
    playOnce(dogSpine, (isCrated() ? kCrated : kBare).comeBack);
    if (edgeSprite) edgeSprite->setScale(1);
    squashCrate(kReturnSquash);
    runAfter(this, kComeBackTime, [this] { didDogBack(); });
}

void DoghouseNode::didDogBack() {
    dogBacking = false;
    updateElementSprite();
}

void DoghouseNode::runDogCollectAction() {
    dogMatching = dogBacking = false;
    // Also drops the timers set on this node, such as the one to didDogBack, which would redraw
    // the house over the collect animation. With the timers gone, both flags have to be cleared by
    // hand.
    stopAllActions();
    if (!showDoghouseSpine()) return;
    dogSpine->setTimeScale(1);
    playLoop(dogSpine, kCollect);
}
