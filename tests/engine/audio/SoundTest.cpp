#include "engine/audio/EffectPlayer.h"
#include "engine/audio/MusicPlayer.h"

#include "tests/support/Sandbox.h"
#include "tests/support/phone/SoundRecorder.h"

#include <gtest/gtest.h>

#include <cstdint>
#include <cstdlib>
#include <optional>
#include <set>
#include <thread>

namespace {

constexpr int kSecond = 44100;

// Forty frames of 128 kbit/s with nothing in them.
std::string silentMp3() {
    std::string frame("\xFF\xFB\x90\x64", 4);
    frame.resize(417);
    std::string content;
    for (int i = 0; i < 40; i++) content += frame;
    return content;
}

// The smallest stream that says all a decoder must know.
std::string silentOgg() {
    const std::string digits =
        "4f6767530002000000000000000001000000000000007f785750011e01766f72626973000000000144ac0000"
        "000000000000000000000000b8014f6767530000000000000000000001000000010000008aa9296902103403"
        "766f7262697300000000000000000105766f7262697300424356010002000000000000001000004000000000"
        "00000000000000000000000000000000000000000000014f6767530004800200000000000001000000020000"
        "007c8cc37606010101010101000000000000";
    std::string content;
    for (std::size_t i = 0; i < digits.size(); i += 2)
        content += static_cast<char>(std::stoi(digits.substr(i, 2), nullptr, 16));
    return content;
}

}

class SoundTest : public testing::Test {
protected:
    SoundTest() {
        sandbox.addResource("one.wav", SoundRecorder::constantWave(1));
        sandbox.addResource("ten.wav", SoundRecorder::constantWave(10));
        sandbox.addResource("hundred.wav", SoundRecorder::constantWave(100));
        sandbox.addResource("music.wav", SoundRecorder::constantWave(1000));
        sandbox.addResource("short.wav", SoundRecorder::constantWave(5, 100));
    }

    Sandbox sandbox;
    std::optional<SoundRecorder> recorder{std::in_place};
};

TEST_F(SoundTest, EffectsOverlapAndObeyTheirIds) {
    int one = EffectPlayer::play("one.wav", true);
    int ten = EffectPlayer::play("ten.wav", true);
    int half = EffectPlayer::play("hundred.wav", true, 0.5f);
    EXPECT_EQ(recorder->listen(), 61);
    EffectPlayer::pause(ten);
    EXPECT_EQ(recorder->listen(), 51);
    EffectPlayer::stop(one);
    EffectPlayer::resume(ten);
    EXPECT_EQ(recorder->listen(), 60);

    int again = EffectPlayer::play("one.wav", true);
    EXPECT_EQ(std::set({one, ten, half, again, EffectPlayer::kNone}).size(), 5u) << "no id is used twice";
    EffectPlayer::stop(one);
    EffectPlayer::pause(one);
    EffectPlayer::stop(EffectPlayer::kNone);
    EXPECT_EQ(recorder->listen(), 61);
}

TEST_F(SoundTest, AnEffectEndsByItselfAndGivesItsPlaceBack) {
    std::set<int> ids;
    while (ids.insert(EffectPlayer::play("short.wav")).second) ASSERT_LT(ids.size(), 1000u);
    EXPECT_TRUE(ids.contains(EffectPlayer::kNone)) << "no channel is left";
    EXPECT_GE(ids.size(), 30u);
    EXPECT_EQ(recorder->listen(), 0);
    EXPECT_NE(EffectPlayer::play("short.wav"), EffectPlayer::kNone);
}

TEST_F(SoundTest, TheBackgroundSilencesEffectsAndWakesExactlyThese) {
    EffectPlayer::wentToBackground();
    EXPECT_FALSE(EffectPlayer::exists()) << "a notice alone starts no player";

    MusicPlayer::play("music.wav", true);
    int one = EffectPlayer::play("one.wav", true);
    int ten = EffectPlayer::play("ten.wav", true);
    int hundred = EffectPlayer::play("hundred.wav", true);
    EffectPlayer::pause(one);
    EXPECT_TRUE(EffectPlayer::isActive());

    EffectPlayer::wentToBackground();
    EffectPlayer::wentToBackground();
    EXPECT_FALSE(EffectPlayer::isActive());
    EXPECT_EQ(recorder->listen(), 1000);
    EffectPlayer::pause(hundred);

    EffectPlayer::cameBack();
    EXPECT_TRUE(EffectPlayer::isActive());
    EXPECT_EQ(recorder->listen(), 1010) << "what was paused by its id stays so";
    EffectPlayer::resume(one);
    EffectPlayer::stop(ten);
    EXPECT_EQ(recorder->listen(), 1001);
}

TEST_F(SoundTest, AnUnloadedEffectPlaysOn) {
    EffectPlayer::play("ten.wav", true);
    EffectPlayer::unload("ten.wav");
    EffectPlayer::unload("never loaded.wav");
    EXPECT_EQ(recorder->listen(), 10);
}

