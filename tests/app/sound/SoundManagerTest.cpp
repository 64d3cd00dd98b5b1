/*
 * Checks sounds, music and vibration by what can be heard or is asked of the phone. Each test
 * sound is a wave of one constant height, so the recorded level tells what is playing and how
 * loud: 1010 is the room music with the snow on top, 500 the room music at half volume. Fades
 * advance with the frames of the Director, while the limit on repeated effects follows the test
 * clock. The last test drives pause and resume through the Java entries, from a second thread.
 */
#include "app/sound/SoundManager.h"

#include "app/sound/SoundEngine.h"
#include "data/DataManager.h"
#include "data/app/AppSettings.h"
#include "desktop/Installation.h"
#include "engine/app/Missing.h"
#include "engine/audio/MusicPlayer.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "tests/support/phone/RecordedPhone.h"
#include "tests/support/phone/ServiceTest.h"
#include "tests/support/phone/SoundRecorder.h"

#include <atomic>
#include <thread>

namespace {

constexpr int kNothing = SoundEngine::INVALID_AUDIO_ID;
// What is heard of each at full volume.
constexpr int kSnow = 10, kRoomMusic = 1000, kGameMusic = 3000;

// The base decides what a test has around it: a player alone, or the Java services that the bridge
// test calls through. Since the base is a template parameter, its members are reached with this->.
template <class Base> class Listening : public Base {
protected:
    Listening() {
        for (const char* effect : {"Common/Button", "Common/Coin", "Building/Snow"})
            this->sandbox.addResource(std::string("Sound_Android/") + effect + ".ogg",
                                      SoundRecorder::constantWave(kSnow));
        this->sandbox.addResource("BGM/Room.mp3", SoundRecorder::constantWave(kRoomMusic));
        this->sandbox.addResource("BGM/Game.mp3", SoundRecorder::constantWave(kGameMusic));
        // Makes sixty frames one second whatever the speed of the machine, which is what seconds()
        // counts on.
        Director::sharedInstance()->setFixedStep(1.0 / 60);
    }

    static AppSettings* settings() { return DataManager::sharedAppSettings(); }
    static void seconds(double time) {
        // A part of a frame counts as a whole one, and a time of 0 runs no frame at all.
        for (int i = 0; i < time * 60; ++i) Director::sharedInstance()->frame();
    }
    static void playRoomMusic() { SoundEngine::sharedInstance()->playBackground(SoundBackground::Room, true, 1); }

    SoundRecorder recorder;
};

using SoundManagerTest = Listening<PlayerTest>;
using SoundBridgeTest = Listening<ServiceTest>;

}

TEST_F(SoundManagerTest, HasAFileInTheSampleForEverySound) {
    const std::string package = Installation::folder() + "package/";
    // Runs through plain numbers, so that gaps between the sounds are tried too. An empty name is
    // accepted here, but a name without its file is not.
    for (int number = 0; number < 400; ++number) {
        const std::string& file = SoundManager::fileWithSoundEffect(SoundEffect{number});
        EXPECT_TRUE(file.empty() || Files::exists(package + file)) << file;
    }
    for (SoundBackground music : {SoundBackground::Room, SoundBackground::Game}) {
        const std::string file = SoundManager::fileWithSoundBackground(music);
        EXPECT_TRUE(!file.empty() && Files::exists(package + file)) << file;
    }
    // Holds three numbers to their names, as a mapping that is shifted by one would still lead to
    // files that exist.
    for (const auto& [number, name] :
         {std::pair{38, "Puzzle/GeneratorElement"}, {48, "Puzzle/LevelFail"}, {105, "Building/Snow"}})
        EXPECT_EQ(SoundManager::fileWithSoundEffect(SoundEffect{number}),
                  std::string("Sound_Android/") + name + ".ogg");
}

TEST_F(SoundManagerTest, ReportsASoundThatHasNoFileUnlessItNeedsNone) {
    std::vector<std::string> missing;
    setMissingListener([&](const std::string& what) { missing.push_back(what); });
    // All three stay silent, but only number 6 is reported; None and Shot need no file.
    for (SoundEffect effect : {SoundEffect::None, SoundEffect::Shot, SoundEffect{6}})
        EXPECT_EQ(SoundManager::playEffect(effect), kNothing);
    // The listener refers to the local list, so it has to go before the list does.
    setMissingListener(nullptr);
    EXPECT_EQ(missing, std::vector<std::string>{"sound 6"});
}

