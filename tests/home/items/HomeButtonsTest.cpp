/*
 * Tries the buttons of the home screen, either those in the bar or ones made here and put into a
 * menu of their own. The tests change the player's data first, then tell the button to play or
 * update, let time pass and read what its labels, clocks and animations show. Many waits are 1.1
 * seconds, so that something that looks at the clock once a second has done so at least once.
 * Labels are found through partOf(), which goes by the button they belong to.
 */
#include "app/assets/QNAssetInfo.h"
#include "data/DateUtil.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"
#include "events/collect/CollectProgressItem.h"
#include "events/competitive/MainContestItem.h"
#include "events/daily/buttons/MainDailyMissionsItem.h"
#include "events/rooms/cup/CupChallengeItem.h"
#include "events/streak/MainStreakWinItem.h"
#include "home/HomeSkeletons.h"
#include "home/items/MainBackHomeItem.h"
#include "home/items/MainCastleItem.h"
#include "home/items/MainDownloadItem.h"
#include "home/items/MainGardenItem.h"
#include "home/items/MainTreasureItem.h"
#include "home/items/MainVersionUpdateItem.h"
#include "merge/buttons/MainMergeBookItem.h"
#include "merge/buttons/MainMergeStoreItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "offers/buttons/MainHolidayItem.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "store/coupons/MainCouponItem.h"
#include "store/piggy/MainPiggyItem.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/pictures/LostFrame.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

template <class T> T* partOf(const Node* button) {
    // Takes the first match in the order in which the screen is searched. The result is null if
    // the button has no such part, which some tests ask for on purpose; those that read a string
    // straight from it rely on the part being there.
    for (T* part : onScreen::all<T>()) {
        if (onScreen::buttonOf(part) == button) return part;
    }
    return nullptr;
}

class HomeButtonsTest : public HomeTest {};

// Those that no main room has at one time, to be looked at.
TEST_F(HomeButtonsTest, AllHaveTheirPictures) {
    prepareAtLevel(5);
    startAtHome();
    Resources resources;
    // Loaded before the buttons are made, so that those of the treasure room find their pictures.
    resources.load({.sheets = {"TreasureLayer/TreasureRoomLayer"}});
    // Keeps the bar's own buttons out of the picture.
    bar()->setVisible(false);
    std::vector<MainMenuItem*> buttons = {MainCouponItem::create(MainCouponItem::DisplayType::Coin, nullptr),
                                          MainCouponItem::create(MainCouponItem::DisplayType::Money, nullptr),
                                          MainVersionUpdateItem::create(nullptr),
                                          MainDownloadItem::create(makeValue<QNAssetInfo>("Pack"), nullptr),
                                          MainMergeStoreItem::create(nullptr),
                                          MainMergeBookItem::create(nullptr),
                                          MainMergeLevelBoxItem::create(nullptr),
                                          MainCastleItem::create(nullptr),
                                          MainBackHomeItem::create(nullptr),
                                          MainTreasureItem::create(nullptr),
                                          CupChallengeItem::create(nullptr)};
    // Goes through the values of the enumeration, so a type added between these two is tried as
    // well and must be one that MainHolidayItem can make.
    for (int type = static_cast<int>(Type::ChristmasGift); type <= static_cast<int>(Type::NewYear); ++type)
        buttons.push_back(MainHolidayItem::create(Type{type}, nullptr));

    Menu* menu = putMenu(home(), 5);
    int place = 0;
    for (MainMenuItem* item : buttons) {
        // Seven to a row, 380 apart, from -1140 to 1140. The ninth button has place 8 and so
        // stands second in the second row, at -760, 0.
        put(menu, item, {-1140 + 380 * (place % 7), 450 - 450 * (place / 7)});
        ++place;
    }
    seconds(0.1);
    draw("HomeButtons.Others");
    // Time for the clocks to change their texts, as a longer one could outgrow its button.
    seconds(10);
    EXPECT_EQ(findOverflows(menu), std::vector<std::string>());
}

