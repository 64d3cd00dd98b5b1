#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyData.h"
#include "data/daily/SpinData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "engine/base/Random.h"
#include "home/scene/MainLayerBase.h"
#include "merge/model/map/MergeMapData.h"
#include "tests/playing/Resident.h"
#include "tests/support/Allocations.h"
#include "tests/support/Trial.h"
#include "ui/animation/UISpineFile.h"
#include "ui/animation/UISpineLoader.h"

#include <algorithm>
#include <set>

// Players who stay for weeks. With TRACE=1 each evening is told and drawn.
namespace {

using Type = MainMenuItemType;
using Luck = Resident::Luck;

constexpr int kDays = 30;
constexpr int kLevelsADay = 5;
// Now and then the player loses nothing, and plays for long enough to get through the dungeon.
constexpr int kDaysBetweenLuckyOnes = 5;
constexpr int kLevelsOnLuckyDay = 8;
// The player comes later on such a day, so that yesterday's round of the dungeon does not run out in the middle of it.
constexpr double kDelayOnLuckyDay = 90 * 60;
constexpr int kDeedsInGarden = 50;
constexpr const char* kLastDayOfALongSeason = "2099-12-31";
constexpr int kDaysBetweenPurchases = 3;
// Each month has other holidays, and begins on another day of the week and at another hour.
constexpr const char* kFirstDays[] = {TestClock::kStart, "2025-10-13 08:00", "2026-01-30 21:00", "2025-12-07 18:00",
                                      "2026-11-10 06:30"};
constexpr Type kEvents[] = {Type::Daily,        Type::Spin,          Type::DailyMissions, Type::CollectProgress,
                            Type::DungeonQuest, Type::RaceChallenge, Type::StreakWin};
// Each is tried once, as soon as it is there. After those there is always the coin store.
constexpr Type kOffers[] = {Type::Sale,         Type::GoldPass,       Type::Piggy,        Type::Halloween,
                            Type::Valentine,    Type::ChristmasGift,  Type::LunarNewYear, Type::HarvestSale,
                            Type::Thanksgiving, Type::ChristmasGift2, Type::BlackFriday,  Type::NewYear};

// What every month brings at least so often, whatever its date and the player's luck.
constexpr std::pair<const char*, int> kSights[] = {
    {"PlayOnAlert", 5},           {"DecoratingCompleteAlert", 5},
    {"SnowRoomRewardsAlert", 3},  {"MergeCloudRewardAlert", 6},
    {"MergeBuildRewardAlert", 2}, {"DailyMissionsRewardAlert", 10},
    {"TreasureCollectAlert", 1},  {"TreasureMysteryAlert", 1},
    {"CollectRewardBoxAlert", 4}, {"DungeonQuestRewardAlert", 1},
    {"RaceBoatAlert", 1},         {"RaceKnightAlert", 1},
    {"RaceRewardsAlert", 1},      {"RoyalGiftAlert", 1},
    {"PayResultAlert", 1},        {"GoldPassClaimAlert", 2},
    {"PiggyBankOpenAlert", 1},
};

// Until then the game is ended each evening; afterwards it only goes to the background, so that all growth adds up.
constexpr int kFirstMeasuredDay = 3;
// The game keeps the levels and skeletons that it has read. So the levels are read ahead, and the skeletons unloaded
// each evening. What still comes has an end, 1 MiB in the first half of the month: the skeletons of the buttons that
// appear, the paths and glyphs that the game has looked up, the garden's configuration, and room for as many actions as
// ever ran at once. One evening differs from the next by up to 400 KiB.
constexpr std::size_t kMostGrowth = 1500 << 10;
constexpr std::size_t kMostGrowthInLastTenDays = 300 << 10;
constexpr int kMostNewTextures = 30;
constexpr int kMostNodesOffStage = 10;

MainLayerBase* home() { return Game::find<MainLayerBase>(); }

int countNodes(const Node* node) {
    int count = 1;
    for (const Node* child : node->Node::getChildren()) count += countNodes(child);
    return count;
}

void unloadSkeletons() {
    for (int file = 1; UISpineFile::find(UISpineFileID{file}); ++file)
        UISpineLoader::sharedInstance()->unload(UISpineFileID{file});
}

void readLevelsAhead() {
    for (int level = 1; level <= kDays * kLevelsOnLuckyDay; ++level) DataConfig::sharedInstance()->getLevelCfg(level);
}

Luck drawLuck() {
    switch (user()->getUnlockedLevelID() > 10 ? randomInt(0, 19) : -1) {
    case 0:
    case 1:
        return Luck::Loses;
    case 2:
        return user()->getCoinData()->getRealValue() > 2000 ? Luck::PaysToPlayOn : Luck::Loses;
    case 3:
        return Luck::PlaysItOut;
    default:
        return Luck::WinsQuickly;
    }
}

class Month {
public:
    Month(const char* firstDay, bool beginsInGarden) : game(firstDay) {
        if (beginsInGarden) game.setPhone("group", "3");
        game.start();
    }

