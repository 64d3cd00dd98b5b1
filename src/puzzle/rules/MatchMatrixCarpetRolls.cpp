/*
 * Builds one blast from the roll's cell and walks it along the cross, with carpet to spread
 * whether or not any lies below the roll.
 */
#include "puzzle/rules/MatchMatrixCarpetRolls.h"

#include "puzzle/rules/blast/ToolBlasts.h"

namespace {

constexpr BlastKind kRoll{.matchType = MatchType::Prop, .razes = BlastKind::Razes::AtOrigin, .isCarpetRoll = true};
constexpr LinePace kPace{.start = kTimeCarpetRollsExplodePrepare, .perCell = kTimeCarpetRollsExplodeTileDelay};

}

MatchingGroup* MatchMatrixCarpetRolls::checkMatching(TilePageLayer* layer, Element* roll) {
    if (!layer || !roll) return nullptr;
    Blast blast(*layer, *MatchingGroup::create(), kRoll, roll->getTilePos(), {.carpet = true});
    Element* center = blast.clearableAt(blast.origin);
    // An element larger than one tile leaves the blast without a marked centre.
    if (center && center->isSingleTile()) center->getMatchInfo()->setIsCenterElement(true);
    walkCross(blast, kPace, roll);
    return &blast.group;
}
