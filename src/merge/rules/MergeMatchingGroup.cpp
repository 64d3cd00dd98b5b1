/*
 * Gathers the items of one merge, beginning with the target and the dragged one, and works out
 * what comes of them. Each member is held once in matchedItems and once more among either the
 * jokers or the ordinary items, which splitMembers() treats differently. checkMergeResult() builds
 * the result once and then returns the same one, so members and mergeCombo must be complete before
 * it first succeeds.
 */
#include "merge/rules/MergeMatchingGroup.h"

#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemTypeCfg.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/tiles/MergeTilePos.h"
#include "merge/rules/MergeResultGroup.h"
#include "merge/view/items/MergeItemNode.h"

namespace {
constexpr std::size_t kIncredibleNum = 9;

MergeItem* itemOf(const MergeItemNode* node) { return node ? node->getItem() : nullptr; }

bool isJoker(const MergeItemNode* node) { return itemOf(node) && itemOf(node)->isDiamondMaxLevel(); }

// The best treasure or box is nothing special.
bool isWorthCheering(MergeItemCategoryID category) {
    using enum MergeItemCategoryID;
    return category == Character || category == Animal || category == Plant || category == Material ||
           category == Special;
}
}

MergeMatchingGroup::MergeMatchingGroup(MergeTilePos* targetPos, MergeItemNode* targetItem, MergeItemNode* dragItem)
    : targetPos(targetPos), targetItem(targetItem), dragItem(dragItem) {
    addMatchedItem(targetItem);
    addMatchedItem(dragItem);
}

MergeMatchingGroup::~MergeMatchingGroup() = default;

bool MergeMatchingGroup::isMatching(const MergeItemNode* node) const {
    return node && itemOf(targetItem) && !matchedItems.contains(node) &&
           itemOf(targetItem)->isMatching(node->getItem(), hasDiamondMaxLevel());
}

void MergeMatchingGroup::addMatchedItem(MergeItemNode* node) {
    if (!node || matchedItems.contains(node)) return;
    matchedItems.append(node);
    (isJoker(node) ? diamondItems : ordinaryItems).append(node);
}

bool MergeMatchingGroup::hasDiamondMaxLevel() const { return isJoker(dragItem); }

bool MergeMatchingGroup::isEnoughNumToMerge() const {
    return std::ssize(matchedItems) >= kItemsPerMerge && itemOf(targetItem);
}

bool MergeMatchingGroup::isIncredibleMerge() const {
    // Size alone decides here, before the target is looked at.
    if (matchedItems.size() >= kIncredibleNum) return true;
    if (!isEnoughNumToMerge()) return false;
    const MergeItem* item = itemOf(targetItem);
    const MergeItemTypeCfg* type = item->getMergeItemTypeCfg();
    // The target is one level below the top, so this merge yields the highest: level 9 where the
    // maximum is 10.
    return type && item->getLevel() == type->getMaxLevel() - 1 && isWorthCheering(type->getCategoryID());
}

MergeResultGroup* MergeMatchingGroup::checkMergeResult() {
    if (result || !isEnoughNumToMerge()) return result;
    result = makeRef<MergeResultGroup>();
    const int members = static_cast<int>(matchedItems.size());
    // Were kItemsPerMerge 3, 8 members would give 2 level-ups and leave 2 staying. A target with
    // no next level gives 0, so the number staying is that of all members.
    const int levelUps = itemOf(targetItem)->getNextLevelItemCfg() ? members / kItemsPerMerge : 0;
    addLevelUps(levelUps);
    splitMembers(members - levelUps * kItemsPerMerge);
    return result;
}

void MergeMatchingGroup::addLevelUps(int count) {
    for (int i = 0; i < count; ++i) {
        const auto item = makeRef<MergeItem>(itemOf(targetItem)->getNextLevelItemCfg());
        result->addLevelUpItem(MergeItemNode::create(item, nullptr, true));
        result->addMergeExp(MergeResultGroup::kMergeExpOneMerge);
        if (MergeItemProduce* produce = item->getProduceItem()) produce->fillToFullStatus();
    }
    // Granted once for the whole merge, however many level-ups it has; a combo of 1 earns nothing.
    if (count > 0 && mergeCombo > 1)
        result->addComboExp(mergeCombo == 2 ? MergeResultGroup::kMergeExpFirstCombo
                                            : MergeResultGroup::kMergeExpOtherCombo);
}

// A joker that was not needed is the first to stay.
void MergeMatchingGroup::splitMembers(int staying) {
    // Jokers go first and use up the places to stay. With 5 members, one a dragged joker, and 2
    // staying, the joker and the first ordinary item remain and the other three are cleared.
    for (MergeItemNode* node : diamondItems) {
        if (hasDiamondMaxLevel() && staying > 0) {
            result->addRemainItem(node);
            --staying;
        } else {
            result->addClearItem(node);
        }
    }
    for (MergeItemNode* node : ordinaryItems) {
        if (staying-- > 0) {
            result->addRemainItem(node);
        } else {
            result->addClearItem(node);
            // Only ordinary items that are cleared pass on what they have produced; those that
            // stay keep it out of the result.
            result->addProducedItemsFromClearedItem(node);
        }
    }
}
