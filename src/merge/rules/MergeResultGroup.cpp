/*
 * Gathers what one merge brings about in separate node lists, along with the records of its heal
 * experience. Callers enter nodes as they settle their fate, and the queries answer from what has
 * been entered so far. A result without a tile goes into a list and into a bubble that is made at
 * the first such node. The stock of a cleared producer is turned into new nodes before the
 * producer is stopped.
 */
#include "merge/rules/MergeResultGroup.h"

#include "data/player/rewards/Reward.h"
#include "merge/model/SavedParts.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeHealExp.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/view/items/MergeItemNode.h"

MergeResultGroup::MergeResultGroup() = default;
MergeResultGroup::~MergeResultGroup() = default;

void MergeResultGroup::add(Items& list, MergeItemNode* node, bool unique) {
    if (!unique || !list.contains(node)) list.append(node);
}

void MergeResultGroup::addMergedBubbleItem(MergeItemNode* node, bool unique) {
    if (!node) return;
    add(mergedBubbles, node, unique);
    if (!extraBubble) extraBubble = makeRef<MergeBubble>();
    extraBubble->addItem(node->getItem(), 1);
}

void MergeResultGroup::addProducedItemsFromClearedItem(MergeItemNode* node) {
    if (!node || !node->hasProducedItems()) return;
    MergeItemProduce* produce = node->getProduceItem();
    const MergeItem* product = produce->getProduceMergeItem();
    // An unconfigured product or an empty reward ends it here, before the producer is emptied.
    if (!product || !product->getMergeItemCfg() || produce->getProduceCfg()->getReward()->isEmpty()) return;

    // A later producer that gets this far overwrites the ID, so the last one counts.
    releasedItemID = produce->getProduceItemID();
    for (int i = 0; i < produce->getProducedNum(); ++i)
        addProducedItem(MergeItemNode::create(makeRef<MergeItem>(product->getMergeItemCfg()), nullptr, true));
    produce->clearAndStopProduce();
}

MergeItemID MergeResultGroup::getProducedItemIDMergedNew() const {
    return levelUpItems.empty() ? MergeItemID::None : levelUpItems.front()->getProduceItemID();
}

void MergeResultGroup::addHealExpResult(MergeHealExp* record) { healExpResults.append(record); }

RefVector<MergeHealExp> MergeResultGroup::getAllHealExpFromItem(const MergeItem* item) const {
    return partsWhere(healExpResults, [item](const MergeHealExp& record) {
        return record.getSourceType() == MergeHealExp::SourceType::Merge && record.getSourceMergeItem() == item;
    });
}

RefVector<MergeHealExp> MergeResultGroup::getAllHealExpFromCombo() const {
    return partsWhere(healExpResults, [this](const MergeHealExp& record) {
        // Without combo experience nothing matches, even if combo records were entered.
        return comboExp > 0 && record.getSourceType() == MergeHealExp::SourceType::Combo;
    });
}