class HolidayButtonTest : public HomeTest,
                          public testing::WithParamInterface<std::pair<const char*, MainMenuItemType>> {
protected:
    // The date must be known before the app starts, so it goes to the constructor and not into the
    // test's body.
    HolidayButtonTest() : HomeTest(GetParam().first) {}
};

TEST_P(HolidayButtonTest, CountsDownItsWeek) {
    prepareAtLevel(12);
    startAtHome();
    const MainMenuItem* offer = button(GetParam().second);
    ASSERT_TRUE(offer);
    // Half a day of the seven is left. After the wait that is a little under twelve hours, so the
    // clock reads 11 hours and 59 minutes, with an s after each number.
    stayAway(days(6.5));
    seconds(1.1);
    EXPECT_TRUE(std::ranges::any_of(onScreen::all<Digits>(), [offer](Digits* clock) {
        return onScreen::buttonOf(clock) == offer && clock->getString().starts_with("11s59s");
    }));
    // Now 7.5 days have gone by, half a day more than the week. The button stays, but says that
    // the offer is finished.
    stayAway(days(1));
    seconds(1.1);
    EXPECT_EQ(partOf<Label>(offer)->getString(), uiText("Common.Finished"));
}

// Each start lies at noon, from which the seven days are counted. The tests are named after the
// number of the type, since a test name may not contain the dashes, colon and space of the date.
INSTANTIATE_TEST_SUITE_P(Holidays, HolidayButtonTest,
                         testing::Values(std::pair("2025-11-16 12:00", MainMenuItemType::HarvestSale),
                                         std::pair("2025-10-28 12:00", MainMenuItemType::Halloween),
                                         std::pair("2025-11-21 12:00", MainMenuItemType::Thanksgiving),
                                         std::pair("2025-11-28 12:00", MainMenuItemType::BlackFriday),
                                         std::pair("2025-12-08 12:00", MainMenuItemType::ChristmasGift),
                                         std::pair("2025-12-22 12:00", MainMenuItemType::ChristmasGift2),
                                         std::pair("2025-12-31 12:00", MainMenuItemType::NewYear),
                                         std::pair("2026-02-10 12:00", MainMenuItemType::Valentine),
                                         std::pair("2027-02-04 12:00", MainMenuItemType::LunarNewYear)),
                         [](const auto& test) { return "Type" + std::to_string(static_cast<int>(test.param.second)); });

TEST_F(HomeButtonsTest, LoseTheirLocksWhenTheirFeaturesOpen) {
    prepareAtLevel(120);
    startAtHome();
    // Level 120 is beyond each of these, yet the locks stay on until their animations have been
    // played.
    for (const char* label : {"LV.25", "LV.35", "LV.50", "LV.80", "LV.100"}) EXPECT_TRUE(shows(label));

    sample::openEvents();
    // The first call returns how long the unlocking takes, the second 0, since there is no lock
    // left to open.
    EXPECT_GT(bar()->getGardenItem()->playUnlockAnim(), 0);
    EXPECT_EQ(bar()->getGardenItem()->playUnlockAnim(), 0);
    bar()->getDailyMissionsItem()->playUnlockAnimation();
    bar()->getStreakWinItem()->playUnlockAnim();
    for (const Type type : {Type::RaceChallenge, Type::DungeonQuest})
        button<MainContestItem>(type)->playAnimationUnlock();
    seconds(2);
    for (const char* label : {"LV.25", "LV.35", "LV.50", "LV.80", "LV.100"}) EXPECT_FALSE(shows(label)) << label;
    // The three events run for a limited time, so a countdown takes the place of the lock. The
    // garden and the daily missions are not asked for one.
    for (const Type type : {Type::RaceChallenge, Type::DungeonQuest, Type::StreakWin})
        EXPECT_TRUE(partOf<MainItemTime>(button(type)));
}

