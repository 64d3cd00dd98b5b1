/*
 * Draws a road of tile pieces once and keeps the cans on it in step with the element's inside
 * container. A match takes a can from the container at once and answers its slot; the sprite stays
 * in place until runClearCanBoxAction calls updateElementSprite, which moves it from cans to
 * clearingCans. From there it is removed by its slot, and the box counts as cleared for display
 * when both the container and clearingCans are empty. The slot is the key that ties container,
 * sprites and road tiles together.
 */
#include "puzzle/view/containers/CanBoxNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/util/Fitted.h"

namespace {
using enum Ease;

constexpr float kCanHeight = 20;
// A can between two rows is drawn between them.
constexpr int kHalfRowZOrder = 5;
constexpr float kPopLift = 50;

struct Piece {
    // The sides on which the road goes on.
    int sides;
    int number;
    bool mirrored = false;
};
constexpr int kDown = static_cast<int>(TileDirection::Down);
constexpr int kUp = static_cast<int>(TileDirection::Up);
constexpr int kLeft = static_cast<int>(TileDirection::Left);
constexpr int kRight = static_cast<int>(TileDirection::Right);
// Corners that open to the right reuse the picture of the left-hand corner, mirrored: kUp | kRight
// is piece 7 turned over.
constexpr Piece kPieces[] = {
    {kRight, 1},        {kLeft | kRight, 2},
    {kLeft, 3},         {kDown, 4},
    {kUp | kDown, 5},   {kUp, 6},
    {kUp | kLeft, 7},   {kUp | kRight, 7, true},
    {kDown | kLeft, 8}, {kDown | kRight, 8, true},
};

constexpr KeyFrame kRoadBounce[] = {
    {.time = 0.1f, .ease = InOut, .move = {0, 12}},
    {.time = 0.1f, .ease = InOut, .move = {0, -12}},
    {.time = 0.067f, .ease = InOut, .move = {0, 2}},
    {.time = 0.066f, .ease = InOut, .move = {0, -2}},
};
constexpr KeyFrame kCanJump[] = {
    {.time = 0.1f, .ease = InOut, .move = {0, 22}},
    {.time = 0.1f, .ease = InOut, .move = {0, -22}},
    {.time = 0.067f, .ease = InOut, .move = {0, 5}},
    {.time = 0.066f, .ease = InOut, .move = {0, -5}},
};
constexpr KeyFrame kCanSquash[] = {
    {.time = 0.033f, .ease = InOut, .scale = {0.98f, 1.02f}},
    {.time = 0.067f, .ease = InOut, .scale = 1},
    {.time = 0.1f},
    {.time = 0.033f, .ease = InOut, .scale = {1.02f, 0.98f}},
    {.time = 0.034f, .ease = InOut, .scale = {0.98f, 1.02f}},
    {.time = 0.066f, .ease = InOut, .scale = 1},
};

const Piece* pieceAt(const std::vector<TilePos>& road, std::size_t index) {
    int sides = 0;
    // For index 0 the subtraction wraps to the largest std::size_t, which fails the test against
    // the size, as does the index past the end. So an end tile gets one side only.
    for (std::size_t neighbour : {index - 1, index + 1}) {
        if (neighbour < road.size()) sides |= static_cast<int>(TileConvert::getDirection(road[index], road[neighbour]));
    }
    // A road of a single tile has no sides, matches no entry and gets null, which showRoad skips.
    const Piece* piece = std::ranges::find(kPieces, sides, &Piece::sides);
    return piece == std::end(kPieces) ? nullptr : piece;
}
}

Vec2 CanBoxNode::positionOf(TilePos tile) const { return getMiddle() + screenOffset(tile - getTilePos()) * tileSide(); }

void CanBoxNode::updateElementSprite() {
    if (!element->getRoadCfg() || !element->getInsideContainer()) return;
    const std::vector<TilePos>& road = element->getRoadCfg()->getAllRoads();
    // The road is drawn on the first call alone; later calls only bring the cans up to date.
    if (!elementSprite) showRoad(road);

    for (int i = 0; i < std::ssize(road); ++i) {
        int zOrder = road[i].row * kMaxTileColNumOneScreen + 1;
        updateCan(2 * i, positionOf(road[i]), zOrder);
        if (i + 1 == std::ssize(road)) break;
        // From row 2 to row 3 the can between gets 5 more than the can in row 2, going up a row 5
        // less, and along a row the same.
        updateCan(2 * i + 1, (positionOf(road[i]) + positionOf(road[i + 1])) / 2,
                  zOrder + kHalfRowZOrder * (road[i + 1].row - road[i].row));
    }
}

