/*
 * Decides what a single bomb flies at by going through the open goals until one of them yields a
 * target. Chooser draws a goal, aimFor turns it into a chain of attempts joined by ||, and each
 * attempt leaves its find in choice. Many chains end in aimAtWhatCounts, which ranks the listed
 * elements for the goal and collects bomb boxes on the way. When no goal is served, aimWithoutGoal
 * falls back on minecart goals, those bomb boxes, and at last any element.
 */
#include "puzzle/rules/target/SingleTargetInfo.h"

namespace {

using Spot = SingleTarget::Spot;

// Bow knots of a higher level are never aimed at for their goal.
constexpr int kHighestBowKnotLevel = 5;

// What an element is worth to a goal.
enum class Rank { None, First, Later, EmptyHolder, LockedGem, Gem, BombBox };

// The chains for water and carpet do not see these as standing in the way.
bool isLoose(const Element& element) { return (element.isNormalElement() || element.isBomb()) && !element.isLocked(); }

// One choice. Each step answers whether it has settled the target, so a chain of them reads as an order of preference;
// a goal whose steps all fail is set aside for the next.
class Chooser {
public:
    Chooser(SingleTargetInfo& targets, bool fromSingleBox)
        : targets(targets), page(targets.page), fromSingleBox(fromSingleBox) {}

    SingleTarget choose() {
        while (const GoalItem* goal = targets.drawGoal()) {
            if (aimFor(*goal)) return *choice;
        }
        aimWithoutGoal();
        return *choice;
    }

private:
    // A failed step empties choice again, so a chain has to stop at its first success: a later
    // failure would wipe out the target already found.
    bool settle(SingleTargetInfo::Choice found) { return (choice = found).has_value(); }
    template <class Test> bool take(Test test) { return settle(targets.randomElement(test)); }
    bool takeSpot(Spot spot) { return settle(targets.randomSpot({spot})); }

    bool aimFor(const GoalItem& goal) {
        switch (goal.getID()) {
        case GoalID::Swan:
            return targets.covers.water ? bringWaterToSwans(goal) : clearWayForWater(goal);
        case GoalID::Key:
            return clearWayForKeys() || aimAtWhatCounts(goal);
        case GoalID::Bush:
            return take([&](const Element& each) { return targets.isUnderBush(each); }) || takeSpot(Spot::Bush) ||
                   aimAtWhatCounts(goal);
        case GoalID::Carpet:
            return take(&Element::isCarpetRolls) || (targets.covers.carpet ? layCarpet(goal) : clearWayForCarpet(goal));
        case GoalID::Curtain:
            return takeSpot(Spot::Curtain);
        default:
            return aimAtWhatCounts(goal);
        }
    }

    bool bringWaterToSwans(const GoalItem& goal) {
        // The drawn goal has already left the list, so this asks about the goals still to come.
        if (targets.hasOtherPrimaryGoal() && targets.hasColorGoal()) return false;
        auto isBesideSwan = [&](TilePos pos) {
            return std::ranges::any_of(kTileSides, [&](TileDirection side) {
                const Element* neighbour = page.getElementAt(pos.step(side));
                return neighbour && neighbour->isSwan();
            });
        };
        // Under a bush only swans count; in the open it is whatever is not loose, except for
        // unlocked generators.
        auto isInTheWay = [&](const Element& element) {
            if (targets.isUnderBush(element)) return element.isSwan();
            return !isLoose(element) && (!element.isGenerator() || element.isLocked());
        };
        auto takeBesideSwan = [&](Spot spot) { return settle(targets.randomSpot(spot, isBesideSwan)); };
        return take(isInTheWay) || take([&](const Element& each) {
                   return !targets.isUnderBush(each) && isBesideSwan(each.getTilePos());
               }) ||
               takeBesideSwan(Spot::Bare) || takeBesideSwan(Spot::Bush) || takeBesideSwan(Spot::Grass) ||
               aimAtWhatCounts(goal);
    }

    bool clearWayForWater(const GoalItem& goal) {
        auto holdsWaterBack = [&](const Element& element) {
            if (targets.isUnderBush(element)) return element.isSwan();
            return !isLoose(element) && page.hasWaterAt(element.getTilePos());
        };
        if (take(holdsWaterBack)) return true;
        // Elements that hold no water back are worth a flight only when no other primary goal is
        // waiting.
        if (targets.hasOtherPrimaryGoal()) return false;
        return take([&](const Element& each) { return targets.isUnderBush(each) || !isLoose(each); }) ||
               aimAtWhatCounts(goal);
    }

    bool clearWayForKeys() {
        if (take([](const Element& each) { return each.isKey() && each.isLocked(); })) return true;
        // Traced once and kept for all the steps below, because a path picks its diagonals at
        // random and a second trace could run elsewhere.
        SingleTargetInfo::KeyPaths paths = targets.traceKeys(true);
        for (TilePos start : targets.cellsOf(Spot::Curtain)) {
            // The path may meet the curtain at any of its cells, while the spot is listed under
            // the start of the curtain, hence the search for the curtain that contains the cell.
            if (!paths.curtained.empty() && page.getTileCurtain(start)->containsTilePos(paths.curtained.front())) {
                return settle(SingleTarget{nullptr, Spot::Curtain, start});
            }
        }
        for (ElementColor color : kLanternColors) {
            if (!targets.blocksKeys(paths, color)) continue;
            // Any listed lantern of that colour will do, on the path or off it.
            return take([color](const Element& each) { return each.isLantern() && each.getColor() == color; });
        }
        auto isOnPath = [&](const Element& element) { return paths.contains(element.getTilePos()); };
        return take([&](const Element& each) { return isOnPath(each) && isObstacle(each); }) || take(isOnPath);
    }

