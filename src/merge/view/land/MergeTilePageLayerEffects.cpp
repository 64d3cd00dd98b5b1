/*
 * Plays out what happens on a land when experience arrives, when areas open and when items shine.
 * Arriving experience raises the shown numbers and a progress bar, and the grey goes once both the
 * land's data and the shown numbers are full. An opened area is uncovered at once beneath its
 * fading clouds, and when these report that they are gone, didUnlockArea lifts the items to their
 * usual order and forgets the clouds. The lights are played on two layers, one below the items and
 * one above, both shared by all the effects.
 */
#include "merge/view/land/MergeTilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "merge/effects/MergeAnimationLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/floating/MergeHealExpSprite.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeHealProgressBar.h"
#include "merge/view/land/MergeTileNode.h"
#include "ui/words/Placing.h"
#include "ui/words/Timing.h"

// Healing, clouds that go, and the lights over a land.

namespace {

constexpr int kZOrderUnderItems = 2;
// Items on the board count down from 2000, so the bars lie over them, and the lights above items
// lie over the bars in turn.
constexpr int kZOrderHealBars = 2011;
constexpr int kZOrderAboveItems = 2020;
constexpr Vec2 kHealTipAbove{0, 70};
constexpr Vec2 kHealBarAbove{0, 100};
constexpr float kRenovationDelay = 1.8f;

MergeBookData* book() { return MergeData::current()->getBookData(); }

void offerToTasks(MergeItemNode* node, RefVector<MergeItemNode>& taskItems) {
    // uncover() runs for each tile, so a larger item comes by several times. The list takes it
    // once.
    if (!taskItems.contains(node) && MergeData::current()->getTaskData()->hasItemTaskToComplete(node->getItem()))
        taskItems.append(node);
}

template <class View> void setGray(View* view, bool gray) { gray ? view->enableGray() : view->disableGray(); }

}

// Under a larger item the left bottom tile keeps the count.
void MergeTilePageLayer::healExpReachedTile(MergeTile* goal, const MergeHealExpSprite* sprite, ItemNodes& newItems,
                                            ItemNodes& taskItems) {
    MergeItemNode* item = getItemAtTile(goal);
    // The anchor's number stands for the whole item. A tile that heals on its own, or has no item,
    // is its own anchor.
    const MergeTileNode* anchor = nodeOf(item && !goal->isHealingSingleTile() ? item->getTile() : goal);
    if (!anchor || !sprite) return;
    SoundManager::playEffect(SoundEffect::TileHeal);

    // The bar is fetched before the numbers are raised, since a new one starts from what the
    // anchor shows now. With 30 shown and 20 arriving it starts at 30 and then runs to 50.
    MergeHealProgressBar* bar = getHealBar(anchor, item);
    for (MergeTileNode* node : getNodesHealingWith(goal)) node->addDisplayHealNum(sprite->getHealExpNum());
    bar->showAndUpdateProgressTo(anchor->getDisplayHealNum());

    // The data run ahead while experience is still in the air. Asking for the shown number too
    // leaves the ending to the arrival that fills it.
    if (!tilePage->isTileHealed(goal) || !anchor->isDisplayHealed()) {
        underItems()->playHealingBGLightAnimation(centerOf(goal), goal);
        aboveItems()->playHealingTopLightAnimation(centerOf(goal), goal);
        return;
    }
    // Must come before playHealCompletedAnimation, which clears the move info that is asked here.
    if (item && item->isMoveInfoNewItem()) newItems.append(item);
    if (item) offerToTasks(item, taskItems);
    playHealCompletedAnimation(goal);
}

RefVector<MergeTileNode> MergeTilePageLayer::getNodesHealingWith(const MergeTile* tile) const {
    const MergeItemNode* item = getItemAtTile(tile);
    // A tile that heals on its own, or that has no item, is the whole group.
    if (!item || tile->isHealingSingleTile()) return {nodeOf(tile)};
    RefVector<MergeTileNode> nodes;
    for (int key : item->getItem()->getTileKeys()) nodes.append(tileNodes.get(key));
    return nodes;
}

MergeHealProgressBar* MergeTilePageLayer::getHealBar(const MergeTileNode* anchor, const MergeItemNode* item) {
    // There is one bar for each anchor, so experience that arrives while it is up carries the same
    // bar on.
    if (MergeHealProgressBar* bar = healBars.get(anchor->getTileKey())) return bar;
    MergeHealProgressBar* bar =
        put(this, MergeHealProgressBar::create(anchor->getTile(), anchor->getDisplayHealNum(), anchor->getMaxHealNum()),
            {}, {.z = kZOrderHealBars});
    // Placed over the middle of the whole item, which for a larger one is not the middle of its
    // anchor tile.
    bar->setPosition((item ? getCenterPositionForItem(item->getItem()) : anchor->getPosition()) +
                     fitted(kHealBarAbove));
    bar->dismissedCallback = [this](MergeHealProgressBar* gone) { healProgressBarsDidDismiss(gone); };
    healBars.set(anchor->getTileKey(), bar);
    return bar;
}