TEST_F(SoundManagerTest, KeepsABurstOfEqualEffectsToOneSound) {
    EXPECT_NE(SoundManager::playEffect(SoundEffect::Coin), kNothing);
    EXPECT_EQ(SoundManager::playEffect(SoundEffect::Coin), kNothing);
    // The limit holds for each effect by itself: the snow is heard at the moment when a second
    // coin is not.
    EXPECT_NE(SoundManager::playEffect(SoundEffect::Snow), kNothing);
    clock.pass(0.05);
    EXPECT_EQ(SoundManager::playEffect(SoundEffect::Coin), kNothing);
    // Now 0.1 seconds have passed since the coin that was heard, but only 0.05 since the one that
    // was dropped. The wait is counted from the former.
    clock.pass(0.05);
    EXPECT_NE(SoundManager::playEffect(SoundEffect::Coin), kNothing) << "a dropped one does not prolong the silence";
    // The third argument passes over the limit, although a coin has sounded at this very moment.
    EXPECT_NE(SoundManager::playEffect(SoundEffect::Coin, false, true), kNothing);
    // The last coin now lies 100 seconds in the future. A plain comparison of times would keep the
    // effect silent until the clock had caught up.
    clock.setWallSeconds(clock.getWallSeconds() - 100);
    EXPECT_NE(SoundManager::playEffect(SoundEffect::Coin), kNothing);
}

TEST_F(SoundManagerTest, VibratesByItsOwnSwitch) {
    const RecordedPhone phone;
    // The answer has to stand before the first vibration, which asks for it; the list below shows
    // that it is asked only once.
    phone.setAnswer("isAvailable", "true");
    settings()->setIsEffectSoundOn(false);
    EXPECT_EQ(SoundManager::playEffect(SoundEffect::Button), kNothing);
    SoundManager::playEffect(SoundEffect::Coin);
    for (bool force : {false, false, true}) SoundManager::playMatchVibration(force);
    // The two effects together give one "1", though their sound is off. The three match vibrations
    // give two "2", as an unforced repeat is dropped and the forced one is not.
    EXPECT_EQ(phone.takeRequests(),
              (std::vector<std::string>{"isAvailable", "hapticOccurred|1", "hapticOccurred|2", "hapticOccurred|2"}));

    // With the switch off even the forced calls send nothing to the phone.
    settings()->setIsVibrationOn(false);
    SoundManager::playEffect(SoundEffect::Button, false, true);
    SoundManager::playMatchVibration(true);
    EXPECT_TRUE(phone.takeRequests().empty());
}

TEST_F(SoundManagerTest, FadesFromOneMusicToTheNextInTwoSeconds) {
    playRoomMusic();
    SoundManager::playGameBGM();
    seconds(0.5);
    // The old music fades out during the first second and the new one fades in during the next,
    // without overlap: 500 after 0.5 seconds, 1500 after 1.5. A frame changes the level by about
    // 17 and 50, so the tolerances allow for one or two frames more or less.
    EXPECT_NEAR(recorder.listen(), kRoomMusic / 2, 30);
    seconds(1);
    EXPECT_NEAR(recorder.listen(), kGameMusic / 2, 150);
    seconds(0.6);
    EXPECT_EQ(recorder.listen(), kGameMusic);

    SoundManager::playRoomBGM(0.5f);
    SoundManager::playGameBGM();
    // Long enough for the change to the room music to be complete, had it not been called off.
    seconds(3);
    EXPECT_EQ(recorder.listen(), kGameMusic) << "asking for what plays calls the fade off";

    settings()->setIsBackgroundSoundOn(false);
    // The switch alone does not stop music that already plays, and a request that may not start
    // its own music leaves the old one alone.
    SoundManager::playRoomBGM(1);
    seconds(3);
    EXPECT_EQ(recorder.listen(), kGameMusic) << "nothing fades in while the music is off";
    SoundEngine::sharedInstance()->fadeToBackground(SoundBackground::None, 0);
    // With nothing to fade in, only the first half of a fade is left, which takes one second.
    seconds(1.1);
    EXPECT_FALSE(SoundManager::isPlayingBackground());
}

