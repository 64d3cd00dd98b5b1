/*
 * Finds the landing from which a carried bomb gains most for the open goals. Building Scores does
 * all the scoring: the goals write their worths into one map by cell, one goal after another, and
 * car goals, treasures and pufferfish add theirs afterwards. From then on the map is only read.
 * checkForSingleBomb adds up what the blast would reach from each candidate, keeps the highest
 * total and draws at random among the equals.
 */
#include "puzzle/rules/target/SingleTargetInfo.h"

#include "puzzle/rules/blast/BombBlasts.h"

#include <cstdlib>

namespace {

using Spot = SingleTarget::Spot;

// What the hit on a cell is worth.
constexpr int kSlight = 1;
constexpr int kUseful = 2;
constexpr int kCurtainInTheWay = 3;
constexpr int kValuable = 4;
constexpr int kBushNearSwans = 5;
constexpr int kCurtainOverKeys = 6;
constexpr int kBowKnot = 8;
constexpr int kWaterToCarry = 10;
constexpr int kBombBox = 12;
// For each swan that water from there would set free.
constexpr int kSwan = 6;
// At equal reach an element on water beats free water: with two swans 10 + 2 * 6 = 22 against 10 +
// 2 * 5 = 20.
constexpr int kSwanFromFreeWater = 5;

// The score of each cell that matters to a goal. The goal that is drawn first decides it.
class Scores {
public:
    Scores(SingleTargetInfo& targets, BombType carried) : targets(targets), page(targets.page), carried(carried) {
        scoreGoals();
        // Comes after the goals so that it adds to their scores: a cell that already has 4 rises
        // to 5, while one without a score starts at 2.
        for (const CarGoalItem* goal : targets.getOpenCarGoals()) {
            for (const Element* element : elements()) {
                if (goal->isElement(element)) raise(element->getTilePos(), kSlight, kUseful);
            }
        }
        for (const Element* element : elements()) {
            if (element->isTreasure()) raise(element->getTilePos(), kSlight, kSlight);
            if (element->isPufferfish() && element->getLevel() == 1) raise(element->getTilePos(), kUseful, kUseful);
        }
    }

    // When water is sought the blast is left out of an element's worth: one on water with no swan
    // in reach gets 10, whatever else lies in its row.
    int ofLandingOn(const Element& element) const {
        return seeksWater ? at(element.getTilePos()) : getTotalScoreSingleBomb(element.getTilePos());
    }

    // All that the carried bomb reaches; the cell itself counts twice.
    int getTotalScoreSingleBomb(TilePos landing) const {
        // Starting from the cell's own score is what doubles it, as the loop meets it again. A row
        // bomb landing on a 4, with a 2 elsewhere in the row, totals 4 + 4 + 2 = 10.
        int total = at(landing);
        for (auto [key, score] : scores) {
            if (reaches(TilePos::getPos(key) - landing)) total += score;
        }
        return total;
    }

private:
    // A large element comes up once for each of its cells. The repeats make no difference to set,
    // but raise adds again for each.
    std::vector<const Element*> elements() const {
        std::vector<const Element*> all;
        for (const ElementNode* node : targets.targetElements) all.push_back(node->getElement());
        return all;
    }

    int at(TilePos pos) const { return scores.contains(pos.getKey()) ? scores.at(pos.getKey()) : 0; }
    // try_emplace leaves an existing entry alone, so the first score of a cell stands and the
    // order of the calls decides.
    void set(TilePos pos, int score) { scores.try_emplace(pos.getKey(), score); }
    void set(Spot spot, int score) {
        for (TilePos pos : targets.cellsOf(spot)) set(pos, score);
    }
    // A new cell gets firstScore alone: with by = 1 and firstScore = 2, two calls give 2 and then
    // 3.
    void raise(TilePos pos, int by, int firstScore) {
        auto [entry, isNew] = scores.try_emplace(pos.getKey(), firstScore);
        if (!isNew) entry->second += by;
    }

    // Distance along the line has no limit. A type that is neither Area nor Row is taken for a
    // column bomb.
    bool reaches(TilePos offset) const {
        if (carried == BombType::Area) return isInAreaBlast(offset);
        return (carried == BombType::Row ? offset.row : offset.col) == 0;
    }

