/*
 * Turns a dictionary of reward ids and amounts into the reward list of one stage, which stays
 * empty without a dictionary.
 */
#include "data/events/streak/StreakWinStageCfg.h"

#include "framework/core/QNDictionary.h"
#include "framework/core/QNString.h"

using namespace quarn2d;

StreakWinStageCfg::StreakWinStageCfg(int stageID, const QNDictionary* amounts) : stageID(stageID) {
    if (!amounts) return;
    for (const auto& [key, amount] : *amounts) {
        const auto id = static_cast<RewardID>(QNString::intValue(key));
        const int num = readNumber(amount.get(), 0);
        // Entries with the id None or an amount below 1 are dropped.
        if (id != RewardID::None && num > 0) rewards.append(makeRef<Reward>(id, num));
    }
}
