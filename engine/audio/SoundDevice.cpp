#include "engine/audio/SoundDevice.h"

#include "engine/files/Files.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

namespace {

constexpr int kFrequency = 44100;
constexpr int kStereo = 2;
// Some 12 ms: a sound is heard while the finger still moves.
constexpr int kBufferedSamples = 512;

// The library keeps notes for each thread that calls it, and frees only those of its own threads.
struct ThreadNotes {
    ~ThreadNotes() { SDL_TLSCleanup(); }
};

}

SoundDevice::SoundDevice() {
    // Sound alone must not take the keyboard's interrupt away from the program.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    if (SDL_InitSubSystem(SDL_INIT_AUDIO)) return;
    open = Mix_OpenAudioDevice(kFrequency, MIX_DEFAULT_FORMAT, kStereo, kBufferedSamples, nullptr, 0) == 0;
    if (!open) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

SoundDevice::~SoundDevice() {
    if (!open) return;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

std::mutex& SoundDevice::lock() {
    thread_local ThreadNotes notes;
    static std::mutex& lock = *new std::mutex;
    return lock;
}

std::string SoundDevice::read(const std::string& file) {
    std::string content = Files::readText(file);
    // An mp3 without a title begins with the eleven set bits of a frame.
    bool frame = content.size() > 1 && content[0] == '\xFF' && (content[1] & 0xE0) == 0xE0;
    bool known = frame || content.starts_with("ID3") || content.starts_with("OggS") || content.starts_with("RIFF");
    return known ? content : std::string();
}

int SoundDevice::stepsOf(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}
