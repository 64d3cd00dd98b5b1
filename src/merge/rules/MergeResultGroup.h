#pragma once

#include "engine/base/Ref.h"
#include "engine/base/RefVector.h"
#include "merge/model/items/MergeItemID.h"

class MergeBubble;
class MergeHealExp;
class MergeItem;
class MergeItemNode;

// What comes of a merge: the items that appear, stay and go, and the heal experience with the records of where it went.
class MergeResultGroup : public Ref {
public:
    using Items = RefVector<MergeItemNode>;

    // For each new item.
    static constexpr int kMergeExpOneMerge = 10;
    // Once for the second merge of a chain, and for each later one.
    static constexpr int kMergeExpFirstCombo = 3;
    static constexpr int kMergeExpOtherCombo = 5;

    MergeResultGroup();
    ~MergeResultGroup() override;

    const Items& getLevelUpItems() const { return levelUpItems; }
    const Items& getRemainItems() const { return remainItems; }
    const Items& getClearItems() const { return clearItems; }
    // What the cleared producers still held.
    const Items& getProducedItems() const { return producedItems; }
    // Bystanders whose tiles the result needs.
    const Items& getMoveOutItems() const { return moveOutItems; }
    // Results that found no tile, and the bubble that holds them instead; null while there is none.
    const Items& getMergedBubbles() const { return mergedBubbles; }
    MergeBubble* getExtraBubble() const { return extraBubble; }

    // `unique` leaves out a node that is in the list already.
    void addLevelUpItem(MergeItemNode* node, bool unique = false) { add(levelUpItems, node, unique); }
    void addRemainItem(MergeItemNode* node, bool unique = false) { add(remainItems, node, unique); }
    void addClearItem(MergeItemNode* node, bool unique = false) { add(clearItems, node, unique); }
    void addProducedItem(MergeItemNode* node, bool unique = false) { add(producedItems, node, unique); }
    void addMoveOutItem(MergeItemNode* node, bool unique = false) { add(moveOutItems, node, unique); }
    void addMergedBubbleItem(MergeItemNode* node, bool unique = false);
    void addProducedItemsFromClearedItem(MergeItemNode* node);

    // What a cleared producer has let go of, and what the new item makes.
    MergeItemID getProducedItemIDReleased() const { return releasedItemID; }
    MergeItemID getProducedItemIDMergedNew() const;

    void addMergeExp(int amount) { mergeExp += amount; }
    void addComboExp(int amount) { comboExp += amount; }
    void takeOutMergeExp(int amount) { mergeExpTakenOut += amount; }
    void takeOutComboExp(int amount) { comboExpTakenOut += amount; }
    int getRemainMergeExp() const { return mergeExp - mergeExpTakenOut; }
    int getRemainComboExp() const { return comboExp - comboExpTakenOut; }

    void addHealExpResult(MergeHealExp* record);
    RefVector<MergeHealExp> getAllHealExpFromItem(const MergeItem* item) const;
    RefVector<MergeHealExp> getAllHealExpFromCombo() const;

private:
    static void add(Items& list, MergeItemNode* node, bool unique);

    Items levelUpItems;
    Items remainItems;
    Items producedItems;
    Items moveOutItems;
    Items mergedBubbles;
    Items clearItems;
    RefPtr<MergeBubble> extraBubble;
    int mergeExp = 0;
    int mergeExpTakenOut = 0;
    int comboExp = 0;
    int comboExpTakenOut = 0;
    RefVector<MergeHealExp> healExpResults;
    MergeItemID releasedItemID = MergeItemID::None;
};
