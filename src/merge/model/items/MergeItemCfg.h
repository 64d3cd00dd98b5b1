#pragma once

#include "engine/base/RefPtr.h"
#include "merge/model/items/MergeItemTypeCfg.h"
#include "merge/model/items/MergeRectsCfg.h"
#include "merge/model/items/MergeTapTipType.h"

class MergeItemBoxCfg;
class MergeItemCollectCfg;
class MergeItemProduceCfg;

// One level of one item kind: its size, its picture, its prices, and what it does when tapped.
class MergeItemCfg : public Ref {
public:
    static constexpr Vec2 kDefaultAnchor{0.5f, 0.5f};
    static constexpr int kNotForSale = -1;

    MergeItemCfg(MergeItemTypeCfg* type, const quarn2d::QNDictionary* entry);

    MergeItemTypeCfg* getItemType() const { return type; }
    MergeItemID getItemID() const { return type ? type->getItemID() : MergeItemID::None; }
    int getLevel() const { return level; }
    int getMaxLevel() const { return type ? type->getMaxLevel() : level; }
    bool isMaxLevel() const { return level >= getMaxLevel(); }
    bool isSameItem(MergeItemID id, int itemLevel) const { return level == itemLevel && getItemID() == id; }
    int getNumOfInitLevel() const { return MergeItemTypeCfg::getNumOfInitLevel(level); }

    // In tiles.
    int getWidth() const { return width; }
    int getHeight() const { return height; }
    bool isSingleTile() const { return width == 1 && height == 1; }

    // As fractions of the picture: where it stands on its tile, its visual centre, and the point above it at which
    // products and the tap tip appear.
    const Vec2& getAnchor() const { return anchor; }
    const Vec2& getCenterAnchor() const { return centerAnchor; }
    float getTopAnchorX() const { return topAnchorX < 0 ? centerAnchor.x : topAnchorX; }
    const Size& getImgSize() const { return imgSize; }
    // Never above 1.
    float getImgScaleInBoundSize(const Size& bound) const;
    bool isSpineItem() const { return spineItem; }
    const Size& getSpineSize() const { return spineSize; }
    MergeRectsCfg* getRectsCfg() const { return rects; }
    MergeTapTipType getDisplayTapTip() const { return tapTip; }
    // Whether a star light shines behind the item.
    bool getDisplayLight() const { return light; }

    // In money; below 0 for what cannot be sold.
    int getSellPrice() const { return sellPrice; }
    int getStorePrice() const { return storePrice; }
    int getBookCoinReward() const;

    // Null for an item that is not collected, produces nothing, is no box.
    MergeItemCollectCfg* getCollectCfg() const;
    MergeItemProduceCfg* getProduceCfg() const;
    MergeItemBoxCfg* getBoxCfg() const;

private:
    RefPtr<MergeItemTypeCfg> type;
    int level = 0;
    int width = 1;
    int height = 1;
    Vec2 anchor = kDefaultAnchor;
    Vec2 centerAnchor = kDefaultAnchor;
    float topAnchorX = -1;
    Size imgSize;
    int sellPrice = kNotForSale;
    int storePrice = 0;
    bool spineItem = false;
    Size spineSize;
    RefPtr<MergeRectsCfg> rects;
    int produceID = 0;
    MergeTapTipType tapTip = MergeTapTipType::None;
    bool light = false;
};
