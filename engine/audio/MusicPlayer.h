#pragma once

#include <string>

// The one track of background music. Safe from any thread. Its volume, 0 to 1, survives a change of track.
class MusicPlayer {
public:
    static bool play(const std::string& file, bool loop);
    // Keeps the track's data.
    static void stop();
    static void pause();
    static bool resume();
    static bool isPlaying();
    static float getVolume();
    static void setVolume(float volume);
    static void preload(const std::string& file);
    // Silence; the next use starts anew.
    static void end();
};
