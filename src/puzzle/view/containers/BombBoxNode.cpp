/*
 * Draws a ring of coloured pieces with a pointer and takes pieces out one at a time. A clear has
 * two steps: runMatchBombBoxAction() removes the colour from the model and sets the sprite aside
 * in clearingPieces, then runClearBombBoxAction(), given the index it answered, shakes the box,
 * fades that sprite and turns the pointer. In between, the piece still holds the pointer back
 * though it no longer counts as a colour left. A request that comes during a turn of the pointer
 * is kept for its end.
 */
#include "puzzle/view/containers/BombBoxNode.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNNumber.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/ColorSkin.h"
#include "ui/util/Fitted.h"

using quarn2d::QNNumber;

namespace {
using enum Ease;

constexpr Vec2 kHub{0, -16};
constexpr Vec2 kPointerPlace{-1, -15};
constexpr int kPieceZOrder = 1;
constexpr int kPointerZOrder = 2;
constexpr float kFullTurn = 360;

constexpr float kPieceClearTime = 0.66f;
constexpr KeyFrame kPieceFade[] = {{.time = 0.1f}, {.time = 0.56f, .opacity = 0}};
constexpr KeyFrame kHit[] = {
    {.time = 0.06f, .ease = InOut, .move = {0, 18}},
    {.time = 0.07f, .ease = InOut, .move = {5.8f, -13.7f}, .turn = 3},
    {.time = 0.07f, .ease = InOut, .move = {-11.6f, 0}, .turn = -3},
    {.time = 0.06f, .ease = InOut, .move = {5.8f, -8.3f}, .scale = {1.03f, 0.98f}, .turn = 0},
    {.time = 0.07f, .ease = InOut, .move = {0, 4}, .scale = 1},
};

constexpr TilePos kClockwiseCells[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}};

UISpineAnimationID pieceClearOf(int pieceCount) {
    return UISpineAnimationID{pieceCount == 4 ? 613 : pieceCount == 6 ? 614 : 615};
}

// It swings back first, and overshoots unless it has come full circle.
FiniteAction* pointerTurn(float from, float to) {
    // The full turn added leaves the direction as it is and keeps the angle above zero: from 0 the
    // swing back aims at 345, not -15.
    auto swing = [](float time, float angle) { return sineInOut(rotateTo(time, angle + kFullTurn)); };
    // A step from 60 to 120 swings to 45, 130, 110, 125 and 120; the swing to 130 takes 0.08 +
    // 0.02 = 0.1 s.
    float time = 0.08f + 0.02f * (to - from) / 60;
    FiniteAction* back = swing(0.1f, from - 15);
    if (QNNumber::isFloatEqual(to, kFullTurn)) return sequence({back, swing(time, to)});
    return sequence({back, swing(time, to + 10), swing(0.1f, to - 10), swing(0.1f, to + 5), swing(0.13f, to)});
}
}

bool BombBoxNode::init(Element* box) {
    // Read before the base init, so that the count is there should that draw the pieces.
    if (box && box->getInsideContainer()) pieceCount = box->getInsideContainer()->getSize();
    return ElementNode::init(box);
}

InsideElement* BombBoxNode::getPiece(int index) const {
    InsideContainer* container = element->getInsideContainer();
    return container ? container->getInsideElementAt({0, index}) : nullptr;
}

ElementColor BombBoxNode::getPieceColor(int index) const {
    return getPiece(index) ? getPiece(index)->getColor() : ElementColor::None;
}

int BombBoxNode::findPieceOf(ElementColor color) const {
    for (int i = 0; i < pieceCount; ++i) {
        ElementColor own = getPieceColor(i);
        // Asked for None, it answers the first piece that still has a colour.
        if (own != ElementColor::None && (own == color || color == ElementColor::None)) return i;
    }
    return -1;
}

int BombBoxNode::remainColorCount() const {
    int count = 0;
    for (int i = 0; i < pieceCount; ++i) count += getPieceColor(i) != ElementColor::None;
    return count;
}

int BombBoxNode::getRemainColorMinIndex() const {
    for (int i = 0; i < pieceCount; ++i) {
        if (getPieceColor(i) != ElementColor::None || clearingPieces.contains(i)) return i;
    }
    return -1;
}