void MergeTilePageLayer::healProgressBarsDidDismiss(MergeHealProgressBar* bar) {
    // A bar that is not full yet is kept, to be shown again when more experience arrives.
    if (!bar->isDisplayHealed()) return;
    bar->removeFromParent();
    // The map still holds the bar after it has left its parent, so its key can be read here. The
    // entry has to go last.
    healBars.erase(bar->getTileKey());
}

void MergeTilePageLayer::playHealCompletedAnimation(MergeTile* tile) {
    if (!tile) return;
    underItems()->playHealedBGLightAnimation(centerOf(tile));
    aboveItems()->playHealedTopLightAnimation(centerOf(tile));
    // The tile has been in play since the experience set out, so another item may be merging or dragged there by now.
    if (MergeItemNode* item = getItemAtTile(tile); item && item->getStatus() == MergeItemNode::Status::Gray) {
        item->changeToNormalStatus();
        item->clearMoveInfo();
        item->checkShowExtraCollectDisplay();
    }
    // The ground loses its grey whether or not the item passed the test above.
    for (MergeTileNode* node : getNodesHealingWith(tile)) node->disableGray();
}

Vec2 MergeTilePageLayer::getHealTipAlertWorldPosition(const MergeTile* tile) const {
    return tile ? toWorld(centerOf(tile) + fitted(kHealTipAbove)) : Vec2();
}

bool MergeTilePageLayer::isTileDisplayHealed(const MergeTile* tile) const {
    // Goes by the grey and not by the numbers, so it turns true when the healing has been played
    // out, not when the data are full. A tile without a node gives false.
    return nodeOf(tile) && !nodeOf(tile)->isGrayEnabled();
}

bool MergeTilePageLayer::unlockArea(MergeArea* area, ItemNodes& newItems, ItemNodes& taskItems) {
    if (!tilePage->isSameLand(area)) return false;
    MergeAreaCloudLayer* clouds = getCloudLayer(area);
    // The clouds stay listed until they report that they are gone; the tiles below are uncovered
    // without waiting for that.
    if (clouds) clouds->dismiss();
    for (const MergeTile* tile : area->getAllUnlockedTiles()) uncover(nodeOf(tile), newItems, taskItems);
    // Saved once after the loop, since uncover() only enters the items in the book.
    if (!newItems.empty()) book()->save();
    return clouds != nullptr;
}

float MergeTilePageLayer::unlockPayLand(ItemNodes& newItems, ItemNodes& taskItems) {
    if (!tilePage->isPayLand() || !tilePage->isPurchased()) return 0;
    // The data go first, because uncover() chooses the look of each tile by its status.
    tilePage->unlockPayLand();
    mapData->saveTilePage(getLandID());
    for (const auto& [key, node] : tileNodes) uncover(node, newItems, taskItems);
    if (!newItems.empty()) book()->save();
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    // The callback erases from the map that is walked here, so it has to come when the clouds have
    // faded, not from within dismiss().
    for (const auto& [areaID, clouds] : cloudsByArea) clouds->dismiss();
    return MergeAreaCloudLayer::kActionDurationDismissCloud;
}

// The item stays below the clouds while they fade.
void MergeTilePageLayer::uncover(MergeTileNode* tile, ItemNodes& newItems, ItemNodes& taskItems) {
    if (!tile) return;
    const bool healing = tile->getStatus() == MergeTileStatus::Healing;
    tile->setVisible(true);
    setGray(tile, healing);
    // The node may have been made while its area was locked, when no shared numbers were taken.
    if (healing) shareHealing(tile);

    MergeItemNode* node = getItemAtTile(tile->getTile());
    if (!node) return;
    node->setVisible(true);
    node->setZOrder(getItemZorderForItem(node->getItem(), true));
    setGray(node, healing);
    // An item that still has to heal is not offered to the book or the tasks yet.
    // healExpReachedTile lists it when the healing is complete.
    if (healing) return node->hideExtraCollectDisplay();

    node->checkShowExtraCollectDisplay();
    if (book()->isNewItem(node->getItem())) {
        book()->unlockItem(node->getItem());
        newItems.append(node);
    }
    offerToTasks(node, taskItems);
}

