/*
 * Holds a tile's place, item, status and healing, and saves them. A tile built from its
 * configuration starts locked, healing or in play. Healing adds up without changing the status,
 * which is set from outside, and once the tile is in play no more is added.
 */
#include "merge/model/tiles/MergeTile.h"

#include "data/saves/SavedFields.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/tiles/MergeArea.h"
#include "merge/model/tiles/MergeTileCfg.h"

MergeTile::MergeTile(const MergeTileCfg* cfg, bool locked) : pos(cfg->getTilePos()), maxHealNum(cfg->getHealNum()) {
    if (MergeItemCfg* itemCfg = cfg->getMergeItemCfg()) item = makeRef<MergeItem>(pos, itemCfg);
    // Without a lock and with nothing to heal, the tile keeps its initial status and is in play
    // from the start.
    if (locked) {
        status = MergeTileStatus::Locked;
    } else if (maxHealNum > 0) {
        status = MergeTileStatus::Healing;
    }
}

MergeTile::MergeTile(MergeTilePos* pos, MergeItem* item) : pos(pos), item(item) {
    if (item) item->setTilePos(pos);
}

MergeTile::MergeTile(int mapID, int landID, int areaID)
    : pos(makeRef<MergeTilePos>(mapID, landID, areaID, MergeTilePos::kInvalidPos, MergeTilePos::kInvalidPos)) {}

bool MergeTile::isTileInArea(const MergeArea* area) const {
    return area && area->getMapID() == getMapID() && area->getLandID() == getLandID() &&
           area->getAreaID() == getAreaID();
}

void MergeTile::addHealNum(int amount) {
    if (!isInPlay()) change(healNum, cappedSum(healNum, amount));
}

void MergeTile::checkUpdateTileCfg(const MergeTileCfg* cfg) {
    if (!cfg || cfg->getPosX() != getX() || cfg->getPosY() != getY() || status != MergeTileStatus::Locked) return;
    MergeItemCfg* itemCfg = cfg->getMergeItemCfg();
    // The new item has to fit on one tile, and so does any old one, since a larger item is shared
    // with tiles that are not updated here.
    if (!itemCfg || !itemCfg->isSingleTile() || !isHealingSingleTile()) return;
    change(maxHealNum, cfg->getHealNum());
    if (!item || !itemCfg->isSameItem(item->getItemID(), item->getLevel()))
        setMergeItem(makeRef<MergeItem>(pos, itemCfg));
}

bool MergeTile::isCoderNeed() const { return SavedEntry::isCoderNeed() || haveChanges(pos, item); }

void MergeTile::coderCompleted() {
    SavedEntry::coderCompleted();
    markSaved(pos, item);
}

void MergeTile::describe(SavedFields& fields) {
    RefPtr<MergeTilePos> place = isValidTile() ? pos : nullptr;
    fields.optional("1", place, getMapID(), getLandID(), getAreaID(), 0, 0);
    if (place) pos = place;
    // When reading, it is not known yet whether this tile is an anchor, so the item is asked for
    // in any case.
    if (fields.isReading() || isItemAnchor()) fields.optional("2", item, pos, MergeItemID::None, 1);
    fields.field("3", status);
    // A tile in play saves no amounts, so after loading both are 0.
    if (isInPlay()) return;
    fields.positive("4", healNum);
    fields.positive("5", maxHealNum);
}
