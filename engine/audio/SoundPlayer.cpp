#include "engine/audio/SoundPlayer.h"

#include "engine/app/Missing.h"
#include "engine/audio/SoundDevice.h"
#include "engine/files/Files.h"

#include <SDL_mixer.h>

#include <array>
#include <memory>
#include <unordered_map>
#include <utility>

namespace {

// A cascade on a full board plays some twenty at once.
constexpr int kChannels = 48;

using Sound = std::shared_ptr<Mix_Chunk>;

// The sound is held beside the cache, which may drop it in the meantime.
struct Channel {
    int id = SoundPlayer::kNone;
    Sound sound;
    bool sleepsInBackground = false;
};

struct Player {
    SoundDevice device;
    std::unordered_map<std::string, Sound> sounds;
    std::array<Channel, kChannels> channels;
    bool active = true;

    Player() {
        if (device.isOpen()) Mix_AllocateChannels(kChannels);
    }
    ~Player() {
        if (device.isOpen()) Mix_HaltChannel(-1);
    }

    Sound load(const std::string& file) {
        std::string path = Files::fullPath(file);
        if (path.empty()) reportMissing("sound", file);
        if (!device.isOpen() || path.empty()) return nullptr;
        if (auto found = sounds.find(path); found != sounds.end()) return found->second;
        std::string content = SoundDevice::read(path);
        if (content.empty()) return nullptr;
        SDL_RWops* stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
        Mix_Chunk* chunk = Mix_LoadWAV_RW(stream, 0);
        // Left to itself, the library forgets the stream of some damaged files.
        SDL_RWclose(stream);
        if (!chunk) return nullptr;
        return sounds[path] = Sound(chunk, Mix_FreeChunk);
    }

    // The number of a silent channel, or kChannels. All of them let go of what they have played.
    int findFree() {
        int free = kChannels;
        for (int i = kChannels - 1; i >= 0; i--) {
            if (Mix_Playing(i)) continue;
            channels[i] = {};
            free = i;
        }
        return free;
    }

    // Calls with the number of the channel, if the effect still plays.
    template <class Operation> void with(int id, Operation operation) {
        for (int i = 0; id != SoundPlayer::kNone && i < kChannels; i++) {
            if (channels[i].id != id || !Mix_Playing(i)) continue;
            operation(i);
            channels[i].sleepsInBackground = false;
        }
    }
};

// Null until the first use. Never freed but by `end`: the device's thread reads the sounds to the last moment.
Player* player = nullptr;
int lastId = SoundPlayer::kNone;

Player& start() {
    if (!player) player = new Player;
    return *player;
}

// Null as well where there is no device: the library must not be asked for its channels then.
Player* running() { return player && player->device.isOpen() ? player : nullptr; }

}

int SoundPlayer::play(const std::string& file, bool loop, float volume) {
    std::lock_guard guard(SoundDevice::lock());
    Sound sound = start().load(file);
    int free = sound ? player->findFree() : kChannels;
    if (free == kChannels) return kNone;
    Mix_Volume(free, SoundDevice::stepsOf(volume));
    if (Mix_PlayChannel(free, sound.get(), loop ? -1 : 0) < 0) return kNone;
    player->channels[free] = {++lastId, sound};
    return lastId;
}

void SoundPlayer::stop(int id) {
    std::lock_guard guard(SoundDevice::lock());
    if (running()) player->with(id, Mix_HaltChannel);
}

void SoundPlayer::pause(int id) {
    std::lock_guard guard(SoundDevice::lock());
    if (running()) player->with(id, Mix_Pause);
}

void SoundPlayer::resume(int id) {
    std::lock_guard guard(SoundDevice::lock());
    if (running()) player->with(id, Mix_Resume);
}

void SoundPlayer::preload(const std::string& file) {
    std::lock_guard guard(SoundDevice::lock());
    start().load(file);
}

void SoundPlayer::unload(const std::string& file) {
    std::lock_guard guard(SoundDevice::lock());
    if (player) player->sounds.erase(Files::fullPath(file));
}

void SoundPlayer::end() {
    std::lock_guard guard(SoundDevice::lock());
    delete player;
    player = nullptr;
}

bool SoundPlayer::exists() {
    std::lock_guard guard(SoundDevice::lock());
    return running() != nullptr;
}

bool SoundPlayer::isActive() {
    std::lock_guard guard(SoundDevice::lock());
    return running() && player->active;
}

void SoundPlayer::wentToBackground() {
    std::lock_guard guard(SoundDevice::lock());
    if (!running() || !std::exchange(player->active, false)) return;
    for (int i = 0; i < kChannels; i++) {
        if (!Mix_Playing(i) || Mix_Paused(i)) continue;
        Mix_Pause(i);
        player->channels[i].sleepsInBackground = true;
    }
}

void SoundPlayer::cameBack() {
    std::lock_guard guard(SoundDevice::lock());
    if (!running() || std::exchange(player->active, true)) return;
    for (int i = 0; i < kChannels; i++) {
        if (std::exchange(player->channels[i].sleepsInBackground, false)) Mix_Resume(i);
    }
}
