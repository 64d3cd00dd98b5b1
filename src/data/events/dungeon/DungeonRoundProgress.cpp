/*
 * Draws how many of the 99 rivals survive a round and in which of the seven levels the others
 * fall, and turns the survivors into a prize. The survivors are drawn first, because the falls to
 * spread over the levels are what remains. Later spending goes through `checkExtraRewards`, which
 * may turn survivors into falls in a level that is not over yet. `finalOtherPlayers` and
 * `failPlayersWithLevels` have to change together, or the rivals left after the sixth level no
 * longer fit those left at the end.
 */
#include "data/events/dungeon/DungeonRoundProgress.h"

#include "data/Amounts.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNRandom.h"

#include <cmath>

using namespace quarn2d;

namespace {

constexpr int kLastLevel = DungeonQuestData::kTotalLevelNum;
constexpr int kRivalNum = DungeonQuestData::kRivalNum;
// Prizes are rounded up to this.
constexpr int kPrizeStep = 10;

template <class Number> struct Range {
    Number min;
    Number max;
};

// The rivals that survive: the fewer, the higher the prize.
constexpr Range<int> kFirstWinSurvivors = {6, 10};
// With the player counted in, these ranges pay 2000 to 10000 coins, 1430 to 1670, 910 to 1250, and
// 500 to 840.
constexpr Range<int> kUltimatePrizeSurvivors = {0, 4};
constexpr Range<int> kHighPrizeSurvivors = {5, 6};
constexpr Range<int> kMiddlePrizeSurvivors = {7, 10};
constexpr Range<int> kLowPrizeSurvivors = {11, 19};

// The low prize gets rarer from the quest's first level on, and after that the high one gets more frequent.
constexpr float kUltimatePrizeRate = 0.005f;
constexpr Range<float> kLowPrizeRate = {0.55f, 0.75f};
constexpr Range<float> kHighPrizeRate = {0.03f, 0.1f};
constexpr int kLowPrizeMaxLevel = 150;
constexpr int kHighPrizeMinLevel = 200;

// Each is a share of the falls that are still to be spread over a group of levels.
constexpr Range<float> kShareOfLevels1To3 = {0.6f, 0.8f};
constexpr Range<float> kShareOfLevel1 = {0.2f, 0.6f};
constexpr Range<float> kShareOfLevel2 = {0.4f, 0.8f};
constexpr Range<float> kShareOfLevels4And5 = {0.5f, 0.75f};
constexpr Range<float> kShareOfLevel4 = {0.4f, 0.7f};
constexpr Range<float> kShareOfLevel6 = {0.2f, 0.9f};

// The chance of each further fall that the player's spending would pay for.
constexpr float kExtraRateForUsedCoins = 0.2f;
constexpr float kExtraRateForUsedCoinsLowPrize = 0.35f;
constexpr float kExtraRateForPurchase = 0.8f;
constexpr int kCoinsPerPurchase = 1000;
constexpr float kRateOfFallInCurrentLevel = 0.7f;

int draw(Range<int> range) { return QNRandom::randomIntBetween(range.min, range.max); }

float draw(Range<float> range) { return QNRandom::randomFloatBetween(range.min, range.max); }

// Also lowers `falls`, so the next share is taken from what is left. Fractions are cut off and
// stay in the remainder.
int takeShare(int& falls, Range<float> share) {
    const int taken = static_cast<int>(falls * draw(share));
    falls -= taken;
    return taken;
}

// Falls in a straight line from 0.75 at level 50 to 0.55 at level 150, so level 100 gets 0.65.
// Levels outside that span get the nearer end.
float lowPrizeRate(int userLevel) {
    constexpr int kFirstLevel = DungeonQuestData::kUnlockLevelID;
    constexpr float kSlope = (kLowPrizeRate.max - kLowPrizeRate.min) / (kLowPrizeMaxLevel - kFirstLevel);
    return std::max(kLowPrizeRate.max - (std::max(userLevel, kFirstLevel) - kFirstLevel) * kSlope, kLowPrizeRate.min);
}

// 0.03 below level 150 and 0.1 from level 200 on; in between, each call draws a new rate.
float highPrizeRate(int userLevel) {
    if (userLevel < kLowPrizeMaxLevel) return kHighPrizeRate.min;
    return userLevel < kHighPrizeMinLevel ? draw(kHighPrizeRate) : kHighPrizeRate.max;
}

// The rates are laid end to end, and one draw picks the range. At level 50, up to 0.005 is the
// ultimate prize, up to 0.755 the low one, up to 0.785 the high one, and the rest is the middle
// one.
Range<int> drawSurvivorRange(int userLevel) {
    const float highRate = highPrizeRate(userLevel);
    const float lowBound = lowPrizeRate(userLevel) + kUltimatePrizeRate;
    const float luck = QNRandom::random0_1();
    if (luck <= kUltimatePrizeRate) return kUltimatePrizeSurvivors;
    if (luck <= lowBound) return kLowPrizeSurvivors;
    return luck <= lowBound + highRate ? kHighPrizeSurvivors : kMiddlePrizeSurvivors;
}

// For coins, 12 or more survivors give the higher rate. The count drops with each fall, so the
// rate can change between two draws of the same payment.
float extraFallRate(bool isPurchase, int survivors) {
    if (isPurchase) return kExtraRateForPurchase;
    return survivors > kLowPrizeSurvivors.min ? kExtraRateForUsedCoinsLowPrize : kExtraRateForUsedCoins;
}

int drawLevelOfFall(int currentLevel) {
    // The last level has no later one to draw from, so it has to be caught before the range below
    // is built.
    if (currentLevel == kLastLevel || QNRandom::random0_1() < kRateOfFallInCurrentLevel) return currentLevel;
    return QNRandom::randomIntBetween(currentLevel + 1, kLastLevel);
}

}

