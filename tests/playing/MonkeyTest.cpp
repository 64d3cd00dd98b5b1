#include "tests/playing/Monkey.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "home/scene/MainSceneType.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "tests/support/Game.h"
#include "tests/support/Trial.h"

namespace {

constexpr int kSteps = 500;
constexpr int kStepsOfASoak = 1'000'000;
constexpr SamplePlayer kPlayers[] = {SamplePlayer::Newcomer, SamplePlayer::Regular, SamplePlayer::Veteran};
constexpr int kSoakRounds = kStepsOfASoak / kSteps / std::size(kPlayers) + 1;
// Each with other events and sales.
constexpr const char* kDates[] = {TestClock::kStart,  "2025-02-13 23:00", "2025-10-30 09:00", "2025-12-24 18:00",
                                  "2026-11-26 12:00", "2025-01-29 08:00", "2024-12-31 22:00"};

// One in three begins on the merge map.
void preparePlayer(Game& game, SamplePlayer player, unsigned seed) {
    const bool onMap = seed % 3 == 0;
    if (onMap && player == SamplePlayer::Newcomer) game.setPhone("group", "3");
    game.prepare([&] {
        sample::become(player);
        if (onMap && player != SamplePlayer::Newcomer)
            DataManager::currentUser()->setLastMainSceneType(MainSceneType::MergeMap);
    });
}

void expectNoDebts() {
    UserData* user = DataManager::currentUser();
    const MergeData* merge = user->getMergeData();
    const ValueData* const purses[] = {user->getCoinData(),     user->getMoneyData(), user->getCrownData(),
                                       user->getFlowerData(),   merge->getStarData(), merge->getHoneyData(),
                                       merge->getLevelBoxData()};
    for (const ValueData* purse : purses) {
        EXPECT_GE(purse->getRealValue(), 0) << onScreen::nameOf(typeid(*purse));
        EXPECT_GE(purse->getDisplayValue(), 0) << onScreen::nameOf(typeid(*purse));
    }
    EXPECT_GE(user->getLivesData()->getNumReal(), 0);
}

// What a player would miss first.
std::vector<int> belongings() {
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
        for (int step = 0; step < kSteps && !HasFailure(); ++step) {
            monkey.step();
            expectNoDebts();
        }
        if (HasFailure()) return;
        monkey.findWayHome();

        const std::vector<int> before = belongings();
        game.quit();
        game.prepare([&] { EXPECT_EQ(belongings(), before); });
    });
}

INSTANTIATE_TEST_SUITE_P(Players, MonkeyTrial, testing::ValuesIn(kPlayers));
