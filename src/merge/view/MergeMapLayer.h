#pragma once

#include "engine/base/RefMap.h"
#include "framework/presentation/scrolling/QNScrollZoomLayer.h"
#include "merge/model/items/MergeItemID.h"
#include "ui/words/Resources.h"

#include <algorithm>

class MergeAirship;
class MergeAirshipNode;
class MergeArea;
class MergeBalloon;
class MergeBalloonNode;
class MergeBubble;
class MergeBubbleNode;
class MergeBuildHammerNode;
class MergeBuildSlotData;
class MergeExpBubbleNode;
class MergeFlyerNode;
class MergeFlyFlower;
class MergeFlyFlowerNode;
class MergeItem;
class MergeItemBubbleNode;
class MergeItemNode;
class MergeLandLayer;
class MergeMapData;
class MergeMapProduce;
class MergeMapUILayer;
class MergeRewardLayer;
class MergeTile;
class MergeTileNode;
class MergeTilePageLayer;
class MergeTilePos;
class MergeTouchNode;

// The merge map on screen: scenery, lands and clouds, and all that floats over them, in a container that scrolls and
// zooms. Points are the container's unless a name says world. A look-up that finds nothing answers null.
class MergeMapLayer : public quarn2d::QNScrollZoomLayer {
public:
    // Zooms, each still to be multiplied by the scale for pads.
    static constexpr float kMapMinScale = 0.5f;
    static constexpr float kMapMaxScale = 1.5f;
    static constexpr float kMapDefaultScale = 0.8f;
    static constexpr float kMapBuildAlertScale = 1;
    static constexpr float kMapBuildFlyStarsScale = 0.6f;
    static constexpr float kMapUnlockLandScale = 0.6f;
    static constexpr float kBounceMaxEdge = 200;
    // What is dragged this near to an edge of the screen scrolls the map, at so many points a second.
    static constexpr float kEdgeToDragScroll = 65;
    static constexpr float kDragScrollSpeed = 400;
    static constexpr float kDragScrollSpeedMax = 700;
    static constexpr int kActionTagProduceUpdating = 101;

    struct ZOrder {
        enum : int {
            Land = 1001,
            Cloud = 1005,
            BubbleShadow = 1009,
            MovingItem = 1011,
            Airship,
            ItemBubble,
            ExpBubble,
            Balloon,
            FlyFlower,
            BubbleItem,
            Exp,
            Dragging,
            Tips,
            Rewards = 2000,
        };
    };
    enum class ScrollDirection { None, Top, Bottom, Left, Right, TopLeft, TopRight, BottomLeft, BottomRight };

    // Without data it shows no lands.
    static MergeMapLayer* create(MergeMapData* map) { return make<MergeMapLayer>(map); }
    MergeMapLayer();
    ~MergeMapLayer() override;
    using QNScrollZoomLayer::init;
    bool init(MergeMapData* map);

    MergeMapData* getMapData() const { return mapData; }
    // While it is locked the map takes no touches. Locks count, for a land's payment may end in the middle of anything.
    void lock() { ++locks; }
    void unlock() { locks = std::max(locks - 1, 0); }
    bool isLock() const { return locks > 0; }
    // Scrolls and zooms; the scale for pads is applied here.
    void lookAt(const Vec2& position, float scale, float duration);

    // Both layers are made on first use.
    MergeMapUILayer* getMapUILayer();
    MergeRewardLayer* getRewardLayer();
    bool isDisplayingTipAlert() const;
    void dismissAllTipAlerts();

    const RefMap<int, MergeLandLayer>& getAllLandLayer() const { return lands; }
    MergeLandLayer* getLandLayer(int landID) const;
    MergeTilePageLayer* getTilePageLayer(int landID) const;
    MergeLandLayer* getFirstMainLandLayer() const { return firstMainLand; }
    MergeTilePageLayer* getFirstMainTilePageLayer() const;
    MergeItemNode* getMergeItemAtTile(const MergeTile* tile) const;
    MergeItemNode* getMergeItemAtTilePos(const MergeTilePos* pos) const;
    MergeTileNode* getMergeTileNode(const MergeTile* tile) const;
    // Whether it has left its land, to be dragged or to fly.
    bool isMergeItemInMapLayer(const MergeItemNode* node) const;

    MergeTouchNode* getTouchItem(const Touch* touch) const;
    MergeTilePos* getActiveTilePosByItemLocation(const MergeItemNode* node, const Vec2& worldPoint) const;
    // With `nearLast` the tiles around the item's last place come first; otherwise the nearest one wins.
    MergeTileNode* findEmptyTileToPlaceItem(const MergeItemNode* node) const;
    MergeTileNode* findEmptyTileToPlaceItem(const MergeItem* item, const Vec2& position, bool nearLast) const;
    Vec2 getDefaultBubblePosition() const;
    // Of those that are visible.
    RefVector<MergeBuildHammerNode> getAllBuildHammers() const;
    MergeBuildHammerNode* getNearestBuildHammer(const Vec2& worldPoint) const;
    // Items that would merge, for the hints: the best of one kind up to a level, or any.
    RefVector<MergeItemNode> getAllMergeItems(MergeItemID id, int maxLevel) const;
    RefVector<MergeItemNode> getRandomCanMergeItems() const;

