/*
 * Holds what a flight could hit and which goals are open, and answers questions about the board
 * for whoever chooses. The constructor sorts the open goals; the lists of spots and elements have
 * to be filled before randomSpot or blocksKeys can find anything in them. drawGoal uses the goals
 * up as it hands them out, whereas traceKeys reads the page afresh on each call.
 */
#include "puzzle/rules/target/SingleTargetInfo.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/play/Minecart.h"
#include "puzzle/model/search/RepairIgnoreList.h"
#include "puzzle/rules/blast/Blast.h"

SingleTargetInfo::SingleTargetInfo(TilePageLayer& layer, Covers covers)
    : layer(layer), page(*layer.getTilePage()), covers(covers) {
    for (const GoalItem* goal : layer.getGameData()->getGoal()->getItems()) {
        if (goal->isCompleted()) continue;
        // This relies on the order of GoalID: all from RedGem to CyanGem are taken for gem goals.
        // Those for which isGeneratorGoal holds still rank as primary and are drawn before the
        // colour goals.
        bool isOfGems = goal->getID() >= GoalID::RedGem && goal->getID() <= GoalID::CyanGem;
        (isOfGems && !layer.isGeneratorGoal(goal->getID()) ? colorGoals : primaryGoals).push_back(goal);
    }
}

void SingleTargetInfo::addTargetCurtain(TilePos start) {
    // A curtain over four cells is offered four times with the same start but kept once, so its
    // size gives it no better chance.
    if (page.isUnderCurtain(start) && std::ranges::count(cellsOf(Spot::Curtain), start) == 0) add(Spot::Curtain, start);
}

const std::vector<TilePos>& SingleTargetInfo::cellsOf(Spot spot) const {
    // Static because a reference to it is returned.
    static const std::vector<TilePos> kNone;
    return spots.contains(spot) ? spots.at(spot) : kNone;
}

SingleTargetInfo::Choice SingleTargetInfo::randomSpot(std::initializer_list<Spot> kinds) const {
    // Chance works only within a kind: one curtain listed first beats nine bushes listed second.
    for (Spot spot : kinds) {
        if (!cellsOf(spot).empty()) return SingleTarget{nullptr, spot, randomOf(cellsOf(spot))};
    }
    return std::nullopt;
}

const GoalItem* SingleTargetInfo::drawGoal() {
    // A reference, so that the drawn goal leaves the member list itself.
    std::vector<const GoalItem*>& goals = primaryGoals.empty() ? colorGoals : primaryGoals;
    return goals.empty() ? nullptr : takeRandom(goals);
}

std::vector<const CarGoalItem*> SingleTargetInfo::getOpenCarGoals() const {
    std::vector<const CarGoalItem*> goals;
    for (const auto& [key, minecart] : page.getMinecarts()) {
        // A minecart found under a key other than its own is skipped, so its goals are not taken
        // twice.
        if (key != minecart->getKey()) continue;
        for (const CarGoalItem* goal : minecart->getCarGoal()->getItems()) {
            if (!goal->isCompleted()) goals.push_back(goal);
        }
    }
    return goals;
}

SingleTargetInfo::KeyPaths SingleTargetInfo::traceKeys(bool stopsAtCurtain) const {
    KeyPaths paths;
    for (TilePos key : page.getAllElementPos(ElementType::Key)) {
        // Portals may lead in a circle.
        RepairIgnoreList passed;
        for (std::optional<TilePos> pos = key; pos && page.getTileAt(*pos) && !passed.isContain(*pos);
             pos = nextOnKeyPath(*page.getTileAt(*pos))) {
            passed.addIgnoreTilePos(*pos);
            if (page.isUnderCurtain(*pos)) {
                paths.curtained.push_back(*pos);
                // This ends the trace for all keys, whereas an exit ends only the path of the
                // current key.
                if (stopsAtCurtain) return paths;
            }
            // A curtain over the key has been noted above, but the key's own cell is no part of
            // its path.
            if (*pos == key) continue;
            paths.cells.push_back(*pos);
            if (page.isExitTile(*pos)) break;
        }
    }
    return paths;
}

std::optional<TilePos> SingleTargetInfo::nextOnKeyPath(const TileData& tile) const {
    if (const TilePortal* portal = tile.getTilePortal(); portal && portal->isInPortal())
        return portal->getOtherOutPos();
    auto fall = [&](TileDirection way) -> std::optional<TilePos> {
        TilePos from = tile.getTilePos();
        TilePos to = TileConvert::transformTilePos(tile.getTileGravity(), way, from);
        const TileData* next = page.getTileAt(to);
        if (!next || page.hasWallBetween(from, to)) return std::nullopt;
        // The step must also lead back by the gravity of the next cell. If both cells pull down,
        // the reverse of Down returns to the start; if the lower one pulls sideways, it ends
        // elsewhere and the path does not go that way.
        TilePos back = TileConvert::transformTilePos(next->getTileGravity(), TileConvert::reverseDirection(way), to);
        return back == from ? std::optional(to) : std::nullopt;
    };
    std::optional<TilePos> next = fall(TileDirection::Down);
    // Tried only when the straight fall is blocked, in random order and each at most once.
    std::vector diagonals{TileDirection::DownLeft, TileDirection::DownRight};
    while (!next && !diagonals.empty()) next = fall(takeRandom(diagonals));
    return next;
}

bool SingleTargetInfo::blocksKeys(const KeyPaths& paths, ElementColor lanternColor) const {
    // Only listed lanterns are asked, so one at level 0, which is never listed, blocks nothing.
    return std::ranges::any_of(targetElements, [&](const ElementNode* node) {
        const Element& element = *node->getElement();
        return element.isLantern() && element.getColor() == lanternColor && paths.contains(element.getTilePos());
    });
}

bool SingleTargetInfo::needsNoCarpet(TilePos pos) const {
    return page.hasCarpetAt(pos) || hasCover(page, pos, TileCoverType::Conveyor);
}

bool SingleTargetInfo::standsOnFlower(const GoalItem& goal, const Element& element) const {
    const TileCover* cover = page.getTileCoverAt(element.getTilePos());
    return goal.getID() == GoalID::Flower && goal.isCover(cover) && !cover->isEmpty();
}

bool SingleTargetInfo::standsOnStatue(const GoalItem& goal, const Element& element) const {
    TilePos pos = element.getTilePos();
    // Once the grass is gone, an element on the statue's cell no longer matters to the goal.
    return goal.isUnder(page.getTileUnderAt(pos)) && hasCover(page, pos, TileCoverType::Grass);
}