    void live() {
        for (day = 1; day <= kDays && !testing::Test::HasFailure(); ++day) {
            SCOPED_TRACE("On day " + std::to_string(day));
            const double tomorrow = game.clock.getWallSeconds() + days(1);
            if (isLuckyDay()) game.stayAway(kDelayOnLuckyDay);
            player.settle();
            playLevels();
            makeTheRounds();
            lookAtEvents();
            if (day % kDaysBetweenPurchases == 0) buySomething();
            takeStock();
            measureMemory();
            sleepUntil(tomorrow);
        }
    }

    void expectAllToHaveHappened() const {
        EXPECT_GT(user()->getUnlockedLevelID(), 120);
        EXPECT_GE(longestStreak, 2);
        for (const auto& [screen, times] : kSights) EXPECT_GE(player.timesSeen(screen), times) << screen;
    }

    // What is on the screen differs from evening to evening, so the least of a few is compared.
    void expectFlatMemory() const {
        const auto leastUpTo = [this](int last) { return *std::min_element(&heap[last - 5], &heap[last - 1] + 1); };
        constexpr int kFirst = kFirstMeasuredDay - 1;
        EXPECT_LT(std::ranges::max(heap), heap[kFirst] + kMostGrowth);
        EXPECT_LT(std::ranges::max(textures), textures[kFirst] + kMostNewTextures);
        EXPECT_LT(leastUpTo(kDays), leastUpTo(kDays - 10) + kMostGrowthInLastTenDays);
    }

    void expectAllToBeSaved() {
        const auto belongings = [] {
            return std::vector{user()->getUnlockedLevelID(), user()->getCoinData()->getRealValue(),
                               user()->getCrownData()->getRealValue(),
                               MergeMapData::current()->getMainActiveTilesNum()};
        };
        const std::vector<int> before = belongings();
        game.quit();
        game.prepare([&] { EXPECT_EQ(belongings(), before); });
    }

private:
    bool isLuckyDay() const { return day % kDaysBetweenLuckyOnes == 0; }

    void playLevels() {
        for (int level = 0; level < (isLuckyDay() ? kLevelsOnLuckyDay : kLevelsADay); ++level) {
            player.playLevel(isLuckyDay() ? Luck::WinsQuickly : drawLuck());
            player.furnish();
            longestStreak = std::max(longestStreak, user()->getStreakWinChallenge()->getStage());
        }
    }

    // Prompts may have led the player anywhere. The day ends in the castle.
    void makeTheRounds() {
        player.visit(Type::SnowRoom);
        player.furnish();
        drawIfTracing("Snow");
        player.visit(Type::Garden);
        player.tendGarden(kDeedsInGarden);
        drawIfTracing("Garden");
        for (int tries = 0; tries < 3 && !home()->isInMainRoomScene(); ++tries) {
            player.visit(Type::Castle);
            player.furnish();
        }
    }

    void lookAtEvents() {
        for (Type event : kEvents) player.visit(event);
        EXPECT_EQ(user()->getDailyData()->getSignedDays(), (day - 1) % kDailyMaxSignedDays + 1);
        EXPECT_TRUE(day == 1 || user()->getSpinData()->getFreeSpinWatched() > 0);
    }

