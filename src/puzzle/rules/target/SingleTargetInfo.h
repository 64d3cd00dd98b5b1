#pragma once

#include "puzzle/model/Draw.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/CarGoal.h"
#include "puzzle/model/play/GoalItem.h"
#include "puzzle/rules/Covers.h"
#include "puzzle/view/elements/ElementNode.h"

#include <map>

// Where a flight ends: on an element, or on a spot that has none to hit.
struct SingleTarget {
    enum class Spot { Curtain, Grass, Bush, Water, Bare };

    ElementNode* node = nullptr;
    Spot spot = Spot::Bare;
    TilePos pos{};
};

// All that one flight of a single bomb could end on, and what the choice among it asks about the level.
class SingleTargetInfo {
public:
    using Spot = SingleTarget::Spot;
    using Choice = std::optional<SingleTarget>;

    // The cells that the keys will fall through, and those among them, or below the keys, that a curtain hides.
    struct KeyPaths {
        std::vector<TilePos> cells;
        std::vector<TilePos> curtained;

        bool contains(TilePos pos) const { return std::ranges::count(cells, pos) > 0; }
    };

    SingleTargetInfo(TilePageLayer& layer, Covers covers);

    // A large element is added for each of its cells, and so drawn more often.
    void addTargetElement(ElementNode* node) { targetElements.push_back(node); }
    void add(Spot spot, TilePos pos) { spots[spot].push_back(pos); }
    // Once, by its first cell.
    void addTargetCurtain(TilePos start);
    const std::vector<TilePos>& cellsOf(Spot spot) const;

    // Any one that passes a test; none when no one does.
    template <class Test> Choice randomElement(Test test) const {
        std::vector<ElementNode*> nodes = targetElements;
        std::erase_if(nodes, [&](const ElementNode* node) { return !std::invoke(test, *node->getElement()); });
        return nodes.empty() ? Choice() : SingleTarget{randomOf(nodes)};
    }
    template <class Test> Choice randomSpot(Spot spot, Test test) const {
        std::vector<TilePos> cells = cellsOf(spot);
        std::erase_if(cells, std::not_fn(test));
        return cells.empty() ? Choice() : SingleTarget{nullptr, spot, randomOf(cells)};
    }
    // Of the first kind of which there is any.
    Choice randomSpot(std::initializer_list<Spot> kinds) const;

    // The open goals one after another, at random; those of plain gems that no generator serves come last.
    const GoalItem* drawGoal();
    // Whether more goals of the first sort wait than the one that was drawn, and whether one of plain gems does.
    bool hasOtherPrimaryGoal() const { return !primaryGoals.empty(); }
    bool hasColorGoal() const { return !colorGoals.empty(); }
    std::vector<const CarGoalItem*> getOpenCarGoals() const;

    KeyPaths traceKeys(bool stopsAtCurtain) const;
    // Whether a lantern of that colour stands in the way of a key, so that all of them have to be lit.
    bool blocksKeys(const KeyPaths& paths, ElementColor lanternColor) const;

    bool isUnderBush(const Element& element) const { return page.isUnderBush(element.getTilePos()); }
    // A conveyor belt takes none.
    bool needsNoCarpet(TilePos pos) const;
    // Whether a hit on the element also takes the goal's flower or the grass over its statue.
    bool standsOnFlower(const GoalItem& goal, const Element& element) const;
    bool standsOnStatue(const GoalItem& goal, const Element& element) const;

    TilePageLayer& layer;
    const TilePage& page;
    const Covers covers;
    std::vector<ElementNode*> targetElements;

private:
    std::optional<TilePos> nextOnKeyPath(const TileData& tile) const;

    std::map<Spot, std::vector<TilePos>> spots;
    std::vector<const GoalItem*> primaryGoals;
    std::vector<const GoalItem*> colorGoals;
};

inline constexpr ElementColor kLanternColors[] = {ElementColor::Red, ElementColor::Green};

// A doghouse whose dog is out, or a pearl box without a pearl.
inline bool isEmptyHolder(const Element& element) {
    return (element.isDoghouse() && element.getHoldType() != HoldType::DogAtHome) ||
           (element.isPearlBox() && element.getHoldType() != HoldType::Pearl);
}

// The two choices. They need a target element to fall back on.
//
// SingleTargetChoice.cpp: the hit that does most for one of the goals.
SingleTarget checkForSingle(SingleTargetInfo& targets, bool fromSingleBox);
// SingleTargetScore.cpp: the place from which the carried bomb does most for all of them.
SingleTarget checkForSingleBomb(SingleTargetInfo& targets, BombType carried);
