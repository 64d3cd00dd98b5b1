/*
 * Runs the desktop program as a process of its own, offscreen and in fixed steps, and judges it by
 * its exit status, its output, its pictures and the files it leaves. The fixture gives every test
 * a fresh sandbox as data folder, which the child process inherits through the environment. On top
 * of run, picturesOf asks for pictures of certain frames and reads them back, while contentOf
 * joins saved files into one text. Equal runs give equal bytes, so pictures and saves can be
 * compared as plain strings.
 */
#include "desktop/Installation.h"
#include "tests/support/Sandbox.h"

#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <string>
#include <vector>

#include <sys/wait.h>

namespace {

// Every frame counts the same, so that equal runs draw equal pictures.
class ProgramTest : public ::testing::Test {
protected:
    // The environment belongs to the whole test process, so this also replaces what an earlier
    // test has set or removed.
    ProgramTest() { setenv("XDG_DATA_HOME", sandbox.path().c_str(), 1); }

    // The exit status.
    int run(const std::string& options) const {
        const std::string program = Installation::folder() + "desktop/desktop --offscreen --step --size 320x180 ";
        // A shell splits the options, so a value with a space needs quotes. Both output streams go
        // into one file that every run overwrites; output() therefore tells of the last run only.
        const int status = std::system((program + options + " >" + output() + " 2>&1").c_str());
        // An exit status exists only after a normal exit. Otherwise -1 is returned, which equals
        // neither 0 nor 1, the two results that the tests expect.
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }

    std::string output() const { return sandbox.path() + "output"; }

    // What the frames showed, in their order.
    std::vector<std::string> picturesOf(const std::vector<int>& frames, const std::string& options) const {
        // The frames must be given in rising order and may not be empty: the last one sets the
        // length of the run, and the program refuses a picture after the last frame. {68, 79, 85}
        // becomes --frames 85 with three --picture options.
        std::string wanted = "--frames " + std::to_string(frames.back()) + ' ' + options;
        for (int frame : frames) wanted += " --picture " + std::to_string(frame) + '=' + fileOf(frame);
        EXPECT_EQ(run(wanted), 0) << Files::readText(output());
        std::vector<std::string> pictures;
        for (int frame : frames) pictures.push_back(Files::readText(fileOf(frame)));
        EXPECT_FALSE(pictures.front().empty());
        return pictures;
    }

    // File names are appended as they are, so the folder must end in a slash. The names do not
    // enter the result.
    static std::string contentOf(const std::string& folder) {
        std::string content;
        for (const std::string& file : Files::list(folder)) content += Files::readText(folder + file);
        return content;
    }

    std::string fileOf(int frame) const { return sandbox.path() + std::to_string(frame) + ".png"; }

    Sandbox sandbox;
};

}

// The splash fades away during these frames.
TEST_F(ProgramTest, DrawsTheGameAndRestsInTheBackground) {
    // The game is in the background from frame 68 until frame 80, so the pictures of 68 and 79
    // must be equal, and by 85 something has moved again.
    const std::string steps = sandbox.addResource("steps.txt", "10 tap 160 60\n68 background\n80 foreground\n");
    const auto pictures = picturesOf({68, 79, 85}, "--touches " + steps);
    EXPECT_EQ(pictures[1], pictures[0]);
    EXPECT_NE(pictures[2], pictures[1]);
    EXPECT_FALSE(Files::list(sandbox.path() + "oakhallow/saves").empty());
}

TEST_F(ProgramTest, KeepsItsFilesWhereTheEnvironmentSays) {
    struct Case {
        const char* data;
        const char* home;
        const char* saves;
    };
    const Case cases[] = {
        {"data", "home", "data/oakhallow/saves"},
        {nullptr, "home", "home/.local/share/oakhallow/saves"},
    };
    for (const Case& each : cases) {
        // Removes what the fixture has set, so that the second case really runs without the
        // variable and falls back to .local/share in the home folder.
        unsetenv("XDG_DATA_HOME");
        if (each.data) setenv("XDG_DATA_HOME", (sandbox.path() + each.data).c_str(), 1);
        setenv("HOME", (sandbox.path() + each.home).c_str(), 1);
        EXPECT_EQ(run("--frames 70"), 0) << Files::readText(output());
        EXPECT_FALSE(Files::list(sandbox.path() + each.saves).empty()) << each.saves;
    }
}