std::optional<TilePos> BombBoxNode::getSingleFlyInsidePos() const {
    // With 6 pieces and index 4 the first left, 4 * 4 / 6 = 2 gives the third cell. An empty box
    // counts as index 0.
    if (pieceCount != 4 && pieceCount != 6 && pieceCount != 8) return std::nullopt;
    // The quarter in which the piece begins.
    return kClockwiseCells[std::max(getRemainColorMinIndex(), 0) * 4 / pieceCount];
}

Vec2 BombBoxNode::getHub() const { return middleOf(elementSprite) + fitted(kHub); }

void BombBoxNode::updateElementSprite() {
    ElementNode::updateElementSprite();
    updatePieces();
    showSprite(pointSprite, elementSprite, "Elements/BombBoxPoint.png", middleOf(elementSprite) + fitted(kPointerPlace),
               kPointerZOrder);
}

void BombBoxNode::updatePieces() {
    for (int i = 0; i < pieceCount; ++i) {
        RefPtr<Sprite> piece = pieces.get(i);
        ElementColor color = getPieceColor(i);
        if (color == ElementColor::None) {
            // A piece being cleared has been moved out of pieces, so this does not hide it before
            // its fade.
            setVisibleIfAny(piece, false);
            continue;
        }
        std::string frame = "Elements/BombBoxPiece_" + numeral(pieceCount) + "_" + numeral(color) + ".png";
        showSprite(piece, elementSprite, frame, getHub(), kPieceZOrder);
        // The bottom right corner lies on the hub, so the piece turns about it and ends at
        // angleOf(i + 1), where the next one begins.
        piece->setAnchorPoint({1, 0});
        piece->setRotation(angleOf(i + 1));
        pieces.set(i, piece);
    }
}

int BombBoxNode::runMatchBombBoxAction(ElementColor& color) {
    int index = findPieceOf(color);
    if (index < 0) return -1;
    color = getPieceColor(index);
    // The model loses the piece even if it has no sprite, in which case the answer is -1 as well.
    getPiece(index)->setColor(ElementColor::None);

    if (!pieces.contains(index)) return -1;
    clearingPieces.set(index, pieces.get(index));
    pieces.erase(index);
    return index;
}

void BombBoxNode::runClearBombBoxAction(int index) {
    straighten(elementSprite);
    // The hit's moves add up to zero, so the box ends where it starts. An earlier hit cut short
    // must not shift it.
    elementSprite->setPosition(getMiddle());
    elementSprite->runAction(keyFrames(kHit));

    if (Sprite* piece = clearingPieces.get(index)) piece->runAction(sequence({keyFrames(kPieceFade), removeSelf()}));
    // Erased before the pointer turns, as getRemainColorMinIndex() still stops at a piece found
    // here.
    clearingPieces.erase(index);
    rotatePoint();
}

void BombBoxNode::playBombBoxPieceClearAnim(int index, ElementColor color) {
    if (index < 0 || index >= pieceCount || color == ElementColor::None) return;
    auto* burst = addSkeleton(elementSprite, BoardSkeletons::BombBoxPieceAni, getHub(), kPieceZOrder);
    if (!burst) return;
    burst->setRotation(angleOf(index + 1));
    playAndRemove(burst, pieceClearOf(pieceCount), kPieceClearTime);
    burst->setSkin(colorSkin(color));
}

float BombBoxNode::getPointRealRotation() const {
    int first = getRemainColorMinIndex();
    // With no piece left, a pointer that has moved goes on to 360 and closes the circle; one still
    // at 0 stays.
    return first >= 0 ? angleOf(first) : pointRotation == 0 ? 0 : kFullTurn;
}

void BombBoxNode::rotatePoint() {
    if (std::exchange(isPointRotating, true)) {
        // One flag does for many requests, as the target is worked out when the next turn starts.
        pointRotatePending = true;
        return;
    }
    float target = getPointRealRotation();
    if (QNNumber::isFloatEqual(target, pointRotation)) return didRotatePoint(target);
    pointSprite->runAction(
        sequence({pointerTurn(pointRotation, target), call([this, target] { didRotatePoint(target); })}));
}

void BombBoxNode::didRotatePoint(float angle) {
    pointRotation = angle;
    isPointRotating = false;
    if (std::exchange(pointRotatePending, false)) rotatePoint();
}
