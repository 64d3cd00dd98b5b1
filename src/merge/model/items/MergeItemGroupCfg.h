/*
 * Keeps a kind's shared type beside a map of its levels, both filled by the constructor from one
 * record; the highest level is asked of the type, not of the map.
 */
#pragma once

#include "engine/base/RefMap.h"
#include "merge/model/items/MergeItemCfg.h"

// One item kind with all its levels.
class MergeItemGroupCfg : public Ref {
public:
    explicit MergeItemGroupCfg(const quarn2d::QNDictionary* entry);

    MergeItemTypeCfg* getItemType() const { return type; }
    MergeItemID getItemID() const { return type->getItemID(); }
    int getMaxLevel() const { return type->getMaxLevel(); }
    MergeItemCfg* getItemCfg(int level) const { return levels.get(level); }

private:
    RefPtr<MergeItemTypeCfg> type;
    RefMap<int, MergeItemCfg> levels;
};
