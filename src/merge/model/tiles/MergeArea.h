#pragma once

#include "engine/base/RefMap.h"
#include "merge/model/tiles/MergeTile.h"

class MergeAreaCfg;
class MergeAreaCloudCfg;

// The tiles of one area that are not in play yet: all of them under the cloud, and afterwards those that still heal.
// The land's page takes over each tile that is done, and drops the area when it is empty.
class MergeArea : public SavedData {
public:
    explicit MergeArea(MergeAreaCfg* cfg);
    // To be read from a saved form.
    MergeArea(int mapID, int landID);
    ~MergeArea() override;

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getAreaID() const { return areaID; }
    bool isSameArea(const MergeArea* other) const;
    MergeAreaCfg* getAreaCfg() const;
    MergeAreaCloudCfg* getAreaCloudCfg() const;
    void checkUpdateAreaCfg(const MergeAreaCfg* newer);

    const RefVector<MergeTile>& getTiles() const { return tiles; }
    MergeTile* getTile(int x, int y) const { return tilesByKey.get(MergeTilePos::getKey(x, y)); }
    bool isEmpty() const { return tiles.empty(); }
    int getMaxX() const { return maxX; }
    int getMaxY() const { return maxY; }
    int getTotalTilesNum() const { return totalTilesNum; }
    int getHealedTilesNum() const { return cappedDifference(totalTilesNum, std::ssize(tiles)); }
    void removeActiveTiles(const RefVector<MergeTile>& done);

    bool isLocked() const { return locked; }
    void unlock();
    // What the cloud has uncovered, for its animation. Not saved.
    const RefVector<MergeTile>& getAllUnlockedTiles() const { return unlockedTiles; }

    // Under a larger item these speak of all its tiles together. The amounts are 0 for a tile of another area.
    int getHealExpForTile(const MergeTile* tile) const { return sumFor(tile, &MergeTile::getHealNum); }
    int getMaxHealExpForTile(const MergeTile* tile) const { return sumFor(tile, &MergeTile::getMaxHealNum); }
    int getMaxRemainHealExpForTile(const MergeTile* tile) const { return sumFor(tile, &MergeTile::getRemainHealNum); }
    bool isTileHealed(const MergeTile* tile) const;
    bool isItemInTileHealed(const MergeItem* item) const;
    void activateHealedTile(MergeTile* tile);

    bool isRewardsClaimed() const { return rewardsClaimed; }
    bool hasRewardsToClaim() const;
    void claimRewards() { change(rewardsClaimed, true); }

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { indexTiles(); }

private:
    using Amount = int (MergeTile::*)() const;

    void initTiles();
    void indexTiles();
    void initMultiTileItem(MergeItem* item);
    int sumFor(const MergeTile* tile, Amount amount) const;
    int sumUnder(const MergeItem& item, Amount amount) const;

    int mapID = 0;
    int landID = 0;
    int areaID = 0;
    int maxX = 0;
    int maxY = 0;
    bool locked = false;
    bool rewardsClaimed = false;
    RefVector<MergeTile> tiles;
    RefMap<int, MergeTile> tilesByKey;
    RefVector<MergeTile> unlockedTiles;
    int totalTilesNum = 0;
    mutable RefPtr<MergeAreaCfg> cfg;
};
