/*
 * Builds the wheel's lists from a configuration record, or reads and writes them as saved fields,
 * and draws concrete rewards from them.
 */
#include "data/daily/SpinCfg.h"

#include "data/Lists.h"
#include "data/saves/SavedFields.h"

SpinCfg::SpinCfg(ConfigRecord record)
    : jackpotRewards(Reward::listFrom(record.array("Jackpot"))), prizeRewards(Reward::listFrom(record.array("Prize"))) {
    for (ConfigRecord slot : record.records("Spin")) {
        const bool isJackpot = slot.text("ID") == "Jackpot";
        // The size before the append is the index that this slot is about to get. Should there be
        // several jackpot slots, the last one counts.
        if (isJackpot) jackpotIndex = static_cast<int>(spinRewards.size());
        spinRewards.append(
            makeRef<Reward>(isJackpot ? RewardID::None : slot.kind<RewardID>("ID"), slot.integer("Num")));
    }
}

void SpinCfg::describe(SavedFields& fields) {
    fields.always("1", jackpotIndex, kNoJackpot);
    fields.list("2", spinRewards);
    fields.list("3", jackpotRewards);
    fields.list("4", prizeRewards);
}

Reward* SpinCfg::getRandomJackpotReward() const {
    Reward* reward = pickAtRandom(jackpotRewards);
    // A drawn reward that is itself random is replaced by a newly created one.
    return reward && reward->isRandomReward() ? Reward::create(reward, true) : reward;
}

RefVector<Reward> SpinCfg::getRandomPrize() const { return Reward::drawnFrom(prizeRewards); }
