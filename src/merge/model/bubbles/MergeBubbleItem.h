/*
 * Gives a merge item a number, so that equal items in a bubble can share one entry.
 */
#pragma once

#include "data/Amounts.h"
#include "merge/model/items/MergeItem.h"

// So many of one item in a bubble.
class MergeBubbleItem : public MergeItem {
public:
    explicit MergeBubbleItem(MergeItemID id = MergeItemID::None, int level = 1) : MergeItem(id, level) {}
    MergeBubbleItem(const MergeItem* item, int count) : MergeItem(item), num(count) {}

    int getNum() const { return num; }
    void addNum(int count) { change(num, cappedSum(num, count)); }
    // The entry stays in its bubble even at 0; MergeBubble::removeItem() takes it out.
    void removeNum(int count) { change(num, cappedDifference(num, count)); }

protected:
    void describe(SavedFields& fields) override;

private:
    int num = 1;
};
