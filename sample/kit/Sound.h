#pragma once

#include <string>
#include <string_view>
#include <vector>

// A sound that is put together from struck notes, soft like a music box.
class Sound {
public:
    explicit Sound(float seconds);

    // The timbre is the strength of each overtone; the note fades to a third of its loudness in `ring` seconds.
    struct Voice {
        std::vector<float> overtones;
        float ring = 0.3f;
        float loudness = 0.3f;
    };
    // A slide above 0 lets the note rise by so many half tones.
    void strike(float start, float note, const Voice& voice, float slide = 0);
    // Notes by name, such as "C5 - E5 G5+C6", each `beat` seconds after the one before; "-" is a rest. What rings
    // beyond the end of the sound begins it again, so that it can be looped.
    void play(std::string_view notes, float beat, const Voice& voice);

    // As a WAV file.
    std::string getFile() const;

private:
    std::vector<float> samples;
};
