/*
 * Plays short sessions on text boards and checks what each one leaves in the player's own data:
 * lives, coins, props and attempts. play() builds the session, the test then drives it with moves,
 * props or goal calls and reads the result through user() as well as from the session. Both sides
 * share state, so a life is spent before the session starts and props are granted before they
 * become boosters.
 */
#include "puzzle/model/play/GameData.h"

#include "data/player/Prop.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/Goal.h"
#include "tests/support/PlayerTest.h"
#include "tests/support/Trial.h"
#include "tests/support/board/TextBoard.h"

namespace {

class GameDataTest : public PlayerTest {
protected:
    static GameData* play(std::string_view board, const LevelRules& rules = {}) {
        return GameData::create(textLevel(board, rules).get(), nullptr);
    }
};

// A bonus of nothing has to be remembered as drawn too, or a later read could turn 10 into 11.
// Across the trials both results must turn up.
TEST_F(GameDataTest, TheMoneyBonusIsDrawnOnceEvenWhenItIsNothing) {
    std::set<int> drawn;
    trial({.brief = 30, .soak = 300}, [&](unsigned) {
        startOver();
        GameData* game = play("r");
        game->addRewardCoinsExtra(1);
        int money = game->getRewardMoney();
        for (int again = 0; again < 10; ++again) EXPECT_EQ(game->getRewardMoney(), money);
        drawn.insert(money);
    });
    EXPECT_EQ(drawn, (std::set{10, 11}));
}

// moveOneStep(true) leaves the spent life returnable, while useProp(false) ends that. The two
// moves after it must not count a second attempt.
TEST_F(GameDataTest, TheFirstMoveOrHammerMakesItATry) {
    user()->getLivesData()->use();
    GameData* game = play("r", {.moves = 2});
    game->moveOneStep(true);
    EXPECT_TRUE(user()->getLivesData()->canLivesReturn());
    game->useProp(false);
    EXPECT_FALSE(user()->getLivesData()->canLivesReturn());
    game->moveOneStep(false);
    game->moveOneStep(false);
    EXPECT_EQ(user()->getLevelBeginData()->getChallegeNum(), 1);
    EXPECT_EQ(game->getMoves(), 0);
}

TEST_F(GameDataTest, ABoosterIsPaidForOnceAndOnlyAfterItWasPlaced) {
    reachLevel(100);
    Prop* prop = user()->getProp(PropID::BoosterBomb);
    prop->reward(3);
    int owned = prop->getNum();
    GameData* game = play("r");
    game->addBooster(Booster::create(prop));
    game->getUsedBooster().front()->setIsUsed(false);
    // With the used flag cleared beforehand, the first round takes nothing, the second takes one
    // prop and the third takes no more.
    for (int paid : {0, 1, 1}) {
        game->readyConsumeBooster();
        game->moveOneStep(false);
        EXPECT_EQ(prop->getNum(), owned - paid);
    }
}

TEST_F(GameDataTest, AWinPaysForItsDifficultyAndGivesTheLifeBack) {
    int coins = user()->getCoinData()->getCoinsReal();
    user()->getLivesData()->use();
    GameData* game = play("* % r", {.moves = 5, .difficulty = LevelDifficulty::Hard});
    game->moveOneStep(false);
    game->calculateExtraRewardCoins();
    game->levelCompleted();
    EXPECT_EQ(game->getRewardCoinsExtra(), 2 + 4);
    EXPECT_EQ(user()->getCoinData()->getDisplayCoins(), coins);
    // Up to here the displayed coins still show the old sum, so the reward is read again after
    // restart().
    restart();
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), coins + 30);
    EXPECT_EQ(user()->getUnlockedLevelID(), 2);
    EXPECT_TRUE(user()->getLivesData()->isFullReal());
}

TEST_F(GameDataTest, TheFlowerGoalStaysOpenUntilEveryFlowerHasBurst) {
    // A target of 0 leaves the goal open at first instead of already met.
    Goal* goal = play("16_1 r", {.goals = {"25,0"}})->getGoal();
    EXPECT_FALSE(goal->isCompleted());
    goal->increaseGoalItem(GoalID::Flower, 1);
    goal->increaseGoalItem(GoalID::Flower, 9);
    TileCover flower(TileCoverType::Flower, 1);
    goal->collectItem(&flower);
    EXPECT_TRUE(goal->isCompleted());
    // The displayed state is kept apart from the real one and is still open after the collect.
    EXPECT_FALSE(goal->isDisplayCompleted());
}

TEST_F(GameDataTest, CountsThePumpkinsOfGoalAndMinecarts) {
    // 4 from the goal plus 3 from the cart's last pair, 17_3, make 7.
    EXPECT_EQ(play("r g y", {.goals = {"33,4"}, .minecarts = {"0_0_2_1_17_3"}})->getPumpkinNum(), 7);
}

TEST_F(GameDataTest, ALevelThatDoesNotExistHasNoPages) {
    GameData* game = GameData::create(99999, nullptr);
    EXPECT_FALSE(game->currentTilePage());
    EXPECT_TRUE(game->isOutOfMoves());
}

}
