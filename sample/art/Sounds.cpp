#include "sample/art/Art.h"

namespace {

// Bells and wood, one instrument family for the whole game.
const Sound::Voice kBell{{1, 0.35f, 0.12f, 0.2f}, 0.45f, 0.2f};
const Sound::Voice kWood{{1, 0.1f, 0.25f}, 0.07f, 0.45f};
const Sound::Voice kPad{{1, 0.3f, 0.08f}, 1.1f, 0.07f};
const Sound::Voice kPluck{{1, 0.5f, 0.2f, 0.1f}, 0.3f, 0.11f};

struct Strike {
    float start;
    float note;
    const Sound::Voice& voice;
    float slide = 0;
};

// Notes are numbered by half tones; 72 is the C above the middle one. The files hold plain samples: the game tells
// sounds by their content, not by their names.
const struct {
    const char* name;
    float seconds;
    std::vector<Strike> strikes;
} kEffects[] = {
    {"Sound/Tap.ogg", 0.45f, {{0, 76, kWood, 4}}},
    {"Sound/Swap.ogg", 0.6f, {{0, 67, kWood, 5}, {0.07f, 74, kWood, 5}}},
    {"Sound/Sparkle.ogg", 3, {{0, 84, kBell}, {0.06f, 88, kBell}, {0.12f, 91, kBell}}},
    {"Sound/Chirp.ogg", 0.9f, {{0, 91, kWood, 7}, {0.13f, 94, kWood, 9}, {0.3f, 96, kWood, -5}}},
    {"Sound/Treasure.ogg",
     3.4f,
     {{0, 72, kBell}, {0.1f, 76, kBell}, {0.2f, 79, kBell}, {0.32f, 84, kBell}, {0.5f, 88, kBell}}},
};

constexpr float kBeat = 0.3f;
constexpr const char* kMelody = "E5 - G5 - C6 - B5 G5   A5 - - - E5 - - -   F5 - A5 - D6 - C6 A5   G5 - - - - - - -  "
                                "E5 - G5 - C6 - D6 E6   C6 - - - A5 - - -   F5 - A5 - G5 - D5 -   C5 - - - - - - -  ";
constexpr const char* kChords = "C4+E4 - G3 - C4+E4 - G3 -   A3+C4 - E3 - A3+C4 - E3 -   F3+A3 - C4 - F3+A3 - C4 -   "
                                "G3+B3 - D4 - G3+B3 - D4 -   C4+E4 - G3 - C4+E4 - G3 -   A3+C4 - E3 - A3+C4 - E3 -   "
                                "F3+A3 - C4 - G3+B3 - D4 -   C4+E4 - G3 - C4+E4 - - -";
constexpr int kBeats = 64;

}

void addSounds(const Package& package) {
    for (const auto& [name, seconds, strikes] : kEffects) {
        Sound sound(seconds);
        for (const Strike& each : strikes) sound.strike(each.start, each.note, each.voice, each.slide);
        package.addSound(name, sound);
    }
    Sound music(kBeats * kBeat);
    music.play(kMelody, kBeat, kPluck);
    music.play(kChords, kBeat, kPad);
    package.addSound("Sound/Garden.ogg", music);
}
