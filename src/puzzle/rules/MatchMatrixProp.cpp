/*
 * Turns a hammer and the cell it is aimed at into a group of hits. The small hammer settles one
 * cell by itself, choosing between curtain, bush, grass and element, while the cross and colour
 * hammers set up a Blast at the origin and let a walk over the cells fill its group. The result is
 * a record of hits and delays for the caller.
 */
#include "puzzle/rules/MatchMatrixProp.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/rules/blast/ToolBlasts.h"
#include "puzzle/view/elements/ElementLayer.h"

namespace {

constexpr BlastKind kCrossHammer{.matchType = MatchType::Prop, .razes = BlastKind::Razes::AtOrigin};
constexpr BlastKind kColorHammer{
    .matchType = MatchType::Prop, .razes = BlastKind::Razes::AtOrigin, .sparesRainbows = true, .hitsBelowBusy = false};
constexpr LinePace kCrossPace{.start = kTimeUsePropHammerCrossMatch,
                              .perCell = kTimeBombRowColExplodeTileDelay,
                              .linger = kTimeUsePropHammerCrossClear,
                              .plainLinger = kTimeUsePropHammerCrossClear};

// What a hammer comes down on loses all its layers.
void markAsCenter(Element* element) {
    if (element && element->canBeSpecialCenter()) element->getMatchInfo()->setIsCenterElement(true);
}

// The blast only refers to the group, so callers can return the group's address after the local
// blast is gone. The origin's element gets its centre mark before the walk begins.
Blast swing(TilePageLayer& layer, const BlastKind& hammer, TilePos origin) {
    Blast blast(layer, *MatchingGroup::create(), hammer, origin, Covers::pickedUpAt(*layer.getTilePage(), origin));
    markAsCenter(blast.clearableAt(origin));
    return blast;
}

void smash(MatchingGroup& group, ElementNode& node, const TilePage& page, TilePos origin) {
    Element& element = *node.getElement();
    Covers::pickedUpAt(page, origin).handTo(element);
    markAsCenter(&element);
    aimInside(element, origin);
    element.getMatchInfo()->setMatchDelayTime(kTimeUsePropHammerMatch);
    element.getMatchInfo()->setClearDelayTime(pearlBoxTimeOr(element, kTimeUsePropHammerClear));
    group.addMatchingElement(&node, MatchType::Prop);
}

}

MatchingGroup* MatchMatrixProp::checkMatching(TilePageLayer* layer, PropID prop, TilePos origin) {
    switch (prop) {
    case PropID::Hammer:
        return checkExplodingPropHammer(layer, origin);
    case PropID::HammerCross:
        return checkExplodingPropHammerCross(layer, origin);
    case PropID::HammerColor:
        return checkExplodingPropHammerColor(layer, origin);
    default:
        return nullptr;
    }
}

MatchingGroup* MatchMatrixProp::checkExplodingPropHammer(TilePageLayer* layer, TilePos origin) {
    const TilePage& page = *layer->getTilePage();
    ElementNode* node = layer->getElementLayer()->getElementAt(origin);
    bool hasBush = page.isUnderBush(origin);
    MatchingGroup* group = MatchingGroup::create();
    // A curtain takes the blow alone, so it is asked about before the element and the bush behind
    // it.
    if (page.isUnderCurtain(origin)) {
        group->addMatchedTileCurtain(page.getTileCurtain(origin), kTimeUsePropHammerMatch, false);
    } else if (node && !node->getElement()->isClearableBySmallHammer()) {
        // What the small hammer cannot clear still lets it hit a bush on the cell; without one the
        // answer is null.
        if (!hasBush) return nullptr;
        group->addNoElementBush(origin, kTimeUsePropHammerMatch, true);
    } else if (!node || node->isEmpty()) {
        // The order matters when the cell has both: adding the bush hit removes the grass hit just
        // added, while the other way round both would stay. With neither, the group comes back
        // empty, not null.
        if (hasGrassAt(page, origin)) group->addNoElementGrass(origin, kTimeUsePropHammerMatch, true);
        if (hasBush) group->addNoElementBush(origin, kTimeUsePropHammerMatch, true);
    } else if (hasBush && !node->getElement()->isSingleTile()) {
        // An element larger than one cell is left out here, and only the bush on the cell is hit.
        group->addNoElementBush(origin, kTimeUsePropHammerMatch, false);
    } else {
        smash(*group, *node, page, origin);
    }
    return group;
}

MatchingGroup* MatchMatrixProp::checkExplodingPropHammerCross(TilePageLayer* layer, TilePos origin) {
    Blast blast = swing(*layer, kCrossHammer, origin);
    walkCross(blast, kCrossPace);
    return &blast.group;
}

MatchingGroup* MatchMatrixProp::checkExplodingPropHammerColor(TilePageLayer* layer, TilePos origin) {
    Blast blast = swing(*layer, kColorHammer, origin);
    walkWindow(blast, {origin, origin}, kTimeUsePropHammerColorMatch, origin);
    return &blast.group;
}
