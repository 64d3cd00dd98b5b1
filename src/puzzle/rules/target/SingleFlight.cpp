/*
 * Finds one target in the current window for a flying single bomb and books the hit on it in a
 * matching group. Both entries build a SingleTargetInfo, fill it cell by cell, and then have an
 * element or a spot, a cell hit for its layers, chosen from it. The covers that the flyers bring
 * sit in that same object, so the choice can depend on them, and markAsTarget hands them to the
 * chosen element. A spot has no element to mark and goes to the group directly.
 */
#include "puzzle/rules/target/SingleFlight.h"

#include "framework/core/QNRandom.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/elements/ElementDrinkMachine.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/rules/blast/ToolBlasts.h"
#include "puzzle/rules/target/SingleTargetInfo.h"
#include "puzzle/view/containers/BombBoxNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/elements/ElementLayer.h"

namespace {

using Spot = SingleTarget::Spot;

// The quarter of a bookcase that holds its next book, by the least level.
constexpr std::pair<int, TilePos> kShelves[] = {{8, {0, 0}}, {6, {0, 1}}, {3, {1, 0}}};
constexpr TilePos kLastShelf{1, 1};
// The first number runs along the height and the second along the width, as in the random cell of
// insidePosOf.
constexpr TilePos kCup{1, 0};

// Which part of a large element is aimed at. For those without a rule of their own, any cell or none.
std::optional<TilePos> insidePosOf(const ElementNode& node, bool orAnyCell) {
    const Element& element = *node.getElement();
    if (auto* box = dynamic_cast<const BombBoxNode*>(&node)) return box->getSingleFlyInsidePos();
    if (auto* box = dynamic_cast<const CanBoxNode*>(&node)) return box->randomHasCanRoadOffsetPos();
    if (element.isDrinkMachine())
        return element.getDisplayLevel() == ElementDrinkMachine::kEmptyCupLevel ? std::nullopt : std::optional(kCup);
    if (element.getInsideContainer()) return randomInsidePos(*element.getInsideContainer());
    if (element.isBookcase()) {
        // The levels fall from entry to entry, so the first that fits is the right one: level 7
        // fails 8 but reaches 6 and gives {0, 1}; level 2 reaches none and is left with
        // kLastShelf.
        for (auto [leastLevel, shelf] : kShelves) {
            if (element.getLevel() >= leastLevel) return shelf;
        }
        return kLastShelf;
    }
    if (!orAnyCell || element.isSingleTile()) return std::nullopt;
    return TilePos{quarn2d::QNRandom::randomInt(element.getHeight() - 1),
                   quarn2d::QNRandom::randomInt(element.getWidth() - 1)};
}

void markAsTarget(const ElementNode& node, Covers covers, BombType first, BombType second) {
    MatchInfo* info = node.getElement()->getMatchInfo();
    // A lone flight passes None as its second type and so may fall back on any cell of a large
    // element. An empty result is stored too, whereas aimInside leaves the old position alone.
    info->setInsidePos(insidePosOf(node, second == BombType::None));
    info->setExplode(first, second);
    info->setIsSingleTarget(true);
    covers.handTo(*node.getElement());
}

// Lists what an element offers; false when it is busy or missing, so that the cell's layers are all there is to hit.
bool listElement(SingleTargetInfo& targets, ElementNode* node, TilePos pos, bool sparesFreshGenerators) {
    if (!node || node->isEmpty()) return false;
    const Element& element = *node->getElement();
    bool hasBush = targets.page.isUnderBush(pos);
    if (hasBush && !element.isSingleTile()) return false;
    // From here on, true without addTargetElement means that the cell offers nothing at all: the
    // element is not worth a hit, and the caller does not look at the layers around it either.
    if (element.isLantern() && element.getLevel() == 0) return true;
    if (sparesFreshGenerators && element.isGenerator() && element.getLevel() == Element::kCycleLength) return true;
    // Under a bush even an element that cannot be cleared is listed.
    if (!element.isClearable() && !hasBush) return true;
    if (!element.isStatusMatchable(false)) return false;
    targets.addTargetElement(node);
    return true;
}

void listForLoneFlight(SingleTargetInfo& targets, TilePos pos, bool isGoalMet) {
    const TilePage& page = targets.page;
    if (!page.getTileAt(pos) || page.isUnderMinecart(pos)) return;
    if (page.isUnderCurtain(pos)) return targets.addTargetCurtain(page.getTileCurtain(pos)->getStartPos());
    ElementNode* node = targets.layer.getElementLayer()->getElementAt(pos);
    if (listElement(targets, node, pos, isGoalMet)) return;

    const TileUnder* under = page.getTileUnderAt(pos);
    const TileCover* cover = page.getTileCoverAt(pos);
    // Grass counts for a lone flight only where it covers a statue. A cell that has some other
    // cover and no element is not listed, since a bare spot must be free of both.
    if (page.isUnderBush(pos)) {
        targets.add(Spot::Bush, pos);
    } else if (under && under->isUnderType(TileUnderType::Statue) && hasCover(page, pos, TileCoverType::Grass)) {
        targets.add(Spot::Grass, pos);
    } else if ((!node || node->isEmpty()) && (!cover || cover->isEmpty())) {
        targets.add(Spot::Bare, pos);
    }
}

void listForLoadedFlight(SingleTargetInfo& targets, TilePos pos) {
    const TilePage& page = targets.page;
    if (page.isUnderMinecart(pos)) return;
    // Each curtained cell is listed here, not each curtain, so a large curtain is drawn more often
    // than a small one.
    if (page.isUnderCurtain(pos)) return targets.add(Spot::Curtain, pos);
    if (listElement(targets, targets.layer.getElementLayer()->getElementAt(pos), pos, false)) return;

    if (page.isUnderBush(pos)) {
        targets.add(Spot::Bush, pos);
    } else if (hasGrassAt(page, pos)) {
        targets.add(Spot::Grass, pos);
    } else if (page.hasWaterAt(pos)) {
        targets.add(Spot::Water, pos);
    }
}

void hitSpot(MatchingGroup& group, const TilePage& page, const SingleTarget& target) {
    if (target.spot == Spot::Curtain) return group.addMatchedTileCurtain(page.getTileCurtain(target.pos), 0, false);
    if (target.spot == Spot::Bush) {
        group.addNoElementBush(target.pos, 0, false);
        page.getTileAboveAt(target.pos)->clearAbove();
    } else {
        // Grass and bare spots both end up here.
        group.addNoElementGrass(target.pos, 0, false);
        lowerGrassAt(page, target.pos);
    }
}

}

