#pragma once

#include "data/daily/MissionID.h"

// Where the Go of a mission takes the player.
enum class MissionPlace { Nowhere, Level, Room, LuckySpin, CoinStore, Race };

// As things stand: the wheel needs videos, and a race that runs already goes on in a level.
MissionPlace placeOfMission(MissionID mission);