TEST_F(SoundTest, TheNextUseAfterTheEndStartsAnew) {
    int ten = EffectPlayer::play("ten.wav", true);
    MusicPlayer::play("music.wav", true);
    EXPECT_EQ(recorder->listen(), 1010);
    recorder.emplace();
    EXPECT_FALSE(EffectPlayer::exists());
    EXPECT_FALSE(MusicPlayer::isPlaying());
    EXPECT_NE(EffectPlayer::play("one.wav", true), ten);
    EffectPlayer::stop(ten);
    EXPECT_EQ(recorder->listen(), 1);
}

TEST_F(SoundTest, OneTrackOfMusicKeepsItsVolume) {
    EXPECT_FALSE(MusicPlayer::isPlaying());
    EXPECT_FALSE(MusicPlayer::resume());
    MusicPlayer::setVolume(0.1f);
    EXPECT_EQ(MusicPlayer::getVolume(), 0.1f);
    MusicPlayer::setVolume(0.5f);
    ASSERT_TRUE(MusicPlayer::play("hundred.wav", true));
    ASSERT_TRUE(MusicPlayer::play("music.wav", true));
    EXPECT_EQ(recorder->listen(), 500);

    MusicPlayer::pause();
    EXPECT_FALSE(MusicPlayer::isPlaying());
    EXPECT_EQ(recorder->listen(), 0);
    EXPECT_TRUE(MusicPlayer::resume());
    EXPECT_TRUE(MusicPlayer::isPlaying());
    MusicPlayer::setVolume(1);
    EXPECT_EQ(recorder->listen(), 1000);

    MusicPlayer::stop();
    EXPECT_FALSE(MusicPlayer::resume()) << "a stopped track starts by playing alone";
    ASSERT_TRUE(MusicPlayer::play("short.wav", false));
    EXPECT_EQ(recorder->listen(), 0);
    EXPECT_FALSE(MusicPlayer::isPlaying()) << "the end of the track";
}

TEST_F(SoundTest, TheContentTellsTheKind) {
    const std::string wave = SoundRecorder::constantWave(7, kSecond);
    for (const std::string& content : {silentMp3(), silentOgg(), wave}) {
        std::string path = sandbox.addSave(std::to_string(content.size()) + ".sound", content);
        EXPECT_NE(EffectPlayer::play(path), EffectPlayer::kNone) << path;
        EXPECT_TRUE(MusicPlayer::play(path, false)) << path;
    }
    const std::string damaged[] = {"",
                                   "a text",
                                   "RIFF",
                                   "OggS",
                                   "ID3",
                                   "\xFF\xFB",
                                   wave.substr(0, 30),
                                   silentOgg().substr(0, 100),
                                   "MThd" + std::string(100, '\0')};
    for (const std::string& content : damaged) {
        std::string path = sandbox.addSave("damaged " + std::to_string(content.size()), content);
        EXPECT_EQ(EffectPlayer::play(path), EffectPlayer::kNone) << content;
        EXPECT_FALSE(MusicPlayer::play(path, false)) << content;
    }
    EXPECT_EQ(EffectPlayer::play("missing.mp3"), EffectPlayer::kNone);
    EXPECT_FALSE(MusicPlayer::play("", true));
}

TEST_F(SoundTest, SeveralThreadsMayPlay) {
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; i++) {
        threads.emplace_back([] {
            for (int turn = 0; turn < 50; turn++) {
                int id = EffectPlayer::play("one.wav", true);
                EffectPlayer::wentToBackground();
                MusicPlayer::play("music.wav", true);
                EffectPlayer::cameBack();
                EffectPlayer::stop(id);
            }
        });
    }
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(recorder->listen(), 1000);
}

TEST(SoundWithoutDevice, SaysThatItCannotPlay) {
    Sandbox sandbox;
    sandbox.addResource("one.wav", SoundRecorder::constantWave(1, kSecond));
    EffectPlayer::end();
    MusicPlayer::end();
    setenv("SDL_AUDIODRIVER", "none", 1);
    int id = EffectPlayer::play("one.wav");
    EXPECT_EQ(id, EffectPlayer::kNone);
    EXPECT_FALSE(EffectPlayer::exists());
    EXPECT_FALSE(EffectPlayer::isActive());
    EXPECT_FALSE(MusicPlayer::play("one.wav", true));
    EXPECT_FALSE(MusicPlayer::resume());
    MusicPlayer::setVolume(0.25f);
    EXPECT_EQ(MusicPlayer::getVolume(), 0.25f);

    MusicPlayer::setVolume(1);
    MusicPlayer::pause();
    MusicPlayer::stop();
    EffectPlayer::stop(id);
    EffectPlayer::wentToBackground();
    EffectPlayer::cameBack();
    EffectPlayer::end();
    MusicPlayer::end();
    unsetenv("SDL_AUDIODRIVER");
}
