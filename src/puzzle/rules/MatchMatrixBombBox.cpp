/*
 * Sets up one blast with the first cell of the box as its origin and lets walkWindow spread it.
 */
#include "puzzle/rules/MatchMatrixBombBox.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/rules/blast/ToolBlasts.h"

namespace {

constexpr BlastKind kBombBox{.matchType = MatchType::Prop, .sparesRainbows = true, .hitsBelowBusy = false};
constexpr int kSide = 2;

}

MatchingGroup* MatchMatrixBombBox::checkMatching(TilePageLayer* layer) const {
    if (!layer || !bombBox || !bombBox->isBombBox()) return nullptr;
    TileArea box = TileArea::sized(bombBox->getTilePos(), kSide, kSide);
    Blast blast(*layer, *MatchingGroup::create(), kBombBox, box.first, {});
    // Water or carpet below one cell of the box is enough for the whole blast to carry it.
    for (TilePos pos : box) blast.covers |= Covers::at(blast.page, pos);
    blast.vanished = bombBox;
    walkWindow(blast, box, kTimeBombBoxExplodePrepare, std::nullopt);
    return &blast.group;
}
