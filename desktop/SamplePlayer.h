#pragma once

#include "guide/model/GuideScene.h"

#include <optional>
#include <string_view>
#include <vector>

class RoomData;

// Players whose saves are made on request, with the game's own data classes: for tests, and for a look at a feature
// that hangs on progress.
enum class SamplePlayer {
    Newcomer,
    // At level 100, where every feature is open, in the second room of the castle.
    Regular,
    // Beyond the last level, with every room furnished.
    Veteran,
};

// "newcomer", "regular" or "veteran".
std::optional<SamplePlayer> samplePlayerNamed(std::string_view name);

// The next level of the player whose files the game has found. They stay as they are. 0 without any.
int savedLevel();

// All of these change the data of a new player, and leave the saving to the caller.
namespace sample {

// With a level, the player has come at least that far.
void become(SamplePlayer player, int levelID = 0);
// Unlocks the levels up to this one, without playing them.
void reachLevel(int levelID);
// Every slot is built and has its first skin, the story is told and the reward taken.
void furnish(RoomData* room);
// The terms are accepted, and no tutorial or story dialogue outside the levels is left but those named.
void skipIntroductions(const std::vector<GuideScene>& but = {});
// Every event and offer that the date and the level allow is running.
void openEvents();

}
