#pragma once

#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/GoalID.h"

class Element;
class GameData;
class Goal;
class TileData;
class TilePage;
enum class ElementType : int;

// The share of a level's goal that lies in a page's current window. Gems never hold the player there, and neither does
// what the next window shows as well.
class SubGoal {
public:
    SubGoal(const GameData& play, const TilePage& page);

    bool isComplete() const;

private:
    bool needsPlay(const TileData& tile) const;
    bool needsPlay(const Element& element, TilePos cell) const;
    bool willBringGoalElement(const TileData& tile) const;
    static bool isStartOfCurtain(const TileData& tile);
    bool isOpen(GoalID id) const;
    // In another window or on another page.
    bool standsFurtherOn(ElementType type) const;
    // With pieces in the window, or with those that are still to come into it.
    bool canOpen(const Element& treasureBox) const;
    bool leadsIntoNextWindow(TilePos cell) const;

    const GameData& play;
    const TilePage& page;
    const Goal& goal;
};
