/*
 * Plays effects and one piece of background music, and keeps both in step with the settings, the
 * app's state and video ads. The wanted piece, background, is kept apart from currentBackground,
 * the one in the player, so that a piece held back can be started later by resumeBackground().
 * Fades run as a scheduled step that lowers the volume, changes the piece and raises the volume
 * again. One recursive lock guards the engine's state, as calls also arrive from Java.
 */
#include "app/sound/SoundEngine.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/app/AppSettings.h"
#include "engine/audio/MusicPlayer.h"
#include "engine/base/Shared.h"
#include "engine/java/ForeignCall.h"
#include "engine/java/Java.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"
#include "framework/core/QNNumber.h"

#include <algorithm>
#include <mutex>

using quarn2d::QNNumber;

namespace {

// The lock sits beside the engine and not inside it, so it still exists while end() drops the
// engine. It is recursive because locked methods call each other, as resumeBackground() does with
// pauseBackground().
struct SharedSound {
    std::recursive_mutex lock;
    RefPtr<SoundEngine> engine;
};

[[nodiscard]] std::unique_lock<std::recursive_mutex> lockSound() {
    return std::unique_lock(shared<SharedSound>()->lock);
}

RefPtr<SoundEngine>& instance() { return shared<SharedSound>()->engine; }

bool isMusicOn() { return DataManager::sharedAppSettings()->getIsBackgroundSoundOn(); }
bool areEffectsOn() { return DataManager::sharedAppSettings()->getIsEffectSoundOn(); }

Scheduler* scheduler() { return Director::sharedInstance()->getScheduler(); }

}

SoundEngine* SoundEngine::sharedInstance() {
    const auto lock = lockSound();
    if (!instance()) instance() = makeRef<SoundEngine>();
    return instance();
}

// The engine goes first, and the players it uses are shut down after it.
void SoundEngine::end() {
    const auto lock = lockSound();
    instance() = nullptr;
    SoundPlayer::end();
    MusicPlayer::end();
}

void SoundEngine::appResignActive() {
    const auto lock = lockSound();
    // Does not create an engine merely to pause it.
    if (instance()) instance()->resignActive();
}

void SoundEngine::appResumeActvie() {
    const auto lock = lockSound();
    if (instance()) instance()->resumeActvie();
}

// The scheduler must not call the fading step on a destroyed engine.
SoundEngine::~SoundEngine() { scheduler()->unscheduleAll(this); }

int SoundEngine::playEffect(SoundEffect effect, bool loop, float volume) {
    const auto lock = lockSound();
    const std::string& file = SoundManager::fileWithSoundEffect(effect);
    if (!areEffectsOn() || file.empty()) return INVALID_AUDIO_ID;
    const int audioID = SoundPlayer::play(file, loop, volume);
    // Only loops are remembered, for pausing and resuming; a sound that plays once is left to end
    // by itself. An id that failed to start is not kept.
    if (loop && audioID != INVALID_AUDIO_ID) loopEffects.push_back(audioID);
    return audioID;
}

void SoundEngine::stopEffect(int audioID) {
    if (audioID == INVALID_AUDIO_ID) return;
    const auto lock = lockSound();
    SoundPlayer::stop(audioID);
    std::erase(loopEffects, audioID);
}

void SoundEngine::preloadEffect(SoundEffect effect) {
    if (const std::string& file = SoundManager::fileWithSoundEffect(effect); !file.empty()) SoundPlayer::preload(file);
}

void SoundEngine::unloadEffect(SoundEffect effect) {
    if (const std::string& file = SoundManager::fileWithSoundEffect(effect); !file.empty()) SoundPlayer::unload(file);
}

void SoundEngine::fadeToBackground(SoundBackground music, float volume) {
    const auto lock = lockSound();
    // Noted before the checks below, so the wish survives when the fade may not start now.
    background = music;
    // The piece already plays at the wanted volume, so a fade still under way is called off.
    if (music == currentBackground && QNNumber::isFloatEqual(getBackgroundVolume(), volume)) return stopFadingSound();
    // Fading to None is let through even with music off or other audio playing, as it only makes
    // things quieter.
    if (music != SoundBackground::None && (!isMusicOn() || isOtherAudioPlaying())) return;
    fadeBackground = music;
    fadeVolume = volume;
    startFadingSound();
}

void SoundEngine::playBackground(SoundBackground music, bool loop, float volume) {
    const auto lock = lockSound();
    if (music == SoundBackground::None) return stopBackground();
    if (!isMusicOn()) return;
    background = music;
    // Other audio keeps a new piece from starting, unless our own music is already playing; the
    // wish has been noted above either way.
    if (isOtherAudioPlaying() && !isPlayingBackground()) return;
    // Asking for the piece that is already loaded neither restarts it nor changes its volume or
    // looping.
    if ((music == currentBackground && hasTrack) || SoundManager::fileWithSoundBackground(music).empty()) return;
    // A fade left running would go on changing the volume set here and could bring in its own
    // piece.
    stopFadingSound();
    setBackgroundVolume(volume);
    startTrack(music, loop);
}

// Also forgets the wanted piece, unlike stopTrack(), so a later resume does not bring it back.
void SoundEngine::stopBackground() {
    const auto lock = lockSound();
    background = SoundBackground::None;
    stopTrack();
}

// Asks the player itself, while hasTrack stays true for a piece that is only paused.
bool SoundEngine::isPlayingBackground() const { return MusicPlayer::isPlaying(); }

void SoundEngine::preloadBackground(SoundBackground music) {
    if (const std::string file = SoundManager::fileWithSoundBackground(music); !file.empty())
        MusicPlayer::preload(file);
}

