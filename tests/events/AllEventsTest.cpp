/*
 * Plays the home screen with its live events through awkward moments, such as an event that ends
 * during a level or a game that is killed before a prize is claimed, and checks the player's
 * coins. A table tells for each event how to join it, how to earn a prize and how many coins still
 * wait. The parameterized tests note the coins held plus those owed, let the home screen hand out
 * its prizes, and compare again after one more kill and start. Other tests check the order and the
 * repetition of pop-ups, and random kills look for lost or doubled prizes.
 */
#include "data/app/AppInfo.h"
#include "data/daily/DailyData.h"
#include "data/daily/DailyMissionsData.h"
#include "data/daily/SpinData.h"
#include "data/events/LiveEventData.h"
#include "data/events/challenge/TCBoxData.h"
#include "data/events/challenge/TCCupCfg.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/events/race/RaceRoundCfg.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/RoomSceneType.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/base/Random.h"
#include "events/collect/TreasureCollectAlert.h"
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/streak/MagicGiftAlert.h"
#include "events/streak/RoyalGiftAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/RewardsAlert.h"
#include "tests/events/competitive/ContestTest.h"
#include "tests/support/Trial.h"
#include "tests/support/board/Bot.h"
#include "tests/support/phone/Disk.h"
#include "ui/home/MainSceneType.h"

#include <set>
#include <span>

