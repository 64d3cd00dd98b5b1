/*
 * Answers for the producers of one kind on one land by walking their production records. One
 * private walk serves the sums, the fullness, the dates, the sorting into due and stopped, and the
 * halt. Members without a record take no part in it. The two explicit instances at the end let the
 * template bodies stay in this file.
 */
#include "merge/model/produce/MergeProduceGroup.h"

#include "data/Amounts.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/items/MergeItem.h"

template <class Member> template <class Visit> void MergeProduceGroup<Member>::forEachRecord(Visit visit) const {
    for (const auto& [key, member] : members) {
        if (MergeItemProduce* record = member->getProduceItem()) visit(member.get(), *record);
    }
}

template <class Member> int MergeProduceGroup<Member>::getTotalProducedNum() const {
    int total = 0;
    forEachRecord([&](Member*, const MergeItemProduce& record) { total = cappedSum(total, record.getProducedNum()); });
    return total;
}

// With no records the answer is true, so an empty group never counts as having room.
template <class Member> bool MergeProduceGroup<Member>::isAllItemsFull() const {
    bool full = true;
    forEachRecord([&](Member*, const MergeItemProduce& record) { full = full && record.isFull(); });
    return full;
}

template <class Member> double MergeProduceGroup<Member>::getNextProduceDate() const {
    double date = MergeItemProduce::kNoDate;
    forEachRecord([&](Member*, const MergeItemProduce& record) {
        date = MergeItemProduce::earlier(date, record.getNextProduceDate());
    });
    return date;
}

// Adds to the lists and never clears them, so one MergeDueProducers can gather several groups. Two
// producers with 2 and 3 periods passed add two entries and 5 to readyNum.
template <class Member> void MergeProduceGroup<Member>::getReadyAndStopProduceItems(MergeDueProducers& due) const {
    forEachRecord([&](Member* member, MergeItemProduce& record) {
        if (!record.isRunning() && !record.isFull()) {
            due.stopped.push_back(member);
        } else if (const int periods = record.getReadyToProduceNum(); periods > 0) {
            due.ready.push_back(member);
            due.readyNum += periods;
        }
    });
}

template <class Member> void MergeProduceGroup<Member>::stopProduce() {
    forEachRecord([](Member*, MergeItemProduce& record) { record.stopProduce(); });
}

template class MergeProduceGroup<MergeItem>;
template class MergeProduceGroup<MergeBuildSlotData>;
