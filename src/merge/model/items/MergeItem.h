#pragma once

#include "engine/base/Geometry.h"
#include "merge/model/items/MergeItemID.h"
#include "merge/model/items/MergeTapTipType.h"
#include "merge/model/produce/MergeProduceDelegate.h"
#include "merge/model/tiles/MergeTilePos.h"

class MergeItemBoxCfg;
class MergeItemCfg;
class MergeItemTypeCfg;
class MergeTile;

// An item kind at a level, on the map or on its way there. An item that the configuration does not know covers one tile
// and can be neither merged nor sold.
class MergeItem : public SavedEntry, public MergeProduceDelegate {
public:
    MergeItem(MergeItemID id, int level);
    MergeItem(MergeTilePos* pos, MergeItemID id, int level);
    // Takes kind and level only. Here and with a null configuration, null gives an item that is not valid.
    explicit MergeItem(const MergeItem* other);
    explicit MergeItem(MergeItemCfg* cfg);
    MergeItem(MergeTilePos* pos, MergeItemCfg* cfg);
    ~MergeItem() override;

    MergeItemID getItemID() const { return itemID; }
    int getLevel() const { return level; }
    bool isValidItem() const { return itemID != MergeItemID::None && level > 0; }
    bool isSameItem(const MergeItem* other) const { return other && other->itemID == itemID && other->level == level; }
    bool isDiamondMaxLevel() const { return itemID == MergeItemID::Diamond && isMaxLevel(); }
    bool isDiamondNotMaxLevel() const { return itemID == MergeItemID::Diamond && !isMaxLevel(); }
    bool isGeniesHome() const { return itemID == MergeItemID::GeniesHome; }
    bool isLevelBox() const { return itemID == MergeItemID::LevelBox; }
    bool isFreeBox() const { return itemID == MergeItemID::FreeBox; }
    bool isCharacter() const;
    bool isBox() const { return getBoxCfg() != nullptr; }

    MergeItemCfg* getMergeItemCfg() const;
    MergeItemTypeCfg* getMergeItemTypeCfg() const;
    MergeItemBoxCfg* getBoxCfg() const;
    MergeItemCfg* getNextLevelItemCfg() const;

    bool isMaxLevel() const;
    bool isMergeable() const;
    // Whether the other may join this one in a merge. With `allowDiamond` a diamond of the highest level stands in for
    // anything but the genies' home, a character or a lesser diamond.
    bool isMatching(const MergeItem* other, bool allowDiamond) const;

    // The left bottom tile; null off the map.
    MergeTilePos* getTilePos() const { return tilePos; }
    // Stays when the item leaves the map.
    MergeTilePos* getLastTilePos() const { return lastTilePos; }
    void setTilePos(MergeTilePos* pos) { lastTilePos = tilePos = pos; }
    void removeTilePos() { tilePos = nullptr; }
    int getMapID() const { return tilePos ? tilePos->getMapID() : 0; }
    int getLandID() const { return tilePos ? tilePos->getLandID() : 0; }
    int getPosX() const { return tilePos ? tilePos->getX() : MergeTilePos::kInvalidPos; }
    int getPosY() const { return tilePos ? tilePos->getY() : MergeTilePos::kInvalidPos; }
    int getTileKey() const { return tilePos ? tilePos->getKey() : MergeTilePos::kInvalidKey; }
    bool isInTilePage() const { return tilePos && tilePos->isValid(); }
    bool isLeftBottomTile(const MergeTile* tile) const;
    bool isLeftBottomTilePos(const MergeTilePos* pos) const { return tilePos && tilePos->isSamePos(pos); }

    // The tiles that the item covers, and those around them.
    int getWidth() const;
    int getHeight() const;
    bool isSingleTile() const;
    MergeTileKeys getTileKeys() const;
    RefVector<MergeTilePos> getAllTilePos() const;
    RefVector<MergeTilePos> getTilePosAroundItem(bool withCorners) const;

    Vec2 getAnchor() const;
    Vec2 getCenterAnchor() const;
    float getTopAnchorX() const;
    // The amount written on an item that is collected; 0 for none.
    int getDisplayCollectNum() const;
    MergeTapTipType getDisplayTapTipType() const;
    int getSellPrice() const;
    bool canSell() const { return getSellPrice() >= 0; }

    MergeItemProduce* getProduceItem() override;

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    bool refusesDiamond() const { return isGeniesHome() || isCharacter() || isDiamondNotMaxLevel(); }

    RefPtr<MergeTilePos> tilePos;
    RefPtr<MergeTilePos> lastTilePos;
    MergeItemID itemID = MergeItemID::None;
    int level = 1;
    RefPtr<MergeItemProduce> produce;
    mutable RefPtr<MergeItemCfg> cfg;
};
