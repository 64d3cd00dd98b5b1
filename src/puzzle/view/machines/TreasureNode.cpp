/*
 * Draws a treasure piece as a plain picture, or the collecting box as a skeleton with a count on
 * it. An update chooses between the two; for the box it starts the idle loop and refreshes the
 * number still wanted. A landing lights the box the first time and then makes it jump, unless the
 * node is done. The lighted flag stays set from then on and picks the lit idle and hit animations.
 */
#include "puzzle/view/machines/TreasureNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/play/CarGoal.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/util/Fitted.h"
#include "ui/words/Texts.h"

namespace {
constexpr UISpineAnimationID kHit{674};
constexpr UISpineAnimationID kIdle{675};
constexpr UISpineAnimationID kLightUp{676};
constexpr UISpineAnimationID kLitHit{678};
constexpr UISpineAnimationID kLitIdle{679};

constexpr Vec2 kHole{0, -3};
constexpr TextStyle kCount{
    .font = kNumberFont, .size = 42, .outline = {{190, 72, 0}, 4}, .shadow = {{45, 0, 0, 150}, {1, -1}}};
constexpr float kCountWidth = 58;

// Each move is a step from the place before. They add up to 0 (8.72 - 16.32 + 1.9 + 5.7), so the
// box lands where it started.
constexpr KeyFrame kJump[] = {
    {.time = 0.07f, .scale = {0.89f, 0.73f}, .turn = -5.7f},
    {.time = 0.03f, .scale = {0.84f, 0.6f}, .turn = -3.53f},
    {.time = 0.1f, .move = {0, 8.72f}, .scale = {1.15f, 1.32f}, .turn = 3},
    {.time = 0.13f, .move = {0, -16.32f}, .scale = {1.09f, 1}, .turn = 0},
    {.time = 0.04f, .move = {0, 1.9f}, .scale = {1.08f, 0.92f}},
    {.time = 0.1f, .move = {0, 5.7f}, .scale = 1},
};

// The count follows the box as it lights up.
FiniteAction* countWobble(float scale) {
    constexpr float kCountHeightInTiles = 0.48255813f;
    auto step = [scale](float time, float x, float y, float lift) {
        return spawn({scaleTo(time, scale * x, scale * y), moveBy(time, {0, lift * kCountHeightInTiles * tileSide()})});
    };
    // The lifts 0.12 - 0.17 + 0.07 - 0.02 also add up to 0 and the last factors are 1, so the
    // label ends at its old place and at the scale passed in.
    return sequence({sineOut(step(0.12f, 0.97f, 1.12f, 0.12f)), sineInOut(step(0.15f, 1.02f, 0.95f, -0.17f)),
                     sineInOut(step(0.1f, 1, 1.02f, 0.07f)), sineInOut(step(0.1f, 1, 1, -0.02f))});
}

// Shrinks a wide number but never enlarges a narrow one: a label twice the allowed width gets 0.5,
// one of half the width stays at 1.
void fitCount(Node* label) { label->setScale(std::min(fitted(kCountWidth) / label->getContentSize().width, 1.0f)); }
}

std::string TreasureNode::getElementSpriteFrameName() const {
    return element->isTreasurePiece() ? "Elements/Treasure_" + numeral(element->getColor()) + ".png" : "";
}

void TreasureNode::updateElementSprite() {
    if (element->isTreasurePiece()) return ElementNode::updateElementSprite();
    // The count is a child of the skeleton, so without one there is nothing to update.
    if (!showBody(boxSpine, BoardSkeletons::TreasureBoxAni, 0)) return;
    playAnimationIdle();
    updateCount();
}

void TreasureNode::updateCount() {
    CarGoalItem* pieces = goalOf(element) ? goalOf(element)->getGoalItem(CarGoalID::Treasure) : nullptr;
    int count = pieces ? pieces->getDisplayNum() : 0;
    setVisibleIfAny(countLabel, count > 0);
    if (count <= 0) return;

    if (!countLabel) {
        countLabel = literal(numeral(count), kCount);
        boxSpine->addChild(countLabel);
        settleCount();
    }
    countLabel->setString(numeral(count));
    // The new number may be wider or narrower than the last, so the fit comes after the text is
    // set.
    fitCount(countLabel);
}

void TreasureNode::settleCount() {
    // A wobble left running would go on moving and scaling the label after it is put in place.
    countLabel->stopAllActions();
    countLabel->setPosition(middleOf(boxSpine) + fitted(kHole));
    fitCount(countLabel);
}

float TreasureNode::runClearAction() {
    clearDisplayLevel();
    reload();
    return 0;
}

void TreasureNode::playAnimationIdle() { keepLooping(boxSpine, lighted ? kLitIdle : kIdle); }

void TreasureNode::lightBox() {
    // The flag is set before the light-up plays, so a second call does nothing and the idle that
    // follows is the lit one.
    if (std::exchange(lighted, true)) return;
    if (countLabel) countLabel->runAction(countWobble(countLabel->getScale()));
    runAfter(this, playOnce(boxSpine, kLightUp), [this] { playAnimationIdle(); });
}

void TreasureNode::didCountLanding() {
    if (isDone()) return;
    // Lighting comes first, so that the hit already finds the box lit.
    lightBox();
    playAnimationHit();
}

void TreasureNode::playAnimationHit() {
    if (!boxSpine) return;
    // A hit may come in the middle of a jump. The moves are relative, so the box goes back to the
    // middle first; otherwise it would drift with each hit. The new sequence also takes over
    // restoring the order and the idle.
    boxSpine->stopAllActions();
    boxSpine->setPosition(getMiddle());
    boxSpine->runAction(sequence({keyFrames(kJump), call([this] {
                                      setZOrder(getBoxZOrder(this));
                                      playAnimationIdle();
                                  })}));
    setZOrder(BoardZOrder::kFalling);
    playAndRemove(addSkeleton(boxSpine, BoardSkeletons::TreasureBoxAni, middleOf(boxSpine)), lighted ? kLitHit : kHit);
    if (countLabel) settleCount();
}

// Measured from the node's middle and not from the skeleton, so a jump does not shift the target.
Vec2 TreasureNode::getWorldPosHole() const { return contentNode->toWorld(getMiddle() + fitted(kHole)); }
