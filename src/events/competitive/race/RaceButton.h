#pragma once

class HomeScreen;

// What the race's button on the home bar does: the board while there is something to see on it, and otherwise the way
// into the next round.
void showRace(HomeScreen* home);
void showRaceUnlockAlert(HomeScreen* home);
