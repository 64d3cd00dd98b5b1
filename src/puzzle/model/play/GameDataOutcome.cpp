/*
 * Turns the end of a play into what the player gets. Each ending reports to the live events and
 * the player's data, and only a win leads on to rewards. A main level's base coins, money, crowns
 * and chests follow the difficulty shown when the play began, while its flowers depend on whether
 * it was a first try. Extra coins come from bombs and unused moves, and the extra money is drawn
 * from those coins, so the coins have to be worked out first.
 */
#include "puzzle/model/play/GameData.h"

#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/offers/PayData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "framework/core/QNRandom.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/LevelPay.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"

using quarn2d::QNRandom;

namespace {

// The order here and in the hammers is the order in which props unlocked by the same win are
// listed.
constexpr PropID kBoosters[] = {PropID::BoosterRowCol, PropID::BoosterBomb, PropID::BoosterRainbow};
constexpr PropID kHammers[] = {PropID::Hammer, PropID::HammerCross, PropID::HammerColor};

// Of so many moves that are left, one becomes an area bomb and the others rows or columns.
constexpr int kMovesPerAreaBomb = 3;

// The counter on the home screen keeps its old value until the reward has flown in.
void rewardUnseen(ValueData* counter, int amount) {
    // The old value has to be set aside for display before the reward changes the real one.
    counter->changeToDisplayTemp();
    counter->reward(amount, false);
}

}

// Unlike the promise on the level's card, this pays for a normal level too.
int GameData::getRewardCoinsBase() const { return LevelPay::of(displayDifficulty).coins; }
int GameData::getRewardMoneyBase() const { return LevelPay::of(displayDifficulty).money; }
int GameData::getRewardCrown() const { return LevelPay::of(displayDifficulty).crowns; }
int GameData::getRewardChests() const { return LevelPay::of(displayDifficulty).chests; }
int GameData::getRewardFlower() const { return firstTry ? kLevelRewardFlowerFirstTry : kLevelRewardFlowerNormal; }

// Once drawn, the amount stays the same even if more extra coins are added, so those should be
// complete before the first call that finds any.
int GameData::getRewardMoneyExtra() {
    // Before there are extra coins there is nothing to draw from, and nothing to remember.
    if (!rewardMoneyExtra && rewardCoinsExtra > 0) rewardMoneyExtra = QNRandom::randomInt(rewardCoinsExtra);
    return rewardMoneyExtra.value_or(0);
}

// The result is added to the coins already there, so a second call would count the same bombs
// again and make a new draw for the moves. Without a page only the moves count.
void GameData::calculateExtraRewardCoins() {
    const TilePage* page = currentTilePage();
    auto onPage = [page](BombType bomb) -> std::int64_t { return page ? page->getBombCount(bomb) : 0; };
    // Every full three moves give one area bomb, and a remainder gives one more when the drawn
    // turn falls within it. With 8 moves, 8 / 3 is 2 and the remainder is 2: a turn of 1 or 2
    // makes 3 area bombs and 5 lines, a turn of 0 makes 2 and 6.
    int areaTurn = QNRandom::randomIntBetween(0, kMovesPerAreaBomb - 1);
    int areasOfMoves = moves / kMovesPerAreaBomb + (areaTurn >= 1 && areaTurn <= moves % kMovesPerAreaBomb);

    // The counts are 64 bits wide so that the weighted products do not overflow before the sum is
    // capped.
    std::int64_t rainbows = onPage(BombType::Rainbow);
    std::int64_t areas = onPage(BombType::Area) + areasOfMoves;
    std::int64_t lines = onPage(BombType::Row) + onPage(BombType::Column) + moves - areasOfMoves;
    std::int64_t singles = onPage(BombType::Single);
    // Each bomb is worth one coin, unless the player is on the old logic, which weighs them by
    // kind.
    std::int64_t coins = rainbows + areas + lines + singles;
    if (user()->getIsOldCoinRewardLogic()) {
        coins = rainbows * kExtraCoinRainbow + areas * kExtraCoinArea + lines * kExtraCoinRowCol +
                singles * kExtraCoinSingle;
    }
    rewardCoinsExtra = cappedSum(rewardCoinsExtra, coins);
}