    // One frame of scrolling under a drag. Answers how far the content has moved.
    Vec2 doUpdatingDragScroll(ScrollDirection edge, float delta);
    void dragScrollCompleted();

    // Whether clouds go. What they uncover is appended to the lists if it is new to the book, or wanted by a task.
    bool checkNextAreaUnlock(RefVector<MergeItemNode>& newItems, RefVector<MergeItemNode>& taskItems);
    void updateCloudProgress(int added);
    void synCloudProgress();
    Vec2 getNextAreaLockWorldPosition() const;

    MergeExpBubbleNode* getExpBubbleNode() const { return expBubble; }
    // The one that is there, or a new one unless it would be empty. A negative number shows what it holds.
    MergeExpBubbleNode* createExpBubble(int initialNumber);
    void removeExpBubble();
    const RefVector<MergeItemBubbleNode>& getMapBubbleNodes() const { return bubbles; }
    MergeItemBubbleNode* createMapBubble(MergeBubble* bubble);
    void removeMapBubble(MergeItemBubbleNode* node);
    const RefVector<MergeAirshipNode>& getAirshipNodes() const { return airships; }
    MergeAirshipNode* createAirship(MergeAirship* airship, bool startsTimer);
    void removeAirship(MergeAirshipNode* node);

    // Let the producers make what is due, and wake again when more is. Nothing happens without the server's time.
    void updateProduceItems();
    void updateProduceItemsWithItemID(MergeItemID id);
    void doUpateNextProduce();
    void updateDisplayProduceItem(const MergeItem* item);
    void updateDisplayProduceSlot(MergeBuildSlotData* slot);

    const RefVector<MergeFlyFlowerNode>& getFlyFlowerNodes() const { return flowers; }
    MergeBalloonNode* getBalloonNode() const { return balloon; }
    // Forgets it; its picture is the caller's to remove.
    void removeFlyFlower(MergeFlyFlowerNode* node);
    void removeFlyBalloon(MergeBalloonNode* node);
    // More tiles in play may be what the flowers and the balloon were waiting for.
    void tileHealed();

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onEnter() override;
    void onExit() override;

private:
    void loadResources();
    void initLands();
    void showFirstView();
    void onMergeUIDisplayToBuildAlert(const Vec2& position);
    RefVector<MergeItemNode> getSelectableItems() const;
    MergeTilePageLayer* getPageLayerOf(const MergeArea* area) const;
    MergeArea* getNextArea() const;

    void initBubbles();
    void initAirships();
    // From the space of the first land's tiles, in which such places are saved.
    Vec2 placeOnMap(const Vec2& saved) const;
    void addBubble(MergeBubbleNode* node, const Vec2& saved, int zOrder);
    void doUpdateAirships(float delta);
    void sendAway(MergeAirshipNode* node);
    MergeMapProduce* getRunningProduction() const;
    void showProduced(const RefVector<MergeItem>& items, const RefVector<MergeBuildSlotData>& slots);
    void runUpdateProduceAction(float wait);

    void initFlyItems();
    Vec2 getFlyItemMoveDirection() const;
    Vec2 getLaunchPoint(float flyerWidth) const;
    void createFlyFlowers();
    void createFlyBalloon();
    void addFlyer(MergeFlyerNode* node, int zOrder);
    bool isFlyItemOutOfMap(const Node* node) const;
    void dropFlowersOutOfMap();
    void dropBalloonOutOfMap();
    bool isMoving() const;
    void doCheckingFlyOutFlowers(float delta);
    void doCheckingFlyOutBalloon(float delta);
    void doUpdateFlyItemsPosition(float delta);
    void updateFlowerCheck();
    void updateBalloonCheck();
    void updateFlyTimer();

    Resources resources;
    RefPtr<MergeMapData> mapData;
    MergeMapUILayer* tipLayer = nullptr;
    MergeRewardLayer* rewardLayer = nullptr;
    RefMap<int, MergeLandLayer> lands;
    MergeLandLayer* firstMainLand = nullptr;
    // The newest first, as they are touched.
    RefVector<MergeItemBubbleNode> bubbles;
    RefVector<MergeAirshipNode> airships;
    MergeExpBubbleNode* expBubble = nullptr;
    MergeBalloonNode* balloon = nullptr;
    RefVector<MergeFlyFlowerNode> flowers;
    bool dragScrolling = false;
    int locks = 0;
};