TEST_F(SoundManagerTest, FinishesAFadeThatAnInterruptionHasCaught) {
    // With and without frames that go on meanwhile, as they do behind some ads.
    for (double framesAway : {0, 1}) {
        playRoomMusic();
        SoundManager::playGameBGM();
        // The interruption falls into the first half, with the room music on its way out. The 1.4
        // seconds that remain fit into the two that follow the return.
        seconds(0.6);
        SoundEngine::appResignActive();
        seconds(framesAway);
        EXPECT_EQ(recorder.listen(), 0) << framesAway;
        SoundEngine::appResumeActvie();
        seconds(2);
        EXPECT_EQ(recorder.listen(), kGameMusic) << framesAway;
    }
}

TEST_F(SoundManagerTest, ComesBackFromTheBackgroundAsTheSettingsSay) {
    playRoomMusic();
    const int snow = SoundManager::playEffect(SoundEffect::Snow, true);
    // Pauses do not add up: a single return has to undo both.
    for (int twice = 0; twice < 2; ++twice) SoundEngine::appResignActive();
    EXPECT_EQ(recorder.listen(), 0);
    SoundEngine::appResumeActvie();
    EXPECT_EQ(recorder.listen(), kRoomMusic + kSnow);

    SoundEngine::appResignActive();
    // The music goes and the effect is stopped while the game is away, so the return finds neither
    // of the two that it had paused.
    MusicPlayer::stop();
    SoundManager::stopEffect(snow);
    SoundEngine::appResumeActvie();
    EXPECT_EQ(recorder.listen(), kRoomMusic) << "lost music starts anew, a stopped effect does not";

    SoundEngine::appResignActive();
    // Changed while the game is away, the setting is read on the return. The snow was stopped
    // before, so silence means that the music has stayed off.
    settings()->setIsBackgroundSoundOn(false);
    SoundEngine::appResumeActvie();
    EXPECT_EQ(recorder.listen(), 0);
}

TEST_F(SoundManagerTest, StaysQuietUntilAVideoIsOver) {
    playRoomMusic();
    SoundManager::playEffect(SoundEffect::Snow, true);
    SoundEngine::sharedInstance()->adDidShow(nullptr);
    // Leaving and coming back during the video must not end the silence that the video has asked
    // for.
    SoundEngine::appResignActive();
    SoundEngine::appResumeActvie();
    SoundManager::playGameBGM();
    seconds(1.5);
    EXPECT_EQ(recorder.listen(), 0);
    SoundEngine::sharedInstance()->adDidDismiss(nullptr);
    // One second is less than a whole fade, so the change to the game music cannot have waited for
    // the end of the video.
    seconds(1);
    EXPECT_EQ(recorder.listen(), kGameMusic + kSnow);
}

TEST_F(SoundBridgeTest, IsPausedAndResumedFromAnotherThreadWhileTheGamePlaysOn) {
    const auto tell = [](const char* entry) { Java::call("Sound/SoundEngine", entry, "()V"); };
    playRoomMusic();
    // Joined at once, so that the pause is complete before anything is listened to.
    std::thread(tell, "jniResignActive").join();
    EXPECT_EQ(recorder.listen(), 0);

    std::atomic<bool> done = false;
    std::thread java([&] {
        for (int i = 0; i < 200; ++i) {
            tell("jniResignActive");
            tell("jniResumeActvie");
        }
        // Set after the last pair, so the loop below runs as long as the other thread does. Each
        // pair ends with a resume, which leaves the engine running.
        done = true;
    });
    while (!done) {
        SoundManager::playGameBGM();
        // Forced past the limit on repeats, and stopped in the same breath. A looping snow that
        // was left over would add 10 to the level compared at the end.
        SoundManager::stopEffect(SoundManager::playEffect(SoundEffect::Snow, true, true));
        Director::sharedInstance()->frame();
    }
    java.join();
    // Asked for once more now that no other thread interferes; three seconds are enough for any
    // fade still under way.
    SoundManager::playGameBGM();
    seconds(3);
    EXPECT_EQ(recorder.listen(), kGameMusic);
}
