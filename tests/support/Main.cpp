#include "engine/audio/MusicPlayer.h"
#include "engine/audio/SoundPlayer.h"
#include "engine/base/Random.h"
#include "engine/base/Shared.h"
#include "engine/render/Image.h"
#include "engine/scene/Director.h"
#include "tests/support/TestClock.h"
#include "tests/support/Trial.h"
#include "tests/support/phone/JavaClasses.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <map>
#include <string>

#include <unistd.h>

namespace {

using Environment = std::map<std::string, std::string>;

Environment readEnvironment() {
    Environment variables;
    for (char** entry = environ; *entry; entry++) {
        const std::string text = *entry;
        const std::size_t sign = text.find('=');
        variables.emplace(text.substr(0, sign), text.substr(sign + 1));
    }
    return variables;
}

void restoreEnvironment(const Environment& former) {
    for (const auto& [name, value] : readEnvironment()) {
        if (!former.contains(name)) unsetenv(name.c_str());
    }
    for (const auto& [name, value] : former) setenv(name.c_str(), value.c_str(), 1);
}

// What a game sets for its whole process, outside the shared objects.
void resetProcess() {
    SoundPlayer::end();
    MusicPlayer::end();
    MusicPlayer::setVolume(1);
    Image::setPackedPremultiplied(false);
    Image::setPackedKey(0, 0, 0, 0);
}

// No test finds what another has left, so that any of them can run in one process and in any order: each starts without
// shared objects, sound and Java, with the same seed and environment, and in UTC.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        randomEngine().seed(seedOfRun());
        TestClock::setZone("UTC0");
        environment = readEnvironment();
    }

    void OnTestEnd(const testing::TestInfo&) override {
        Director::sharedInstance()->reset();
        endSharedObjects();
        resetProcess();
        leaveJava();
        restoreEnvironment(environment);
    }

    Environment environment;
};

}

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}
