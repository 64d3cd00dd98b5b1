#pragma once

#include "merge/model/tiles/MergeTile.h"
#include "merge/view/MergeTouchNode.h"

class MergeGraySprite;

// The ground of one tile, grey until it is healed. It keeps the heal numbers as they are shown, which lag behind the
// tile's own while the experience flies.
class MergeTileNode : public MergeTouchNode {
public:
    static MergeTileNode* create(MergeTile* tile) { return make<MergeTileNode>(tile); }
    using Node::init;
    // False without a tile.
    bool init(MergeTile* shown);

    MergeTile* getTile() const { return tile; }
    MergeTilePos* getTilePos() const { return tile->getTilePos(); }
    int getMapID() const { return tile->getMapID(); }
    int getLandID() const { return tile->getLandID(); }
    int getPosX() const { return tile->getX(); }
    int getPosY() const { return tile->getY(); }
    int getTileKey() const { return tile->getTileKey(); }
    MergeTileStatus getStatus() const { return tile->getStatus(); }
    bool isEmpty() const { return tile->isEmpty(); }
    bool isSameTile(const MergeTile* other) const { return tile->isSameTile(other); }

    // A land that is sold has no ground of its own, and so is never grey.
    bool isGrayEnabled() const;
    void enableGray();
    void disableGray();
    void playChangeTileColorAnim();

    int getDisplayHealNum() const { return displayHealNum; }
    void setDisplayHealNum(int value) { displayHealNum = value; }
    void addDisplayHealNum(int amount) { displayHealNum += amount; }
    int getMaxHealNum() const { return maxHealNum; }
    void setMaxHealNum(int value) { maxHealNum = value; }
    bool isDisplayHealed() const { return displayHealNum >= maxHealNum; }

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::Tile; }
    bool isActiveForTap() const override;

private:
    bool showsOldTiles() const;
    void addGround();

    RefPtr<MergeTile> tile;
    MergeGraySprite* ground = nullptr;
    int displayHealNum = 0;
    int maxHealNum = 0;
};
