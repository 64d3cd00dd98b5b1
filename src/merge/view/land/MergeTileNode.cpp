/*
 * Draws the ground of one tile and greys it while the tile heals. Only valid tiles of a main land
 * get a ground; for the others ground stays null and the grey and colour methods do nothing.
 */
#include "merge/view/land/MergeTileNode.h"

#include "merge/model/MergeData.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/MapParts.h"
#include "ui/merge/MergeGraySprite.h"

namespace {
constexpr float kRenovationTime = 0.3f;
}

bool MergeTileNode::init(MergeTile* shown) {
    tile = shown;
    if (!Node::init() || !tile) return false;
    displayHealNum = tile->getHealNum();
    maxHealNum = tile->getMaxHealNum();
    if (tile->isValidTile() && MergeLandCfg::isMainLandID(getLandID())) addGround();
    return true;
}

bool MergeTileNode::showsOldTiles() const {
    MergeMapData* map = MergeData::current()->getMapData(getMapID());
    return map && map->isDisplayOldTile(getLandID());
}

// Two pictures make a chequerboard.
void MergeTileNode::addGround() {
    // Neighbours differ by one in the sum of their coordinates: 2 and 3 give the odd 5 and picture
    // A, 2 and 2 give B. Comparing with 0 also suits negative sums, where -3 % 2 is -1.
    const std::string name = "MergeUI/Tile" + std::to_string(getMapID()) + "_" + std::to_string(getLandID()) +
                             (showsOldTiles() ? "Old" : "") + ((getPosX() + getPosY()) % 2 != 0 ? "A.png" : "B.png");
    ground = put(this, MergeGraySprite::createWithSpriteFrameName(name));
    if (getStatus() == MergeTileStatus::Healing) ground->enableGray();
}

void MergeTileNode::playChangeTileColorAnim() {
    // The map must have left its old look before this is called, or nothing happens.
    if (!ground || showsOldTiles()) return;
    ground->runAction(fadeAway(kRenovationTime));
    // Replaces the ground pointer, so the old sprite's fade has to be started before this.
    addGround();
    ground->setOpacity(0);
    ground->runAction(fadeIn(kRenovationTime));
}

bool MergeTileNode::isGrayEnabled() const { return ground && ground->isGrayEnabled(); }

void MergeTileNode::enableGray() {
    if (ground) ground->enableGray();
}

void MergeTileNode::disableGray() {
    if (ground) ground->disableGray();
}

bool MergeTileNode::isActiveForTap() const {
    // An occupied tile in play takes no taps here, and one out of play does so only while healing.
    return tile->isInPlay() ? isEmpty() : getStatus() == MergeTileStatus::Healing;
}
