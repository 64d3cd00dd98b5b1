/*
 * Plays sound effects and music into a recorder and judges them by the level it hears. The test
 * files hold constant waves of different levels, so the sum tells which of them are sounding and
 * how loud. The tests cover ids, channels, the way to the background and back, volume, file kinds
 * and threads. The players are reached through static calls and keep their state between them, so
 * ending the recorder, or both players by hand, is what gives a fresh start. The last test does
 * without a recorder and makes the audio device unavailable.
 */
#include "engine/audio/MusicPlayer.h"
#include "engine/audio/SoundPlayer.h"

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
    // Fills the frame up with zero bytes, so that the next header follows exactly 417 bytes after
    // this one.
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
    // Two hexadecimal digits make one byte: "4f" becomes 79.
    for (std::size_t i = 0; i < digits.size(); i += 2)
        content += static_cast<char>(std::stoi(digits.substr(i, 2), nullptr, 16));
    return content;
}

}

class SoundTest : public testing::Test {
protected:
    SoundTest() {
        // The levels are powers of ten, so a sum can be read digit by digit: 1010 is the music and
        // ten.wav, without the other two.
        sandbox.addResource("one.wav", SoundRecorder::constantWave(1));
        sandbox.addResource("ten.wav", SoundRecorder::constantWave(10));
        sandbox.addResource("hundred.wav", SoundRecorder::constantWave(100));
        sandbox.addResource("music.wav", SoundRecorder::constantWave(1000));
        sandbox.addResource("short.wav", SoundRecorder::constantWave(5, 100));
    }

    Sandbox sandbox;
    // Optional so that a test can end the recorder and begin a new one with emplace.
    std::optional<SoundRecorder> recorder{std::in_place};
};

TEST_F(SoundTest, EffectsOverlapAndObeyTheirIds) {
    int one = SoundPlayer::play("one.wav", true);
    int ten = SoundPlayer::play("ten.wav", true);
    int half = SoundPlayer::play("hundred.wav", true, 0.5f);
    // 1 + 10 + 100 * 0.5 = 61.
    EXPECT_EQ(recorder->listen(), 61);
    SoundPlayer::pause(ten);
    EXPECT_EQ(recorder->listen(), 51);
    SoundPlayer::stop(one);
    SoundPlayer::resume(ten);
    EXPECT_EQ(recorder->listen(), 60);

    int again = SoundPlayer::play("one.wav", true);
    EXPECT_EQ(std::set({one, ten, half, again, SoundPlayer::kNone}).size(), 5u) << "no id is used twice";
    // This id is used up. Stopping or pausing it must not touch the newer sound of the same file,
    // so the sum stays 10 + 50 + 1 = 61.
    SoundPlayer::stop(one);
    SoundPlayer::pause(one);
    SoundPlayer::stop(SoundPlayer::kNone);
    EXPECT_EQ(recorder->listen(), 61);
}

TEST_F(SoundTest, AnEffectEndsByItselfAndGivesItsPlaceBack) {
    // Ids are not repeated, so the first value to come twice is kNone, and that ends the loop once
    // the channels are full. The limit of 1000 catches a player that never runs out.
    std::set<int> ids;
    while (ids.insert(SoundPlayer::play("short.wav")).second) ASSERT_LT(ids.size(), 1000u);
    EXPECT_TRUE(ids.contains(SoundPlayer::kNone)) << "no channel is left";
    EXPECT_GE(ids.size(), 30u);
    // Listening lets the short effects run out, which frees their channels for the next play.
    EXPECT_EQ(recorder->listen(), 0);
    EXPECT_NE(SoundPlayer::play("short.wav"), SoundPlayer::kNone);
}

TEST_F(SoundTest, TheBackgroundSilencesEffectsAndWakesExactlyThese) {
    SoundPlayer::wentToBackground();
    EXPECT_FALSE(SoundPlayer::exists()) << "a notice alone starts no player";

    MusicPlayer::play("music.wav", true);
    int one = SoundPlayer::play("one.wav", true);
    int ten = SoundPlayer::play("ten.wav", true);
    int hundred = SoundPlayer::play("hundred.wav", true);
    // Paused before the background comes, so the return must not wake it.
    SoundPlayer::pause(one);
    EXPECT_TRUE(SoundPlayer::isActive());

    SoundPlayer::wentToBackground();
    // A second notice finds the effects already silent and must not forget which of them to wake.
    SoundPlayer::wentToBackground();
    EXPECT_FALSE(SoundPlayer::isActive());
    // The music is not silenced by this notice; just the effects are.
    EXPECT_EQ(recorder->listen(), 1000);
    // Paused while already silenced: its id has the last word, and it stays silent on return. That
    // leaves 1000 + 10.
    SoundPlayer::pause(hundred);

    SoundPlayer::cameBack();
    EXPECT_TRUE(SoundPlayer::isActive());
    EXPECT_EQ(recorder->listen(), 1010) << "what was paused by its id stays so";
    SoundPlayer::resume(one);
    SoundPlayer::stop(ten);
    // one.wav is back, ten.wav is stopped and hundred.wav is still paused: 1000 + 1.
    EXPECT_EQ(recorder->listen(), 1001);
}