    // Swans and carpets have rules of their own only when they are drawn first, and swans then leave room for no other.
    void scoreGoals() {
        for (bool isFirst = true; const GoalItem* goal = targets.drawGoal(); isFirst = false) {
            GoalID id = goal->getID();
            // The return ends the drawing, so goals that still wait add nothing. A swan goal drawn
            // later goes to scoreWhatCounts, as does a carpet goal that is not first or comes
            // without covers.carpet.
            if (id == GoalID::Swan && isFirst) return targets.covers.water ? scoreBesideSwans() : scoreWaterToCarry();
            if (id == GoalID::Carpet && isFirst && targets.covers.carpet) {
                scoreBareFloor();
            } else if (id == GoalID::Key) {
                scoreKeyPaths();
            } else if (id == GoalID::Bush) {
                scoreBushes();
            } else if (id == GoalID::Curtain) {
                set(Spot::Curtain, kUseful);
            } else {
                scoreWhatCounts(*goal);
            }
        }
    }

    template <class Test> int countSwans(TilePos from, Test isAtOffset) const {
        return std::ranges::count_if(swans, [&](TilePos swan) { return isAtOffset(swan - from); });
    }

    // Those that have a side on a cell of the blast.
    int countSwansInReach(TilePos landing) const {
        // For a row bomb this takes in the landing's row and the rows next to it: a swan one row
        // down and three columns along has its upper side in the blast.
        return countSwans(landing, [this](TilePos offset) {
            return std::ranges::any_of(kTileSides, [&](TileDirection side) { return reaches(offset.step(side)); });
        });
    }

    void scoreBesideSwans() {
        // A row bomb leaves out a swan in its own row, and a column bomb one in its own column;
        // Area takes all that are near.
        auto isBesideBlast = [this](TilePos offset) {
            return offset.isNearBy({}) && (carried == BombType::Area || !reaches(offset));
        };
        for (const Element* element : elements()) {
            if (element->isLantern()) continue;
            // A plain unlocked element under a bush, on a cell without water and beside one swan,
            // gets 5 + 2 + 2 + 6 = 15.
            TilePos pos = element->getTilePos();
            set(pos, (targets.isUnderBush(*element) ? kBushNearSwans : 0) + worthOfClearing(*element) +
                         (page.hasWaterAt(pos) ? 0 : kUseful) + kSwan * countSwans(pos, isBesideBlast));
        }
        set(Spot::Water, kSlight);
    }

    // A bomb without water gets some where it lands, so for an element only its own cell counts.
    void scoreWaterToCarry() {
        seeksWater = true;
        for (const Element* element : elements()) {
            TilePos pos = element->getTilePos();
            set(pos, page.hasWaterAt(pos) ? kWaterToCarry + kSwan * countSwansInReach(pos) : worthOfClearing(*element));
        }
        for (TilePos pos : targets.cellsOf(Spot::Water)) {
            set(pos, kWaterToCarry + kSwanFromFreeWater * countSwansInReach(pos));
        }
    }

    static int worthOfClearing(const Element& element) {
        return element.getType() == ElementType::Normal && !element.isLocked() ? kUseful : kValuable;
    }

    void scoreBareFloor() {
        // Goes over the whole window and not just the target elements, so a landing's total grows
        // with each bare cell that its blast would cover.
        for (TilePos pos : page.getCurrentWindow()) {
            const Element* element = page.getElementAt(pos);
            if (element && element->canCombineToBomb() && !targets.needsNoCarpet(pos)) set(pos, kUseful);
        }
    }

    void scoreKeyPaths() {
        SingleTargetInfo::KeyPaths paths = targets.traceKeys(false);
        // Goes before the elements so that a curtained cell on the path keeps 6, where an element
        // there would bring only 4 or 2.
        for (TilePos pos : paths.curtained) set(pos, kCurtainOverKeys);
        for (const Element* element : elements()) {
            TilePos pos = element->getTilePos();
            if (paths.contains(pos)) set(pos, element->isObstacle() ? kValuable : kUseful);
        }
        // Lanterns are raised, not set, so that they gain even on a cell that has a score: one
        // that is an obstacle on the path goes from 4 to 8.
        for (ElementColor color : kLanternColors) {
            if (!targets.blocksKeys(paths, color)) continue;
            for (const Element* element : elements()) {
                if (element->isLantern() && element->getColor() == color)
                    raise(element->getTilePos(), kValuable, kValuable);
            }
        }
    }