namespace {

using progress::player;
using quarn2d::QNAlertBase;

// A Tuesday, four weeks before the season of the treasure room ends.
constexpr const char* kDate = "2025-01-14 12:00";
constexpr const char* kSeasonEnd = "2025-2-11";
constexpr int kLevel = 130;
// Longer than the 28 days from the start date to the end of the season, so the treasure room is
// over as well.
constexpr double kBeyondEveryEnd = days(40);

TreasureCollect* collect() { return player()->getTreasureCollect(); }
TreasureChallenge* challenge() { return player()->getTreasureChallenge(); }
DailyMissionsData* missions() { return player()->getDailyMissionsData(); }

// Other kinds of reward are passed over, because the tests compare nothing but the player's coins.
int coinsIn(const RefVector<Reward>& rewards) {
    int coins = 0;
    for (const Reward* reward : rewards) coins += reward->getID() == RewardID::Coin ? reward->getNum() : 0;
    return coins;
}

enum class Prize {
    // By a task of the home screen.
    Brought,
    // It waits behind the event's button, and is handed out there once the day is over.
    FetchedNextDay,
    // It waits behind the button too, but ends with the day.
    FetchedToday,
};

// The functions are plain pointers, so the lambdas of the table cannot capture anything and reach
// the data through the global accessors. Reading what is owed may refresh an event's daily state
// on the way.
struct LiveEvent {
    const char* name;
    MainMenuItemType button;
    void (*join)();
    // Wins a prize, without showing it.
    void (*earn)(Game& game);
    // The coins of the prizes that wait.
    int (*owed)();
    Prize prize = Prize::Brought;
};

// GoogleTest finds this by its name and the argument's type, and prints the event's name with a
// failure instead of the bytes of the struct.
void PrintTo(const LiveEvent& event, std::ostream* out) { *out << event.name; }

void joinTreasureRoom() {
    sample::become(SamplePlayer::Veteran);
    challenge()->checkOpen();
    player()->setLastRoomSceneType(RoomSceneType::TreasureRoom);
    player()->setLastMainSceneType(MainSceneType::TreasureRoomFromRooms);
}

// The two prizes add up: the box counts as soon as it is finished, the cup only once the challenge
// has expired and while it is unclaimed.
int owedByTreasureRoom() {
    if (!challenge()->isOpen()) return 0;
    const bool cupWaits = challenge()->isExpired() && !challenge()->isClaimedCupReward();
    return (challenge()->isBoxFinished() ? coinsIn(challenge()->getBoxData()->getRewards()) : 0) +
           (cupWaits ? challenge()->getCurrentCupCfg()->getRewardCoins() : 0);
}

int owedByCollect() {
    int coins = 0;
    int items = collect()->isOpen() ? collect()->getCollectedNum() : 0;
    // Collected items pay for the stages one after another. With 12 items and stages of 5, 6 and
    // 10, 7 and then 1 are left, the third stage cannot be paid, and the coins of the first two
    // are owed. The loop also ends where no further stage is configured.
    for (int stage = collect()->getCollectedStage(); const auto* next = collect()->getNextCollectCfg(stage); ++stage) {
        if ((items -= next->getCount()) < 0) break;
        coins += coinsIn(next->getRewards());
    }
    return coins;
}

int owedByRace() {
    // Comes first, as the round and the player's ranking in it are read only for a race that has
    // something to claim.
    if (!raceChallenge()->hasRewardToClaim()) return 0;
    const RaceRound* round = raceChallenge()->getRaceRound();
    return coinsIn(round->getRaceRoundCfg()->getRewardBox(round->getRacePlayerYou()->getRanking())->getRewards());
}

// Passes 100 steps to each mission, whatever its own total, and claims it. What is owed afterwards
// is read from the boxes, not from the missions.
void earnMissionBoxes(Game&) {
    for (MissionData* mission : missions()->getAllMissionsSorted()) {
        missions()->completeMission(mission->getMissionID(), 100);
        missions()->claimMission(mission);
    }
}

int owedByMissions() {
    int coins = 0;
    for (DailyMissionBoxData* box : missions()->getAllBoxes())
        coins += !box->isClaimed() && missions()->isBoxCanClaim(box) ? coinsIn(box->getRewards()) : 0;
    return coins;
}

// Takes the first day's bonus directly, without its dialog, so that the one owed a day later is
// the second.
void earnSecondDay(Game& game) {
    player()->getDailyData()->claimDailyBonus();
    game.stayAway(days(1));
}

int owedByBonus() {
    DailyData* bonus = player()->getDailyData();
    // Must precede canSigned, which would otherwise answer for the day of the last update.
    bonus->updateDailyStatus();
    return bonus->canSigned() ? coinsIn({bonus->getTodayReward()}) : 0;
}

void fillSpinGift(Game&) {
    for (int spin = 0; spin < kFreeSpinGiftMaxProgress; ++spin) player()->getSpinData()->freeSpinWatchSuccess();
}

int owedBySpin() {
    SpinData* spins = player()->getSpinData();
    spins->updateLuckySpin();
    return spins->getGiftProgress() >= kFreeSpinGiftMaxProgress ? coinsIn(spins->getPrizeRewards()) : 0;
}

// Each row runs through all tests of AwkwardMomentTest. The button also serves to tell events
// apart, so no two rows may share one. The win streak holds no coins, hence its constant 0, which
// earn() expects. Rows that leave out the last field are brought by the home screen.
const LiveEvent kEvents[] = {
    {"TreasureCollect", MainMenuItemType::CollectProgress, progress::startTreasureCollect,
     [](Game&) { collect()->rewardNum(collect()->getNextCollectCount(), 1); }, owedByCollect},
    {"WinStreak", MainMenuItemType::StreakWin, [] { progress::startStreak(1); },
     [](Game&) { player()->getStreakWinChallenge()->levelCompleted(); }, [] { return 0; }},
    {"Race", MainMenuItemType::RaceChallenge, progress::joinRace, [](Game&) { contest::finish(RaceRound::kYourTrack); },
     owedByRace},
    {"DungeonQuest", MainMenuItemType::DungeonQuest, progress::joinDungeonQuest,
     [](Game&) { contest::passDungeonLevels(DungeonQuestData::kTotalLevelNum); },
     [] { return dungeonRound() && dungeonRound()->hasRewardsToClaim() ? dungeonRound()->getFinalRewardCoins() : 0; }},
    {"DailyMissions", MainMenuItemType::DailyMissions, [] { missions()->checkOpen(); }, earnMissionBoxes,
     owedByMissions, Prize::FetchedNextDay},
    {"TreasureRoom", MainMenuItemType::CupChallenge, joinTreasureRoom, [](Game&) { challenge()->rewardKey(3); },
     owedByTreasureRoom},
    {"DailyBonus", MainMenuItemType::Daily, [] {}, earnSecondDay, owedByBonus, Prize::FetchedToday},
    {"LuckySpin", MainMenuItemType::Spin, [] { DataManager::sharedAppInfo()->setIsAdSuccessCached(true); },
     fillSpinGift, owedBySpin, Prize::FetchedToday},
};

// With all that greets the player.
class AllEventsTest : public HomeTest {
protected:
    AllEventsTest() : HomeTest(kDate) {
        patience = 120;
        // The end date is given together with the version of the running app, separated by a
        // comma.
        setPhone("remote.tc_end_date", AppInfo::currentAppVersionStr() + "," + kSeasonEnd);
        progress::offerNoVideoAtFirst(*this);
    }

