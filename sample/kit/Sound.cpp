/*
 * Turns struck notes into samples and these into a WAV file. Notes written as text become strikes
 * with a start in seconds and a number; each strike is computed by itself and added onto one
 * buffer, so strikes may overlap. The samples are not kept but computed anew for each file.
 */
#include "sample/kit/Sound.h"

#include "engine/base/Geometry.h"
#include "sample/kit/Key.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <sstream>

namespace {

constexpr int kRate = 22050;
constexpr float kLongestRing = 5;
constexpr int kBytesPerSample = 2;
// A sliding note changes its pitch after so many samples.
constexpr int kSlideStep = 32;

// 60 is C4, and every half tone one more.
float noteOf(std::string_view name) {
    // Half tones above C for the letters A to G. "C#5" gives 0 + 1 + 12 * 6 = 73, and "A4" gives
    // 69, which pitchOf turns into 440 Hz. The octave is the last character alone, so it has one
    // digit.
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

// White noise through a filter that lets pass what lies around a pitch.
class Noise {
public:
    float next(float pitch) {
        seed = seed * 1664525 + 1013904223;
        const float white = static_cast<float>(seed >> 8) / (1 << 23) - 1;
        const float speed = std::min(2 * kPi * pitch, 0.9f);
        low += speed * band;
        band += speed * (white - low - band);
        return band / std::sqrt(speed);
    }

private:
    // Starts alike for each strike, so the same sound yields the same samples each time.
    std::uint32_t seed = 1;
    float low = 0;
    float band = 0;
};

float lengthOf(const Sound::Voice& voice) { return voice.attack + voice.ring * kLongestRing; }

void add(const Sound::Strike& strike, std::vector<float>& samples) {
    const Sound::Voice& voice = strike.voice;
    const auto first = static_cast<std::size_t>(strike.start * kRate);
    const auto length = static_cast<std::size_t>(lengthOf(voice) * kRate);
    // The factor for one sample. After `ring` seconds the product is 1/e, about 0.37, and after
    // five times that, where lengthOf ends the strike, it is below 0.01.
    const float fading = std::exp(-1 / (voice.ring * kRate));
    Noise noise;
    float phase = 0;
    float pitch = 0;
    float left = 1;
    for (std::size_t i = 0; i < length; ++i) {
        const float time = static_cast<float>(i) / kRate;
        if (i % kSlideStep == 0)
            pitch = pitchOf(strike.note + strike.slide * std::min(time / (voice.attack + voice.ring), 1.0f));
        // Adding up turns keeps the wave unbroken when a slide changes the pitch. Overtones are
        // whole multiples, so dropping full turns alters none of them.
        phase = std::fmod(phase + pitch, 1.0f);
        float value = voice.overtones.empty() ? noise.next(pitch) * left : 0;
        // High tones fade first.
        float strength = left;
        for (std::size_t tone = 0; tone < voice.overtones.size(); ++tone, strength *= left)
            value += voice.overtones[tone] * strength * std::sin(2 * kPi * phase * static_cast<float>(tone + 1));
        samples[(first + i) % samples.size()] += value * voice.loudness * std::min(time / voice.attack, 1.0f);
        if (time > voice.attack) left *= fading;
    }
}

}

Sound& Sound::play(std::string_view notes, float beat, const Voice& voice) {
    std::istringstream words{std::string(notes)};
    std::string word;
    // A chord takes one beat, however many notes it has. Each call starts at 0 again, so a second
    // one lays its notes over the first.
    for (float time = 0; words >> word; time += beat) {
        std::istringstream chord(word);
        for (std::string name; std::getline(chord, name, '+');) {
            if (name != "-") strikes.push_back({time, noteOf(name), voice});
        }
    }
    return *this;
}

Sound& Sound::loop(float seconds) {
    loopLength = seconds;
    return *this;
}

// Takes in all that getSamples reads; a new field that changes the samples belongs here, too. The
// number of overtones goes before them and marks where a strike's list ends.
Key Sound::getKey() const {
    Key key("sound", loopLength);
    for (const auto& [start, note, voice, slide] : strikes) {
        key.add(start, note, slide, voice.ring, voice.loudness, voice.attack, static_cast<int>(voice.overtones.size()));
        for (float strength : voice.overtones) key.add(strength);
    }
    return key;
}

std::vector<float> Sound::getSamples() const {
    float end = 0;
    for (const Strike& strike : strikes) end = std::max(end, strike.start + lengthOf(strike.voice));
    // The extra sample keeps the buffer from being empty, as add divides by its size to wrap the
    // index.
    std::vector<float> samples(static_cast<std::size_t>((loopLength > 0 ? loopLength : end) * kRate) + 1);
    for (const Strike& strike : strikes) add(strike, samples);
    return samples;
}

std::string Sound::getFile() const {
    const std::vector<float> samples = getSamples();
    const auto size = static_cast<std::uint32_t>(samples.size() * kBytesPerSample);
    std::string file = "RIFF";
    // Counts what follows these first eight bytes: 100 samples take 200 bytes, so this is 236 and
    // the file has 244.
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
        // Overlapping strikes can add up beyond 1. Bent back by tanh, 32000 times the value fits
        // into 16 signed bits.
        const float limited = std::tanh(sample);
        append(file, static_cast<std::uint32_t>(static_cast<std::int32_t>(limited * 32000)), kBytesPerSample);
    }
    return file;
}
