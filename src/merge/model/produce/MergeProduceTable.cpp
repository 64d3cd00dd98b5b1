/*
 * Sorts the producers of one land into groups by what they make, and passes questions about a kind
 * to its group. The same helpers find the kind and the key when a member is entered and when it is
 * removed, so both reach the same place as long as the member has not changed between.
 */
#include "merge/model/produce/MergeProduceTable.h"

namespace {

int keyOf(const MergeItem& item) { return item.getTileKey(); }
int keyOf(const MergeBuildSlotData& slot) { return slot.getSlotID(); }

bool isAtWork(const MergeItem& item) { return item.isInTilePage(); }
bool isAtWork(const MergeBuildSlotData& slot) { return slot.isBuilt(); }

// None stands for a null member, one not at work and one that makes nothing; no group is ever
// stored under it.
template <class Member> MergeItemID productOf(Member* member) {
    return member && isAtWork(*member) ? member->getProduceItemID() : MergeItemID::None;
}

}

template <class Member> void MergeProduceTable<Member>::addProduceItem(Member* member) {
    const MergeItemID id = productOf(member);
    if (id == MergeItemID::None) return;
    if (!groups.contains(id)) groups.set(id, makeRef<Group>(id));
    groups.get(id)->set(keyOf(*member), member);
}

// Call this while the member is still at work and has its old key: afterwards productOf answers
// None, or the key points elsewhere, and the entry stays.
template <class Member> void MergeProduceTable<Member>::removeProduceItem(Member* member) {
    if (Group* group = groups.get(productOf(member))) group->erase(keyOf(*member));
}

template <class Member> int MergeProduceTable<Member>::getProducedNum(MergeItemID id) const {
    const Group* group = groups.get(id);
    return group ? group->getTotalProducedNum() : 0;
}

// A kind without a group counts as full, since there is nothing here that could make more.
template <class Member> bool MergeProduceTable<Member>::isAllItemsFull(MergeItemID id) const {
    const Group* group = groups.get(id);
    return !group || group->isAllItemsFull();
}

template <class Member> double MergeProduceTable<Member>::getNextProduceDate() const {
    double date = MergeItemProduce::kNoDate;
    for (const auto& [id, group] : groups) date = MergeItemProduce::earlier(date, group->getNextProduceDate());
    return date;
}

template <class Member>
void MergeProduceTable<Member>::getReadyAndStopProduceItems(MergeItemID id, MergeDueProducers& due) const {
    if (const Group* group = groups.get(id)) group->getReadyAndStopProduceItems(due);
}

template <class Member> void MergeProduceTable<Member>::stopProduce(MergeItemID id) {
    if (Group* group = groups.get(id)) group->stopProduce();
}

template class MergeProduceTable<MergeItem>;
template class MergeProduceTable<MergeBuildSlotData>;
