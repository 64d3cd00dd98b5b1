#pragma once

#include "puzzle/model/board/TileArea.h"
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
    // Now, or once what lies or stands there has gone.
    bool canTakeCarpet(const TileData& tile) const;
    // Whether nothing that the player can do here makes it leave.
    bool outlastsWindow(const Element& element) const;
    static bool isStartOfCurtain(const TileData& tile);
    bool isLockWanted(const Element& element) const;
    // A key or a fish box in a treasure box holds nobody unless the goal asks for it.
    bool isWanted(const Element& content, TilePos cell) const;
    bool isOpen(GoalID id) const;
    // With the next window. `served` is the goal that it could count for.
    bool comesAlong(TilePos cell, GoalID served) const;
    // In another window or on another page.
    bool standsFurtherOn(ElementType type) const;
    // With pieces from there, or with those that are still to come in there.
    bool canOpen(const Element& treasureBox, TileArea source) const;
    bool leadsIntoNextWindow(TilePos cell) const;
    // One that this window does not show. Without any, all keys have to leave here.
    bool hasExitFurtherOn() const;

    const GameData& play;
    const TilePage& page;
    const Goal& goal;
};
