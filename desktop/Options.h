#pragma once

#include "desktop/SamplePlayer.h"

#include <map>
#include <optional>
#include <string>

// What the command line asks for.
struct Options {
    int width = 1280;
    int height = 720;
    // 0 runs until the player leaves.
    int frames = 0;
    bool offscreen = false;
    bool stepping = false;
    bool help = false;
    // File names by frame; the first frame is 1.
    std::map<int, std::string> pictures;
    std::string touches;
    // Empty for the user's own.
    std::string saves;
    std::optional<SamplePlayer> player;
    // Opened in the place of the first home scene.
    std::optional<int> level;
    std::optional<unsigned> seed;
    // Seconds since 1970.
    std::optional<double> date;

    // Throws std::runtime_error with a text for the user.
    static Options parse(int count, const char* const* arguments);
    static const char* usage();
};