TEST_F(ProgramTest, StartsAtTheDateAskedForAndKeepsItsFilesInTheFolder) {
    auto filesAfter = [this](const std::string& name, const std::string& date) {
        const std::string folder = sandbox.path() + name + '/';
        EXPECT_EQ(run("--frames 70 --seed 7 --saves " + folder + " --date '" + date + "'"), 0);
        return contentOf(folder);
    };
    const std::string first = filesAfter("first", "2025-12-24 18:00");
    EXPECT_FALSE(first.empty());
    // Compared inside EXPECT_TRUE, since EXPECT_EQ would print both saves in full when they
    // differ.
    EXPECT_TRUE(filesAfter("again", "2025-12-24 18:00") == first);
    EXPECT_FALSE(filesAfter("later", "2026-01-01") == first);
}

TEST_F(ProgramTest, ASamplePlayerLeavesTheUsersProgressAlone) {
    EXPECT_EQ(run("--frames 70 --player veteran"), 0) << Files::readText(output());
    // Without --saves, a sample player leaves nothing in the user's own folder.
    EXPECT_TRUE(Files::list(sandbox.path() + "oakhallow/saves").empty());

    const std::string kept = "--frames 70 --player regular --saves " + sandbox.path() + "kept";
    EXPECT_EQ(run(kept), 0) << Files::readText(output());
    // The folder now holds the game of the first run, and the same call is refused instead of
    // starting a sample player over it.
    EXPECT_EQ(run(kept), 1);
}

TEST_F(ProgramTest, ALevelIsPlayedByItsPlayerOnlyWhenItIsTheNext) {
    // The home screen, which comes for a moment, notes the visit.
    const std::string level = "--frames 95 --level ";
    EXPECT_EQ(run(level + "14"), 0) << Files::readText(output());
    // Without a folder named, a level that is asked for leaves no saves behind.
    EXPECT_TRUE(Files::list(sandbox.path() + "oakhallow/saves").empty());

    const std::string folder = sandbox.path() + "kept/";
    const std::string inFolder = " --saves " + folder;
    EXPECT_EQ(run(level + "14" + inFolder), 0) << Files::readText(output());
    const std::string before = contentOf(folder);
    EXPECT_FALSE(before.empty());
    // In this folder level 14 is the next. Level 7 lies behind it and 15 ahead; both can be
    // played, but the saves stay byte for byte the same. Asking for 14 again changes them.
    for (const char* other : {"7", "15"}) {
        EXPECT_EQ(run(level + other + inFolder), 0) << Files::readText(output());
        EXPECT_TRUE(contentOf(folder) == before) << other;
    }
    EXPECT_EQ(run(level + "14" + inFolder), 0) << Files::readText(output());
    EXPECT_FALSE(contentOf(folder) == before);

    // Who has begun the story has the first level before him.
    const std::string begun = sandbox.path() + "begun/";
    EXPECT_EQ(run("--frames 95 --saves " + begun), 0) << Files::readText(output());
    const std::string story = contentOf(begun);
    EXPECT_EQ(run(level + "1 --saves " + begun), 0) << Files::readText(output());
    EXPECT_FALSE(contentOf(begun) == story);
}

TEST_F(ProgramTest, RefusesWhatItDoesNotUnderstand) {
    const std::string touches = sandbox.addResource("touches.txt", "5 tap 160 60\n6 jump\n");
    struct Case {
        std::string options;
        const char* complaint;
    };
    const Case cases[] = {
        {"--size 320", "WIDTHxHEIGHT"},
        {"--frames 0", "\"0\""},
        {"--frames", "--frames needs a value"},
        {"--frames 5 --picture 6=late.png", "after the last frame"},
        {"--fast", "--fast"},
        {"--player nobody", "\"nobody\""},
        {"--seed many", "\"many\""},
        {"--date 2025-13-01", "YEAR-MONTH-DAY"},
        {"--touches " + touches, "line 2"},
        {"--touches " + sandbox.path() + "missing", "missing"},
        {"--frames 1 --picture 1=" + sandbox.path() + "missing/frame.png", "cannot write"},
    };
    // Each refusal must end with status 1, which a crash would not give, and must name what was
    // wrong.
    for (const Case& wrong : cases) {
        EXPECT_EQ(run(wrong.options), 1) << wrong.options;
        EXPECT_NE(Files::readText(output()).find(wrong.complaint), std::string::npos) << Files::readText(output());
    }
}