void MergeTilePageLayer::didUnlockArea(MergeAreaCloudLayer* clouds) {
    for (const MergeTile* tile : clouds->getArea()->getAllUnlockedTiles()) {
        // Only now may the items rise to the usual order; any earlier they would cover the clouds
        // as they fade.
        if (MergeItemNode* node = getItemAtTile(tile)) node->setZOrder(getItemZorderForItem(node->getItem(), false));
    }
    // From here on getCloudLayer gives null for the area, and the calls about its lock are passed
    // over.
    cloudsByArea.erase(clouds->getArea()->getAreaID());
}

void MergeTilePageLayer::playTileChangeColorAnimatin() {
    runAfter(this, kRenovationDelay, [this] {
        // The nodes are gone through when the delay is over, so those added in the meantime change
        // colour too.
        for (const auto& [key, node] : tileNodes) node->playChangeTileColorAnim();
    });
}

MergeAreaCloudLayer* MergeTilePageLayer::getCloudLayer(const MergeArea* area) const {
    // Area IDs are looked up only for an area of this land.
    return tilePage->isSameLand(area) ? cloudsByArea.get(area->getAreaID()) : nullptr;
}

void MergeTilePageLayer::showCloudProgress(const MergeArea* area) {
    if (MergeAreaCloudLayer* clouds = getCloudLayer(area))
        clouds->showHealLockProgress(mapData->getAllHealingAreas(), true);
}

void MergeTilePageLayer::updateCloudProgress(const MergeArea* area, int added) {
    if (MergeAreaCloudLayer* clouds = getCloudLayer(area)) clouds->updateDisplayLock(added);
}

void MergeTilePageLayer::synCloudProgress(const MergeArea* area) {
    if (MergeAreaCloudLayer* clouds = getCloudLayer(area)) clouds->synDisplayLock();
}

Vec2 MergeTilePageLayer::getCloudProgressWorldPosition(const MergeArea* area) const {
    const MergeAreaCloudLayer* clouds = getCloudLayer(area);
    return clouds ? clouds->getProgressCenterWorldPosition() : Vec2();
}

Vec2 MergeTilePageLayer::getCloudLockWorldPosition(const MergeArea* area) const {
    const MergeAreaCloudLayer* clouds = getCloudLayer(area);
    return clouds ? clouds->getLockWorldPosition() : Vec2();
}

MergeAnimationLayer* MergeTilePageLayer::underItems() {
    // A plain pointer is enough, as the layer is a child of this node.
    if (!underLayer) underLayer = put(this, MergeAnimationLayer::create(), {}, {.z = kZOrderUnderItems});
    return underLayer;
}

MergeAnimationLayer* MergeTilePageLayer::aboveItems() {
    if (!topLayer) topLayer = put(this, MergeAnimationLayer::create(), {}, {.z = kZOrderAboveItems});
    return topLayer;
}

Vec2 MergeTilePageLayer::pointAbove(const MergeItemNode* node) const {
    // The lights are children of this layer, so the item's world position is brought into its
    // space.
    return toNode(node->getWorldProduceItemPosition());
}

void MergeTilePageLayer::playMergeLightAnimation(const Vec2& position, float wait, MergeItemNode* node) {
    aboveItems()->playMergeLightAnimation(position, wait, node);
}

void MergeTilePageLayer::playItemCollectLightAnimation(const Vec2& position, float wait) {
    aboveItems()->playItemCollectLightAnimation(position, wait);
}

void MergeTilePageLayer::playNewItemAnimation(MergeItemNode* node) {
    // The item is needed for the position as well, so nothing is played without one.
    if (node) aboveItems()->playNewItemAnimation(node, pointAbove(node));
}

void MergeTilePageLayer::playIncredibleMergeAnimation(MergeItemNode* node) {
    if (node) aboveItems()->playIncredibleMergeAnimation(node, pointAbove(node));
}

Vec2 MergeTilePageLayer::playComboAnimation(MergeItemNode* node, float wait) {
    return node ? aboveItems()->playComboAnimation(node, pointAbove(node), wait) : Vec2();
}

// Plays at the middle of the item on the grid, as its counterpart below does, so that the item
// stands between the two lights.
void MergeTilePageLayer::playMoneyTreeBornTopAnimation(MergeItemNode* node) {
    if (node) aboveItems()->playMoneyTreeBornTopAnimation(getCenterPositionForItem(node->getItem()));
}

void MergeTilePageLayer::playMoneyTreeBornUnderAnimation(MergeItemNode* node) {
    if (node) underItems()->playMoneyTreeBornUnderAnimation(getCenterPositionForItem(node->getItem()));
}
