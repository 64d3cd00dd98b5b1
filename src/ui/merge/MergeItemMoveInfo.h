#pragma once

#include "engine/base/Ref.h"

// What an item's node knows while the item waits to be presented.
class MergeItemMoveInfo : public Ref {
public:
    static MergeItemMoveInfo* create() { return makeValue<MergeItemMoveInfo>(); }

    // New to the item book.
    bool getIsNewItem() const { return newItem; }
    void setIsNewItem(bool value) { newItem = value; }

private:
    bool newItem = false;
};
