#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefVector.h"
#include "merge/model/bubbles/MergeAirship.h"
#include "merge/model/items/MergeItemID.h"

#include <optional>
#include <set>

class MainTaskGuideMap;
class MergeAirshipNode;
class MergeArea;
class MergeAreaCloudLayer;
class MergeBalloonNode;
class MergeBubble;
class MergeBubbleNode;
class MergeBuildHammerNode;
class MergeCloudExpSprite;
class MergeControllerDelegate;
class MergeExpBubbleNode;
class MergeFlyFlowerNode;
class MergeHealExp;
class MergeHealExpSprite;
class MergeItem;
class MergeItemBubbleNode;
class MergeItemNode;
class MergeItemProduce;
class MergeItemProduceNode;
class MergeLandTilePage;
class MergeMapData;
class MergeMapLayer;
class MergeMatchingGroup;
class MergeRewardLayer;
class MergeTile;
class MergeTileNode;
class MergeTilePageLayer;
class MergeTilePos;
class Reward;
class Scheduler;

// The rules of the merge map. Every change that the player makes to it goes through here, is made in the model at once,
// and is then played out on the screen. No item is ever lost: one that finds no tile becomes a bubble.
//
// Points are in the map layer's container unless they are called otherwise. Each paragraph of operations but the
// first has a source file of its own in controller/.
class MergeController : public Ref {
public:
    using Items = RefVector<MergeItemNode>;

    MergeController(MergeMapLayer* mapLayer, MergeRewardLayer* rewardLayer);
    ~MergeController() override;

    void setDelegate(MergeControllerDelegate* listener) { delegate = listener; }
    MergeMapLayer* getMapLayer() const { return mapLayer; }
    void dismissAllTipAlerts();
    void showTilePageFullTipMessage();
    // A selection lasts ten seconds, or as long as its item is dragged.
    MergeItemNode* getSelectedItem() const { return selectedItem; }
    void updateSelectedItem(MergeItemNode* node);
    void activeLongTapItem(MergeItemNode* node);
    void saveBubbleToPosition(MergeBubbleNode* node);
    void saveAirshipToPosition(MergeAirshipNode* node);
    // Bubbles and airships are saved in the space of the first land.
    Vec2 convertBubbleNodePositionToBubbleData(const Vec2& point) const;

    // Placing. A drop merges, or pushes aside what is in its way; without a tile the item goes back.
    void dragMergeItemCompletedAtTile(MergeItemNode* node, MergeTileNode* tile);
    void moveSelectedItemToTile(MergeTileNode* tile);
    // Lifts it above the lands, where it stays at the same place on the screen.
    void bringMergeItemToMapLayer(MergeItemNode* node, int z);

    // Merging. False, with nothing changed, for a group that has no result.
    bool doMergeAction(MergeMatchingGroup* group, MergeTilePageLayer* page);

    // New items and collecting. A new item appears at `from` and glides to the nearest free tile.
    void tapToProduceItems(MergeItemNode* producer);
    void tapProduceAction(MergeItemProduceNode* node);
    void tapToCollectItem(MergeItemNode* node, MainTaskGuideMap* guide);
    bool findEmptyTileAndCreateMergeItem(MergeItem* item, const Vec2& from, float& duration);
    bool findEmptyTileAndCreateMergeItem(MergeItem* item, const Vec2& from);
    // Answers when the last has landed. What finds no tile goes into a bubble, and stays in the list.
    float createMergeItemsAtPosition(RefVector<Reward>& rewards, const Vec2& from, bool updateProduce);
    void createBubbleItemAtPosition(const RefVector<Reward>& rewards, const Vec2& from);
    // Enters it in the book, and tells whether it was new there.
    bool checkAndUnlockNewItem(MergeItemNode* node);
    void showNewItems(const Items& nodes, float delay);
    void checkMissionTaskGainItems(const Items& nodes, float delay, bool notify);
    void checkMissionTaskGainItemFromRewards(const RefVector<Reward>& rewards);
    // For a land of which more has come into play, bought or not.
    void updateProduceByUnlockPayLand(MergeLandTilePage* page);

    // Chests, bubbles and selling.
    void tapToOpenBox(MergeItemNode* node);
    void tryToBuyAndOpenBox(MergeItem* item);
    void tryToOpenBox(MergeItem* item);
    void tapBubbleMergeItem(MergeItemBubbleNode* node);
    void sellMergeItem(MergeItem* item);

    // Healing and clouds.
    void tapBubbleExpItem(MergeExpBubbleNode* node);
    void tapToSwitchHealTipAlert(MergeTile* tile);
    void tapCloudLayer(MergeAreaCloudLayer* clouds);

    // What floats over the map.
    void tapFlyFlower(MergeFlyFlowerNode* flower);
    void tapFlyBalloon(MergeBalloonNode* balloon);
    void tapAirship(MergeAirshipNode* airship);
    void tapBuildHammer(MergeBuildHammerNode* hammer, MainTaskGuideMap* guide);

    // Hints. `from` is where in the world the dragged item has come from.
    void checkHintWhenDragItemAtTilePos(MergeItemNode* node, MergeTilePageLayer* page, MergeTilePos* pos,
                                        const Vec2& from);
    // Points out three items of this kind and level; without a kind, any three that merge.
    bool checkHintCanMergeItem(MergeItemID id, int level);
    void stopAllHintItems();

    // The tutorial's level box, and its items, go to the tiles that the tutorial names.
    bool placeLevelBoxToGuideTile(MergeItem* item, const Vec2& from, MainTaskGuideMap* guide);
    void tapToGuideOpenBox(MergeItemNode* node, MainTaskGuideMap* guide);

private:
    using ItemIDs = std::set<MergeItemID>;

