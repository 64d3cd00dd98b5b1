/*
 * Plays a real move in a level and notes whether there was sound, a hint and a vibration, to prove
 * that each switch silences its own effect and leaves the other two alone. Every case runs through
 * the same stages: switched off, after the background and a new start, and switched on again.
 */
#include "data/app/AppSettings.h"
#include "engine/audio/SoundPlayer.h"
#include "puzzle/engine/MatchHintNode.h"
#include "settings/SettingsAlert.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/phone/SoundRecorder.h"

#include <algorithm>

namespace {

// Each case is a switch of the settings, by the name of its icon.
class SettingsSwitch : public HomeTest, public testing::WithParamInterface<std::string> {
protected:
    struct Noticed {
        bool sound = false;
        bool hint = false;
        bool vibration = false;
    };

    // `from` is the state the switch is in now, since the icon carries it in its name: "On"
    // switches off.
    void flip(const std::string& from) {
        press(Type::Settings);
        await<SettingsAlert>();
        tap("SettingsAlert/Icon" + GetParam() + from + ".png");
        pressBack();
        awaitGone<SettingsAlert>();
    }

    // The player goes into a level, ponders and makes a move.
    Noticed playAMove() {
        SoundRecorder ear;
        // Takes away the lines written so far, so that the check below finds only vibrations of
        // this level.
        takePhoneLines();
        Noticed noticed;
        Bot bot(*this);
        bot.open(30);
        // The hint comes only after a pause without a move, so the bot must wait before it plays.
        seconds(MatchHintNode::kHintStartInterval + 1);
        noticed.hint = find<MatchHintNode>() != nullptr;
        bot.move();
        bot.awaitTurn();
        // A single sample of a sound may happen to be nought.
        for (int count = 0; count < 5 && SoundPlayer::exists(); ++count) noticed.sound |= ear.listen() != 0;
        noticed.vibration = std::ranges::any_of(takePhoneLines(),
                                                [](const std::string& line) { return line.starts_with("[haptics]"); });
        return noticed;
    }
};

}

TEST_P(SettingsSwitch, TakesItsOwnShareOutOfALevelUntilItIsSwitchedOnAgain) {
    // The music would drown the effects.
    prepareAtLevel(30, [] { DataManager::sharedAppSettings()->setIsBackgroundSoundOn(false); });
    // An empty name matches none of the three, so everything is expected.
    const auto expectAllBut = [&](const std::string& off) {
        const Noticed noticed = playAMove();
        EXPECT_EQ(noticed.sound, off != "Effect");
        EXPECT_EQ(noticed.hint, off != "Hints");
        EXPECT_EQ(noticed.vibration, off != "Shake");
    };
    const auto startAnew = [&] {
        quit();
        startAtHome();
    };

    startAtHome();
    flip("On");
    {
        SCOPED_TRACE("At once");
        expectAllBut(GetParam());
    }
    stayAway(60);
    startAnew();
    {
        SCOPED_TRACE("After the background and a new start");
        expectAllBut(GetParam());
    }
    startAnew();
    flip("Off");
    SCOPED_TRACE("Switched on again");
    expectAllBut("");
}

INSTANTIATE_TEST_SUITE_P(Each, SettingsSwitch, testing::Values("Effect", "Hints", "Shake"),
                         [](const auto& row) { return row.param; });
