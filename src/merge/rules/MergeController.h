#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefVector.h"
#include "merge/model/items/MergeItemID.h"

#include <functional>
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
class MergeResultGroup;
class MergeRewardLayer;
class MergeTile;
class MergeTileNode;
class MergeTilePageLayer;
class MergeTilePos;
class Node;
class Reward;
class Scheduler;

// The rules of the merge map. Every change that the player makes to it goes through here, is made in the model at once,
// and is then played out on the screen. No item is ever lost: one that finds no tile becomes a bubble.
//
// Points are in the map layer's container unless they are called otherwise. Each paragraph of operations has a source
// file of its own in controller/.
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
    bool findEmptyTileAndPlaceMergeItem(MergeItemNode* node);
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
    bool createMergeItemAtTilePos(Reward* reward, MergeTilePos* pos, const Vec2& from, float& duration);
    // Answers when the last has landed. What finds no tile goes into a bubble, and stays in the list.
    float createMergeItemsAtPosition(RefVector<Reward>& rewards, const Vec2& from, bool updateProduce);
    void createBubbleItemAtPosition(const RefVector<Reward>& rewards, const Vec2& from);
    // Enters it in the book, and tells whether it was new there.
    bool checkAndUnlockNewItem(MergeItemNode* node);
    void showNewItems(const Items& nodes, float delay);
    void checkMissionTaskGainItems(const Items& nodes, float delay, bool notify);
    void checkMissionTaskGainItemFromRewards(const RefVector<Reward>& rewards);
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

    Scheduler* getScheduler();
    void startUpdateSelectItem();
    void stopUpdateSelectItem();
    void doUpdateSelectItem(float);
    void updateMissionTaskDisplay();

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
