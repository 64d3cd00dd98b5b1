/*
 * Decides what a new task asks for and what it pays. MergeTaskGoal::draw sends a type to its own
 * function, which narrows the item kinds by what the book has discovered and the map holds, picks
 * one and chooses a level. When nothing fits, the goal stays empty with a count of 0;
 * MergeTaskItem::isEmpty reports that, and MergeTaskData goes on to the next candidate type. Goals
 * for healing, merging and completing levels carry no item.
 */
#include "merge/model/tasks/MergeTaskGoal.h"

#include "data/Lists.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/items/MergeItemGroupNum.h"
#include "merge/model/map/MergeMapData.h"

using namespace quarn2d;

namespace {

using Kind = MergeItemGroupCfg;
using Kinds = RefVector<Kind>;

struct Terms {
    int count;
    int money;
};

// Besides bounding the draws, these levels index kCreateTerms, which needs one entry for each
// level from 2 to 7.
constexpr int kFirstNormalLevel = 2;
constexpr int kLastNormalLevel = 4;
constexpr int kFirstHighLevel = 5;
constexpr int kLastHighLevel = 7;
// From the first normal level on.
constexpr Terms kCreateTerms[] = {{4, 20}, {3, 20}, {2, 30}, {3, 50}, {2, 50}, {1, 50}};
// Mostly the task is about a kind that the book, or else the map, is still short of.
constexpr float kUndiscoveredKindChance = 0.8f;
constexpr float kScarceKindChance = 0.9f;

// For discovering a level, and for discovering the highest.
struct Prizes {
    int level;
    int highestLevel;
};
constexpr Prizes kHighItemPrizes{50, 50};
constexpr Prizes kCharacterPrizes{20, 100};
constexpr Prizes kSpecialItemPrizes{30, 50};
constexpr int kFirstCharacterLevel = 3;
constexpr int kFirstSpecialLevel = 4;

constexpr int kHealMoney = 30;
constexpr Terms kMergeTimesTerms[] = {{15, 30}, {30, 40}, {50, 50}};
constexpr Terms kCompleteLevelTerms{5, 30};

// The larger the map, the fewer tiles are asked for: 30 active tiles give 10, 31 to 50 give 6, and
// 51 or more give 3.
int tilesToHeal(int activeTiles) { return activeTiles < 31 ? 10 : activeTiles < 51 ? 6 : 3; }

bool isDiscovered(const Kind& kind, int level) {
    return MergeData::current()->getBookData()->isItemCfgUnlocked(kind.getItemID(), level);
}

// 0 when all of them are discovered.
int firstUndiscovered(const Kind& kind, int from, int to) {
    for (int level = from; level <= to; ++level) {
        if (!isDiscovered(kind, level)) return level;
    }
    return 0;
}

Kinds levelBoxKinds() {
    MergeMapData* map = MergeMapData::current();
    return map ? map->getActiveItemsForLevelBox() : Kinds();
}

// Relies on a current map. It is applied just to kinds from levelBoxKinds, which is empty when
// there is no map.
bool hasEnough(const Kind& kind) {
    return MergeMapData::current()->getItemGroupNum(kind.getItemID(), true)->isEnoughNumToMaxLevel(0);
}

// Looks at level 4 alone, so a kind counts as known even if the book lacks level 2 or 3.
bool knowsNormalLevels(const Kind& kind) { return isDiscovered(kind, kLastNormalLevel); }

bool isReadyForHighLevels(const Kind& kind) { return kind.getMaxLevel() >= kFirstHighLevel && knowsNormalLevels(kind); }

MergeTaskGoal create(const Kind& kind, int level) {
    // Level 3 reads index 1 and asks for three items for 20; level 7 reads index 5 and asks for
    // one for 50. A level below 2 is paid like level 4, at index 2. Levels above 7 have no entry,
    // so callers must stay below that.
    const Terms terms = kCreateTerms[(level < kFirstNormalLevel ? kLastNormalLevel : level) - kFirstNormalLevel];
    return {makeRef<MergeItem>(kind.getItemID(), level), terms.count, terms.money};
}

// The first level of these that the book lacks.
MergeTaskGoal discover(const Kind* kind, int from, int to, const Prizes& prizes) {
    // The upper bound is cut to the kind's own highest level, so that no item is asked for that
    // the kind does not have. A null kind and a fully discovered range both end in an empty goal.
    const int level = kind ? firstUndiscovered(*kind, from, std::min(to, kind->getMaxLevel())) : 0;
    if (level == 0) return {};
    return {makeRef<MergeItem>(kind->getItemID(), level), 1,
            level == kind->getMaxLevel() ? prizes.highestLevel : prizes.level};
}

// The level is random, from 2 up to the lower of topLevel and the kind's highest, with both ends
// possible.
MergeTaskGoal createUpTo(const Kind* kind, int topLevel) {
    if (!kind) return {};
    return create(*kind, QNRandom::randomIntBetween(kFirstNormalLevel, std::min(topLevel, kind->getMaxLevel())));
}

MergeTaskGoal drawCreateNormalItem() {
    const Kinds kinds = levelBoxKinds();
    const Kinds known = partsWhere(kinds, knowsNormalLevels);
    const Kinds unknown = partsWhere(kinds, std::not_fn(knowsNormalLevels));
    if (!unknown.empty()) {
        // With both sorts at hand, a roll of 0.8 or more takes a known kind, about one time in
        // five. With no known kind the choice is among the unknown ones whatever the roll.
        const Kind* kind =
            pickAtRandom(!known.empty() && QNRandom::random0_1() >= kUndiscoveredKindChance ? known : unknown);
        // Keeps the task within reach: if level 2 is discovered and 3 is not, the task asks for
        // level 2 or 3. A known kind without gaps gives 0 here and may be asked for up to level 4.
        const int nextLevel = firstUndiscovered(*kind, kFirstNormalLevel, kLastNormalLevel);
        return createUpTo(kind, nextLevel != 0 ? nextLevel : kLastNormalLevel);
    }
    // Reached when level 4 of all the kinds is discovered, or when there are no kinds. From here
    // on the stock on the map decides instead of the book.
    const Kinds scarce = partsWhere(kinds, std::not_fn(hasEnough));
    const bool takesScarce = !scarce.empty() && QNRandom::random0_1() < kScarceKindChance;
    return createUpTo(pickAtRandom(takesScarce ? scarce : partsWhere(kinds, hasEnough)), kLastNormalLevel);
}

// No more than one level above the best that is discovered.
MergeTaskGoal drawCreateHighItem() {
    const Kind* kind = pickAtRandom(partsWhere(levelBoxKinds(), isReadyForHighLevels));
    if (!kind) return {};
    // For a kind with 9 levels the search starts at 7. If 5 is discovered and 6 is not, it stops
    // at 6, and the task asks for level 5 or 6. With 5 undiscovered it ends at 5.
    int topLevel = std::min(kind->getMaxLevel(), kLastHighLevel);
    while (topLevel > kFirstHighLevel && !isDiscovered(*kind, topLevel - 1)) --topLevel;
    return create(*kind, QNRandom::randomIntBetween(kFirstHighLevel, topLevel));
}

MergeTaskGoal drawUnlockHighItem() {
    const Kinds kinds = partsWhere(levelBoxKinds(), [](const Kind& kind) {
        return isReadyForHighLevels(kind) && firstUndiscovered(kind, kFirstHighLevel, kLastHighLevel) != 0;
    });
    return discover(pickAtRandom(kinds), kFirstHighLevel, kLastHighLevel, kHighItemPrizes);
}

MergeTaskGoal drawUnlockRoleItem() {
    // Goes through the characters in their given order, not at random, so the first one with a
    // level to discover keeps being chosen until it is complete.
    for (const Kind* kind : MergeData::current()->getLevelBoxData()->getCharacterItems()) {
        // A character with just 3 levels starts at 2, which leaves two levels to ask for instead
        // of one.
        const int from = kind->getMaxLevel() > kFirstCharacterLevel ? kFirstCharacterLevel : kFirstCharacterLevel - 1;
        MergeTaskGoal goal = discover(kind, from, kind->getMaxLevel(), kCharacterPrizes);
        if (goal.item && goal.item->isValidItem()) return goal;
    }
    return {};
}

// Of a kind that the player has met.
MergeTaskGoal drawUnlockSpecialItem(const Kinds& kinds) {
    const Kind* kind = pickAtRandom(partsWhere(kinds, [](const Kind& candidate) {
        const bool met = isDiscovered(candidate, 1) || isDiscovered(candidate, 2) || isDiscovered(candidate, 3);
        // Kinds with nothing left to discover from level 4 up are sorted out before the pick, so
        // that chance cannot land on one that would give an empty goal.
        return met && firstUndiscovered(candidate, kFirstSpecialLevel, candidate.getMaxLevel()) != 0;
    }));
    return kind ? discover(kind, kFirstSpecialLevel, kind->getMaxLevel(), kSpecialItemPrizes) : MergeTaskGoal();
}

MergeTaskGoal drawHealTile() {
    MergeMapData* map = MergeMapData::current();
    if (!map) return {};
    const int tiles = tilesToHeal(map->getMainActiveTilesNum());
    // Asking for the healing tiles may uncover the first areas, so the locked ones are counted afterwards.
    const int healing = map->getMainHealingTilesNum();
    // The goal must be attainable on the map as it is: with 4 tiles healing and 5 locked, a demand
    // for 10 gives no task, while one for 6 does.
    if (healing + map->getMainLockedTilesNum() < tiles) return {};
    return {nullptr, tiles, kHealMoney};
}

}

