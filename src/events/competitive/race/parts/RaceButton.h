#pragma once

class MainLayerBase;

// What the race's button on the home bar does: the board while there is something to see on it, and otherwise the way
// into the next round.
void showRace(MainLayerBase* home);
void showRaceUnlockAlert(MainLayerBase* home);