    static MainLayerBase* anyHome() { return find<MainLayerBase>(); }

    // No new story asks to be entered.
    void prepareWith(void (*events)()) {
        prepareAtLevel(kLevel, [events] {
            user()->getSnowItemData()->forceToOpen();
            events();
        });
    }

    // The layer is null away from home, which counts as unrest. A missing dialog alone would not
    // do: tasks may still be waiting to open the next one, and counters may still be running up to
    // their values.
    static bool isAtRest() {
        const MainLayerBase* layer = anyHome();
        return layer && !find<QNAlertBase>() && tasksAreDone() && layer->getButtonLayer()->didShowNormalItems() &&
               progress::countersHaveCaughtUp();
    }

    // Makes one attempt and returns, so it has to be called again and again from a waiting loop. A
    // dialog that is still moving in or out is left alone until a later call.
    void sendDialogAway() {
        const RefPtr<QNAlertBase> dialog = find<QNAlertBase>();
        if (!dialog || dialog->isShowing() || dialog->isDismissing()) return;
        if (!claimsBonus && dynamic_cast<DailyBonusAlert*>(dialog.get())) return tap("DailyBonusAlert/Close.png");
        if (dynamic_cast<LastChanceAlert*>(dialog.get())) return tap("Yes");
        pressBack();
        // Some dialogs do not answer the back button, so a tap near the corner follows. The
        // reference taken above keeps the dialog alive for this question even if going back has
        // already removed it.
        if (dialog->isRunning() && !dialog->isDismissing()) tapAt(fitted(30, 30));
    }

    // Takes every prize and declines all else, until nothing has come for a while.
    void settle() {
        constexpr int kQuietFrames = 90;
        int quiet = 0;
        until(
            [&] {
                sendDialogAway();
                // Any unrest starts the count anew: after 60 quiet checks a pop-up sets it back to
                // 0, and 91 in a row are needed again. This bridges the pauses between two
                // pop-ups.
                quiet = isAtRest() ? quiet + 1 : 0;
                return quiet > kQuietFrames;
            },
            "the home screen to be the player's again");
    }

    // Needs the home screen to be there. A missing button ends only this helper, as a fatal
    // assertion returns from the function it stands in, and the calling test goes on.
    void pressAtHome(Type type) {
        MainMenuItem* item = anyHome()->getButtonLayer()->getItem(type);
        ASSERT_TRUE(item) << static_cast<int>(type);
        tap(item);
    }

    void beginLevel() {
        pressAtHome(Type::Play);
        await<LevelBeginAlert>();
        tap("Common.Button.Play");
        bot.awaitTurn();
    }

    // Adds the collected items before the win, while the level is still being played. It stops at
    // the success dialog, so the caller has to settle to get home.
    void winLevel(int collected = 0) {
        beginLevel();
        bot.play()->getLiveEventData()->addTreasureCollectNum(collected);
        bot.winQuickly();
        await<LevelSuccessAlert>();
    }

    // Collects like winLevel, then turns down the offer to play on, which makes the loss final.
    void loseLevel(int collected = 0) {
        beginLevel();
        bot.play()->getLiveEventData()->addTreasureCollectNum(collected);
        bot.lose();
        await<PlayOnAlert>()->giveUp();
    }

    // Sends away whatever comes before it.
    template <class Alert> void awaitGreeting() {
        until([this] {
            // Once the awaited pop-up is there it must not be sent away with the others, so it is
            // looked for first and left open for the test.
            if (!find<Alert>()) sendDialogAway();
            return find<Alert>();
        });
        await<Alert>();
    }

    Bot bot{*this};
    // Otherwise the daily bonus is left behind, so that all coins are those of the other events.
    bool claimsBonus = false;
};

class AwkwardMomentTest : public AllEventsTest, public testing::WithParamInterface<LiveEvent> {
protected:
    // GoogleTest sets the parameter before it constructs the test, so a member may already refer
    // to it.
    const LiveEvent& event = GetParam();

    void arrive() {
        prepareWith(event.join);
        start();
        settle();
        // Set only after the first settle, so the bonus of the arrival day is declined even in the
        // test of the daily bonus itself.
        claimsBonus = event.button == Type::Daily;
    }

