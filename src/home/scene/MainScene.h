#pragma once

#include "ui/home/MainSource.h"

class Scene;

// Builds the home scenes. Each holds one layer; the source tells it why the player has come.
class MainScene {
public:
    // Whichever kind the story's current room is.
    static Scene* currentRoom(MainSource source);
    // Where the current room is of the other kind, the latest one unlocked of this kind becomes current.
    static Scene* mainRoom(MainSource source);
    static Scene* snowRoom(MainSource source);
    static Scene* treasureRoom(MainSource source, bool opensDoor);
    static Scene* mergeScene(MainSource source);
};