    void buySomething() {
        for (Type offer : kOffers) {
            if (bought.contains(offer) || !player.buyAt(offer)) continue;
            bought.insert(offer);
            return;
        }
        player.buyAt(Type::Coin);
    }

    void takeStock() {
        ASSERT_TRUE(home()->isInMainRoomScene());
        EXPECT_TRUE(MainLayerBase::getMainRoomToBuild()) << "The castle has nothing left to build.";
        EXPECT_TRUE(MergeMapData::current()->getNextAreaToUnlock()) << "The garden has no clouds left.";

        game.takePhoneLines();
        game.seconds(5);
        drawIfTracing("Home");
    }

    void measureMemory() {
        EXPECT_LE(game.census().nodes - countNodes(home()), kMostNodesOffStage);
        readLevelsAhead();
        unloadSkeletons();
        textures.push_back(game.census().textures);
        heap.push_back(Allocations::bytesInUse());
        if (!isTracing()) return;
        std::printf("Day %d: level %d, %d tiles; %d textures, %zu KiB\n", day, user()->getUnlockedLevelID(),
                    MergeMapData::current()->getMainActiveTilesNum(), textures.back(), heap.back() >> 10);
    }

    void sleepUntil(double morning) {
        const double night = morning - game.clock.getWallSeconds();
        if (day >= kFirstMeasuredDay) return game.stayAway(night);
        game.quit();
        game.clock.pass(night);
        game.start();
    }

    void drawIfTracing(const std::string& place) {
        if (isTracing()) game.draw("Month." + place + std::to_string(day));
    }

    Game game;
    Resident player{game};
    int day = 0;
    std::set<Type> bought;
    int longestStreak = 0;
    // Of each evening.
    std::vector<std::size_t> heap;
    std::vector<int> textures;
};

TEST(AMonth, OfDailyPlayMeetsEveryFeatureAndLeavesNothingBehind) {
    trial({.brief = 1, .soak = 10}, [](unsigned seed) {
        Month month(kFirstDays[seed % std::size(kFirstDays)], seed % 4 == 0);
        month.live();
        if (HasFailure()) return;
        month.expectAllToHaveHappened();
        // Drawing takes memory of its own.
        if (!isTracing()) month.expectFlatMemory();
        month.expectAllToBeSaved();
    });
}

TEST(AVeteran, RaisesTheCupOfTheTreasureChallengeAndComesHomeAtItsEnd) {
    constexpr int kMostLevels = 100;
    trial({.brief = 1, .soak = 10}, [](unsigned seed) {
        Game game(kFirstDays[seed % std::size(kFirstDays)]);
        game.setPhone("remote.tc_end_date", AppInfo::currentAppVersionStr() + ',' + kLastDayOfALongSeason);
        game.prepare(SamplePlayer::Veteran);
        game.start();
        Resident player(game);
        player.settle();
        if (!home()->isInTreasureChallengeScene()) player.visit(Type::Play);
        ASSERT_TRUE(home()->isInTreasureChallengeScene());

        TreasureChallenge* challenge = user()->getTreasureChallenge();
        for (int level = 1; level <= kMostLevels && !challenge->isClaimedCupReward(); ++level) {
            player.playLevel(drawLuck());
            if (level % kLevelsADay != 0) continue;
            player.visit(Type::CupChallenge);
            if (isTracing()) game.draw("Veteran." + std::to_string(level));
            game.stayAway(days(1));
            player.settle();
        }
        EXPECT_TRUE(challenge->isMaxCupLevel() && challenge->isClaimedCupReward());
        EXPECT_EQ(challenge->getRound(), player.timesSeen("LevelSuccessAlert") + 1);
        EXPECT_EQ(challenge->getKeyNumDisplay(), challenge->getKeyNum());
        EXPECT_GE(player.timesSeen("TCRewardBoxAlert"), 4);
        EXPECT_EQ(user()->getUnlockedLevelID(), user()->getTotalShowLevelNum());

        game.stayAway(challenge->getLeftTime() + 1);
        player.settle();
        player.visit(Type::Play);
        EXPECT_FALSE(challenge->isOpen());
        EXPECT_FALSE(home()->isInTreasureChallengeScene());
    });
}

}
