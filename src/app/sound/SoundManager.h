#pragma once

#include "app/sound/SoundBackground.h"
#include "app/sound/SoundEffect.h"

#include <string>
#include <vector>

// Where every view gets its sounds, music and vibrations. It knows the files, and keeps a burst of equal effects to one
// sound.
class SoundManager {
public:
    // The id of the sound, or SoundEngine::INVALID_AUDIO_ID when nothing plays. Unless forced, an effect that has only
    // just been played is left out.
    static int playEffect(SoundEffect effect, bool loop = false, bool force = false);
    static void stopEffect(int audioID);
    static void playMatchVibration(bool force = false);

    // Both fade over from what is playing.
    static void playRoomBGM(float volume = 1);
    static void playGameBGM();
    static void stopBGM();
    static bool isPlayingBackground();

    static void preloadCommonEffects();
    static void preloadPuzzleCommonEffects();
    static void preloadPuzzleLevelEffects(const std::vector<SoundEffect>& effects);
    static void preloadMergeEffects();

    // Empty for what has no file.
    static const std::string& fileWithSoundEffect(SoundEffect effect);
    static std::string fileWithSoundBackground(SoundBackground background);
};
