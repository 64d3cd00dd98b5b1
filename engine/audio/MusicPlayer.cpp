/*
 * Plays one piece of music at a time through the mixing library. Playing or preloading creates the
 * player, which opens the device and keeps each loaded track by its full path until the end. The
 * other calls only act on a player that already exists and has a device. Every public method holds
 * the sound device's lock, which also guards the player pointer and the volume.
 */
#include "engine/audio/MusicPlayer.h"

#include "engine/app/Missing.h"
#include "engine/audio/SoundDevice.h"
#include "engine/files/Files.h"

#include <SDL_mixer.h>

#include <memory>
#include <unordered_map>

namespace {

// Decoded while it plays, from its bytes. The stream is closed here: the library forgets that of some damaged files.
struct Track {
    // The stream reads these bytes in place, so they must stay unchanged as long as the music
    // lives; hence no copying.
    std::string content;
    SDL_RWops* stream = nullptr;
    Mix_Music* music = nullptr;

    explicit Track(const std::string& path) : content(SoundDevice::read(path)) {
        if (content.empty()) return;
        stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
        // The 0 leaves the stream open, for the destructor to close.
        music = Mix_LoadMUS_RW(stream, 0);
    }
    ~Track() {
        // The music goes first, since it still reads from the stream.
        Mix_FreeMusic(music);
        if (stream) SDL_RWclose(stream);
    }
    Track(const Track&) = delete;
    Track& operator=(const Track&) = delete;
};

struct Player {
    // Declared before the tracks, so it is destroyed after them: the music is freed while the
    // device is still open.
    SoundDevice device;
    std::unordered_map<std::string, std::unique_ptr<Track>> tracks;

    Mix_Music* load(const std::string& file) {
        std::string path = Files::fullPath(file);
        if (path.empty()) reportMissing("sound", file);
        if (!device.isOpen() || path.empty()) return nullptr;
        std::unique_ptr<Track>& track = tracks[path];
        // A track that failed to load is tried afresh at the next request; a good one is reused.
        if (!track || !track->music) track = std::make_unique<Track>(path);
        return track->music;
    }
};

// Null until the first use. Never freed but by `end`: the device's thread reads the track to the last moment.
Player* player = nullptr;
// Kept outside the player, so it outlasts `end` and can be set before the first use.
float volume = 1;

Player& start() {
    if (!player) player = new Player;
    return *player;
}

// Null as well where there is no device.
Player* running() { return player && player->device.isOpen() ? player : nullptr; }

// The library counts paused music as playing, so the pause is asked for separately.
bool isHeard() { return running() && Mix_PlayingMusic() && !Mix_PausedMusic(); }

}

bool MusicPlayer::play(const std::string& file, bool loop) {
    std::lock_guard guard(SoundDevice::lock());
    Mix_Music* music = start().load(file);
    if (!music) return false;
    Mix_VolumeMusic(SoundDevice::stepsOf(volume));
    // −1 repeats without end.
    return Mix_PlayMusic(music, loop ? -1 : 0) == 0;
}

void MusicPlayer::stop() {
    std::lock_guard guard(SoundDevice::lock());
    if (running()) Mix_HaltMusic();
}

void MusicPlayer::pause() {
    std::lock_guard guard(SoundDevice::lock());
    if (running()) Mix_PauseMusic();
}

bool MusicPlayer::resume() {
    std::lock_guard guard(SoundDevice::lock());
    if (running()) Mix_ResumeMusic();
    // False if there was nothing to resume.
    return isHeard();
}

bool MusicPlayer::isPlaying() {
    std::lock_guard guard(SoundDevice::lock());
    return isHeard();
}

float MusicPlayer::getVolume() {
    std::lock_guard guard(SoundDevice::lock());
    return volume;
}

void MusicPlayer::setVolume(float newVolume) {
    std::lock_guard guard(SoundDevice::lock());
    volume = newVolume;
    if (running()) Mix_VolumeMusic(SoundDevice::stepsOf(volume));
}

void MusicPlayer::preload(const std::string& file) {
    std::lock_guard guard(SoundDevice::lock());
    start().load(file);
}

void MusicPlayer::end() {
    std::lock_guard guard(SoundDevice::lock());
    delete player;
    player = nullptr;
}