    // The events that a player has not joined introduce themselves, and a level counts for those too.
    int owed() const {
        int coins = 0;
        // Prizes that end with the day count for the tested event alone. In the race's row, a
        // daily bonus that waits is left out, because settle declines it there.
        for (const LiveEvent& any : kEvents)
            coins += any.prize != Prize::FetchedToday || any.button == event.button ? any.owed() : 0;
        return coins;
    }

    void earn() {
        event.earn(*this);
        const bool paysNothing = event.button == Type::StreakWin || (event.button == Type::Daily && clock.isOffline());
        // Guards against a test that passes because nothing was earned. The streak never pays
        // coins, and without the server's time no second daily bonus falls due.
        EXPECT_EQ(event.owed() == 0, paysNothing);
        // A kill right after this must find the prize on the disk.
        DataManager::saveUserData();
    }

    // The first settle is enough for prizes that the home screen brings. For the others the
    // event's button has to be pressed, and mission boxes need a new day before that. If nothing
    // is owed after the first settle, the button is left alone.
    void takePrizes() {
        settle();
        if (event.prize == Prize::Brought || event.owed() == 0) return;
        if (event.prize == Prize::FetchedNextDay) stayAway(days(1));
        settle();
        pressAtHome(event.button);
        settle();
    }

    // Nor does the next run pay it again.
    void expectToEndWith(int expected) {
        takePrizes();
        EXPECT_EQ(coins(), expected);
        EXPECT_EQ(owed(), 0);
        kill();
        start();
        settle();
        EXPECT_EQ(coins(), expected);
    }
};

TEST_P(AwkwardMomentTest, ItEndsWhileItsDialogIsOpen) {
    arrive();
    pressAtHome(event.button);
    await<QNAlertBase>();
    stayAway(kBeyondEveryEnd);
    // Read right after the return, before the three seconds in which the open dialog and the home
    // screen can react to the end of the event.
    const int expected = coins() + owed();
    seconds(3);
    expectToEndWith(expected);
    EXPECT_FALSE(challenge()->isOpen());
}

TEST_P(AwkwardMomentTest, ItEndsDuringALevel) {
    arrive();
    beginLevel();
    earn();
    stayAway(kBeyondEveryEnd);
    bot.winQuickly();
    await<LevelSuccessAlert>();
    until([this] {
        sendDialogAway();
        return anyHome();
    });
    // The sum is taken only now, back at home, so it includes the coins that the level itself has
    // paid.
    expectToEndWith(coins() + owed());
    EXPECT_FALSE(challenge()->isOpen());
}

TEST_P(AwkwardMomentTest, ItEndsWhileTheGameIsClosed) {
    arrive();
    earn();
    quit();
    clock.pass(kBeyondEveryEnd);
    int expected = 0;
    // Read after the clock has moved but before the game starts. What ran out in the meantime is
    // no longer owed, and nothing has been paid yet.
    prepare([&] { expected = coins() + owed(); });
    start();
    expectToEndWith(expected);
    EXPECT_FALSE(challenge()->isOpen());
}

TEST_P(AwkwardMomentTest, TheGameIsEndedBetweenEarningAndClaiming) {
    arrive();
    earn();
    const int expected = coins() + owed();
    kill();
    start();
    expectToEndWith(expected);
}

// A prize is granted as its dialog opens, so the player who ends the game then must neither lose it nor get it twice.
TEST_P(AwkwardMomentTest, TheGameIsEndedWhileThePrizeIsShown) {
    arrive();
    earn();
    const int expected = coins() + owed();
    quit();
    if (event.prize == Prize::FetchedNextDay) clock.pass(days(1));
    start();
    if (event.prize != Prize::Brought) {
        // The bonus would otherwise be claimed by settle, before the button is pressed. The old
        // value comes back afterwards, so that the dialog opened by the button pays out.
        const bool claims = std::exchange(claimsBonus, false);
        settle();
        claimsBonus = claims;
        pressAtHome(event.button);
    }
    // Stops as soon as the coins arrive, which is while the dialog of the prize may still be open.
    // An event that owes nothing passes at once.
    until([&] {
        sendDialogAway();
        return coins() == expected;
    });
    seconds(0.5);
    kill();
    start();
    expectToEndWith(expected);
}

TEST_P(AwkwardMomentTest, TheServersTimeNeverComes) {
    // Has to come before arrive, so that not even the first start gets the server's time.
    clock.setOffline(true);
    arrive();
    pressAtHome(event.button);
    await<QNAlertBase>();
    settle();
    earn();
    const int expected = coins() + owed();
    restart();
    expectToEndWith(expected);
}

// The names become part of the test names, so they must be unique and consist of letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(Events, AwkwardMomentTest, testing::ValuesIn(kEvents),
                         [](const auto& row) { return std::string(row.param.name); });

