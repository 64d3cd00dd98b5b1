/*
 * Keeps the ids of looping sounds by effect, so that each is started once and all can be stopped
 * together.
 */
#include "events/rooms/snow/SnowSounds.h"

#include "app/sound/SoundEngine.h"
#include "app/sound/SoundManager.h"
#include "rooms/model/RoomData.h"

void SnowSounds::startWind(const RoomData* room) {
    if (!room->isFirstSnowRoom() || playing.contains(SoundEffect::Snow)) return;
    const int sound = SoundManager::playEffect(SoundEffect::Snow, true);
    // A failed start is not recorded, so the next call tries again.
    if (sound != SoundEngine::INVALID_AUDIO_ID) playing[SoundEffect::Snow] = sound;
}

void SnowSounds::stopAll() {
    for (const auto& [effect, sound] : playing) SoundManager::stopEffect(sound);
    playing.clear();
}
