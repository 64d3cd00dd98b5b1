/*
 * Lets the monkey loose on the game with different players and dates, and checks that their
 * belongings survive. Each round prepares a player before the start, takes its random steps with a
 * check for debts after each, goes home, compares the counters, and finally quits to compare the
 * saved belongings with those held before. The seed picks the date, shapes the player and feeds
 * the monkey, so a failing round can be repeated from it.
 */
#include "tests/playing/Monkey.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "tests/support/Game.h"
#include "tests/support/Trial.h"
#include "ui/home/MainSceneType.h"

namespace {

constexpr int kSteps = 500;
constexpr int kStepsOfASoak = 1'000'000;
constexpr SamplePlayer kPlayers[] = {SamplePlayer::Newcomer, SamplePlayer::Regular, SamplePlayer::Veteran};
// 1,000,000 / 500 / 3 is 666 in whole numbers, and the one added makes up for the rounding: 667
// rounds for each of three players are 1,000,500 steps.
constexpr int kSoakRounds = kStepsOfASoak / kSteps / std::size(kPlayers) + 1;
// Each with other events and sales.
constexpr const char* kDates[] = {TestClock::kStart,  "2025-02-13 23:00", "2025-10-30 09:00", "2025-12-24 18:00",
                                  "2026-11-26 12:00", "2025-01-29 08:00", "2024-12-31 22:00"};
// Stars, honey and level boxes.
constexpr const char* kMergeBelongings[] = {"32_60", "33_40", "34_5"};

// Half of the regulars stand at an earlier level instead, and have yet to be shown what has opened by then.
void become(SamplePlayer player, std::mt19937& dice) {
    if (player == SamplePlayer::Newcomer) return;
    if (player == SamplePlayer::Regular && dice() % 2 == 0) {
        // Levels 5 to 64.
        sample::reachLevel(5 + dice() % 60);
        return sample::skipIntroductions();
    }
    sample::become(player);
    UserData* user = DataManager::currentUser();
    // Up to 199 levels beyond the sample, so that regulars do not all stand at the same place.
    if (player == SamplePlayer::Regular) sample::reachLevel(user->getUnlockedLevelID() + dice() % 200);
    for (const char* reward : kMergeBelongings) user->addReward(Reward::create(std::string(reward)), false);
    if (dice() % 3 == 0) user->setLastMainSceneType(MainSceneType::MergeMap);
}

void preparePlayer(Game& game, SamplePlayer player, unsigned seed) {
    // A generator apart from the monkey's, though from the same seed, so rolls added here do not
    // shift its deeds.
    std::mt19937 dice(seed);
    // The group that begins on the merge map.
    if (dice() % 3 == 0) game.setPhone("group", "3");
    game.prepare([&] { become(player, dice); });
}

// Fetched anew at each call, since the monkey may have ended and restarted the game, and pointers
// from before must not be kept.
std::vector<const ValueData*> purses() {
    UserData* user = DataManager::currentUser();
    const MergeData* merge = user->getMergeData();
    return {user->getCoinData(),  user->getMoneyData(),  user->getCrownData(),    user->getFlowerData(),
            merge->getStarData(), merge->getHoneyData(), merge->getLevelBoxData()};
}

void expectNoDebts() {
    for (const ValueData* purse : purses()) {
        EXPECT_GE(purse->getRealValue(), 0) << onScreen::nameOf(typeid(*purse));
        // The shown value can differ from the real one while a reward or a price is on its way, so
        // each is checked by itself.
        EXPECT_GE(purse->getDisplayValue(), 0) << onScreen::nameOf(typeid(*purse));
    }
    EXPECT_GE(DataManager::currentUser()->getLivesData()->getNumReal(), 0);
}

// At home, where nothing is on its way any more.
void expectCountersTrue() {
    for (const ValueData* purse : purses())
        EXPECT_EQ(purse->getDisplayValue(), purse->getRealValue()) << onScreen::nameOf(typeid(*purse));
}

// What a player would miss first.
std::vector<int> belongings() {
    // Copies the plain numbers, so they can still be compared after the user data they came from
    // is gone. The order matters, as the lists are compared place by place.
    const UserData* user = DataManager::currentUser();
    return {user->getUnlockedLevelID(), user->getCoinData()->getRealValue(), user->getMoneyData()->getRealValue(),
            user->getCrownData()->getRealValue(), user->getFlowerData()->getRealValue()};
}

class MonkeyTrial : public testing::TestWithParam<SamplePlayer> {};

}

TEST_P(MonkeyTrial, CannotBreakTheGameOrItsSaves) {
    trial({.brief = 2, .soak = kSoakRounds}, [](unsigned seed) {
        Game game(kDates[seed % std::size(kDates)]);
        preparePlayer(game, GetParam(), seed);
        game.start();
        Monkey monkey(game, seed);
        // Stops at the first failure, so the report belongs to the step that caused it and is not
        // buried under what follows.
        for (int step = 0; step < kSteps && !HasFailure(); ++step) {
            monkey.step();
            expectNoDebts();
        }
        if (HasFailure()) return;
        monkey.findWayHome();
        // Gives counters that are still running time to catch up before they are compared.
        game.seconds(5);
        // Goods that the store has only now delivered wait for a tap.
        if (!Game::find<quarn2d::QNAlertBase>()) expectCountersTrue();

        // Read after the last deed and before the quit, so a difference means that something was
        // lost in saving or loading.
        const std::vector<int> before = belongings();
        game.quit();
        game.prepare([&] { EXPECT_EQ(belongings(), before); });
    });
}

INSTANTIATE_TEST_SUITE_P(Players, MonkeyTrial, testing::ValuesIn(kPlayers));