void SingleFlight::aim(MatchingGroup& group, TilePageLayer& layer, const Element& flyer) {
    const TilePage& page = *layer.getTilePage();
    // A lone flyer also brings the covers of the cell it starts from; a loaded pair brings only
    // what its two bombs carry.
    SingleTargetInfo targets(layer, Covers::carriedBy(flyer) | Covers::at(page, flyer.getTilePos()));
    // Once the goal is met, generators at kCycleLength are no longer listed.
    bool isGoalMet = layer.getGameData()->getGoal()->isCompleted();
    for (TilePos pos : page.getCurrentWindow()) listForLoneFlight(targets, pos, isGoalMet);

    // The fixed order of spots applies only when no element was listed. Otherwise checkForSingle
    // decides, and it may still prefer a spot for the sake of a goal. It must not be called
    // without elements, because its last resort is to take any of them.
    auto target = targets.targetElements.empty()
                      ? targets.randomSpot({Spot::Curtain, Spot::Bush, Spot::Grass, Spot::Bare})
                      : checkForSingle(targets, flyer.isSingleBox());
    if (!target) return;
    if (!target->node) return hitSpot(group, page, *target);
    markAsTarget(*target->node, targets.covers, BombType::Single, BombType::None);
    group.addMatchingElement(target->node, MatchType::Explosion);
}

void SingleFlight::aimLoaded(MatchingGroup& group, TilePageLayer& layer, const Element& first, const Element& second) {
    SingleTargetInfo targets(layer, Covers::carriedBy(first) | Covers::carriedBy(second));
    for (TilePos pos : targets.page.getCurrentWindow()) {
        if (pos != first.getTilePos() && pos != second.getTilePos()) listForLoadedFlight(targets, pos);
    }

    // Row and Single give Row in either order; two single bombs give Single.
    BombType carried = (first.isBomb(BombType::Single) ? second : first).getBombType();
    auto target = targets.targetElements.empty()
                      ? targets.randomSpot({Spot::Curtain, Spot::Grass, Spot::Water, Spot::Bush})
                      : checkForSingleBomb(targets, carried);
    if (!target) return;
    if (!target->node) return group.addNoElementGrass(target->pos, 0, false);
    markAsTarget(*target->node, targets.covers, first.getBombType(), second.getBombType());
    group.addMatchingElement(target->node, MatchType::Combination);
}
