/*
 * Holds stacks of items and a running total by item in `counts`, which addItem, removeItem and
 * removeLastItem keep in step with the entries. A lookup finds an entry by isSameItem, so adding
 * an item already held raises its number instead of making a second entry. Only the entries, the
 * display index and the position are saved; didRead rebuilds the totals from the entries.
 */
#include "merge/model/bubbles/MergeBubble.h"

#include "merge/model/SavedParts.h"
#include "merge/model/produce/MergeItemProduce.h"

int MergeBubble::getIndexOfItem(const MergeItem* item) const {
    for (int i = 0; i < std::ssize(items); ++i) {
        if (items[i]->isSameItem(item)) return i;
    }
    return kNoIndex;
}

MergeBubbleItem* MergeBubble::getBubbleItem(const MergeItem* item) const {
    return item && item->isValidItem() ? getItem(getIndexOfItem(item)) : nullptr;
}

void MergeBubble::addItem(const MergeItem* item, int count) {
    if (!item || !item->isValidItem() || count == 0) return;
    if (MergeBubbleItem* entry = getBubbleItem(item)) {
        entry->addNum(count);
    } else {
        items.append(makeRef<MergeBubbleItem>(item, count));
    }
    counts.add(item, count);
    dataChanged();
}

void MergeBubble::removeItem(const MergeItem* item, int count) {
    if (!item || !item->isValidItem() || count == 0 || isEmpty()) return;
    // First, since the item may be the very entry that goes.
    counts.remove(item, count);
    MergeBubbleItem* entry = getBubbleItem(item);
    if (!entry) return;
    entry->removeNum(count);
    if (entry->getNum() <= 0) items.remove(entry);
    dataChanged();
}

void MergeBubble::removeItems(const RefVector<MergeItem>& taken) {
    for (const MergeItem* item : taken) removeItem(item, 1);
}

void MergeBubble::removeLastItem() {
    if (isEmpty()) return;
    // Entries and totals must shrink together. The lower bound of 0 keeps a negative number from
    // raising the total.
    counts.remove(items.back(), std::max(items.back()->getNum(), 0));
    items.removeLast();
}

void MergeBubble::addProducedItemFromMergeItem(MergeItem* producer) {
    MergeItemProduce* record = producer ? producer->getProduceItem() : nullptr;
    if (!record || record->getProducedNum() < 1 || !record->getProduceMergeItem()) return;
    if (record->getProduceCfg()->getReward()->isEmpty()) return;
    addItem(record->getProduceMergeItem(), record->getProducedNum());
    // Comes last, since the item and its number are read from the record that this clears.
    record->clearAndStopProduce();
}

void MergeBubble::enterNextDisplayIndex() {
    // With three items 0 leads to 1, 1 to 2, and 2 back to 0; from kNoIndex it also starts at 0.
    const bool hasNext = displayIndex >= 0 && displayIndex < std::ssize(items) - 1;
    change(displayIndex, hasNext ? displayIndex + 1 : 0);
}

void MergeBubble::enterDisplayIndex(int index) {
    if (index == kNoIndex) {
        // Set directly, not through change() as the other indexes are.
        displayIndex = index;
    } else if (index == 0 || getItem(index)) {
        change(displayIndex, index);
    }
}

// A new number inside an entry also counts as a change of the bubble.
bool MergeBubble::isCoderNeed() const { return SavedEntry::isCoderNeed() || haveChanges(items); }

void MergeBubble::coderCompleted() {
    SavedEntry::coderCompleted();
    markSaved(items);
}

void MergeBubble::describe(SavedFields& fields) {
    describeListWhere(fields, "1", items, [](const MergeBubbleItem& entry) { return entry.getNum() > 0; });
    fields.positive("2", displayIndex);
    describePosition(fields, "3", "4", position);
}

void MergeBubble::didRead() {
    // Cleared first, so that reading again does not count the entries twice.
    counts.clear();
    for (const MergeBubbleItem* entry : items) counts.add(entry, entry->getNum());
}
