/*
 * Opens level boxes by treating a larger box as a number of level 1 boxes. The count of boxes
 * opened so far picks configured contents first; the remaining boxes are drawn from the active
 * item kinds, with a star and up to one character piece for each. One LevelBoxOpening gathers the
 * whole result, so the kind limit and the checks on characters span the small boxes together. The
 * character position is kept between openings but not saved; after loading, the search starts at
 * the first character again.
 */
#include "merge/model/boxes/MergeLevelBox.h"

#include "data/Amounts.h"
#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/boxes/MergeLevelBoxCfg.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemGroupNum.h"
#include "merge/model/map/MergeMapData.h"

namespace {

constexpr MergeItemID kCharacterItemIDs[] = {MergeItemID::FirstCharacter, MergeItemID::SecondCharacter,
                                             MergeItemID::ThirdCharacter};

// The small boxes within a larger one are drawn one by one, so a slip in the file must not make an opening endless.
constexpr int kLargestBoxLevel = 10;

int smallBoxesIn(int level) { return MergeItemTypeCfg::getNumOfInitLevel(std::min(level, kLargestBoxLevel)); }

std::size_t kindLimitOf(int level) { return level == 2 ? 6 : level == 3 ? 9 : 3; }

int extraItemsOf(int level) { return level >= 3 ? 4 : level == 2 ? 1 : 0; }

MergeItemGroupCfg* getStarItemGroupCfg() { return MergeCfg::current()->getMergeItemGroupCfg(MergeItemID::Star); }

void appendFirstLevel(const MergeItemGroupCfg* group, RefVector<MergeItem>& items) {
    if (MergeItemCfg* firstLevel = group ? group->getItemCfg(1) : nullptr) items.append(makeRef<MergeItem>(firstLevel));
}

}

MergeItem* MergeLevelBox::createMergeItem(int level) { return makeValue<MergeItem>(MergeItemID::LevelBox, level); }

RefVector<Reward> MergeLevelBox::openLevelBox(int level) {
    if (level < 1) return {};
    LevelBoxOpening opening;
    const int boxes = smallBoxesIn(level);
    // Configured boxes come first and count themselves. With indexes 0 and 1 configured, a new
    // player's opening worth 3 small boxes uses both and leaves drawn at 1.
    const int drawn = boxes - openConfigured(boxes, opening);
    if (drawn == 0) return opening.getRewards();

    const LevelBoxPools pools = getActiveItemPools();
    // Passed by value, the pools are whole again for the next small box, whatever this one takes
    // out.
    for (int i = 0; i < drawn; ++i) opening.addNormalItems(pools, kindLimitOf(level));
    for (int i = 0; i < extraItemsOf(level); ++i) opening.addExtraItem();
    characterIndex = opening.addCharacters(drawn, getCharacterItems(), characterIndex);
    opening.addItems(getStarItemGroupCfg(), drawn);
    // Just the drawn boxes are added here: in the example above openNum is already 2 and becomes
    // 3.
    change(openNum, cappedSum(openNum, drawn));
    return opening.getRewards();
}

RefVector<MergeItem> MergeLevelBox::getAllPossibleItems(int level) const {
    LevelBoxOpening trial;
    // A trial opening walks through the characters as a real one would, but the index it reaches
    // is dropped, so a preview does not move the position on.
    trial.addCharacters(smallBoxesIn(level), getCharacterItems(), characterIndex);
    RefVector<MergeItem> items;
    for (const Reward* character : trial.getRewards()) items.append(character->getMergeItem());
    appendFirstLevel(getStarItemGroupCfg(), items);
    items.append(getAllNormalPossibleItems());
    return items;
}

RefVector<MergeItem> MergeLevelBox::getAllNormalPossibleItems() const {
    const LevelBoxPools pools = getActiveItemPools();
    RefVector<MergeItem> items;
    for (const MergeItemGroupCfg* group : pools.shortPool) appendFirstLevel(group, items);
    for (const MergeItemGroupCfg* group : pools.fullPool) appendFirstLevel(group, items);
    return items;
}

RefVector<MergeItemGroupCfg> MergeLevelBox::getCharacterItems() const {
    RefVector<MergeItemGroupCfg> characters = MergeCfg::current()->getAllItemGroupCfgs(MergeItemCategoryID::Character);
    const auto rank = [](const MergeItemGroupCfg* group) {
        // Characters missing from the table rank at its end, where the stable sort keeps them in
        // the order they came in.
        return std::ranges::find(kCharacterItemIDs, group->getItemID());
    };
    characters.stableSort([&](const auto* first, const auto* second) { return rank(first) < rank(second); });
    return characters;
}

void MergeLevelBox::describe(SavedFields& fields) {
    ValueData::describe(fields);
    fields.field(kCoderKeyLevelBoxOpenNum, openNum);
}

int MergeLevelBox::openConfigured(int boxes, LevelBoxOpening& opening) {
    const MergeLevelBoxCfg* cfg = MergeCfg::current()->getLevelBoxCfg();
    int opened = 0;
    // The run stops at the first index without configured contents, even if a higher one has some.
    for (; cfg && opened < boxes && cfg->getCfgRewards(openNum); ++opened) {
        opening.addConfigured(*cfg->getCfgRewards(openNum));
        change(openNum, cappedSum(openNum, 1));
    }
    return opened;
}

LevelBoxPools MergeLevelBox::getActiveItemPools() const {
    LevelBoxPools pools;
    MergeMapData* map = MergeMapData::current();
    if (!map) return pools;
    for (MergeItemGroupCfg* group : map->getActiveItemsForLevelBox()) {
        const bool enough = map->getItemGroupNum(group->getItemID(), true)->isEnoughNumToMaxLevel(0);
        (enough ? pools.fullPool : pools.shortPool).append(group);
    }
    return pools;
}