float SoundEngine::getBackgroundVolume() const { return MusicPlayer::getVolume(); }
void SoundEngine::setBackgroundVolume(float volume) { MusicPlayer::setVolume(volume); }

void SoundEngine::resignActive() {
    const auto lock = lockSound();
    // Pauses just once when the call is repeated.
    if (std::exchange(active, false)) {
        pauseBackground();
        pauseLoopEffects();
    }
    AudioEngineExt::resignActive();
}

void SoundEngine::resumeActvie() {
    const auto lock = lockSound();
    if (std::exchange(active, true)) return;
    // Resumes in the reverse order of resignActive(): the audio engine first, then the sounds that
    // need it.
    AudioEngineExt::resumeActvie();
    resumeBackground();
    resumeLoopEffects();
}

void SoundEngine::pauseBackground() {
    const auto lock = lockSound();
    if (hasTrack) MusicPlayer::pause();
}

void SoundEngine::pauseLoopEffects() {
    const auto lock = lockSound();
    for (int audioID : loopEffects) SoundPlayer::pause(audioID);
}

void SoundEngine::resumeBackground() {
    const auto lock = lockSound();
    if (!isMusicOn()) {
        // The music may have been switched off in the settings while the piece was paused.
        if (hasTrack) stopBackground();
        return;
    }
    if (mustKeepQuiet()) return pauseBackground();
    if (hasTrack && background == currentBackground) {
        MusicPlayer::resume();
        // If the player has not taken the piece up again, it is started afresh below.
        if (isPlayingBackground()) return;
    }
    // A fade that was under way goes on, and brings the piece to its full volume.
    startTrack(background, true);
}

void SoundEngine::resumeLoopEffects() {
    const auto lock = lockSound();
    if (loopEffects.empty() || !areEffectsOn()) return;
    if (mustKeepQuiet()) return pauseLoopEffects();
    for (int audioID : loopEffects) SoundPlayer::resume(audioID);
}

void SoundEngine::adDidShow(quarn2d::QNEvent*) {
    const auto lock = lockSound();
    // While this is set, doFadingSound() holds its steps back, so a fade waits for the end of the
    // ad.
    displayingVideoAds = true;
    pauseBackground();
    pauseLoopEffects();
}

void SoundEngine::adDidDismiss(quarn2d::QNEvent*) {
    const auto lock = lockSound();
    // Cleared before resuming, so the music comes back with the mark already gone.
    displayingVideoAds = false;
    resumeBackground();
    resumeLoopEffects();
}

bool SoundEngine::isDisplayingVideoAds() const {
    const auto lock = lockSound();
    return displayingVideoAds;
}

// False, and nothing changes, for music without a file.
bool SoundEngine::startTrack(SoundBackground music, bool loop) {
    const std::string file = SoundManager::fileWithSoundBackground(music);
    if (file.empty()) return false;
    currentBackground = music;
    hasTrack = true;
    MusicPlayer::play(file, loop);
    return true;
}

void SoundEngine::stopTrack() {
    stopFadingSound();
    currentBackground = SoundBackground::None;
    hasTrack = false;
    MusicPlayer::stop();
}

void SoundEngine::startFadingSound() {
    // A fade already running is not scheduled twice; it picks up the new target and volume at its
    // next step.
    if (!std::exchange(fading, true)) scheduler()->schedule(&SoundEngine::doFadingSound, this);
}

// The step takes itself out of the scheduler, which only the main thread may touch.
void SoundEngine::stopFadingSound() { fading = false; }

void SoundEngine::doFadingSound(float seconds) {
    const auto lock = lockSound();
    if (!fading) return scheduler()->unschedule(&SoundEngine::doFadingSound, this);
    // Frames may go on behind an ad, under which no new piece must begin.
    if (!active || displayingVideoAds) return;

    const float volume = getBackgroundVolume();
    if (fadeBackground == currentBackground) {
        // The volume moves by at most the seconds passed, so from 0 to 1 takes one second. At 0.5
        // with a step of 0.1, a target of 1 gives 0.6, while a target of 0.55 is reached at once
        // and ends the fade.
        const float next = std::clamp(fadeVolume, volume - seconds, volume + seconds);
        setBackgroundVolume(next);
        if (QNNumber::isFloatEqual(next, fadeVolume)) stopFadingSound();
    } else if (volume > 0) {
        // Another piece is wanted, so the old one is faded out first; 0.05 less a step of 0.1
        // stops at 0.
        setBackgroundVolume(std::max(volume - seconds, 0.0f));
    } else {
        // Reached only in silence, so the change is not heard; the following steps raise the new
        // piece from there.
        playFadingSound(fadeBackground);
    }
}

void SoundEngine::playFadingSound(SoundBackground music) {
    if (music == SoundBackground::None) return stopBackground();
    // Checked again because the setting or the other audio may have changed during the fade. The
    // wanted piece stays noted.
    if (!isMusicOn() || isOtherAudioPlaying()) return stopTrack();
    currentBackground = music;
    startTrack(music, true);
}

bool AudioEngineExt::isActive() {
    const auto lock = lockSound();
    // Without an engine the answer is no, and none is created for the question.
    return instance() && SoundPlayer::isActive();
}

extern "C" {

// Java finds this function by its name, so class, method and spelling must match the Java side.
JNIEXPORT void JNICALL Java_Sound_SoundEngine_jniResignActive(JNIEnv*, jclass) {
    const ForeignCall call;
    SoundEngine::appResignActive();
}

JNIEXPORT void JNICALL Java_Sound_SoundEngine_jniResumeActvie(JNIEnv*, jclass) {
    // A named local, so it lasts until the call into the engine has returned.
    const ForeignCall call;
    SoundEngine::appResumeActvie();
}
}
