#pragma once

#include "puzzle/model/kinds/LevelDifficulty.h"
#include "puzzle/model/kinds/LevelScene.h"

class Game;
class GameData;
class UserData;

// Steps that bring a prepared player to where a dialog has something to show.
namespace progress {

UserData* player();

// Beyond all tutorials, at the first level from this one on that is shown with that difficulty.
void reach(LevelDifficulty difficulty, int fromLevel = 100);
void setLives(int lives);
void setCoins(int coins);

// The events, as soon as the player's level allows them.
void startStreak(int wins);
void joinRace();
void joinDungeonQuest();
void startTreasureCollect();

// Whoever plays a level for the first time finds a single button for it, without a video's booster.
void offerNoVideoAtFirst(Game& game);

// A play of the player's level that counts for all running events and has collected so many of their items.
GameData* playWithEvents(int collected = 0, LevelScene scene = LevelScene::Main);

// Whether every counter shows what the player owns.
bool countersHaveCaughtUp();

}
