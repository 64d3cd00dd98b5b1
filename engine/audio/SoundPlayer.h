#pragma once

#include <string>

// Short sounds that overlap, each playing known by its id. Safe from any thread. Ids are not reused soon, and
// operations on an ended one are harmless.
class SoundPlayer {
public:
    static constexpr int kNone = -1;

    // kNone when it cannot be played.
    static int play(const std::string& file, bool loop = false, float volume = 1);
    static void stop(int id);
    static void pause(int id);
    static void resume(int id);
    static void preload(const std::string& file);
    // What still plays goes on.
    static void unload(const std::string& file);
    // Silences everything; the next use starts anew.
    static void end();

    // Whether the player has been used and its sound device is there.
    static bool exists();
    // False in the background, and when there is no player.
    static bool isActive();
    // Pauses every effect now playing; a second notice changes nothing. Coming back resumes exactly these.
    static void wentToBackground();
    static void cameBack();
};