TEST_F(SoundTest, AnUnloadedEffectPlaysOn) {
    SoundPlayer::play("ten.wav", true);
    // Unloading a file that is sounding must not cut it off, and unloading one that was never
    // loaded does nothing.
    SoundPlayer::unload("ten.wav");
    SoundPlayer::unload("never loaded.wav");
    EXPECT_EQ(recorder->listen(), 10);
}

TEST_F(SoundTest, TheNextUseAfterTheEndStartsAnew) {
    int ten = SoundPlayer::play("ten.wav", true);
    MusicPlayer::play("music.wav", true);
    EXPECT_EQ(recorder->listen(), 1010);
    // Destroys the old recorder and builds a new one. The players are gone after this, and with
    // them the sounds that were looping.
    recorder.emplace();
    EXPECT_FALSE(SoundPlayer::exists());
    EXPECT_FALSE(MusicPlayer::isPlaying());
    // Ids go on counting across the restart, so an old id cannot stop a new sound.
    EXPECT_NE(SoundPlayer::play("one.wav", true), ten);
    SoundPlayer::stop(ten);
    EXPECT_EQ(recorder->listen(), 1);
}

TEST_F(SoundTest, OneTrackOfMusicKeepsItsVolume) {
    EXPECT_FALSE(MusicPlayer::isPlaying());
    EXPECT_FALSE(MusicPlayer::resume());
    // The volume can be set before any track exists, and it holds for the tracks that follow.
    MusicPlayer::setVolume(0.1f);
    EXPECT_EQ(MusicPlayer::getVolume(), 0.1f);
    MusicPlayer::setVolume(0.5f);
    ASSERT_TRUE(MusicPlayer::play("hundred.wav", true));
    ASSERT_TRUE(MusicPlayer::play("music.wav", true));
    // The second track replaces the first and keeps the volume: 1000 * 0.5 = 500. Both together
    // would give 550.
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
    // Listening runs past the end of the short track, so nothing is left to hear.
    EXPECT_EQ(recorder->listen(), 0);
    EXPECT_FALSE(MusicPlayer::isPlaying()) << "the end of the track";
}

TEST_F(SoundTest, TheContentTellsTheKind) {
    const std::string wave = SoundRecorder::constantWave(7, kSecond);
    for (const std::string& content : {silentMp3(), silentOgg(), wave}) {
        // The ending .sound says nothing about the format, so the player has to look at the bytes.
        std::string path = sandbox.addSave(std::to_string(content.size()) + ".sound", content);
        EXPECT_NE(SoundPlayer::play(path), SoundPlayer::kNone) << path;
        EXPECT_TRUE(MusicPlayer::play(path, false)) << path;
    }
    // Empty and plain text, bare signatures with nothing behind them, files cut off early, and a
    // signature followed by zeros. Each has to be refused by both players.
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
        EXPECT_EQ(SoundPlayer::play(path), SoundPlayer::kNone) << content;
        EXPECT_FALSE(MusicPlayer::play(path, false)) << content;
    }
    EXPECT_EQ(SoundPlayer::play("missing.mp3"), SoundPlayer::kNone);
    EXPECT_FALSE(MusicPlayer::play("", true));
}

TEST_F(SoundTest, SeveralThreadsMayPlay) {
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; i++) {
        threads.emplace_back([] {
            for (int turn = 0; turn < 50; turn++) {
                // Each thread stops just the effects that it started. In the end no effect is left
                // and one music track loops, which gives 1000 and not a multiple of it.
                int id = SoundPlayer::play("one.wav", true);
                SoundPlayer::wentToBackground();
                MusicPlayer::play("music.wav", true);
                SoundPlayer::cameBack();
                SoundPlayer::stop(id);
            }
        });
    }
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(recorder->listen(), 1000);
}

TEST(SoundWithoutDevice, SaysThatItCannotPlay) {
    Sandbox sandbox;
    sandbox.addResource("one.wav", SoundRecorder::constantWave(1, kSecond));
    // Ends whatever an earlier test left running, because SDL reads the driver variable when audio
    // is initialised, not while a device is open.
    SoundPlayer::end();
    MusicPlayer::end();
    // SDL has no driver of this name, so opening the audio fails.
    setenv("SDL_AUDIODRIVER", "none", 1);
    int id = SoundPlayer::play("one.wav");
    EXPECT_EQ(id, SoundPlayer::kNone);
    EXPECT_FALSE(SoundPlayer::exists());
    EXPECT_FALSE(SoundPlayer::isActive());
    EXPECT_FALSE(MusicPlayer::play("one.wav", true));
    EXPECT_FALSE(MusicPlayer::resume());
    MusicPlayer::setVolume(0.25f);
    // The volume is remembered even though nothing can play.
    EXPECT_EQ(MusicPlayer::getVolume(), 0.25f);

    MusicPlayer::setVolume(1);
    // None of these calls has a player to work on; they must simply return.
    MusicPlayer::pause();
    MusicPlayer::stop();
    SoundPlayer::stop(id);
    SoundPlayer::wentToBackground();
    SoundPlayer::cameBack();
    SoundPlayer::end();
    MusicPlayer::end();
    // The environment belongs to the whole process, so later tests would find no device either.
    unsetenv("SDL_AUDIODRIVER");
}
