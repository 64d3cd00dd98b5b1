/*
 * Tests the bar of buttons around the home screen: which buttons it has, where they stand and how
 * they answer. A test sets the phone, the window and the player's level before startAtHome(),
 * because the bar is laid out from them; to try other values it has to quit() and start again. The
 * helpers read the visible buttons back from the screen, so the tests compare what a player would
 * see and not the bar's own lists. HomeBar's notifications change the bar from outside, and
 * placeOf() tells where things that fly to it should land.
 */
#include "ui/home/HomeBar.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/offers/PayData.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/rewards/Reward.h"
#include "engine/scene/Director.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "home/scene/MainButtonHintLayer.h"
#include "home/scene/bar/MainButtonLeft.h"
#include "home/scene/bar/MainButtonRight.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "rewards/RewardsAlert.h"
#include "rooms/chooser/RoomSelectAlert.h"
#include "settings/QuitGameAlert.h"
#include "tests/support/Allocations.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/HomeTest.h"
#include "ui/places/Places.h"
#include "ui/util/Fitted.h"
#include "ui/util/StringUtil.h"
#include "ui/util/UIText.h"

namespace {

using Type = MainMenuItemType;
using Status = MainButtonLayer::DisplayStatus;

// The buttons that can be seen, from the top.
std::vector<MainMenuItem*> buttonsOf(const Node* part) {
    std::vector<MainMenuItem*> found;
    for (MainMenuItem* item : onScreen::all<MainMenuItem>()) {
        // A button sits in a menu and the menu in its part, hence two steps up. Without a part
        // every visible button is taken, whichever layer it is on.
        if (!part || item->getParent()->getParent() == part) found.push_back(item);
    }
    // Larger y is higher up. Buttons of equal height keep the order in which they were found.
    std::ranges::stable_sort(found, std::greater(), [](const Node* item) { return Game::middleOf(item).y; });
    return found;
}

std::vector<Type> typesOf(const Node* part) {
    std::vector<Type> types;
    for (const MainMenuItem* item : buttonsOf(part)) types.push_back(item->getItemType());
    return types;
}

// Without the margin that pictures have.
Rect coreOf(const Node* button) {
    // Cuts a tenth off each side: a button of 200 by 100 at its natural size leaves 160 by 80.
    // Both corners are turned into world points, so the scale of the button and its parents is
    // included. It must not be rotated or mirrored, or width and height come out wrong.
    const Size size = button->getContentSize();
    const Vec2 low = button->toWorld(Vec2(size) * 0.1f);
    const Vec2 high = button->toWorld(Vec2(size) * 0.9f);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

struct Device {
    const char* name;
    Size screen;
    const char* cutOut = "";
};

class BarOnDeviceTest : public HomeTest, public testing::WithParamInterface<std::tuple<Device, bool>> {
protected:
    // Halloween.
    BarOnDeviceTest() : HomeTest("2025-10-28 12:00") {}
};

TEST_P(BarOnDeviceTest, KeepsItsButtonsApartAndOnTheScreen) {
    const auto& [device, withEvents] = GetParam();
    // Window and insets must be set before the start, which lays out the bar by them.
    screenSize = device.screen;
    setPhone("insets", device.cutOut);
    prepareAtLevel(withEvents ? 120 : 3, withEvents ? sample::openEvents : nullptr);
    startAtHome();
    // Buttons that are still sliding in would be off the screen or over each other.
    seconds(1.5);
    draw(std::string("HomeBar.") + device.name + (withEvents ? ".All" : ".None"));

    const Rect safe = quarn2d::QNResolutionManager::getSafeWinRect();
    const std::vector<MainMenuItem*> buttons = buttonsOf(nullptr);
    EXPECT_EQ(buttons.size(), withEvents ? 19u : 9u);
    for (MainMenuItem* one : buttons) {
        const Rect box = coreOf(one);
        // Two opposite corners are enough, as both areas are upright rectangles.
        EXPECT_TRUE(safe.contains(box.origin) && safe.contains(box.origin + Vec2(box.size))) << onScreen::describe(one);
        // Comparing the pointers leaves out the button itself and looks at each pair once: 19
        // buttons make 171 pairs.
        for (MainMenuItem* other : buttons)
            EXPECT_TRUE(one <= other || !box.intersects(coreOf(other)))
                << onScreen::describe(one) << onScreen::describe(other);
    }
    EXPECT_EQ(findOverflows(bar()), std::vector<std::string>());
}

// Three devices, each with and without events, make six tests, with names such as NarrowAll and
// CutOutNone.
INSTANTIATE_TEST_SUITE_P(Screens, BarOnDeviceTest,
                         testing::Combine(testing::Values(Device{"Narrow", {960, 720}}, Device{"Wide", {1728, 720}},
                                                          Device{"CutOut", {1560, 720}, "0,90,0,0"}),
                                          testing::Bool()),
                         [](const auto& test) {
                             return std::get<0>(test.param).name +
                                    std::string(std::get<1>(test.param) ? "All" : "None");
                         });

class HomeBarTest : public HomeTest {};

TEST_F(HomeBarTest, BringsBackWhatWasShownBeforeItWasHidden) {
    prepareAtLevel(40);
    startAtHome();
    // Noted while the whole bar is there, since the coins have another place when they are alone.
    const Vec2 besideLives = placeOf(Place::Coins);
    HomeBar::notifyShowItemsOnlyCoin();
    // Turned round on its way.
    seconds(0.2);
    // Comes while the coin button is still on its way. The bar must remember the state it was
    // heading for, not the one it had reached.
    HomeBar::notifyHideItems();
    seconds(1);
    EXPECT_TRUE(typesOf(nullptr).empty());

    HomeBar::notifyShowItems();
    seconds(1);
    // Showing the items again restores the last state, here the coin alone, and not the full bar.
    EXPECT_EQ(bar()->getButtonStatus(), Status::OnlyCoin);
    EXPECT_EQ(typesOf(nullptr), std::vector{Type::Coin});
    EXPECT_TRUE(buttonsOf(nullptr)[0]->containsWorldPoint(placeOf(Place::Coins)));

    HomeBar::notifyShowItemsNormal();
    // Asked before the buttons have moved: the place is where the coins will be, so a flight that
    // starts now arrives at the right spot.
    EXPECT_EQ(placeOf(Place::Coins), besideLives);
    awaitBar();
    EXPECT_TRUE(button(Type::Coin)->containsWorldPoint(besideLives));
}

TEST_F(HomeBarTest, RewardsLandOnTheButtonsOfTheWindowThatThereIs) {
    prepareAtLevel(40);
    for (const Size& window : {Size(1728, 720), Size(960, 720)}) {
        // Each pass needs its own start, since the window is taken into account there.
        screenSize = window;
        startAtHome();
        seconds(1);
        home()->present(RewardsAlert::create({makeValue<Reward>(RewardID::Coin, 250)}, 1, false));
        await<RewardsAlert>();
        // Leaving the alert sends the coins on their way.
        pressBack();
        Vec2 lastSeen;
        until([&] {
            const Node* coin = onScreen::find("RewardsAlert/Icon30.png");
            // Keeps the place from the last frame in which a coin was seen, which is where it
            // landed. The wait ends when no coin is left.
            if (coin) lastSeen = middleOf(coin);
            return !coin;
        });
        EXPECT_TRUE(button(Type::Coin)->containsWorldPoint(lastSeen)) << window.width;
        quit();
    }
}

TEST_F(HomeBarTest, KeepsTheFifthPlaceForAnUpdateAndClosesRanks) {
    // A version far above any real one, set before the start so that the bar learns of an update.
    setPhone("remote.latest_client_version", "99.0.0");
    prepareAtLevel(120, sample::openEvents);
    startAtHome();
    seconds(1);
    bar()->updateRightItems();
    // Five buttons fill the side. The daily button has no place yet, while the update keeps the
    // fifth.
    EXPECT_EQ(typesOf(bar()->getMainButtonRight()),
              (std::vector{Type::Piggy, Type::Spin, Type::Sale, Type::GoldPass, Type::VersionUpdate}));
    EXPECT_EQ(typesOf(bar()->getMainButtonLeft()),
              (std::vector{Type::StreakWin, Type::RaceChallenge, Type::DungeonQuest}));
    EXPECT_EQ(bar()->getMainButtonLeft()->getLeftRightLayout(), MainButtonPart::LeftRightLayout::Compact);

    // The special offer runs out before the player's eyes, and makes room.
    stayAway(SpecialOfferData::kOfferDuration - 5);
    EXPECT_TRUE(button(Type::Sale));
    seconds(7);
    // The gold pass moves up from fourth to third, the daily button comes in behind it, and the
    // update stays where it was.
    EXPECT_EQ(typesOf(bar()->getMainButtonRight()),
              (std::vector{Type::Piggy, Type::Spin, Type::GoldPass, Type::Daily, Type::VersionUpdate}));
}

TEST_F(HomeBarTest, HasTheButtonsOfTheMergeMapAndOfTheTreasureRoom) {
    prepareAtLevel(8);
    startAtHome();
    Resources resources;
    resources.load({.sheets = {"TreasureLayer/TreasureRoomLayer", "Merge/MergeItems/MergeItems-1"}});
    bar()->setVisible(false);
    const auto sorted = [] {
        std::vector<Type> types = typesOf(nullptr);
        // Puts the types in the order of the enumeration, in which the expected lists are written.
        // Where the buttons stand is not compared.
        std::ranges::sort(types);
        return types;
    };
    using enum MainMenuItemType;

    // The data passed to create() decides which set of buttons the layer gets.
    MainButtonLayer* inTreasureRoom = MainButtonLayer::create(user()->getTreasureChallenge(), MainSource::RoomChange);
    home()->addChild(inTreasureRoom);
    EXPECT_EQ(sorted(), (std::vector{Coin, Lives, Settings, CupChallenge, CollectProgress, Room, DailyMissions,
                                     BackHome, PlayTreasure, Garden, Daily}));
    // Otherwise its buttons would be counted among those of the map.
    inTreasureRoom->removeFromParent();

    MainButtonLayer* onMap = MainButtonLayer::create(MergeMapData::current(), MainSource::RoomChange);
    home()->addChild(onMap);
    EXPECT_EQ(sorted(), (std::vector{Coin, Lives, Money, Settings, CollectProgress, DailyMissions, Play, MergeStore,
                                     MergeBook, Castle, MergeLevelBox, Daily}));

    // The bubble comes with the first item that flies to it, and goes with the last.
    MergeMapData::current()->getBubbleData()->getMainBubble()->addItem(::MergeLevelBox::createMergeItem(1), 1);
    HomeBar::notifyDisplayEmptyAndPauseMergeBubble();
    HomeBar::notifyCollectItemToMergeBubble(nullptr);
    seconds(1);
    draw("HomeBar.MergeMap");
    const MainMenuItem* bubble = onMap->getItem(MergeBubble);
    ASSERT_TRUE(bubble && bubble->isShown());
    EXPECT_TRUE(bubble->containsWorldPoint(placeOf(Place::MergeBubble)));
    onMap->getMainButtonLeft()->dismissMergeBubbleItem();
    seconds(1);
    // With the bubble gone the level box is the only button left on this side.
    EXPECT_EQ(typesOf(onMap->getMainButtonLeft()), std::vector{MergeLevelBox});
}

TEST_F(HomeBarTest, TellsAtWhichLevelALockedButtonOpens) {
    struct Case {
        int level;
        Type type;
        const char* key;
        int opensAt;
    };
    // The rows at level 85 for the race and the dungeon still expect the levels 80 and 50,
    // although the player is past them: no events have been opened here, so those buttons stay
    // locked.
    const Case cases[] = {{10, Type::CollectProgress, "TreasureMystery.Reach.Glint", 21},
                          {10, Type::DailyMissions, "DailyMissions.Reach", 25},
                          {10, Type::Garden, "MergeGarden.Reach", 35},
                          {85, Type::StreakWin, "StreakWinChallenge.Reach.Royal", 100},
                          {85, Type::RaceChallenge, "RaceChallenge.Reach", 80},
                          {85, Type::DungeonQuest, "DungeonQuest.Reach", 50}};
    for (const int level : {10, 85}) {
        prepareAtLevel(level);
        startAtHome();
        for (const Case& row : cases) {
            // Rows of one level share a start, instead of each having its own.
            if (row.level != level) continue;
            press(row.type);
            seconds(0.3);
            EXPECT_TRUE(shows(StringUtil::replaceLocalizedStringNum(uiText(row.key), row.opensAt))) << row.key;
            // A locked button answers with a text only. If it opened something, the bar would
            // leave its normal state and the next press would miss.
            EXPECT_TRUE(bar()->didShowNormalItems());
        }
        draw("HomeBar.Locked" + std::to_string(level));
        quit();
    }
}

TEST_F(HomeBarTest, PointsAnIdleBeginnerAtPlay) {
    prepareAtLevel(MainButtonHintLayer::kHintShowMaxLevel);
    startAtHome();
    // The hand comes between 2.5 and 3.5 seconds after the wait begins, so both sides of that
    // moment are looked at.
    seconds(2.5);
    EXPECT_FALSE(shows("Guide/Hand.png"));
    seconds(1);
    // The hand's anchor has to lie on the button, not just some part of its picture.
    EXPECT_TRUE(button(Type::Play)->containsWorldPoint(await("Guide/Hand.png")->toWorldFromAnchor({})));

    press(Type::Play);
    await<LevelBeginAlert>();
    // Longer than the hand took to come before, so an open dialog must be what holds it back. It
    // returns once the dialog is closed.
    seconds(5);
    EXPECT_FALSE(shows("Guide/Hand.png"));
    pressBack();
    await("Guide/Hand.png");

    quit();
    // One level above the highest that still gets the hint.
    prepareAtLevel(MainButtonHintLayer::kHintShowMaxLevel + 1);
    startAtHome();
    seconds(5);
    EXPECT_FALSE(shows("Guide/Hand.png"));
}

TEST_F(HomeBarTest, IgnoresAFingerThatRestedThereWhenADialogCame) {
    prepareAtLevel(40);
    startAtHome();
    awaitBar();
    const Vec2 play = middleOf(button(Type::Play));
    // Named in full because it takes a point and leaves the finger down, unlike the press() that
    // is given a button type.
    Game::press(play);
    pressBack();
    await<QuitGameAlert>();
    // The finger goes up over the play button, which would count as a tap if the dialog had not
    // come in between.
    lift();
    seconds(1);
    EXPECT_FALSE(find<LevelBeginAlert>());

    pressBack();
    awaitGone<QuitGameAlert>();
    // The button must work again afterwards, so the touch that was dropped may not leave it stuck.
    press(Type::Play);
    await<LevelBeginAlert>();
}

TEST_F(HomeBarTest, OpensOneDialogForTwoFingersAlsoWhereThatComesInAWayOfItsOwn) {
    prepareAtLevel(40);
    startAtHome();
    awaitBar();
    // Both fingers are down before either is lifted, so both buttons have been pressed when the
    // first one opens its dialog.
    Game::press(middleOf(button(Type::Room)));
    Game::press(middleOf(button(Type::Play)), 1);
    lift(0);
    lift(1);
    await<RoomSelectAlert>();
    // The second finger was lifted after the first had chosen the room dialog, and must not open
    // another on top.
    EXPECT_FALSE(find<LevelBeginAlert>());
}

TEST_F(HomeBarTest, AllocatesOnlyWhenItsClocksTick) {
    prepareAtLevel(120, sample::openEvents);
    startAtHome();
    // Lets the start settle, so that one-time work is not counted.
    seconds(10);
    constexpr int kSeconds = 12;
    int busyFrames = 0;
    for (int frame = 0; frame < kSeconds * 60; ++frame) {
        // Made anew for each frame, so that count() covers that frame alone. A frame adds one at
        // most, however much it allocates.
        const Allocations allocations;
        Director::sharedInstance()->frame();
        busyFrames += allocations.count() > 0;
    }
    // All countdowns tick together; the gold pass looks at the clock every three seconds.
    EXPECT_LE(busyFrames, kSeconds + kSeconds / 3);
}

}
