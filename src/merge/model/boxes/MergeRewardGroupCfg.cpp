/*
 * Turns a configured group into the rewards of one opening. The constructor sorts entries by rate:
 * certain ones are given at each opening, and the others get adjoining ranges of numbers from
 * which draws pick. Under the level box rule these entries are passed over, and the pieces come
 * from the kinds that level boxes draw from. Each opening builds new Reward objects, so callers
 * may raise their amounts without touching the configuration.
 */
#include "merge/model/boxes/MergeRewardGroupCfg.h"

#include "data/Amounts.h"
#include "data/Lists.h"
#include "data/config/ConfigRecord.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/items/MergeItem.h"

using namespace quarn2d;

namespace {

// Pieces are drawn one by one, so a slip in the file must not make an opening endless.
constexpr int kMostDrawnPieces = 10'000;

bool givesSomething(const MergeItemRewardCfg* entry) {
    return entry && entry->getReward() && !entry->getReward()->isEmpty();
}

// Answers how many pieces it has added, which are no more than are still owed.
int addRandomReward(const MergeItemRewardCfg* entry, RefVector<Reward>& rewards, int owed) {
    if (!givesSomething(entry)) return 0;
    const Reward* prize = entry->getReward();
    // The last prize is cut to what is owed: with 5 owed, two draws of a prize of 3 give 3 and
    // then 2.
    const int pieces = std::min(owed, prize->getNum());
    const MergeItem* item = prize->getMergeItem();
    MergeItemBoxCfg::addReward(
        item ? makeRef<Reward>(makeRef<MergeItem>(item), pieces) : makeRef<Reward>(prize->getID(), pieces), rewards);
    return pieces;
}

}

MergeRewardGroupCfg::MergeRewardGroupCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    // The fixed amounts are added to totalNum below, so Num 5 and a certain reward of 3 give a
    // total of 8, of which 5 are drawn.
    totalNum = randomNum = std::min(record.integer("Num"), kMostDrawnPieces);
    ruleType = record.kind<RuleType>("Rule");
    ruleTypeLimit = record.integer("Types");
    for (const QNDictionary* rewardEntry : record.records("Group")) {
        auto prize = makeRef<MergeItemRewardCfg>(rewardEntry);
        const int rate = prize->getRate();
        if (rate >= MergeItemRewardCfg::kCertain) {
            fixedEntries.append(prize);
            if (prize->getReward()) totalNum = cappedSum(totalNum, prize->getReward()->getNum());
        } else if (rate > 0) {
            randomEntries.append(prize);
            // Rates act as weights against their sum. Rates of 30 and 50 get the ranges 0 to 29
            // and 30 to 79, so the first has 30 of the 80 values.
            prize->setRateRange(totalRate, totalRate + rate);
            totalRate += rate;
        }
    }
}

MergeItemRewardCfg* MergeRewardGroupCfg::getRandomRewardItem(int drawnValue) const {
    for (MergeItemRewardCfg* entry : randomEntries) {
        if (entry->getRateBegin() <= drawnValue && drawnValue < entry->getRateEnd()) return entry;
    }
    return nullptr;
}

int MergeRewardGroupCfg::getGroupNum() const {
    return ruleType == RuleType::LevelBoxPool || fixedEntries.empty() || randomEntries.empty() ? 1 : 2;
}

RefVector<MergeItem> MergeRewardGroupCfg::getAllPossibleRuleItems() const {
    if (ruleType != RuleType::LevelBoxPool) return {};
    return MergeData::current()->getLevelBoxData()->getAllNormalPossibleItems();
}

RefVector<Reward> MergeRewardGroupCfg::getFinalRewards() const {
    return ruleType == RuleType::LevelBoxPool ? getRuleFinalRewards() : getCfgFinalRewards();
}

RefVector<Reward> MergeRewardGroupCfg::getCfgFinalRewards() const {
    RefVector<Reward> rewards;
    for (const MergeItemRewardCfg* entry : fixedEntries) {
        if (givesSomething(entry)) rewards.append(makeRef<Reward>(entry->getReward(), false));
    }
    for (int owed = randomNum; owed > 0 && totalRate > 0;) {
        const int added = addRandomReward(getRandomRewardItem(QNRandom::randomInt(totalRate - 1)), rewards, owed);
        // An entry that gives nothing ends the drawing, since owed would not shrink and the loop
        // might not end.
        if (added == 0) break;
        owed -= added;
    }
    return rewards;
}

RefVector<Reward> MergeRewardGroupCfg::getRuleFinalRewards() const {
    RefVector<MergeItem> candidates = getAllPossibleRuleItems();
    RefVector<Reward> rewards;
    if (candidates.empty()) return rewards;
    if (ruleTypeLimit <= 0) {
        for (int i = 0; i < randomNum; ++i)
            MergeItemBoxCfg::addReward(makeRef<Reward>(pickAtRandom(candidates), 1), rewards);
        return rewards;
    }
    // Each chosen kind is sure of one piece. With a limit of 2, 5 pieces and enough candidates,
    // two kinds get one each and the other 3 pieces are spread between them by chance.
    const int kinds = std::min({ruleTypeLimit, static_cast<int>(candidates.size()), randomNum});
    for (int i = 0; i < kinds; ++i) rewards.append(makeRef<Reward>(takeAtRandom(candidates), 1));
    for (int i = kinds; i < randomNum; ++i) pickAtRandom(rewards)->addNum(1);
    return rewards;
}
