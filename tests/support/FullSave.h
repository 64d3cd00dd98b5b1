#pragma once

class DataConfig;
class UserData;

// Gives every feature of the current player something to save, as after years of play. Needs the sample configuration.
void playForYears();
// Reads every save file.
void loadEveryFeature(UserData* user);
// Reads every section of the configuration's main file, and the files of the events.
void loadSectionsAndEvents(DataConfig* config);