    void scoreBushes() {
        for (const Element* element : elements()) {
            if (targets.isUnderBush(*element)) set(element->getTilePos(), kUseful);
        }
        set(Spot::Bush, kUseful);
    }

    void scoreWhatCounts(const GoalItem& goal) {
        set(Spot::Curtain, kCurtainInTheWay);
        for (const Element* element : elements()) {
            if (isEmptyHolder(*element)) continue;
            // A worth of 0 writes nothing and leaves the cell to later goals. An entry of 0 would
            // shut them out, since set keeps what it finds.
            bool counts = goal.isElement(element) || goal.isLock(element->getLockType());
            // With 1 for each cell, a blast earns more the more of the element it covers: landing
            // on one of four cells, all within the blast, gives 1 + 4 = 5.
            if (counts && (element->isPotion() || element->isSafe())) {
                for (TilePos pos : element->getCells()) set(pos, kSlight);
            } else if (goal.getID() == GoalID::Ring && element->isRing()) {
                set(element->getTilePos(), kValuable);
            } else if (int score = counts ? worthOfCounting(*element) : worthOfHelping(goal, *element)) {
                set(element->getTilePos(), score);
            }
        }
        set(Spot::Grass, kUseful);
    }

    static int worthOfCounting(const Element& element) {
        if (element.getType() == ElementType::Normal) return worthOfClearing(element);
        if (element.isDoghouse() || element.isPearlBox()) return kValuable;
        return element.isBowKnot() ? kBowKnot : element.isBombBox() ? kBombBox : kUseful;
    }

    // Of an element that does not count itself; 0 when it is of no help.
    int worthOfHelping(const GoalItem& goal, const Element& element) const {
        if (goal.getID() == GoalID::Flower && element.isFlower()) return kValuable;
        if (goal.getID() == GoalID::Pumpkin && element.isPumpkin())
            return element.isLoosePumpkin() ? kValuable : kUseful;
        if (targets.standsOnStatue(goal, element)) return element.isLocked() ? kValuable : kUseful;
        return targets.standsOnFlower(goal, element) ? kUseful : 0;
    }

    SingleTargetInfo& targets;
    const TilePage& page;
    BombType carried;
    // Members are initialized in the order of declaration: page has to stand above this line, and
    // swans is filled before the constructor's body scores the goals.
    std::vector<TilePos> swans = page.getAllElementPos(ElementType::Swan);
    // By TilePos::getKey.
    std::map<int, int> scores;
    bool seeksWater = false;
};

}

// A kind of target takes the lead from an earlier one only with a higher total. When nothing scores, all the elements
// tie.
SingleTarget checkForSingleBomb(SingleTargetInfo& targets, BombType carried) {
    Scores scores(targets, carried);
    int best = 0;
    for (const ElementNode* node : targets.targetElements)
        best = std::max(best, scores.ofLandingOn(*node->getElement()));
    std::optional<Spot> bestSpot;
    // Water is no landing place here; its scores count only through a blast that reaches them.
    // Between spots of equal totals the earlier kind in this list wins.
    for (Spot spot : {Spot::Grass, Spot::Bush, Spot::Curtain}) {
        for (TilePos pos : targets.cellsOf(spot)) {
            if (int total = scores.getTotalScoreSingleBomb(pos); total > best) {
                best = total;
                bestSpot = spot;
            }
        }
    }
    // Some element has to match: without a better spot, best is the highest total among them.
    // Recomputing gives the same totals because the scores no longer change.
    if (!bestSpot) return *targets.randomElement([&](const Element& each) { return scores.ofLandingOn(each) == best; });
    return *targets.randomSpot(*bestSpot, [&](TilePos pos) { return scores.getTotalScoreSingleBomb(pos) == best; });
}
