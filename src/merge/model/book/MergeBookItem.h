#pragma once

#include "engine/base/Ref.h"
#include "merge/model/items/MergeItemID.h"

class MergeItemCfg;

// One level of one item kind in the book.
class MergeBookItem : public Ref {
public:
    // A discovered level waits with its reward until that is claimed.
    enum class Status : int { Locked, Unlocked, Claimed };

    MergeBookItem(MergeItemID itemID, int level, Status status) : itemID(itemID), level(level), status(status) {}

    MergeItemID getItemID() const { return itemID; }
    int getLevel() const { return level; }
    MergeItemCfg* getItemCfg() const;
    Status getStatus() const { return status; }
    void setStatus(Status value) { status = value; }

private:
    MergeItemID itemID;
    int level;
    Status status;
};
