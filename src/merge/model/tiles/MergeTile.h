#pragma once

#include "data/Amounts.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/tiles/MergeTileStatus.h"

class MergeArea;
class MergeTileCfg;

// One tile of a land. An item that is larger than a tile is held by every tile under it, and saved with the left bottom
// one.
class MergeTile : public SavedEntry {
public:
    MergeTile(const MergeTileCfg* cfg, bool locked);
    // In play. The item is put at the position.
    explicit MergeTile(MergeTilePos* pos, MergeItem* item = nullptr);
    // Not valid until it has read its place from a saved form.
    MergeTile(int mapID, int landID, int areaID);

    MergeTilePos* getTilePos() const { return pos; }
    bool isValidTile() const { return pos && pos->isValid(); }
    int getMapID() const { return pos ? pos->getMapID() : 0; }
    int getLandID() const { return pos ? pos->getLandID() : 0; }
    int getAreaID() const { return pos ? pos->getAreaID() : 0; }
    int getX() const { return pos ? pos->getX() : MergeTilePos::kInvalidPos; }
    int getY() const { return pos ? pos->getY() : MergeTilePos::kInvalidPos; }
    int getTileKey() const { return pos ? pos->getKey() : MergeTilePos::kInvalidKey; }
    bool isSameTile(const MergeTile* other) const {
        return other == this || (other && pos && pos->isSamePos(other->pos));
    }
    bool isTileInArea(const MergeArea* area) const;

    // An item that is not valid counts as none.
    MergeItem* getMergeItem() const { return item && item->isValidItem() ? item.get() : nullptr; }
    bool hasMergeItem() const { return getMergeItem() != nullptr; }
    bool isEmpty() const { return !hasMergeItem(); }
    // Whether this is the one tile of its item through which the item is counted and saved.
    bool isItemAnchor() const { return hasMergeItem() && (item->isSingleTile() || item->isLeftBottomTile(this)); }
    void setMergeItem(MergeItem* value) { change(item, value); }
    void removeMergeItem() { setMergeItem(nullptr); }
    // While the tiles are being built, when this is no change to save.
    void initMergeItem(MergeItem* value) { item = value; }

    MergeTileStatus getStatus() const { return status; }
    void setStatus(MergeTileStatus value) { change(status, value); }
    bool isInPlay() const { return status == MergeTileStatus::Unlocked; }

    // The tiles under a larger item heal together instead.
    bool isHealingSingleTile() const { return isEmpty() || item->isSingleTile(); }
    bool isHealed() const { return isInPlay() || healNum >= maxHealNum; }
    int getHealNum() const { return healNum; }
    int getMaxHealNum() const { return maxHealNum; }
    int getRemainHealNum() const { return cappedDifference(maxHealNum, healNum); }
    // It may come to hold more than it needs.
    void addHealNum(int amount);

    // A tile under its cloud follows a newer configuration, as long as no larger item is concerned.
    void checkUpdateTileCfg(const MergeTileCfg* cfg);

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;

private:
    RefPtr<MergeTilePos> pos;
    RefPtr<MergeItem> item;
    MergeTileStatus status = MergeTileStatus::Unlocked;
    int healNum = 0;
    int maxHealNum = 0;
};
