#pragma once

#include "data/daily/MissionID.h"

class Game;

// Taps "Go" on a card of the daily missions, and scrolls the row until it is in sight. The dialog is about to open.
void pressGo(Game& game, MissionID mission);
