#pragma once

#include "app/sound/SoundEffect.h"

#include <map>

class RoomData;

// The effects that loop in a snow room, with the ids of their sounds. The pre-story hands them on to the room, so that
// the wind does not break off between the two.
class SnowSounds {
public:
    // Only the first snow room has one, and it is not started twice.
    void startWind(const RoomData* room);
    void stopAll();

private:
    std::map<SoundEffect, int> playing;
};
