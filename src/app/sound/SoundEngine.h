#pragma once

#include "app/sound/SoundBackground.h"
#include "app/sound/SoundEffect.h"
#include "engine/audio/SoundPlayer.h"
#include "engine/base/Ref.h"

#include <vector>

namespace quarn2d {
class QNEvent;
}

// Keeps music and effects in step with the player's settings, fades from one piece of music to the next, and pauses
// everything while the game does not have the player's ear. The Java layer pauses and resumes it from threads of its
// own, so one lock guards all of it.
class SoundEngine : public Ref {
public:
    static constexpr int INVALID_AUDIO_ID = SoundPlayer::kNone;

    static SoundEngine* sharedInstance();
    // Silences everything; the next use starts anew.
    static void end();
    // Nothing before the first use.
    static void appResignActive();
    static void appResumeActvie();

    ~SoundEngine() override;

    int playEffect(SoundEffect effect, bool loop, float volume);
    void stopEffect(int audioID);
    void preloadEffect(SoundEffect effect);
    void unloadEffect(SoundEffect effect);

    // Lowers what plays to silence and raises the new piece, each by a whole volume in a second.
    void fadeToBackground(SoundBackground music, float volume);
    void playBackground(SoundBackground music, bool loop, float volume);
    void stopBackground();
    bool isPlayingBackground() const;
    void preloadBackground(SoundBackground music);
    // The player holds one piece only, and lets go of it by itself.
    void unloadBackground(SoundBackground) {}
    float getBackgroundVolume() const;
    void setBackgroundVolume(float volume);

    void resignActive();
    void resumeActvie();
    void pauseBackground();
    void pauseLoopEffects();
    // Also starts the music anew where it has been lost, and stops it where it has been switched off.
    void resumeBackground();
    void resumeLoopEffects();

    // For whoever wants silence during a video: they are not registered for any event.
    void adDidShow(quarn2d::QNEvent* event);
    void adDidDismiss(quarn2d::QNEvent* event);
    bool isDisplayingVideoAds() const;
    // Of another application. Android does not tell.
    static bool isOtherAudioPlaying() { return false; }

private:
    bool mustKeepQuiet() const { return displayingVideoAds || isOtherAudioPlaying(); }
    bool startTrack(SoundBackground music, bool loop);
    void stopTrack();

    void startFadingSound();
    void stopFadingSound();
    void doFadingSound(float seconds);
    void playFadingSound(SoundBackground music);

    bool active = true;
    bool displayingVideoAds = false;
    // The music asked for last, and the one started last.
    SoundBackground background = SoundBackground::None;
    SoundBackground currentBackground = SoundBackground::None;
    // Whether the player holds that one, playing or paused.
    bool hasTrack = false;
    bool fading = false;
    SoundBackground fadeBackground = SoundBackground::None;
    float fadeVolume = 0;
    std::vector<int> loopEffects;
};

// Tells the effects alone that the game has left the screen or come back.
class AudioEngineExt {
public:
    static void resignActive() { SoundPlayer::wentToBackground(); }
    static void resumeActvie() { SoundPlayer::cameBack(); }
    static bool isActive();
};
