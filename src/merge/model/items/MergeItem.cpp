/*
 * Implements an item on the merge map, which is in essence an ID and a level. Everything else
 * about it, such as its size, anchors, price and production, comes from the configuration for that
 * pair, which getMergeItemCfg looks up on first use and caches in cfg. Most getters call it first
 * and then read cfg, falling back to a default when there is none. The production record is
 * likewise created on demand, and is saved with the item.
 */
#include "merge/model/items/MergeItem.h"

#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/items/MergeItemCollectCfg.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/tiles/MergeTile.h"

MergeItem::MergeItem(MergeItemID id, int level) : itemID(id), level(level) {}

MergeItem::MergeItem(MergeTilePos* pos, MergeItemID id, int level) : MergeItem(id, level) { setTilePos(pos); }

// Copies only the ID and level; position and production stay behind. A null source gives an item
// without a kind, at level 1.
MergeItem::MergeItem(const MergeItem* other)
    : MergeItem(other ? other->itemID : MergeItemID::None, other ? other->level : 1) {}

MergeItem::MergeItem(MergeItemCfg* cfg) : MergeItem(nullptr, cfg) {}

MergeItem::MergeItem(MergeTilePos* pos, MergeItemCfg* cfg)
    : MergeItem(pos, cfg ? cfg->getItemID() : MergeItemID::None, cfg ? cfg->getLevel() : 1) {
    // Keeps the given configuration, which spares the lookup by ID and level.
    this->cfg = cfg;
}

MergeItem::~MergeItem() = default;

bool MergeItem::isCharacter() const {
    const MergeItemTypeCfg* type = getMergeItemTypeCfg();
    return type && type->getCategoryID() == MergeItemCategoryID::Character;
}

MergeItemCfg* MergeItem::getMergeItemCfg() const {
    // A failed lookup is not remembered, so it is tried again on the next call.
    if (!cfg) cfg = MergeCfg::current()->getMergeItemCfg(itemID, level);
    return cfg;
}

// The call in the condition fills cfg, so the member must not be read before it. The getters below
// follow the same pattern.
MergeItemTypeCfg* MergeItem::getMergeItemTypeCfg() const { return getMergeItemCfg() ? cfg->getItemType() : nullptr; }

MergeItemBoxCfg* MergeItem::getBoxCfg() const { return getMergeItemCfg() ? cfg->getBoxCfg() : nullptr; }

MergeItemCfg* MergeItem::getNextLevelItemCfg() const {
    return isMaxLevel() ? nullptr : MergeCfg::current()->getMergeItemCfg(itemID, level + 1);
}

// An item without a configuration counts as being at its highest level, so it has no next level.
bool MergeItem::isMaxLevel() const { return !getMergeItemCfg() || cfg->isMaxLevel(); }

// A diamond at its highest level is the exception that can still be merged, because isMatching
// lets it stand in for other items.
bool MergeItem::isMergeable() const { return isValidItem() && (isDiamondMaxLevel() || !isMaxLevel()); }

bool MergeItem::isMatching(const MergeItem* other, bool allowDiamond) const {
    // An item never matches itself, so one that is met twice in a search is not counted as its own
    // partner.
    if (!other || other == this || !other->isMergeable()) return false;
    // Two ordinary items have to be the same. As soon as either is a diamond of the highest level,
    // sameness no longer matters: the caller must allow diamonds and neither side may refuse them.
    if (!isDiamondMaxLevel() && !other->isDiamondMaxLevel()) return isSameItem(other);
    return allowDiamond && !refusesDiamond() && !other->refusesDiamond();
}

bool MergeItem::isLeftBottomTile(const MergeTile* tile) const {
    return tile && isLeftBottomTilePos(tile->getTilePos());
}

int MergeItem::getWidth() const { return getMergeItemCfg() ? cfg->getWidth() : 1; }

int MergeItem::getHeight() const { return getMergeItemCfg() ? cfg->getHeight() : 1; }

bool MergeItem::isSingleTile() const { return !getMergeItemCfg() || cfg->isSingleTile(); }

MergeTileKeys MergeItem::getTileKeys() const {
    // An item that is not placed covers no tiles.
    if (!tilePos) return {};
    if (isSingleTile()) return {tilePos->getKey(), 1, 1};
    return {MergeTilePos::getKey(getPosX(), getPosY()), getWidth(), getHeight()};
}

RefVector<MergeTilePos> MergeItem::getAllTilePos() const {
    RefVector<MergeTilePos> positions;
    if (!isInTilePage()) return positions;
    for (int x = getPosX(); x < getPosX() + getWidth(); ++x) {
        for (int y = getPosY(); y < getPosY() + getHeight(); ++y) {
            // The first position is the item's own and needs no lookup; the others are found
            // through it. An item of 2 by 2 at 3, 5 covers 3, 5, then 3, 6, then 4, 5, then 4, 6.
            if (positions.empty()) {
                positions.append(tilePos);
            } else {
                tilePos->addTilePosToArray(x, y, positions);
            }
        }
    }
    return positions;
}

RefVector<MergeTilePos> MergeItem::getTilePosAroundItem(bool withCorners) const {
    if (!tilePos) return {};
    return tilePos->getTilePosAround(getWidth(), getHeight(), withCorners, false);
}

Vec2 MergeItem::getAnchor() const { return getMergeItemCfg() ? cfg->getAnchor() : MergeItemCfg::kDefaultAnchor; }

Vec2 MergeItem::getCenterAnchor() const {
    return getMergeItemCfg() ? cfg->getCenterAnchor() : MergeItemCfg::kDefaultAnchor;
}

float MergeItem::getTopAnchorX() const {
    return getMergeItemCfg() ? cfg->getTopAnchorX() : MergeItemCfg::kDefaultAnchor.x;
}

int MergeItem::getDisplayCollectNum() const {
    const MergeItemCollectCfg* collect = getMergeItemCfg() ? cfg->getCollectCfg() : nullptr;
    // A 0 stands for no number to show, whether the item cannot be collected or its configuration
    // hides the amount.
    return collect && collect->shouldDisplayNum() ? collect->getRewardNum() : 0;
}

MergeTapTipType MergeItem::getDisplayTapTipType() const {
    return getMergeItemCfg() ? cfg->getDisplayTapTip() : MergeTapTipType::None;
}

int MergeItem::getSellPrice() const { return getMergeItemCfg() ? cfg->getSellPrice() : MergeItemCfg::kNotForSale; }

MergeItemProduce* MergeItem::getProduceItem() {
    if (produce || !getMergeItemCfg()) return produce;
    // Stays null for an item whose configuration has no production, so callers have to check.
    if (MergeItemProduceCfg* production = cfg->getProduceCfg()) produce = makeRef<MergeItemProduce>(production);
    return produce;
}

// Production changes on its own, without touching the item's fields, and has to be saved all the
// same.
bool MergeItem::isCoderNeed() const { return SavedEntry::isCoderNeed() || haveChanges(produce); }

void MergeItem::coderCompleted() {
    SavedEntry::coderCompleted();
    markSaved(produce);
}

// The key "3" is taken by the count of an item in a bubble.
void MergeItem::describe(SavedFields& fields) {
    fields.field("1", itemID);
    fields.field("2", level, 1);
    fields.optional("4", produce);
}

void MergeItem::didRead() {
    // Reading may have changed the ID or level under a cached configuration. Dropping it makes the
    // next getMergeItemCfg look up the right one; otherwise size and price would be those of the
    // former item.
    if (cfg && !cfg->isSameItem(itemID, level)) cfg = nullptr;
}