TEST_F(AllEventsTest, AClockThatWasAYearAheadOnceKeepsNoneAway) {
    const double today = clock.getWallSeconds();
    clock.setWallSeconds(today + days(365));
    // The events are joined under the wrong clock, so the dates they store lie a year ahead once
    // it is set back.
    prepareWith([] {
        progress::startTreasureCollect();
        progress::startStreak(0);
        progress::joinRace();
        progress::joinDungeonQuest();
    });
    clock.setWallSeconds(today);
    // A race that seems to be over is shown for a while.
    for (int visit = 0; visit < 3; ++visit) {
        start();
        settle();
        quit();
    }
    start();
    settle();
    EXPECT_TRUE(collect()->isOpenAndActive());
    EXPECT_TRUE(user()->getStreakWinChallenge()->isOpenAndActive());
    EXPECT_TRUE(raceChallenge()->isOpenAndActive());
    EXPECT_TRUE(dungeonQuest()->isOpen() && !dungeonQuest()->isExpired());
}

TEST_F(AllEventsTest, IntroduceThemselvesOnceThoughTheGameIsEndedAfterEachPopUp) {
    prepareWith([] {});
    claimsBonus = true;
    std::set<std::string> greetings;
    // Left by the break, when the home screen comes to rest without a pop-up, or by the assertion,
    // when a kind of pop-up comes a second time. Each round starts the game, lets one pop-up come
    // and go, and kills the game.
    for (start();; start()) {
        until([] { return find<QNAlertBase>() || isAtRest(); }, "a pop-up, or the end of them");
        if (!find<QNAlertBase>()) break;
        const QNAlertBase* dialog = await<QNAlertBase>();
        // The dynamic type is what counts, so two pop-ups of one class are taken for the same
        // greeting.
        const std::string name = onScreen::nameOf(typeid(*dialog));
        ASSERT_TRUE(greetings.insert(name).second) << name;
        until([this] {
            sendDialogAway();
            return !find<QNAlertBase>();
        });
        kill();
    }
    EXPECT_GT(greetings.size(), 4u);
}

TEST_F(AllEventsTest, AfterOneWonLevelEachShowsItsGainInTurn) {
    prepareWith([] {
        progress::startTreasureCollect();
        progress::startStreak(0);
        progress::joinRace();
        progress::joinDungeonQuest();
        sample::openEvents();
        for (const MissionData* mission : missions()->getAllMissionsSorted()) {
            // One step short of the total, so the single level won below completes the mission and
            // the reminder at the end has something to show.
            if (mission->getMissionID() == MissionID::WinLevels)
                missions()->completeMission(MissionID::WinLevels, mission->getTotalStep() - 1);
        }
    });
    start();
    settle();
    winLevel(5);

    // Their order here is the order in which the gains have to appear.
    const std::pair<const char*, std::function<bool()>> gains[] = {
        {"the dungeon's step", [] { return dungeonRound()->getLevelPassedDisplay() == 1; }},
        {"the collected items", [] { return collect()->isSyned(); }},
        {"the streak", [] { return user()->getStreakWinChallenge()->getStageDisplay() == 1; }},
        {"the race", [] { return contest::raceRound()->getRacePlayerYou()->getLevelsDisplayItem() == 1; }},
    };
    for (std::size_t next = 0; next < std::size(gains); ++next) {
        // Before waiting for a gain, makes sure that it and all later ones are still hidden. In
        // the first round that is four checks, in the last round one. Two gains that appear
        // together fail here.
        for (const auto& [name, isShown] : std::span(gains).subspan(next))
            EXPECT_FALSE(isShown()) << name << " is early";
        until(
            [&] {
                sendDialogAway();
                return gains[next].second();
            },
            gains[next].first);
    }
    settle();
    EXPECT_GT(missions()->getDisplayReminderNum(), 0);
    EXPECT_TRUE(missions()->checkIsSynedReminderNum());
    draw("AllEvents.Home");
}

