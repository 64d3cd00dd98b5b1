/*
 * Sorts item nodes by level and notes a level as mergeable at the moment its list reaches the
 * merge size, so that both getters pick only among levels known to have enough.
 */
#include "merge/rules/MergeMapMergeItemGroup.h"

#include "framework/core/QNRandom.h"
#include "merge/model/items/MergeItem.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/items/MergeItemNode.h"

#include <algorithm>

MergeMapMergeItemGroup::MergeMapMergeItemGroup(MergeItemID id) : itemID(id) {}
MergeMapMergeItemGroup::~MergeMapMergeItemGroup() = default;

void MergeMapMergeItemGroup::addMergeItemNode(MergeItemNode* node) {
    if (!node || !node->getItem()) return;
    const int level = node->getItem()->getLevel();
    RefVector<MergeItemNode>& nodes = nodesByLevel[level];
    if (nodes.contains(node)) return;
    nodes.append(node);
    // Tested for equality, so that the level is noted just once: further nodes add no second
    // entry, which would make the level likelier in the random pick.
    if (std::ssize(nodes) == MergeMatchingGroup::kItemsPerMerge) mergeableLevels.push_back(level);
}

RefVector<MergeItemNode> MergeMapMergeItemGroup::getRandomCanMergeItems() const {
    if (!hasCanMergeItems()) return {};
    const int last = static_cast<int>(mergeableLevels.size()) - 1;
    return nodesByLevel.at(mergeableLevels[quarn2d::QNRandom::randomIntBetween(0, last)]);
}

RefVector<MergeItemNode> MergeMapMergeItemGroup::getMaxLevelCanMergeItems() const {
    if (!hasCanMergeItems()) return {};
    return nodesByLevel.at(std::ranges::max(mergeableLevels));
}
