#include "desktop/Installation.h"
#include "tests/support/Sandbox.h"

#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include <sys/wait.h>

namespace {

// Every frame counts the same, so that equal runs draw equal pictures.
class ProgramTest : public ::testing::Test {
protected:
    ProgramTest() { setenv("XDG_DATA_HOME", sandbox.path().c_str(), 1); }

    // The exit status.
    int run(const std::string& options) const {
        const std::string program = Installation::folder() + "desktop/desktop --offscreen --step --size 320x180 ";
        const int status = std::system((program + options + " >" + output() + " 2>&1").c_str());
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }

    std::string output() const { return sandbox.path() + "output"; }

    std::string pictureOf(const std::string& options) const {
        const std::string file = sandbox.path() + "frame.png";
        EXPECT_EQ(run("--frames 20 --picture 20=" + file + ' ' + options), 0) << Files::readText(output());
        return Files::readText(file);
    }

    Sandbox sandbox;
};

}

TEST_F(ProgramTest, DrawsTheGameAndHandsItTouches) {
    const std::string touches = sandbox.addResource("touches.txt", "5 tap 160 60  # in the middle of the upper half\n");
    const std::string untouched = pictureOf("");
    ASSERT_FALSE(untouched.empty());
    EXPECT_EQ(pictureOf(""), untouched);
    EXPECT_NE(pictureOf("--touches " + touches), untouched);
}

TEST_F(ProgramTest, GoesToTheBackgroundAndComesBack) {
    const std::string steps = sandbox.addResource("steps.txt", "5 background\n15 foreground\n");
    EXPECT_NE(pictureOf("--touches " + steps), pictureOf("")) << "the game went on in the background";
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
        {"--touches " + touches, "line 2"},
        {"--touches " + sandbox.path() + "missing", "missing"},
        {"--frames 1 --picture 1=" + sandbox.path() + "missing/frame.png", "cannot write"},
    };
    for (const Case& wrong : cases) {
        EXPECT_EQ(run(wrong.options), 1) << wrong.options;
        EXPECT_NE(Files::readText(output()).find(wrong.complaint), std::string::npos) << Files::readText(output());
    }
}
