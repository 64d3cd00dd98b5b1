#pragma once

#include <string>
#include <string_view>
#include <vector>

class Key;

// A sound that is put together from struck notes, soft like a music box, and from breaths of noise. Notes are numbered
// by half tones; 60 is the middle C.
class Sound {
public:
    // The timbre is the strength of each overtone; a voice without any is noise around the note. It fades to a third of
    // its loudness in `ring` seconds.
    struct Voice {
        std::vector<float> overtones;
        float ring = 0.3f;
        float loudness = 0.3f;
        float attack = 0.004f;
    };
    // A slide above 0 lets the note rise by so many half tones.
    struct Strike {
        float start;
        float note;
        Voice voice;
        float slide = 0;
    };

    // As long as it rings.
    explicit Sound(std::vector<Strike> strikes = {}) : strikes(std::move(strikes)) {}

    // Adds notes by name, such as "C5 - E5 G5+C6", each `beat` seconds after the one before; "-" is a rest.
    Sound& play(std::string_view notes, float beat, const Voice& voice);
    // What rings beyond these seconds begins the sound again.
    Sound& loop(float seconds);

    Key getKey() const;
    // As a WAV file.
    std::string getFile() const;

private:
    std::vector<float> getSamples() const;

    std::vector<Strike> strikes;
    float loopLength = 0;
};
