/*
 * Drives the settings and profile dialogs by touch and checks what the choices do to the saved
 * data and to the screen. The fixture prepares a save at level 30 before each test. A test then
 * opens the dialogs, finds their parts by picture name or by text, and reads the outcome from the
 * app settings, the player's profile or the screen. Where a choice has to last, the test ends the
 * game and starts it again before it looks a second time.
 */
#include "app/phone/PromoteManager.h"
#include "app/sound/SoundManager.h"
#include "data/app/AppSettings.h"
#include "data/player/profile/PlayerInfo.h"
#include "desktop/Keyboard.h"
#include "engine/controls/TextBox.h"
#include "engine/files/Files.h"
#include "engine/text/Label.h"
#include "settings/LanguageAlert.h"
#include "settings/SettingsAlert.h"
#include "settings/profile/AvatarAlert.h"
#include "settings/profile/NameAlert.h"
#include "tests/support/Existing.h"
#include "tests/support/home/HomeTest.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cstdlib>
#include <set>

namespace {

class SettingsTest : public HomeTest {
protected:
    // Starts the game as well, so it serves as the first step of a test and again after `quit` or
    // `kill`.
    void openSettings() {
        startAtHome();
        press(Type::Settings);
        await<SettingsAlert>();
    }
    void SetUp() override { prepareAtLevel(30); }

    // Needs the settings on the screen, because the edit icon belongs to them.
    void openProfile() {
        tap("SettingsAlert/IconEdit.png");
        await<AvatarAlert>();
    }
    static AppSettings* settings() { return DataManager::sharedAppSettings(); }
    static PlayerInfo* profile() { return user()->getPlayerInfo(); }
};

}

TEST_F(SettingsTest, KeepsEverySwitchOverANewStart) {
    // The name picks the picture and the getter reads the setting: "Music" leads to
    // IconMusicOn.png and, once tapped, to IconMusicOff.png.
    const std::pair<std::string, bool (AppSettings::*)() const> switches[] = {
        {"Effect", &AppSettings::getIsEffectSoundOn},
        {"Music", &AppSettings::getIsBackgroundSoundOn},
        {"Hints", &AppSettings::getIsHintsOn},
        {"Shake", &AppSettings::getIsVibrationOn},
        {"Notifications", &AppSettings::getIsNotificationsOn}};
    openSettings();
    for (const auto& [name, isOn] : switches) {
        // Each switch has to be on at first, or there would be no "On" icon to tap.
        EXPECT_TRUE((settings()->*isOn)()) << name;
        tap("SettingsAlert/Icon" + name + "On.png");
        EXPECT_FALSE((settings()->*isOn)()) << name;
    }
    draw("Settings.AllOff");

    quit();
    openSettings();
    for (const auto& [name, isOn] : switches) EXPECT_TRUE(shows("SettingsAlert/Icon" + name + "Off.png"));
    tap("SettingsAlert/IconMusicOff.png");
    EXPECT_TRUE(settings()->getIsBackgroundSoundOn());
}

TEST_F(SettingsTest, SilencesTheMusicForGoodUntilItIsSwitchedOnAgain) {
    // A device that plays into nothing.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // The driver is set before the game starts, since SDL reads the variable when it opens its
    // audio.
    openSettings();
    until(SoundManager::isPlayingBackground, "the music");
    tap("SettingsAlert/IconMusicOn.png");
    EXPECT_FALSE(SoundManager::isPlayingBackground());
    // The return from the background is a chance for the music to resume by mistake. The two
    // seconds after it give such a mistake time to show.
    stayAway(60);
    seconds(2);
    EXPECT_FALSE(SoundManager::isPlayingBackground());

    quit();
    openSettings();
    EXPECT_FALSE(SoundManager::isPlayingBackground());
    tap("SettingsAlert/IconMusicOff.png");
    until(SoundManager::isPlayingBackground, "the music");
}

TEST_F(SettingsTest, SpeaksTheChosenLanguageAtOnceAndAfterANewStart) {
    openSettings();
    tap("Settings.Button.Language");
    await<LanguageAlert>();
    tap("日本語");
    EXPECT_TRUE(shows("言語"));
    // The second language is chosen in the same dialog, so the list must still work after it has
    // changed its own language.
    tap("Deutsch");
    pressBack();
    await<SettingsAlert>();
    // These settings were opened before the language changed, and must show the new words without
    // being opened again.
    EXPECT_TRUE(shows("Einstellungen"));

    quit();
    openSettings();
    EXPECT_TRUE(shows("Sprache"));
}

TEST_F(SettingsTest, LeavesTheHomeScreenAsIfItHadStartedInTheChosenLanguage) {
    // Without the digits, because the clocks run on.
    const auto words = [] {
        // A multiset keeps repeats, so a text that stands on the screen twice must stand there
        // twice after the new start too.
        std::multiset<std::string> all;
        for (const Label* label : onScreen::all<Label>()) {
            std::string text = label->getString();
            // A clock at 01:59 and one at 01:42 both leave ":", so they compare as equal.
            std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
            all.insert(text);
        }
        return all;
    };
    prepareAtLevel(120, sample::openEvents);
    openSettings();
    tap("Settings.Button.Language");
    tap("日本語");
    pressBack();
    await<SettingsAlert>();
    pressBack();
    awaitGone<SettingsAlert>();
    // Both collections of words wait for the bar first, so that they see the home screen in the
    // same state.
    awaitBar();
    draw("Settings.HomeInJapanese");
    const auto changed = words();

    quit();
    startAtHome();
    awaitBar();
    EXPECT_EQ(changed, words());
}