TEST_F(HomeButtonsTest, GoWithoutACountdownWhosePlateIsMissing) {
    prepareAtLevel(12);
    startAtHome();
    // Has to come before the buttons are made, because they look for the plate while they are
    // being built.
    loseFrame(*this, ItemTimeLook().plate);
    Menu* menu = putMenu(home());
    const Node* coupon = put(menu, MainCouponItem::create(MainCouponItem::DisplayType::Coin, nullptr));
    const Node* holiday = put(menu, MainHolidayItem::create(Type::Halloween, nullptr));
    seconds(1.1);
    EXPECT_FALSE(partOf<MainItemTime>(coupon) || partOf<MainItemTime>(holiday));
}

TEST_F(HomeButtonsTest, RaiseTheLookOfADownloadThatHasFailed) {
    prepareAtLevel(5);
    startAtHome();
    // Held by a reference of its own, because the pack is used again after frames have run.
    const RefPtr<QNAssetInfo> pack = makeRef<QNAssetInfo>("Pack");
    MainDownloadItem* item = put(putMenu(home()), MainDownloadItem::create(pack, nullptr));
    const auto lookAfter = [&](QNAssetStatus status) {
        pack->setStatus(status);
        seconds(1.1);
        std::vector<UISpineAnimation*> looks = onScreen::all<UISpineAnimation>();
        // The bar and the other buttons have animations too; only those on this item are kept.
        std::erase_if(looks, [item](Node* look) { return onScreen::buttonOf(look) != item; });
        // The last one found counts, should an earlier look still be there. The item must have at
        // least one, or back() has nothing to return.
        return looks.back()->getFileID();
    };
    EXPECT_EQ(lookAfter(QNAssetStatus::Downloading), HomeSkeletons::MainItemDownloading);
    EXPECT_EQ(lookAfter(QNAssetStatus::Failed), HomeSkeletons::MainItemDownloadFail);
    // Called for its effect only: for a finished download the item's own status is compared, not
    // the animation.
    lookAfter(QNAssetStatus::Ready);
    EXPECT_EQ(item->getDisplayStatus(), MainDownloadItem::DisplayStatus::Success);
}