// The first tile's piece holds the others, so that the road moves as one.
void CanBoxNode::showRoad(const std::vector<TilePos>& road) {
    elementSprite = Sprite::create();
    elementSprite->setPosition(getMiddle());
    elementSprite->setOpacityCascading(true);
    addChild(elementSprite);

    for (std::size_t i = 0; i < road.size(); ++i) {
        const Piece* piece = pieceAt(road, i);
        if (!piece) continue;
        std::string frame = "Splice/CanBox_" + numeral(piece->number) + ".png";
        if (i == 0) {
            elementSprite->setSpriteFrame(frame);
        } else {
            addSprite(elementSprite, frame, positionOf(road[i]))->setScaleX(piece->mirrored ? -1 : 1);
        }
    }
}

void CanBoxNode::updateCan(int slot, const Vec2& foot, int zOrder) {
    InsideElement* can = getCan(slot);
    // Only a difference between container and sprites has an effect: a can that already has its
    // sprite is not moved or redrawn. The sprite of a can that is gone enters clearingCans before
    // it leaves cans, so one of the two maps holds it throughout.
    if (can && !cans.contains(slot)) {
        std::string frame = "Elements/Can_" + numeral(can->getColor()) + ".png";
        cans.set(slot, addSprite(this, frame, foot + fitted(0, kCanHeight), zOrder));
    } else if (!can && cans.contains(slot)) {
        clearingCans.set(slot, cans.get(slot));
        cans.erase(slot);
    }
}

InsideElement* CanBoxNode::getCan(int slot) const {
    InsideContainer* container = element->getInsideContainer();
    return container ? container->getInsideElementAt({0, slot}) : nullptr;
}

InsideElement* CanBoxNode::findCanAt(std::optional<TilePos> insidePos) const {
    const ElementRoadCfg* road = element->getRoadCfg();
    int tile = road && insidePos ? road->indexOfRoads(getTilePos() + *insidePos) : -1;
    if (tile < 0) return nullptr;
    // The tile's own can comes first, then those halfway to its neighbours: for tile 3 the slots
    // 6, 5 and 7.
    for (int slot : {2 * tile, 2 * tile - 1, 2 * tile + 1}) {
        if (InsideElement* can = getCan(slot)) return can;
    }
    return nullptr;
}

InsideElement* CanBoxNode::findCanOf(ElementColor color) const {
    if (!element->getInsideContainer()) return nullptr;
    for (const auto& [slot, can] : element->getInsideContainer()->getInsideElements()) {
        if (can->getColor() == color) return can;
    }
    return nullptr;
}

std::vector<ElementColor> CanBoxNode::canColors() const {
    std::vector<ElementColor> colors;
    if (!element->getInsideContainer()) return colors;
    for (const auto& [slot, can] : element->getInsideContainer()->getInsideElements()) {
        if (can->getColor() != ElementColor::None) colors.push_back(can->getColor());
    }
    return colors;
}

bool CanBoxNode::canClearColor(ElementColor color) const { return color == ElementColor::None || findCanOf(color); }

bool CanBoxNode::isCleared() const { return element->getInsideContainer() && element->getInsideContainer()->isEmpty(); }

std::optional<TilePos> CanBoxNode::randomHasCanRoadOffsetPos() const {
    if (cans.empty()) return std::nullopt;
    int slot = randomOf(cans).first;
    // Halving rounds down, so slots 6 and 7 both answer tile 3.
    return element->getRoadCfg()->getAllRoads()[slot / 2] - getTilePos();
}

int CanBoxNode::runMatchCanBoxAction(ElementColor color, std::optional<TilePos> insidePos) {
    // A can found by position wins, whatever colour was asked for.
    InsideElement* can = findCanAt(insidePos);
    if (!can && color == ElementColor::None) {
        std::vector<ElementColor> colors = canColors();
        if (colors.empty()) return -1;
        // canColors lists a colour once per can, so a colour with more cans has more entries to be
        // drawn.
        color = randomOf(colors);
    }
    if (!can) can = findCanOf(color);
    if (!can) return -1;

    // Read before the removal, which may release the can.
    int slot = can->getPosKey();
    element->getInsideContainer()->removeInsideElement(can);
    return slot;
}

void CanBoxNode::runClearCanBoxAction() {
    updateElementSprite();
    if (elementSprite && !elementSprite->getActionByTag(kShakeActionTag)) {
        elementSprite->runAction(tagged(kShakeActionTag, keyFrames(kRoadBounce)));
    }
    for (const auto& [slot, can] : cans) {
        // A can still in its jump is left alone. The upward and downward moves cancel out, so a
        // finished jump ends where it began.
        if (can->getActionByTag(kShakeActionTag)) continue;
        can->runAction(tagged(kShakeActionTag, spawn({keyFrames(kCanJump), keyFrames(kCanSquash)})));
    }
}

void CanBoxNode::runCanDisappearAction(int slot) {
    popAwayAndRemove(getClearingCan(slot), kPopLift);
    // Forgotten at once, so that isClearedDisplay does not wait for the pop to end.
    removeClearingCan(slot);
}

void CanBoxNode::runRoadHideAction() {
    if (elementSprite) elementSprite->runAction(sequence({delay(0.1f), hide()}));
}
