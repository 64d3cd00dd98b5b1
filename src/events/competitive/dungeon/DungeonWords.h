#pragma once

#include "data/DataManager.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/player/UserData.h"
#include "ui/words/Texts.h"

// What the screens of the dungeon quest share.

inline DungeonQuestData* dungeonQuest() { return DataManager::currentUser()->getDungeonQuestData(); }
// Null until the player has started one.
inline DungeonQuestRound* dungeonRound() { return dungeonQuest()->getQuestRound(); }

inline constexpr const char* kAvatarSheet = "Alert/AvatarAlert/Avatar";
// Of the screens that only darken the home screen.
inline constexpr TextStyle kDungeonTitle{.gradient = {{255, 253, 96}, {255, 174, 0}}, .outline = {{218, 113, 15}, 8}};
inline constexpr Color4 kDungeonTextEdge(94, 42, 10);
