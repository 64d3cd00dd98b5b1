/*
 * Draws a picture for each partner of a bow knot tile and animates it. reload() fills lineSprites,
 * keyed by the partner's cell, and the shake and clear actions both work on that map. A shake
 * leaves the lines in place, while a clear ends in snap(), which shrinks a line towards one end
 * and hides it.
 */
#include "puzzle/view/tiles/TileBGUnion.h"

#include "engine/actions/Actions.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/actions/KeyFrames.h"

namespace {
using enum Ease;

constexpr int kSnapTag = 101;
// How far from its middle a line has the point that it shrinks to, as a part of its length.
constexpr float kSnapPoint = 0.47f;
constexpr float kDiagonal = 0.7071f;

// The sum of the key frames below: 0.13 + 0.13 + 0.17 + 0.17 + 0.2. Change both together, or the
// shaking flag falls out of step with the movement.
constexpr float kShakeTime = 0.8f;
constexpr KeyFrame kShake[] = {
    {.time = 0.13f, .ease = Out, .scale = {1, 1.1f}},    {.time = 0.13f, .ease = InOut, .scale = {1, 0.9f}},
    {.time = 0.17f, .ease = InOut, .scale = {1, 1.05f}}, {.time = 0.17f, .ease = InOut, .scale = {1, 0.95f}},
    {.time = 0.2f, .ease = InOut, .scale = 1},
};
constexpr KeyFrame kSnap[] = {{.time = 0.1f, .ease = Out, .scale = {1, 0.9f}},
                              {.time = 0.1f, .ease = InOut, .scale = {0.2f, 1.4f}}};

struct Line {
    const char* frame;
    float rotation;
};

Line lineTo(TilePos offset) {
    if (offset.row == 0) return {"Elements/BowKnotLine_1.png", 0};
    if (offset.col == 0) return {"Elements/BowKnotLine_2.png", 90};
    return offset.row == offset.col ? Line{"Elements/BowKnotLine_4.png", 45} : Line{"Elements/BowKnotLine_3.png", -45};
}
}

void TileBGUnion::reload() {
    const TileUnion* lines = tileData->getTileUnion();
    if (!lines || lines->getTileUnionType() != TileUnionType::BowKnotLine) return;
    for (TilePos partner : lines->getAllNextPos()) {
        // A repeated reload only adds lines for new partners. Those already in the map keep their
        // state, hidden ones included.
        if (lineSprites.contains(partner.getKey())) continue;
        TilePos offset = partner - getTilePos();
        // Half the offset puts the picture's middle midway between the two cells: a partner two
        // columns away gives a point one tile from this middle.
        Sprite* line = addSprite(this, lineTo(offset).frame, getMiddle() + screenOffset(offset) * (tileSide() / 2));
        line->setRotation(lineTo(offset).rotation);
        lineSprites.set(partner.getKey(), line);
    }
}

void TileBGUnion::runBowKnotLineShakeAction() {
    // A second call during a shake is dropped, so that two sets of scalings never run on one line.
    if (std::exchange(shaking, true)) return;
    for (const auto& [key, line] : lineSprites) {
        line->setScale(1);
        line->runAction(keyFrames(kShake));
    }
    runAfter(this, kShakeTime, [this] { shaking = false; });
}

void TileBGUnion::runBowKnotLineClearAction(TilePos cleared) {
    // If this tile's own cell is cleared, all its lines go, each towards its partner. If a
    // partner's cell is cleared, only the line to it goes, towards this tile.
    bool isOwnCell = cleared == getTilePos();
    for (const auto& [key, line] : lineSprites) {
        if (isOwnCell || key == cleared.getKey()) snap(line, TilePos::getPos(key), isOwnCell);
    }
}

void TileBGUnion::snap(Sprite* line, TilePos partner, bool towardsPartner) const {
    // A line that is snapping or already hidden is left alone, as a second pass would move its
    // position again.
    if (line->getActionByTag(kSnapTag) || !line->isVisible()) return;
    TilePos way = (partner - getTilePos()) * (towardsPartner ? 1 : -1);
    // Cut down to one step: an offset of three columns to the left becomes -1, and the length
    // comes from reach instead.
    way = {std::clamp(way.row, -1, 1), std::clamp(way.col, -1, 1)};
    // Every picture runs to the right, and the upright one downwards.
    bool isForwards = way.col != 0 ? way.col > 0 : way.row > 0;
    // A diagonal step is longer than a straight one by the root of 2, which kDiagonal takes back.
    // A picture 200 wide gives 94 straight, and about 66 along each axis on a diagonal.
    float reach = kSnapPoint * line->getContentSize().width * (way.row != 0 && way.col != 0 ? kDiagonal : 1);

    // The anchor goes to 0.97 or 0.03 of the width, and the position moves by the same distance,
    // so the line does not jump but shrinks around that end.
    line->setAnchorPoint({0.5f + (isForwards ? kSnapPoint : -kSnapPoint), 0.5f});
    line->setPosition(line->getPosition() + screenOffset(way) * reach);
    // Ends a running shake, which would otherwise go on scaling the line against the snap. It has
    // to come before the tagged action starts, or it would stop that too.
    line->stopAllActions();
    line->setScale(1);
    line->runAction(tagged(kSnapTag, sequence({keyFrames(kSnap), hide()})));
}
