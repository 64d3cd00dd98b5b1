/*
 * Works out which conveyor picture a tile shows and how it is turned, from where the belt comes
 * from and where it goes, and builds the arrows that run over it. The constructor settles the
 * piece and its rotation, and the other methods just read them. Arrows are laid out for the
 * unturned piece, and their holder turns them all together.
 */
#include "puzzle/view/tiles/ConveyorLook.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/layers/TileCover.h"
#include "ui/animation/Figures.h"

namespace {
using enum ConveyorLook::Piece;

constexpr TilePos kRight{0, 1};
constexpr TilePos kBelow{1, 0};
constexpr TilePos kAbove{-1, 0};

constexpr float kHalfWay = ConveyorLook::kConveyorArrowTime / 2;
constexpr float kFadeTime = 0.35f * ConveyorLook::kConveyorArrowTime;

// Unturned, an end opens to the left.
float endRotation(TilePos opening) {
    // Positive angles turn clockwise: 90 brings an opening from the left to the top, -90 to the
    // bottom.
    return opening == kRight ? 180 : opening == kBelow ? -90 : opening == kAbove ? 90 : 0;
}

// Unturned, a straight piece carries to the right.
float straightRotation(TilePos way) { return way.row == 0 ? (way.col > 0 ? 0 : 180) : way.row > 0 ? 90 : -90; }

// Unturned, a curve joins the lower and the right side.
float curveRotation(TilePos corner) { return corner.col > 0 ? (corner.row > 0 ? 0 : -90) : corner.row > 0 ? 90 : 180; }

// The way of an arrow across its piece, in two halves; the second one ends with the jump back to the start.
struct Lap {
    FiniteAction* firstHalf;
    FiniteAction* secondHalf;
};

Lap lapAroundCorner(Node* arrow, bool turnsRight, bool isHalfWay) {
    // The arrow swings about the lower right corner of the piece, with its anchor just outside its
    // own picture. A right turn goes from -90 to 0, from the lower side to the right one; a left
    // turn goes from 180 to 90, the other way.
    float start = turnsRight ? -90 : 180;
    float halfTurn = turnsRight ? 45 : -45;
    arrow->setPosition(arrow->getParent()->getContentSize().width, 0);
    arrow->setAnchorPoint({0.5f, turnsRight ? -0.052f : 1.052f});
    arrow->setRotation(isHalfWay ? start + halfTurn : start);
    return {rotateBy(kHalfWay, halfTurn), sequence({rotateBy(kHalfWay, halfTurn), rotateTo(0, start)})};
}

Lap lapAcross(Node* arrow, ConveyorLook::Piece piece, bool isHalfWay) {
    Vec2 middle = middleOf(arrow->getParent());
    // An entry opens to the left, so its arrow runs leftwards: on a piece 100 wide it starts at
    // 100 and ends at 0. The others go from 0 to 100.
    Vec2 half(piece == Entry ? -middle.x : middle.x, 0);
    arrow->setPosition(isHalfWay ? middle : middle - half);
    FiniteAction* in = moveTo(kHalfWay, middle);
    FiniteAction* out = moveTo(kHalfWay, middle + half);
    FiniteAction* back = place(middle - half);

    // The jump back comes while the arrow is invisible, and the fade of zero length shows it again
    // for the next lap.
    if (piece == Exit) return {in, sequence({spawn({out, fadeOut(kFadeTime)}), back, fadeIn(0)})};
    if (piece == Straight) return {in, sequence({out, back})};
    arrow->setRotation(180);
    if (!isHalfWay) arrow->setOpacity(0);
    // The arrow appears in the last 0.35 of a lap before the middle, after a delay of 0.5 - 0.35 =
    // 0.15, and is hidden again after the jump back.
    return {spawn({in, sequence({delay(kHalfWay - kFadeTime), fadeIn(kFadeTime)})}), sequence({out, back, fadeOut(0)})};
}
}

ConveyorLook::ConveyorLook(const TileCover& belt, TilePos pos, std::optional<TilePos> previous) {
    TilePos next = belt.getNextPos().value_or(pos);
    TilePos out = next - pos;
    // A next tile that is not a neighbour ends the belt here, just as the end level does.
    bool goesOn = belt.getTileCoverLevel() != TileCover::kConveyorEndLevel && (pos.isNearBy(next) || next == pos);
    if (!previous || !goesOn) {
        piece = belt.getTileCoverLevel() == 0 ? Entry : Exit;
        // An end opens towards the tile that it joins: the previous one if there is any, else the
        // next one. An entry whose next tile lies to the right has `out` (0, 1) and is turned by
        // 180.
        rotation = endRotation(previous ? *previous - pos : out);
        return;
    }
    TilePos in = pos - *previous;
    if ((in.row == 0) == (out.row == 0)) {
        piece = Straight;
        rotation = straightRotation(out);
    } else {
        piece = in.rotate(RotateAngle::Quarter) == out ? RightTurn : LeftTurn;
        // The difference points to the corner between the two joined sides. Coming in rightwards
        // (0, 1) and leaving downwards (1, 0) gives (1, -1), below and left, so 90.
        rotation = curveRotation(out - in);
    }
}

const char* ConveyorLook::getFrameName() const {
    if (piece == Straight) return "Splice/Conveyor_2.png";
    return piece == Entry || piece == Exit ? "Splice/Conveyor_3.png" : "Splice/Conveyor_1.png";
}

Node* ConveyorLook::createArrows(const Size& size) const {
    Node* holder = Node::create();
    holder->setAnchorPoint({0.5f, 0.5f});
    holder->setContentSize(size);
    holder->setRotation(rotation);
    holder->setOpacityCascading(true);

    for (bool isHalfWay : {false, true}) {
        Sprite* arrow = addSprite(holder, "TileBG/Arrow.png", {});
        auto [first, second] = piece == RightTurn || piece == LeftTurn
                                   ? lapAroundCorner(arrow, piece == RightTurn, isHalfWay)
                                   : lapAcross(arrow, piece, isHalfWay);
        // The two arrows keep half a lap apart: the one placed at the middle has to begin with the
        // second half.
        arrow->runAction(repeatForever(isHalfWay ? sequence({second, first}) : sequence({first, second})));
    }
    return holder;
}
