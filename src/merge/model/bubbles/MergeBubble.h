#pragma once

#include "merge/model/bubbles/MergeBubbleItem.h"
#include "merge/model/items/MergeItemGroupNum.h"

// Items that wait for a tile. A bubble shows one of them at a time, and a tap takes that one out.
class MergeBubble : public SavedEntry {
public:
    // How far bubbles keep inside the edges of the map.
    static constexpr float kBubbleDisplayMinEdge = 85;
    static constexpr int kNoIndex = -1;

    explicit MergeBubble(const MergeItem* item = nullptr) { addItem(item, 1); }

    // Oldest first.
    const RefVector<MergeBubbleItem>& getItems() const { return items; }
    bool isEmpty() const { return items.empty(); }
    MergeBubbleItem* getItem(int index) const { return items.at(index); }
    int getIndexOfItem(const MergeItem* item) const;
    MergeBubbleItem* getBubbleItem(const MergeItem* item) const;
    MergeItemGroupNum* getItemGroupNum(MergeItemID id) { return counts.of(id); }

    // Items that are not valid are passed over.
    void addItem(const MergeItem* item, int count);
    void removeItem(const MergeItem* item, int count);
    // One of each.
    void removeItems(const RefVector<MergeItem>& taken);
    void removeLastItem();
    // Empties a producer into the bubble.
    void addProducedItemFromMergeItem(MergeItem* producer);

    int getDisplayIndex() const { return displayIndex; }
    MergeBubbleItem* getDisplayItem() const { return getItem(displayIndex); }
    void enterNextDisplayIndex();
    // An index beyond the items is ignored.
    void enterDisplayIndex(int index);

    const Vec2& getPosition() const { return position; }
    void setPosition(const Vec2& value) { change(position, value); }

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    RefVector<MergeBubbleItem> items;
    int displayIndex = 0;
    Vec2 position;
    MergeItemCounts counts;
};