TEST_F(HomeButtonsTest, CountCoinsIntoThePiggyBankUntilItCanBeOpened) {
    prepareAtLevel(30);
    startAtHome();
    PiggyBankData* bank = user()->getPiggyBankData();
    MainPiggyItem* pig = bar()->getPiggyItem();
    bank->collectCoin(300);
    home()->playPiggyBankCoinCollectAnim();
    pig->playCollectCoinAnim();
    seconds(5);
    // Compared with what the bank holds and not with 300, so the test does not depend on how the
    // bank counts.
    EXPECT_EQ(partOf<Digits>(pig)->getString(), std::to_string(bank->getCollectedNum()));

    bank->collectCoin(99'999);
    pig->playCollectCoinAnim();
    // The word must wait for the coins: it is missing after one second and there after two.
    seconds(1);
    EXPECT_FALSE(shows("Common.Open"));
    seconds(1);
    EXPECT_TRUE(shows("Common.Open"));
}

TEST_F(HomeButtonsTest, CountThePiggyBanksCoinsUpOnAFastScreenToo) {
    prepareAtLevel(30);
    startAtHome();
    PiggyBankData* bank = user()->getPiggyBankData();
    // Few coins on purpose. Spread over 120 frames, 10 coins are about 0.08 a frame, and a count
    // that dropped the fraction each time would never move.
    bank->collectCoin(10);
    bar()->getPiggyItem()->playCollectCoinAnim();
    until([] { return partOf<Digits>(bar()->getPiggyItem())->getString() != "0"; }, "the count-up");
    // Drives the scheduler directly, as seconds() would not give it steps of 1/120. The 120 steps
    // make one second, in which the count has to arrive.
    for (int frame = 0; frame < 120; ++frame) Director::sharedInstance()->getScheduler()->tick(1.0 / 120);
    EXPECT_EQ(partOf<Digits>(bar()->getPiggyItem())->getString(), std::to_string(bank->getCollectedNum()));
}

TEST_F(HomeButtonsTest, PassTheStagesOfTheTreasureCollectOneByOne) {
    prepareAtLevel(30, sample::openEvents);
    startAtHome();
    TreasureCollect* collect = user()->getTreasureCollect();
    CollectProgressItem* item = bar()->getCollectProgressItem();
    std::vector<int> shown;
    const auto showOne = [&](TreasureCollectItemCfg* stage, QNCallFuncO* done) {
        shown.push_back(stage->getID());
        // The item goes on to the next stage only when done has run. The delay stands for the time
        // that a dialog would be open.
        home()->runAction(sequence({delay(1), done}));
    };
    bar()->boxRewardCallback = bar()->grandPrizeCallback = showOne;
    // The last rewards come as a list, unlike the others, but are noted in the same way.
    bar()->finalRewardsCallback = [&](const RefVector<TreasureCollectItemCfg>& stages, QNCallFuncO* done) {
        for (const TreasureCollectItemCfg* stage : stages) shown.push_back(stage->getID());
        home()->runAction(done);
    };
    int completions = 0;
    item->progressCompletedCallback = [&] { ++completions; };

    // Enough for the next stage and the one after it, with 1 to spare. That 1 must show up as
    // progress in stage 3.
    collect->rewardNum(collect->getNextCollectCount() + collect->getNextCollectCfg(1)->getCount() + 1, 1);
    item->updateProgress();
    // The second call comes while the first is still at work, and must neither show a stage twice
    // nor report completion twice.
    item->updateProgress();
    until([&] { return completions > 0; });
    // Only which stages were shown matters here. One shown twice would still be noticed, as 1, 1,
    // 2.
    std::ranges::sort(shown);
    EXPECT_EQ(shown, (std::vector{1, 2}));
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(item->getCurrentCollectItemCfg()->getID(), 3);
    EXPECT_EQ(partOf<Digits>(item)->getString(), "1 s " + std::to_string(collect->getNextCollectCount()));

    // The stages passed must have been stored without an orderly end of the app.
    kill();
    startAtHome();
    EXPECT_EQ(user()->getTreasureCollect()->getCollectedStage(), 2);
}

TEST_F(HomeButtonsTest, ReceiveWhatLevelsHaveEarned) {
    prepareAtLevel(120, sample::openEvents);
    startAtHome();
    StreakWinChallenge* streak = user()->getStreakWinChallenge();
    streak->levelCompleted();
    // At this level the garden would long be open.
    Resources resources;
    resources.load({.sheets = {"Common/MergeCollectNum"}});
    user()->getMoneyData()->addLastLevelRewardNum(7);
    user()->getMergeData()->getLevelBoxData()->addLastLevelRewardNum(2);

    home()->playStreakWinCollectAnim();
    home()->playRaceChallengeCollectAnim();
    home()->playDailyMissionsCollectAnim(12);
    home()->playLevelBoxAndMoneyCollectAnim();
    seconds(0.7);
    draw("HomeButtons.Flights");
    std::vector<std::string> numbers;
    for (const Digits* label : onScreen::all<Digits>()) {
        // The numbers in flight are children of the home screen itself, while those on buttons lie
        // deeper.
        if (label->getParent() == home()) numbers.push_back(label->getString());
    }
    // The 12 was passed to the daily missions above; 2 and 7 were added to the level box and the
    // money. The streak and the race send no number.
    EXPECT_EQ(numbers, (std::vector<std::string>{"+12", "+2", "+7"}));
    // The streak counts as taken over only once its flight has arrived, not when it sets out.
    EXPECT_FALSE(streak->isSyned());
    seconds(5);
    EXPECT_TRUE(streak->isSyned());
    EXPECT_FALSE(shows("MainButtonLayer/DailyMissions/Star.png"));
}

}
