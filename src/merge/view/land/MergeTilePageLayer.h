#pragma once

#include "engine/base/RefMap.h"
#include "engine/scene/Node.h"

class MergeAnimationLayer;
class MergeArea;
class MergeAreaCloudLayer;
class MergeHealExpSprite;
class MergeHealProgressBar;
class MergeItem;
class MergeItemCfg;
class MergeItemNode;
class MergeLandTilePage;
class MergeMapData;
class MergeMapTilePosGroup;
class MergeMatchingGroup;
class MergeTile;
class MergeTileNode;
class MergeTilePos;
class MergeTouchNode;
class Touch;

// The board of one land: a node for each tile and item on a slanted grid, and the clouds over what is locked. It knows
// which node stands where, and so what a drop would merge or push away. Positions are its own unless a name says world;
// a larger item is told by its left bottom tile. Null is passed over, and answers null.
class MergeTilePageLayer : public Node {
public:
    using ItemNodes = RefVector<MergeItemNode>;

    static MergeTilePageLayer* create(MergeMapData* map, MergeLandTilePage* page) {
        return make<MergeTilePageLayer>(map, page);
    }
    MergeTilePageLayer();
    ~MergeTilePageLayer() override;
    using Node::init;
    // False without a map or a page.
    bool init(MergeMapData* map, MergeLandTilePage* page);

    int getMapID() const;
    int getLandID() const;
    MergeLandTilePage* getTilePage() const { return tilePage; }
    bool isSameLand(const MergeTile* tile) const;

    Vec2 getCenterPositionForTilePos(int x, int y, int width = 1, int height = 1) const;
    Vec2 getCenterPositionForItem(const MergeItem* item) const;
    Vec2 getWorldPositionForTilePos(int x, int y, int width = 1, int height = 1) const;
    Vec2 getLandCenterWorldPos() const;
    // `under` lies below the clouds.
    int getItemZorderForTilePos(int x, int y, bool under) const;
    int getItemZorderForItem(const MergeItem* item, bool under) const;

    // Active tiles are those in play.
    MergeTileNode* getTileNode(int x, int y) const;
    MergeTileNode* getActiveTileNode(int x, int y) const;
    MergeTileNode* getTileNode(const Vec2& worldPoint) const;
    MergeTileNode* getActiveTileNode(const Vec2& worldPoint) const;
    // By tile key. A larger item is listed once for each of its tiles.
    const RefMap<int, MergeItemNode>& getAllItems() const { return itemNodes; }
    MergeItemNode* getItemAtTilePos(int x, int y) const;
    MergeItemNode* getItemAtTile(const MergeTile* tile) const;
    // An item, a tile or an area's clouds.
    MergeTouchNode* getTouchItem(const Touch* touch) const;

    // These change only which node stands where.
    MergeItemNode* createMergeItemNode(MergeItem* item, MergeTile* tile);
    MergeItemNode* createMergeItemAndPutInEmptyTile(MergeItem* item, MergeTile* tile);
    void addActiveItem(MergeItemNode* node, MergeTileNode* tileNode);
    void addActiveItem(MergeItemNode* node, MergeTilePos* pos);
    void removeActiveItem(MergeItemNode* node);
    // Leaves alone the tiles that another node has taken since.
    void checkAndRemoveActiveItem(MergeItemNode* node);
    // These change the land's data as well. What is moved out lasts until the end of the frame.
    MergeItemNode* moveOutItemAtTilePos(int x, int y);
    MergeItemNode* moveOutItemAtTilePos(const MergeTilePos* pos);
    void putInItemAtTilePos(MergeItemNode* node, MergeTilePos* pos);

    MergeTilePos* getActiveTilePosByItemLocation(const MergeItemNode* node, const Vec2& worldPoint) const;
    // Items that stand there are no obstacle: they are pushed away.
    bool canPlaceItemAtTile(MergeItemNode* node, const MergeTileNode* tileNode) const;
    bool canPlaceMergeResultItemAtTilePos(const MergeItemCfg* cfg, int x, int y, bool& needsPush) const;
    MergeTileNode* getEmptyTileToPlaceItem(int x, int y, const MergeItemNode* node) const;
    MergeTileNode* getEmptyTileToPlaceItem(int x, int y, const MergeItem* item) const;
    // Null unless enough would merge. Without a dragged node it asks of the item that stands there.
    MergeMatchingGroup* getMatchingGroupAtTilePos(MergeItemNode* dragged, MergeTilePos* pos) const;
    ItemNodes getPushingItemsAtTilePos(const MergeItemNode* dragged, const MergeTilePos* pos) const;