    MergeMapData* getMapData() const;
    // Null for a land that is not shown, and for an item that stands on none.
    MergeTilePageLayer* getPage(int landID) const;
    MergeTilePageLayer* getPageOf(const MergeItemNode* node) const;
    Vec2 getWorldPositionOf(const MergeItemNode* node) const;
    Vec2 getMapPositionOf(const MergeItemNode* node) const;
    Scheduler* getScheduler();
    void doUpdateSelectItem(float);
    void updateMissionTaskDisplay();

    bool moveMergeItemToNewTile(MergeItemNode* node, MergeTileNode* tile);
    void takeOffLand(MergeItemNode* node);
    void putOnTile(MergeItemNode* node, MergeTileNode* tile);
    // Answers how long the item is on its way.
    float moveMergeItemBackToTile(MergeItemNode* node);
    void didMergeItemMoveBackToTileCompleted(MergeItemNode* node, MergeTilePageLayer* page);
    void doPlaceMoveOutItems(const Items& nodes);
    void changeMergeItemToBubble(MergeItemNode* node, bool updateProduce);
    void addMapBubble(MergeBubble* bubble, const Vec2& point);

    void doPlaceMergedBubbleItems(MergeMatchingGroup* group, MergeTilePageLayer* page);
    void doMoveToMergeAction(MergeMatchingGroup* group, MergeTilePageLayer* page);
    void doMergeLevelUpAction(MergeMatchingGroup* group, MergeTilePageLayer* page);
    void showLevelUpItem(MergeMatchingGroup* group, MergeItemNode* node, float wait);
    void cheerMerge(MergeMatchingGroup* group, MergeItemNode* first, float wordWait);
    void showKeptItems(const Items& nodes, const Vec2& mergePoint);
    void doMergeLevelUpActionCompleted(MergeMatchingGroup* group, MergeTilePageLayer* page);
    void doCheckCreateNewAirship(MergeItemNode* node, const Vec2& point, MergeAirship::ShipType type);
    void playNewItemAnimation(MergeItemNode* node);

    // Null without a tile.
    MergeItemNode* createOnTile(MergeItem* item, MergeTileNode* tile);
    std::optional<float> createMergeItemAtTilePos(const Reward* reward, const MergeTilePos* pos, const Vec2& from);
    MergeItemNode* createNear(const MergeItem* kind, const Vec2& point);
    float glideIn(MergeItemNode* node, const Vec2& from, int z, float scale = 1);
    bool releaseProducedItems(MergeItemProduce* produce, const Vec2& near, const Vec2& from, float scale);
    // Takes it off the map in a flash of light, and answers where in the world it stood.
    Vec2 collectItem(MergeItemNode* node);
    float flyStars(const Vec2& worldPoint, Reward* reward, MainTaskGuideMap* guide);
    float flyReward(const Vec2& worldPoint, Reward* reward);
    // At once; only its counter waits.
    void grantAfterFlight(Reward* reward, float flightTime);
    void countForMissionsOnLanding(MergeItemNode* node, float time);
    // Production passes over the kinds that it has found full, until these tell it otherwise.
    void doClearProduceFullStatusByTapProduce(MergeItemID product);
    void doClearProduceFullStatusByAddItem(MergeItemID product);
    void doClearProduceFullStatusByClearItem(const MergeItemNode* producer);
    void updateNewProducers(const ItemIDs& products);
    void doUpdateProduce(ItemIDs products);

    MergeItemNode* findNodeOf(const MergeItem* item) const;
    void openBox(MergeItemNode* node);
    // Takes it off the map, and answers what it held.
    RefVector<Reward> emptyBox(MergeItemNode* node);

    void doFlyHealExpAction(const RefVector<MergeHealExp>& records, MergeTilePageLayer* page, MergeItemNode* node,
                            const Vec2& point, float wait);
    MergeExpBubbleNode* showExpBubbleAbove(const Vec2& point);
    void doFlyHealExpFromExpBubble(const RefVector<MergeHealExp>& records, const Vec2& from);
    MergeHealExpSprite* addExpSprite(MergeHealExp* record, int amount, const Vec2& from);
    void flyExp(MergeHealExpSprite* sprite, const Vec2& to, float wait, bool arc);
    void expReachedBubble(MergeHealExpSprite* sprite);
    void expReachedTile(MergeHealExpSprite* sprite);
    void doFlyCloudExp(const Vec2& from);
    void updateCloudProgress(MergeCloudExpSprite* sprite);
    // False while experience is still in the air.
    bool checkSynCloudProgress();
    void tapPayLand(MergeLandTilePage* land);
    void unlockNextArea(MergeArea* area);

    void moveFlyFlowerToTile(MergeFlyFlowerNode* flower, MergeItemNode* node);
    void flyFlowerMoveToTileCompleted(MergeItemNode* node, MergeTilePageLayer* page);

    void startHintPushingItems(const Vec2& from, const MergeTilePos* pos, const Vec2& tileSize);
    // The hints of all others stop.
    void keepHintsOn(const Items& nodes);

    RefPtr<MergeMapLayer> mapLayer;
    RefPtr<MergeRewardLayer> rewardLayer;
    MergeControllerDelegate* delegate = nullptr;
    RefPtr<Scheduler> scheduler;
    RefPtr<MergeItemNode> selectedItem;
    Items hintedItems;
    // The experience in the air. What the map shows is brought in line with the model once all of it has landed.
    RefVector<MergeHealExpSprite> spritesToTiles;
    RefVector<MergeHealExpSprite> spritesToBubble;
    RefVector<MergeCloudExpSprite> spritesToCloud;
};