    bool layCarpet(const GoalItem& goal) {
        return take([&](const Element& each) { return !isCarpeted(each) && each.canCombineToBomb(); }) ||
               take([&](const Element& each) { return !isCarpeted(each) && !isOwnKind(each); }) ||
               takeSpot(Spot::Bare) || aimAtWhatCounts(goal);
    }

    bool clearWayForCarpet(const GoalItem& goal) {
        // A single box in flight spares other single boxes here, but not locked ones.
        auto isInTheWay = [&](const Element& each) { return !isLoose(each) && (!isOwnKind(each) || each.isLocked()); };
        if (take([&](const Element& each) { return isInTheWay(each) && isCarpeted(each); })) return true;
        return !targets.hasOtherPrimaryGoal() && (take(isInTheWay) || aimAtWhatCounts(goal));
    }

    bool aimAtWhatCounts(const GoalItem& goal) {
        // With counted bow knots of levels 3, 4 and 7 this drops to 3, and only level 3 ranks as
        // First. With a 7 alone it stays at 5, which no knot matches, so none is aimed at.
        int lowestBowKnot = kHighestBowKnotLevel;
        for (ElementNode* node : targets.targetElements) {
            const Element& element = *node->getElement();
            if (element.isBowKnot() && counts(goal, element))
                lowestBowKnot = std::min(lowestBowKnot, element.getLevel());
            // lowestBowKnot may still drop during this loop, which does no harm: whether an
            // element ranks as BombBox does not depend on it.
            if (rankOf(goal, element, lowestBowKnot) == Rank::BombBox) bombBoxes.push_back(node);
        }
        auto takeRank = [&](Rank rank, bool underBush) {
            return take([&](const Element& each) {
                return targets.isUnderBush(each) == underBush && rankOf(goal, each, lowestBowKnot) == rank;
            });
        };
        // Elements in the open go before those of the same rank under a bush.
        auto takeAny = [&](Rank rank) { return takeRank(rank, false) || takeRank(rank, true); };

        if (takeAny(Rank::First)) return true;
        bool refills = goal.getID() == GoalID::Doghouse || goal.getID() == GoalID::PearlBox;
        // These two goals step back once nothing of the first rank is left and another primary
        // goal is waiting; otherwise they go on to the lower ranks.
        if (refills && targets.hasOtherPrimaryGoal()) return false;
        // LockedGem is asked for in the open only, since rankOf counts a locked gem under a bush
        // as Gem.
        return takeAny(Rank::Later) || takeAny(Rank::EmptyHolder) ||
               (goal.getID() == GoalID::Statue && takeSpot(Spot::Grass)) || takeRank(Rank::LockedGem, false) ||
               takeAny(Rank::Gem);
    }

    static bool counts(const GoalItem& goal, const Element& element) {
        return goal.isElement(&element) || goal.isLock(element.getLockType()) ||
               (goal.getID() == GoalID::Ring && element.isRing()) ||
               (goal.getID() == GoalID::PinataCandy && element.isPinata());
    }

    Rank rankOf(const GoalItem& goal, const Element& element, int lowestBowKnot) const {
        // An element that does not count itself can still matter for the cell it stands on, such
        // as a flower or a statue under grass.
        if (!counts(goal, element)) {
            if (goal.getID() == GoalID::Flower) {
                return element.isFlower()                      ? Rank::First
                       : targets.standsOnFlower(goal, element) ? Rank::Later
                                                               : Rank::None;
            }
            if (targets.standsOnStatue(goal, element)) return element.isLocked() ? Rank::First : Rank::Later;
            return element.isBombBox() ? Rank::BombBox : Rank::None;
        }
        if (element.getType() == ElementType::Normal) {
            return element.isLocked() && !targets.isUnderBush(element) ? Rank::LockedGem : Rank::Gem;
        }
        if (isEmptyHolder(element)) return Rank::EmptyHolder;
        if (element.isBowKnot()) return element.getLevel() == lowestBowKnot ? Rank::First : Rank::None;
        return element.isPufferfish() && element.getLevel() != 1 ? Rank::Later : Rank::First;
    }

    bool aimWithoutGoal() {
        for (auto carGoals = targets.getOpenCarGoals(); !carGoals.empty();) {
            const CarGoalItem* goal = takeRandom(carGoals);
            if (take([goal](const Element& each) { return goal->isElement(&each); })) return true;
        }
        if (!bombBoxes.empty()) return settle(SingleTarget{randomOf(bombBoxes)});
        auto isInTheWay = [&](const Element& element) {
            return element.isObstacle() ? !isOwnKind(element) : !element.isTreasure() && targets.isUnderBush(element);
        };
        // The last test accepts anything, even another single box, so that choice is filled as
        // long as one element is listed.
        return takeSpot(Spot::Curtain) || take(isInTheWay) || take(&Element::isTreasure) ||
               take([](const Element&) { return true; });
    }

    // Single boxes leave each other alone.
    bool isOwnKind(const Element& element) const { return fromSingleBox && element.isSingleBox(); }
    bool isObstacle(const Element& element) const { return element.isObstacle() && !isOwnKind(element); }
    bool isCarpeted(const Element& element) const { return targets.needsNoCarpet(element.getTilePos()); }

    SingleTargetInfo& targets;
    const TilePage& page;
    bool fromSingleBox;
    SingleTargetInfo::Choice choice;
    // Once for each goal that has passed them over.
    std::vector<ElementNode*> bombBoxes;
};

}

// Needs at least one listed element. The goals it draws are gone from targets afterwards, so a
// second choice from the same object would weigh fewer goals.
SingleTarget checkForSingle(SingleTargetInfo& targets, bool fromSingleBox) {
    return Chooser(targets, fromSingleBox).choose();
}
