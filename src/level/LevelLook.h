#pragma once

#include "puzzle/model/kinds/LevelDifficulty.h"
#include "puzzle/model/play/GoalItem.h"
#include "ui/words/Placing.h"
#include "ui/words/Texts.h"

#include <optional>

class FiniteAction;
class GoalItem;

// What the dialogs before and after a level share. Each difficulty has its own colours.

// "Close" gives "Alert/AlertBG/Close2.webp" for a super hard level.
std::string levelArt(const std::string& name, LevelDifficulty difficulty);

TextStyle levelTitleStyle(LevelDifficulty difficulty, const Fit& size);

// The animation at the left end of a one-shot level's title plate.
void putOneShotEmblem(Node* plate, float x);

// The coin counter stands in the upper left corner of the window, and comes and goes through its side.
inline constexpr Placing kCounterPlacing{.from = At::TopLeft, .safe = true, .anchor = At::Left};
void slideCounterIn(const Node* dialog, Node* counter, const Vec2& at);
void slideCounterOut(const Node* dialog, Node* counter, const Vec2& at);

// One soft step of a bounce.
FiniteAction* swell(float time, float scale);

// The flowers' goal learns how many flower elements there are, where that is given.
GoalItem* copyOfGoal(const GoalItemCfg* goal, std::optional<int> flowers);

// Copies of the goals, in a row across the panel. Two stand so far apart.
void putGoal(Node* panel, const GoalItemCfg* goal, int index, int count, float pairDistance,
             std::optional<int> flowers);

template <class Goal>
void putGoals(Node* panel, const RefVector<Goal>& goals, float pairDistance, std::optional<int> flowers = {}) {
    int index = 0;
    for (const Goal* goal : goals) putGoal(panel, goal, index++, static_cast<int>(goals.size()), pairDistance, flowers);
}
