/*
 * Reads one box entry from the configuration, converts its price between money and coins, and
 * produces its contents. Level and free boxes are sent to drawing code of their own; for other
 * boxes the groups are opened in turn, and later groups add to the rewards already listed.
 */
#include "merge/model/boxes/MergeItemBoxCfg.h"

#include "data/Amounts.h"
#include "data/config/ConfigRecord.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeFreeBox.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/store/MergePrices.h"

using namespace quarn2d;

// The list takes the object itself, and a later call may raise its amount, so callers should pass
// a reward that nothing else uses.
void MergeItemBoxCfg::addReward(Reward* reward, RefVector<Reward>& into) {
    if (!reward) return;
    for (Reward* listed : into) {
        if (listed->isSameRewardItem(reward)) return listed->addNum(reward->getNum());
    }
    into.append(reward);
}

void MergeItemBoxCfg::addRewards(const RefVector<Reward>& from, RefVector<Reward>& into) {
    if (into.empty()) return into.append(from);
    for (Reward* reward : from) addReward(reward, into);
}

MergeItemBoxCfg::MergeItemBoxCfg(MergeItemID id, const QNDictionary* entry) : itemID(id) {
    const ConfigRecord record(entry);
    level = record.integer("Lv", 1);
    skinID = record.integer("Sk", 1);
    openPrice = record.integer("OP");
    priceType = record.kind("PT", MergeBoxPriceType::Money);
    for (const QNDictionary* group : record.records("Rewards")) groups.append(makeRef<MergeRewardGroupCfg>(group));
}

int MergeItemBoxCfg::getOpenMoneyPrice() const {
    if (priceType == MergeBoxPriceType::Coins) return cappedProduct(openPrice, kMoneyPerCoin);
    return priceType == MergeBoxPriceType::Money ? openPrice : 0;
}

int MergeItemBoxCfg::getOpenCoinPrice() const {
    // Whole division rounds down, so a price below kMoneyPerCoin gives 0 coins.
    if (priceType == MergeBoxPriceType::Money) return openPrice / kMoneyPerCoin;
    return priceType == MergeBoxPriceType::Coins ? openPrice : 0;
}

bool MergeItemBoxCfg::isOnlyOneRewardGroup() const {
    return isLevelBox() || isFreeBox() || (groups.size() == 1 && groups.front()->getGroupNum() == 1);
}

RefVector<Reward> MergeItemBoxCfg::openAndGetFinalRewards() const {
    if (isFreeBox()) return MergeFreeBox::getOpenBoxRewards();
    // This opening counts: it moves the player's number of opened boxes on, so it cannot serve as
    // a preview.
    if (isLevelBox()) return MergeData::current()->getLevelBoxData()->openLevelBox(level);
    RefVector<Reward> rewards;
    for (const MergeRewardGroupCfg* group : groups) addRewards(group->getFinalRewards(), rewards);
    return rewards;
}
