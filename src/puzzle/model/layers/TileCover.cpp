/*
 * Reads and writes a tile's cover and decides how hits and spreading change it. Grass and flowers
 * live by their level, while water, belts and carpets live by their type and shrug off ordinary
 * hits. Hits change only the level, so a worn-out cover keeps its type until something spreads
 * over it.
 */
#include "puzzle/model/layers/TileCover.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

TileCover::TileCover(std::string_view text) {
    TextParts parts(text, "_");
    type = kindAt<TileCoverType>(parts, 0);
    if (hasLevels()) level = parts.intAt(1);
    if (type == TileCoverType::Conveyor) {
        nextPos = optionalPosAt(parts, 1);
        level = parts.intAt(3);
    }
}

std::string TileCover::createCfgString() const {
    if (hasLevels()) return piecesOrFirst(type, writeUnless(level.getReal()));
    if (isConveyor()) return piecesOrFirst(pieces(type, *nextPos), writeUnless(level.getReal()));
    return writeUnless(type);
}

bool TileCover::isEmptyAt(int coverLevel) const {
    // For grass and flowers the level alone decides, so the real and the shown answer can differ
    // between a hit and its landing.
    if (hasLevels()) return coverLevel == 0;
    return type == TileCoverType::None || (type == TileCoverType::Conveyor && !nextPos);
}

bool TileCover::outlastsHits() const {
    return type == TileCoverType::Water || type == TileCoverType::Conveyor || type == TileCoverType::Carpet;
}

void TileCover::clearCover() {
    if (!outlastsHits()) level.lower();
}

void TileCover::clearDisplayCover() {
    if (!outlastsHits()) level.lowerShown();
}

void TileCover::clearDisplayCoverSpecial() {
    // A carpet loses its level here, though clearDisplayCover spares it; its type stays, so it
    // still does not count as empty.
    if (type != TileCoverType::Water && type != TileCoverType::Conveyor) level.remove();
}

bool TileCover::spreadOverBareTile(TileCoverType spreading) {
    // Worn-out grass or flowers count as bare only once the shown level is 0 too.
    if (type != TileCoverType::None && !(hasLevels() && isEmpty() && isEmptyDisplay())) return false;
    type = spreading;
    return true;
}

bool TileCover::spreadFlower() {
    if (type != TileCoverType::Grass && !(type == TileCoverType::Flower && isEmpty())) return false;
    type = TileCoverType::Flower;
    // Sets the real and the shown level together.
    level = kFlowerLevel;
    isSpreading = true;
    return true;
}