    // Items that come into play are appended to `newItems` if the book lacks them, to `taskItems` if a task wants them.
    void healExpReachedTile(MergeTile* goal, const MergeHealExpSprite* sprite, ItemNodes& newItems,
                            ItemNodes& taskItems);
    void playHealCompletedAnimation(MergeTile* tile);
    Vec2 getHealTipAlertWorldPosition(const MergeTile* tile) const;
    bool isTileDisplayHealed(const MergeTile* tile) const;
    // Shows an area that the data have freed, and tells whether it had clouds to lose.
    bool unlockArea(MergeArea* area, ItemNodes& newItems, ItemNodes& taskItems);
    // Frees a land that was bought, and tells how long its clouds take to go.
    float unlockPayLand(ItemNodes& newItems, ItemNodes& taskItems);
    // After a renovation.
    void playTileChangeColorAnimatin();

    // The lock on an area's clouds.
    MergeAreaCloudLayer* getCloudLayer(const MergeArea* area) const;
    void showCloudProgress(const MergeArea* area);
    void updateCloudProgress(const MergeArea* area, int added);
    void synCloudProgress(const MergeArea* area);
    Vec2 getCloudProgressWorldPosition(const MergeArea* area) const;
    Vec2 getCloudLockWorldPosition(const MergeArea* area) const;

    void playMergeLightAnimation(const Vec2& position, float wait, MergeItemNode* node);
    void playItemCollectLightAnimation(const Vec2& position, float wait);
    void playNewItemAnimation(MergeItemNode* node);
    void playIncredibleMergeAnimation(MergeItemNode* node);
    Vec2 playComboAnimation(MergeItemNode* node, float wait);
    void playMoneyTreeBornTopAnimation(MergeItemNode* node);
    void playMoneyTreeBornUnderAnimation(MergeItemNode* node);

private:
    struct Cell {
        int x = 0;
        int y = 0;
    };

    void initTiles();
    void addTile(MergeTile* tile, bool visible = true);
    MergeTileNode* createMergeTileNode(MergeTile* tile);
    void shareHealing(MergeTileNode* node) const;
    void initClouds();
    Cell cellAt(const Vec2& worldPoint) const;
    Vec2 centerOf(const MergeTile* tile) const;
    MergeTileNode* nodeOf(const MergeTile* tile) const;
    MergeTouchNode* getTouchedOnBoard(const Vec2& worldPoint, Cell cell) const;

    MergeTilePos* makePos(Cell cell) const;
    MergeTilePos* findResultPos(const MergeItemCfg* result, Cell within) const;
    void checkMatchigGroupAtTilePos(MergeMatchingGroup* group, MergeMapTilePosGroup* visited, MergeTilePos* pos) const;

    RefVector<MergeTileNode> getNodesHealingWith(const MergeTile* tile) const;
    MergeHealProgressBar* getHealBar(const MergeTileNode* anchor, const MergeItemNode* item);
    void healProgressBarsDidDismiss(MergeHealProgressBar* bar);
    void uncover(MergeTileNode* tile, ItemNodes& newItems, ItemNodes& taskItems);
    void didUnlockArea(MergeAreaCloudLayer* clouds);
    // Both are made on first use.
    MergeAnimationLayer* underItems();
    MergeAnimationLayer* aboveItems();
    Vec2 pointAbove(const MergeItemNode* node) const;

    RefPtr<MergeMapData> mapData;
    RefPtr<MergeLandTilePage> tilePage;
    RefMap<int, MergeTileNode> tileNodes;
    RefMap<int, MergeItemNode> itemNodes;
    RefMap<int, MergeHealProgressBar> healBars;
    RefMap<int, MergeAreaCloudLayer> cloudsByArea;
    MergeAnimationLayer* underLayer = nullptr;
    MergeAnimationLayer* topLayer = nullptr;
};