DungeonRoundProgress::DungeonRoundProgress(QNCodingMark* mark, int userLevel, int winNum) : SavedData(mark) {
    initFinalPlayers(userLevel, winNum);
    initFailLevels();
    dataChanged();
}

void DungeonRoundProgress::describe(SavedFields& fields) {
    fields.field("0", finalOtherPlayers);
    fields.field("1", initFinalOtherPlayers);
    fields.field("2", failPlayersWithLevels);
    fields.field("3", playOnUsedCoins);
    fields.field("4", playOnUsedCoinsWithExtraRewards);
    fields.field("5", playOnPaidTimes);
    fields.field("6", playOnPaidTimesWithExtraRewards);
    fields.field("7", playOnPaidUSD);
}

// A file may hold any number, and further falls are counted one by one.
void DungeonRoundProgress::didRead() { finalOtherPlayers = std::min(finalOtherPlayers, kRivalNum); }

void DungeonRoundProgress::initFinalPlayers(int userLevel, int winNum) {
    // Until a round has been won, the user level plays no part and the prize lies between 910 and
    // 1430 coins. `initFinalOtherPlayers` keeps the drawn number as the base for what spending may
    // add.
    finalOtherPlayers = initFinalOtherPlayers = draw(winNum > 0 ? drawSurvivorRange(userLevel) : kFirstWinSurvivors);
}

// With 9 survivors 90 rivals fall. If the shares came out as 0.75 and then 0.5 each time, levels 1
// to 3 would get 67 falls as 33, 17 and 17, levels 4 and 5 would get 11 as 5 and 6, and levels 6
// and 7 would get 6 each. Levels 3, 5 and 7 take the remainders, so that rounding loses no one.
void DungeonRoundProgress::initFailLevels() {
    int rest = kRivalNum - finalOtherPlayers;
    int early = takeShare(rest, kShareOfLevels1To3);
    const int level1 = takeShare(early, kShareOfLevel1);
    const int level2 = takeShare(early, kShareOfLevel2);
    int middle = takeShare(rest, kShareOfLevels4And5);
    const int level4 = takeShare(middle, kShareOfLevel4);
    const int level6 = takeShare(rest, kShareOfLevel6);
    failPlayersWithLevels = {level1, level2, early, level4, middle, level6, rest};
}