MergeTaskGoal MergeTaskGoal::draw(MergeTaskType type) {
    switch (type) {
    case MergeTaskType::CreateNormalItem:
        return drawCreateNormalItem();
    case MergeTaskType::CreateHighItem:
        return drawCreateHighItem();
    case MergeTaskType::UnlockHighItem:
        return drawUnlockHighItem();
    case MergeTaskType::UnlockRoleItem:
        return drawUnlockRoleItem();
    case MergeTaskType::UnlockAnimalItem:
        return drawUnlockSpecialItem(MergeCfg::current()->getAllItemGroupCfgs(MergeItemCategoryID::Animal));
    case MergeTaskType::UnlockRareItem:
        return drawUnlockSpecialItem(MergeCfg::current()->getAllItemGroupCfgs(MergeStoreItemType::Rare));
    case MergeTaskType::HealTile:
        return drawHealTile();
    case MergeTaskType::MergeTimes:
        return ofMergeTimes(0);
    case MergeTaskType::CompleteLevel:
        return {nullptr, kCompleteLevelTerms.count, kCompleteLevelTerms.money};
    default:
        return {};
    }
}

MergeTaskGoal MergeTaskGoal::ofMergeTimes(int claimedToday) {
    // The first task of a day asks for 15 merges, the second for 30, and from the third on for 50,
    // since the index is held at the last entry.
    const Terms terms = kMergeTimesTerms[std::min<std::size_t>(claimedToday, std::size(kMergeTimesTerms) - 1)];
    return {nullptr, terms.count, terms.money};
}
