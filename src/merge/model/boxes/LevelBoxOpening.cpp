/*
 * Collects what a level box gives into rewards keyed by item kind, so that a kind met twice grows
 * in amount instead of being listed twice. The reward list, the map by kind and the list of
 * everyday rewards share the same Reward objects, so an addition through one shows in the others.
 * Configured contents and everyday items have to come before the extra items, which are picked
 * among the everyday rewards gathered so far.
 */
#include "merge/model/boxes/LevelBoxOpening.h"

#include "data/Lists.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemGroupNum.h"
#include "merge/model/map/MergeMapData.h"

#include <span>

using namespace quarn2d;

namespace {

// The outcome of a draw from 0 to 1 that falls below the bound and above that of the row before. The last row takes
// the rest.
struct Chance {
    float bound;
    int outcome;
};
constexpr Chance kKindsInOneBox[] = {{0.05f, 1}, {0.6f, 2}, {1, 3}};
constexpr Chance kFirstShareOfTwo[] = {{0.1f, 5}, {0.5f, 6}, {0.75f, 7}, {1, 8}};
// The first share stops at 7 of 9 here, so that at least 2 are left for the second and third kind
// to get one each.
constexpr Chance kFirstShareOfThree[] = {{0.1f, 5}, {0.6f, 6}, {1, 7}};

// How much a kind in either pool weighs, and the greatest chance of the full pool as a whole.
constexpr float kShortWeight = 10;
constexpr float kFullWeight = 3;
constexpr float kFullPoolChanceLimit = 0.3f;

int draw(std::span<const Chance> chances) {
    const float value = QNRandom::random0_1();
    for (const Chance& chance : chances) {
        if (value < chance.bound) return chance.outcome;
    }
    return chances.back().outcome;
}

RefPtr<MergeItemGroupCfg> takeItemGroupFromPools(LevelBoxPools& pools) {
    if (pools.shortPool.empty()) return takeAtRandom(pools.fullPool);
    if (pools.fullPool.empty()) return takeAtRandom(pools.shortPool);
    // Two full kinds and one short kind weigh 6 against 10, or 0.375, which the limit cuts to 0.3;
    // one full and two short give 3 / 23, about 0.13.
    const float fullWeight = kFullWeight * pools.fullPool.size();
    const float fullChance =
        std::min(fullWeight / (fullWeight + kShortWeight * pools.shortPool.size()), kFullPoolChanceLimit);
    return takeAtRandom(QNRandom::random0_1() <= fullChance ? pools.fullPool : pools.shortPool);
}

void add(Reward* reward, int count) {
    if (reward) reward->addNum(count);
}

}

void LevelBoxOpening::addConfigured(const RefVector<Reward>& configured) {
    for (Reward* reward : configured) {
        const MergeItem* item = reward->getMergeItem();
        if (!item || reward->isEmpty()) continue;
        const MergeItemID id = item->getItemID();
        if (item->isCharacter() && hasEnoughOf(id)) continue;
        if (Reward* existing = rewardsByKind.get(id)) {
            existing->addNum(reward->getNum());
            continue;
        }
        // The box enters a Reward of its own, since later additions raise its amount and must not
        // reach the configuration.
        Reward* copy = enter(makeRef<Reward>(reward, false));
        if (item->getMergeItemTypeCfg() && id != MergeItemID::Star && !item->isCharacter()) normalRewards.append(copy);
    }
}

void LevelBoxOpening::addNormalItems(LevelBoxPools pools, std::size_t kindLimit) {
    const int kinds = std::min(draw(kKindsInOneBox), static_cast<int>(pools.size()));
    if (kinds == 0) return;

    Reward* first = getRandomNormalReward(pools, kindLimit);
    if (kinds == 1) return add(first, kNormalItemsNumForLevel1);
    const int firstShare = kinds == 2 ? draw(kFirstShareOfTwo) : draw(kFirstShareOfThree);
    const int rest = kNormalItemsNumForLevel1 - firstShare;
    add(first, firstShare);

    // This may come back with the same kind as the first, in which case both shares add up on one
    // reward.
    Reward* second = getRandomNormalReward(pools, kindLimit);
    if (kinds == 2) return add(second, rest);

    Reward* third = getRandomNormalReward(pools, kindLimit);
    add(second, 1);
    add(third, 1);
    // Second and third hold one each by now, so with a first share of 5 and a rest of 4, two more
    // pieces are tossed between them: 5 + 1 + 1 + 2 = 9.
    for (int given = 2; given < rest; ++given) add(QNRandom::random0_1() < 0.5f ? second : third, 1);
}

void LevelBoxOpening::addExtraItem() { add(pickAtRandom(normalRewards), 1); }

std::size_t LevelBoxOpening::addCharacters(int count, const RefVector<MergeItemGroupCfg>& characters,
                                           std::size_t index) {
    if (!MergeMapData::current()) return index;
    // The check is repeated for each piece, because the pieces added here count too; a character
    // that becomes complete midway leaves the remaining pieces to the next one.
    for (int given = 0; given < count; ++given) {
        while (index < characters.size() && hasEnoughOf(characters[index]->getItemID())) ++index;
        addItems(characters.at(index), 1);
    }
    return index;
}

void LevelBoxOpening::addItems(const MergeItemGroupCfg* group, int count) {
    if (!group) return;
    Reward* existing = rewardsByKind.get(group->getItemID());
    add(existing ? existing : startReward(group), count);
}

// Together with what is in the box so far.
bool LevelBoxOpening::hasEnoughOf(MergeItemID id) const {
    MergeMapData* map = MergeMapData::current();
    const Reward* inBox = rewardsByKind.get(id);
    return map && map->getItemGroupNum(id, true)->isEnoughNumToMaxLevel(inBox ? inBox->getNum() : 0);
}

Reward* LevelBoxOpening::getRandomNormalReward(LevelBoxPools& pools, std::size_t kindLimit) {
    if (normalRewards.size() < kindLimit && pools.size() > 0) {
        const RefPtr<MergeItemGroupCfg> group = takeItemGroupFromPools(pools);
        if (Reward* existing = rewardsByKind.get(group->getItemID())) return existing;
        if (Reward* started = startReward(group)) {
            normalRewards.append(started);
            return started;
        }
    }
    return pickAtRandom(normalRewards);
}

Reward* LevelBoxOpening::startReward(const MergeItemGroupCfg* group) {
    MergeItemCfg* firstLevel = group->getItemCfg(1);
    return firstLevel ? enter(makeRef<Reward>(makeRef<MergeItem>(firstLevel), 0)) : nullptr;
}

// Callers look the kind up first, as a second entry would replace the first in the map while both
// stayed in the list.
Reward* LevelBoxOpening::enter(const RefPtr<Reward>& reward) {
    rewards.append(reward);
    rewardsByKind.set(reward->getMergeItem()->getItemID(), reward);
    return reward;
}
