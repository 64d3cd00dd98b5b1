#pragma once

class UserData;

// Gives every feature of the current player something to save, as after years of play. Needs the sample configuration.
void playForYears();
// Reads every save file.
void loadEveryFeature(UserData* user);