TEST_F(SettingsTest, TakesOnlyPlainLettersForAName) {
    // Each pair holds what is typed and what is kept. In the second, the letters of several bytes
    // and the exclamation mark fall away while the space stays. In the third, 200 letters are cut
    // to 30.
    const std::pair<std::string, std::string> names[] = {
        {"Ann_2 b", "Ann_2 b"},
        {"Zo\xc3\xab \xf0\x9f\x98\x80!", "Zo "},
        {std::string(200, 'W'), std::string(30, 'W')},
    };
    openSettings();
    openProfile();
    for (const auto& [typed, kept] : names) {
        tap("AvatarAlert/Edit.png");
        await<NameAlert>();
        // Empties the box first, so that the kept name comes from the typed letters alone.
        existing(find<TextBox>())->setText("");
        tapAt(middleOf(find<TextBox>()));
        // Neither byte can occur in valid UTF-8. They go in ahead of the name and must leave no
        // trace in it.
        Keyboard::type("\xff\xfe");
        type(typed);
        tap("Common.OK");
        awaitGone<NameAlert>();
        EXPECT_TRUE(shows(kept));
    }
    kill();
    // The last name of the list is the one that has to outlive the end of the game.
    openSettings();
    EXPECT_TRUE(shows(std::string(30, 'W')));
}

TEST_F(SettingsTest, AsksForTheNameOnceThoughTwoFingersPress) {
    openSettings();
    openProfile();
    press(middleOf(await("AvatarAlert/NameBG.png")), 0);
    press(middleOf(await("AvatarAlert/Edit.png")), 1);
    // Both fingers are down before either is lifted, so the name plate and the icon are pressed at
    // the same time. Each of them alone could ask for the name.
    frames(1);
    lift(0);
    lift(1);
    await<NameAlert>();
    EXPECT_EQ(onScreen::all<NameAlert>().size(), 1);
}

TEST_F(SettingsTest, TakesNoEmptyName) {
    openSettings();
    const std::string name = profile()->getNickName();
    openProfile();
    tap("AvatarAlert/Edit.png");
    // Holding the dialog keeps its address from being used again, so the comparison below cannot
    // take a new dialog for this one.
    const RefPtr alert = await<NameAlert>();
    // The first types nothing. The second has only signs that a name does not take, so the box
    // stays just as empty.
    for (const char* typed : {"", "?!"}) {
        existing(find<TextBox>())->setText("");
        tapAt(middleOf(find<TextBox>()));
        type(typed);
        tap("Common.OK");
        // A refusal has no event to wait for, so the test gives the dialog time to close wrongly.
        seconds(1);
        ASSERT_EQ(find<NameAlert>(), alert) << typed;
        EXPECT_EQ(existing(find<TextBox>())->getText(), "");
    }
    tap("Close0.webp");
    awaitGone<NameAlert>();
    EXPECT_EQ(profile()->getNickName(), name);
}

TEST_F(SettingsTest, WearsOnlyAPictureThatIsOwnedAndConfirmed) {
    openSettings();
    openProfile();
    tap("Avatar/Avatar2.png");
    // Leaves without confirming, so the tapped picture must not be worn.
    pressBack();
    await<SettingsAlert>();
    EXPECT_EQ(profile()->getCurrentAvatar()->getID(), PlayerInfo::kDefaultAvatarID);

    openProfile();
    tap("Avatar/Avatar2.png");
    tap("Avatar.Frame");
    tapAt(middleOf(await("Avatar/Frame2.png")) - Vec2(0, fitted(283)));
    tap("Common.Confirm");
    seconds(0.6);
    draw("Settings.LockedFrame");
    // The chosen frame is locked, so confirming must leave the dialog open. Frame 3 is accepted
    // afterwards.
    ASSERT_TRUE(find<AvatarAlert>());
    tap("Avatar/Frame3.png");
    tap("Common.Confirm");
    await<SettingsAlert>();

    kill();
    startAtHome();
    // The picture was tapped before the change to the frames, and one confirmation has to store
    // both.
    EXPECT_EQ(profile()->getCurrentAvatar()->getID(), 2);
    EXPECT_EQ(profile()->getCurrentFrame()->getID(), 3);
}

TEST_F(SettingsTest, LeadsToOurOtherGamesIfItKnowsAny) {
    openSettings();
    tap("Settings.Title.MoreGames");
    draw("Settings.MoreGames");
    tapAt(middleOf(await("Harbour.webp")) - Vec2(0, fitted(168)));
    EXPECT_EQ(std::ranges::count(takePhoneLines(), "[store] The page of sample.Harbour"), 1);

    quit();
    startAtHome();
    const std::string package = Files::getResourceRoot();
    Files::setResourceRoot(sandbox.path() + "resources");
    sandbox.addResource("Promotion-GooglePlay.json", "[{");
    // Called for its effect while the resources point to the sandbox, so that the broken list is
    // there when the manager looks for it. The real folder is put back before the settings open,
    // because they need their pictures.
    PromoteManager::sharedInstance();
    Files::setResourceRoot(package);
    press(Type::Settings);
    tap("Settings.Title.MoreGames");
    EXPECT_FALSE(shows("Common.Button.PlayNow"));
}