bool GameData::shouldRewardCastleAndGarden() const {
    const MergeData* merge = user()->getMergeData();
    if (merge->getCastleData()->isOpen() || merge->getGardenData()->isOpen()) return true;
    if (displayDifficulty == LevelDifficulty::OneShot) return true;
    // While castle and garden are closed, the first snow room decides: it must be complete, or the
    // flowers in hand must cover all that it still costs. Without such a room the answer is no.
    const RoomData* room = user()->getStoryData()->getFirstSnowRoomData();
    return room && (room->isCompleteReal() || user()->getFlowerData()->getFlowersReal() >= room->getTotalRemainPrice());
}

// The player's data takes the win first, because the unlock check further down reads the player's
// unlocked level. The life that the try cost is given back in every scene.
void GameData::levelCompleted() {
    user()->levelComplete(this);
    liveEventData->levelCompleted(this);
    user()->getMergeData()->getTaskData()->completeLevel();
    user()->getLivesData()->returnOneLives();
    if (getLevelScene() == LevelScene::Main) rewardMainLevel();
    checkUnlockAndRewardProps();
    user()->getPayData()->checkActiveOffer(this);
}

// The extra coins and money are not among these: the level's scene credits them as it counts them.
void GameData::rewardMainLevel() {
    rewardUnseen(user()->getCoinData(), getRewardCoinsBase());
    // The check on the next line compares the player's flowers with a room's price, so this win's
    // flowers are credited before it.
    if (user()->getSnowItemData()->isOpen()) rewardUnseen(user()->getFlowerData(), getRewardFlower());
    if (shouldRewardCastleAndGarden()) rewardCastleAndGarden();
}

void GameData::rewardCastleAndGarden() {
    const MergeData* merge = user()->getMergeData();
    bool paysMoney = user()->getHasLevelMoneyReward();
    rewardUnseen(user()->getCrownData(), getRewardCrown());
    rewardUnseen(merge->getLevelBoxData(), getRewardChests());
    if (paysMoney) rewardUnseen(user()->getMoneyData(), getRewardMoneyBase());
    // The last level's money and chests are noted only while the garden is closed.
    if (merge->getGardenData()->isOpen()) return;
    if (paysMoney) user()->getMoneyData()->addLastLevelRewardNum(getRewardMoneyBase());
    merge->getLevelBoxData()->addLastLevelRewardNum(getRewardChests());
}

void GameData::checkUnlockAndRewardProps() {
    if (getLevelScene() != LevelScene::Main) return;
    auto grantIfUnlocked = [this](PropID id) {
        Prop* prop = user()->getProp(id);
        // Only an exact match grants: a prop for level 20 comes when the unlocked level is 20, and
        // is passed over at 21.
        if (prop->getUnlcokLevel() != user()->getUnlockedLevelID()) return;
        // The list keeps a prop once, even if this check runs again in the same play.
        if (prop->rewardInitNum() && !unlockProps.contains(prop)) unlockProps.append(prop);
    };
    // The new player's gift brings the boosters instead.
    if (!user()->getABTestData()->getIsNewGiftEnable()) std::ranges::for_each(kBoosters, grantIfUnlocked);
    // The hammers are granted whether or not the gift is enabled.
    std::ranges::for_each(kHammers, grantIfUnlocked);
}

void GameData::levelFailed(bool quit) {
    liveEventData->levelFailed(this);
    // Quitting is still a failure for the live events and the player, but is not recorded against
    // the level's begin data.
    if (!quit) user()->getLevelBeginData()->failCurrentLevel(this);
    user()->levelFailed(this);
}

void GameData::levelExitWithoutFail() {
    liveEventData->levelExited(this);
    user()->getOneShotData()->challengeFailWithNoAnswer(level);
}

// The player is not to blame here, so the life comes back and the play ends like an exit, without
// going through `levelFailed`.
void GameData::levelFailedWithNoAnswer() {
    user()->getLivesData()->returnOneLives();
    levelExitWithoutFail();
}
