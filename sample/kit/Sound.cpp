#include "sample/kit/Sound.h"

#include "engine/base/Geometry.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <sstream>

namespace {

constexpr int kRate = 22050;
constexpr float kAttack = 0.004f;
constexpr float kLongestRing = 6;
constexpr int kBytesPerSample = 2;
// A sliding note changes its pitch after so many samples.
constexpr int kSlideStep = 32;

// 60 is C4, and every half tone one more.
float noteOf(std::string_view name) {
    constexpr int kSteps[] = {9, 11, 0, 2, 4, 5, 7};
    float note = static_cast<float>(kSteps[name[0] - 'A']);
    if (name[1] == '#') ++note;
    return note + 12 * (name.back() - '0' + 1);
}

// In turns for each sample.
float pitchOf(float note) { return 440 * std::exp2((note - 69) / 12) / kRate; }

void append(std::string& file, std::uint32_t number, int bytes) {
    for (int i = 0; i < bytes; ++i) file += static_cast<char>(number >> 8 * i);
}

}

Sound::Sound(float seconds) : samples(static_cast<std::size_t>(seconds * kRate)) {}

void Sound::strike(float start, float note, const Voice& voice, float slide) {
    const auto first = static_cast<std::size_t>(start * kRate);
    const auto length = static_cast<std::size_t>(voice.ring * kLongestRing * kRate);
    // High tones fade first.
    const float fading = std::exp(-1 / (voice.ring * kRate));
    float phase = 0;
    float pitch = 0;
    float loudness = voice.loudness;
    for (std::size_t i = 0; i < length; ++i) {
        const float time = static_cast<float>(i) / kRate;
        if (i % kSlideStep == 0) pitch = pitchOf(note + slide * std::min(time / voice.ring, 1.0f));
        phase = std::fmod(phase + pitch, 1.0f);
        float value = 0;
        float strength = loudness;
        for (std::size_t tone = 0; tone < voice.overtones.size(); ++tone, strength *= loudness / voice.loudness)
            value += voice.overtones[tone] * strength * std::sin(2 * kPi * phase * static_cast<float>(tone + 1));
        samples[(first + i) % samples.size()] += value * std::min(time / kAttack, 1.0f);
        loudness *= fading;
    }
}

void Sound::play(std::string_view notes, float beat, const Voice& voice) {
    std::istringstream words{std::string(notes)};
    std::string word;
    for (float time = 0; words >> word; time += beat) {
        std::istringstream chord(word);
        for (std::string name; std::getline(chord, name, '+');) {
            if (name != "-") strike(time, noteOf(name), voice);
        }
    }
}

std::string Sound::getFile() const {
    const auto size = static_cast<std::uint32_t>(samples.size() * kBytesPerSample);
    std::string file = "RIFF";
    append(file, 36 + size, 4);
    file += "WAVEfmt ";
    append(file, 16, 4);
    // Plain samples, one channel.
    append(file, 1, 2);
    append(file, 1, 2);
    append(file, kRate, 4);
    append(file, kRate * kBytesPerSample, 4);
    append(file, kBytesPerSample, 2);
    append(file, kBytesPerSample * 8, 2);
    file += "data";
    append(file, size, 4);
    for (float sample : samples) {
        const float limited = std::tanh(sample);
        append(file, static_cast<std::uint32_t>(static_cast<std::int32_t>(limited * 32000)), kBytesPerSample);
    }
    return file;
}