int DungeonRoundProgress::getRewardCoinsWithPlayers(int survivors) {
    if (survivors <= 0) return 0;
    // For 7 survivors this is 10000 / 70 = 142.86, which is rounded up to 143 steps, or 1430
    // coins.
    const float steps = DungeonQuestData::kTotalCoinsNum / (static_cast<float>(survivors) * kPrizeStep);
    return static_cast<int>(std::ceil(steps)) * kPrizeStep;
}

int DungeonRoundProgress::prizeWithRivals(int rivals) { return getRewardCoinsWithPlayers(cappedSum(rivals, 1)); }

int DungeonRoundProgress::getRemainOtherPlayerNum(int levels) const {
    if (levels >= kLastLevel) return finalOtherPlayers;
    int rivals = kRivalNum;
    for (int level = 1; level <= levels; ++level)
        rivals = cappedDifference(rivals, getFailOtherPlayerNumForLevel(level));
    return rivals;
}

int DungeonRoundProgress::getFailOtherPlayerNumForLevel(int level) const {
    const bool isKnown = level >= 1 && level <= kLastLevel && level <= std::ssize(failPlayersWithLevels);
    return isKnown ? failPlayersWithLevels[level - 1] : 0;
}

void DungeonRoundProgress::addFailPlayerNumToLevel(int level, int count) {
    if (level < 1 || level > kLastLevel || count < 1) return;
    // A list read from a file may be shorter; the missing levels become 0 and the index below is
    // valid.
    failPlayersWithLevels.resize(kLastLevel);
    countUp(failPlayersWithLevels[level - 1], count);
}

void DungeonRoundProgress::addPlayonCoins(int coins, int levelPassed) {
    if (coins < 1 || levelPassed >= kLastLevel) return;
    countUp(playOnUsedCoins, coins);
    checkExtraRewards(levelPassed, false, coins);
}

void DungeonRoundProgress::addPlayonPurchaseUSD(float usd, int levelPassed) {
    if (usd <= 0 || QNNumber::isFloatEqual(usd, 0) || levelPassed >= kLastLevel) return;
    countUp(playOnPaidTimes);
    playOnPaidUSD += usd;
    // Every purchase counts as 1000 coins here, whatever it cost; the dollars only go into the
    // sum.
    checkExtraRewards(levelPassed, true, kCoinsPerPurchase);
}

void DungeonRoundProgress::checkExtraRewards(int levelPassed, bool isPurchase, int amount) {
    // Counted once, before any rival falls. Each chance is one draw, so no more rivals can fall
    // than the budget pays for.
    const int chances = countAffordableFalls(amount);
    const int survivorsBefore = finalOtherPlayers;
    for (int i = 0; i < chances; ++i) {
        if (QNRandom::random0_1() >= extraFallRate(isPurchase, finalOtherPlayers)) continue;
        --finalOtherPlayers;
        addFailPlayerNumToLevel(drawLevelOfFall(levelPassed + 1), 1);
    }
    // What was too little for a draw is saved up. What had its draws and lost them all is gone.
    if (chances > 0 && finalOtherPlayers == survivorsBefore) return;
    if (isPurchase) {
        countUp(playOnPaidTimesWithExtraRewards);
    } else {
        countUp(playOnUsedCoinsWithExtraRewards, amount);
    }
}

// The prize never grows by more than was spent, and one rival always stays.
int DungeonRoundProgress::countAffordableFalls(int amount) const {
    // Widened to 64 bits before multiplying, because the counters can be large enough for the
    // product to overflow an int.
    const std::int64_t budget =
        std::int64_t{playOnPaidTimesWithExtraRewards} * kCoinsPerPurchase + playOnUsedCoinsWithExtraRewards + amount;
    // Measured from the prize drawn at the start, so earlier raises use up budget too. With 11
    // rivals the prize is 840 and the next one 910: 50 coins reach only 890 and give no draw, but
    // 50 more reach 940 and give one.
    const std::int64_t highestPrize = prizeWithRivals(initFinalOtherPlayers) + budget;
    if (highestPrize <= getFinalRewardCoins()) return 0;
    int survivors = finalOtherPlayers;
    while (survivors > 1 && prizeWithRivals(survivors - 1) <= highestPrize) --survivors;
    return finalOtherPlayers - survivors;
}