TEST_F(AllEventsTest, TheTreasureCollectCountsOnlyWonLevelsAndComesBackWithFireworks) {
    prepareWith([] {});
    start();
    awaitGreeting<TreasureCollectAlert>();
    EXPECT_TRUE(shows("TreasureMystery.Title.Glint"));
    settle();

    // The 30 items are collected in a level that is then lost, so neither the stage nor the count
    // may move.
    loseLevel(30);
    settle();
    EXPECT_EQ(collect()->getCollectedStage() + collect()->getCollectedNum(), 0);

    // Exactly the items that the next stage needs, so one win is enough for its reward.
    winLevel(collect()->getNextCollectCount());
    awaitGreeting<RewardsAlert>();
    settle();
    EXPECT_GE(collect()->getCollectedStage(), 1);

    quit();
    clock.passUntil("2025-01-17 12:00");
    start();
    settle();
    restart();
    settle();
    EXPECT_EQ(collect()->getJoinNum(), 2);
    EXPECT_EQ(collect()->getCollectedStage() + collect()->getCollectedNum(), 0);
    pressAtHome(Type::CollectProgress);
    await("TreasureMystery.Title.Firework");
}

TEST_F(AllEventsTest, TheWinStreakGrowsWithWinsFallsWithALossAndComesBackAsMagic) {
    const auto streak = [] { return user()->getStreakWinChallenge(); };
    prepareWith([] {});
    start();
    awaitGreeting<RoyalGiftAlert>();
    settle();

    for (int stage = 1; stage <= 2; ++stage) {
        winLevel();
        settle();
        EXPECT_EQ(streak()->getStageDisplay(), stage);
    }
    loseLevel();
    settle();
    EXPECT_EQ(streak()->getStageDisplay(), 0);

    winLevel();
    settle();
    // One second past both the streak's duration and the pause after it, so a new streak may
    // begin.
    stayAway(StreakWinChallenge::getDurationSeconds() + StreakWinChallenge::getCoolTimeSeconds() + 1);
    restart();
    awaitGreeting<MagicGiftAlert>();
    EXPECT_EQ(streak()->getStage(), 0);
}

class KillTrial : public AllEventsTest {
protected:
    // All that a kill could have left on the way.
    std::set<Disk::Saves> playForAMoment() {
        // Covers this one run of the game, from its start to the moment at which the cuts are
        // taken.
        Disk disk(Disk::End::Kill);
        start();
        const double end = clock.getWallSeconds() + randomFloat(0, 15);
        until([&] {
            sendDialogAway();
            return clock.getWallSeconds() > end;
        });
        return disk.takeCuts();
    }
};

TEST_F(KillTrial, NeitherTakesNorDoublesAnyOfThePrizesThatWaitAtHome) {
    constexpr int kKills = 3;
    trial({.brief = 4, .soak = 400}, [this](unsigned seed) {
        // Even seeds also put the disk back to a state in the middle of the saves. Odd seeds only
        // kill the game, and then the coins must match exactly.
        const bool hitsSaving = seed % 2 == 0;
        startOver();
        int expected = 0;
        prepareWith([] {});
        prepare([&] {
            for (const LiveEvent& event : kEvents) {
                // The clock moves on by a day below, so prizes that end with the day would be
                // gone. The treasure room is recognized by its join function and left out too.
                if (event.prize == Prize::FetchedToday || event.join == joinTreasureRoom) continue;
                event.join();
                event.earn(*this);
                expected += event.owed();
            }
            expected += coins();
        });
        // The boxes of the missions are handed out now.
        clock.pass(days(1));
        for (int kill = 0; kill < kKills; ++kill) {
            const std::set<Disk::Saves> cuts = playForAMoment();
            // The loop counter hides the method of the same name, hence the explicit this.
            this->kill();
            // Both bounds are included: of three cuts, 0, 1 or 2 is drawn.
            const int cut = randomInt(0, static_cast<int>(cuts.size()) - 1);
            if (hitsSaving) Disk::restore(*std::next(cuts.begin(), cut));
        }
        start();
        settle();
        pressAtHome(Type::DailyMissions);
        settle();
        EXPECT_GE(coins(), expected);
        // Between two files, a prize has been paid that is not yet noted as claimed.
        EXPECT_TRUE(hitsSaving || coins() == expected) << coins() - expected << " too many";
    });
}

}
