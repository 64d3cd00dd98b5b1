#pragma once

#include "engine/base/Ref.h"
#include "engine/base/RefVector.h"

class MergeItemNode;
class MergeResultGroup;
class MergeTilePos;

// The items of one merge: the one that was dropped on, the dropped one, and those found around them. Every three become
// one item of the next level.
class MergeMatchingGroup : public Ref {
public:
    static constexpr int kItemsPerMerge = 3;

    // A merge that a fresh item starts by itself has no dragged item.
    MergeMatchingGroup(MergeTilePos* targetPos, MergeItemNode* targetItem, MergeItemNode* dragItem);
    ~MergeMatchingGroup() override;

    // Where the result is to stand.
    MergeTilePos* getTargetPos() const { return targetPos; }
    MergeItemNode* getTargetItem() const { return targetItem; }
    MergeItemNode* getDragItem() const { return dragItem; }
    // In the order in which they joined.
    const RefVector<MergeItemNode>& getMatchedItems() const { return matchedItems; }

    // Whether it may join; false for a member.
    bool isMatching(const MergeItemNode* node) const;
    void addMatchedItem(MergeItemNode* node);
    // Whether the dragged item is the joker.
    bool hasDiamondMaxLevel() const;
    bool isEnoughNumToMerge() const;
    // A very large merge, or one that makes the best item of its kind.
    bool isIncredibleMerge() const;

    // 1 for a drop, and one more for each merge that follows by itself. Set before the result is asked for.
    int getMergeCombo() const { return mergeCombo; }
    void setMergeCombo(int combo) { mergeCombo = combo; }
    // Worked out once; null for too few items.
    MergeResultGroup* checkMergeResult();

private:
    void addLevelUps(int count);
    void splitMembers(int staying);

    RefPtr<MergeTilePos> targetPos;
    RefPtr<MergeItemNode> targetItem;
    RefPtr<MergeItemNode> dragItem;
    RefVector<MergeItemNode> matchedItems;
    RefVector<MergeItemNode> diamondItems;
    RefVector<MergeItemNode> ordinaryItems;
    int mergeCombo = 1;
    RefPtr<MergeResultGroup> result;
};
