/*
 * Carries a merge from the change of the land to the end of its animation. doMergeAction takes the
 * matched items off and places the results at once, then timed steps show this:
 * doMoveToMergeAction, doMergeLevelUpAction and doMergeLevelUpActionCompleted. Each step reads the
 * same result from the group, which the delayed calls keep alive with a reference of their own.
 * The last step looks for a new match around the first new item, and if there is one it enters
 * doMergeAction again with a higher combo.
 */
#include "merge/rules/MergeController.h"

#include "app/sound/SoundManager.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/bubbles/MergeHealExp.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeControllerDelegate.h"
#include "merge/rules/MergeHealExpDeal.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/rules/MergeResultGroup.h"
#include "merge/rules/MergeResultPlacer.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/merge/MergeItemAction.h"
#include "ui/util/Fitted.h"
#include "ui/words/Timing.h"

namespace {
using Timing = MergeItemAction;

// From the moment at which a new item bounces in. The words take turns: combo, new item, incredible merge.
constexpr float kWordWait = 0.3f;
constexpr float kWordGap = 0.2f;
constexpr float kAirshipWait = 0.4f;
// The combo's experience comes out of its word as that fades.
constexpr float kComboExpWait = 1.901f;
constexpr Vec2 kAirshipOffset{-85, 208};

// In the land's own space.
Vec2 mergePointOf(const MergeMatchingGroup* group, const MergeTilePageLayer* page) {
    // A group without a target tile merges where its target item is at the moment of the call.
    const MergeTilePos* pos = group->getTargetPos();
    return pos ? page->getCenterPositionForTilePos(pos->getX(), pos->getY()) : group->getTargetItem()->getPosition();
}

bool isCombo(const MergeMatchingGroup* group) { return group->getMergeCombo() > 1; }

void showOnLand(MergeItemNode* node, MergeTilePageLayer* page, const Vec2& position) {
    const int z = page->getItemZorderForItem(node->getItem(), false);
    node->setPosition(position);
    // A node that is already on this land only needs its new order. One that comes from another
    // parent is moved without cleanup, so that its running actions go on.
    if (node->getParent() == page) return node->setZOrder(z);
    node->removeFromParentAndCleanup(false);
    page->addChild(node, z);
}

void doMergeClearAction(MergeMatchingGroup* group) {
    for (MergeItemNode* node : group->checkMergeResult()->getClearItems()) {
        // The status outlives the removal: a drag or a move back that still refers to the node
        // sees it and does not put the node on the land again.
        node->setStatus(MergeItemNode::Status::Cleared);
        node->removeFromParent();
    }
}
}

bool MergeController::doMergeAction(MergeMatchingGroup* group, MergeTilePageLayer* page) {
    MergeResultGroup* result = group && page && getMapData() ? group->checkMergeResult() : nullptr;
    // Nothing has been changed up to here, so a false return lets the caller send the dragged item
    // back.
    if (!result) return false;

    RefVector<MergeTilePos> freed;
    for (MergeItemNode* node : group->getMatchedItems()) {
        node->setStatus(MergeItemNode::Status::Merging);
        // The tiles are noted before the item leaves them, because the placer is told which ones
        // this merge has freed.
        freed.append(node->getItem()->getAllTilePos());
        takeOffLand(node);
    }
    MergeResultPlacer(group, page, freed).placeAll();
    // A released product clears the global full cache as well as that of the items, while a newly
    // merged producer clears only the latter.
    doClearProduceFullStatusByTapProduce(result->getProducedItemIDReleased());
    doClearProduceFullStatusByAddItem(result->getProducedItemIDMergedNew());
    // Pushed items look for empty tiles only after the placer has run, as the results of the merge
    // come first.
    doPlaceMoveOutItems(result->getMoveOutItems());
    doPlaceMergedBubbleItems(group, page);
    MergeHealExpDeal::doDealExpFromMatchingGroup(this, group, page);
    doMoveToMergeAction(group, page);
    checkMissionTaskGainItems(result->getLevelUpItems(), 0, false);
    MergeData::current()->getTaskData()->mergeOnce();
    return true;
}

// The bubble is saved from now on, and is seen once the new items are.
void MergeController::doPlaceMergedBubbleItems(MergeMatchingGroup* group, MergeTilePageLayer* page) {
    MergeBubble* bubble = group->checkMergeResult()->getExtraBubble();
    if (!bubble) return;
    getMapData()->addMapBubbleItem(bubble, false);
    // With a target tile the bubble starts at the merge point, turned from land space into map
    // space. Without one it takes the default position of the map.
    bubble->setPosition(convertBubbleNodePositionToBubbleData(
        group->getTargetPos() ? toMapSpace(mapLayer, page, mergePointOf(group, page))
                              : mapLayer->getDefaultBubblePosition()));
}

void MergeController::doMoveToMergeAction(MergeMatchingGroup* group, MergeTilePageLayer* page) {
    // Matched items can hang from different parents, such as the land or the map layer for one
    // that was dragged. The point is therefore passed through world space and turned into the
    // space of each parent.
    const Vec2 world = page->toWorld(mergePointOf(group, page));
    for (MergeItemNode* node : group->getMatchedItems()) {
        if (const Node* parent = node->getParent()) node->runMoveToMergeAction(parent->toNode(world));
    }
    // A caller such as dragMergeItemCompletedAtTile holds the group only until it returns, so the
    // delayed steps need this reference.
    const RefPtr<MergeMatchingGroup> held = group;
    runAfter(page, Timing::kActionDurationMoveToMerge + Timing::kActionDurationScaleToMerge,
             [held] { doMergeClearAction(held); });

    float wait = Timing::kActionDurationMoveToLevelUPLight;
    for (MergeItemNode* node : group->checkMergeResult()->getLevelUpItems()) {
        // An item without a tile gets no light and takes no turn, so the lights of the others
        // follow each other without a hole.
        if (!node->isInTilePage()) continue;
        page->playMergeLightAnimation(page->getCenterPositionForItem(node->getItem()), wait, node);
        // Marks a first-time item now; showLevelUpItem reads the mark later to decide whether to
        // play the new item word.
        checkAndUnlockNewItem(node);
        wait += Timing::kActionDelayMergeLevelUpGap;
    }
    runAfter(page, Timing::kActionDurationMoveToLevelUpScale, [this, held, page] { doMergeLevelUpAction(held, page); });
}

void MergeController::doMergeLevelUpAction(MergeMatchingGroup* group, MergeTilePageLayer* page) {
    SoundManager::playEffect(SoundEffect::ItemMerge);
    const MergeResultGroup* result = group->checkMergeResult();
    const Vec2 mergePoint = mergePointOf(group, page);

    float wait = 0;
    for (MergeItemNode* node : result->getLevelUpItems()) {
        const auto records = result->getAllHealExpFromItem(node->getItem());
        // An item that found no tile has no place to grow in. Its experience leaves from the merge
        // point at once, and it adds nothing to the wait of the next item.
        if (!node->isInTilePage()) {
            doFlyHealExpAction(records, page, node, mergePoint, 0);
            continue;
        }
        showLevelUpItem(group, node, wait);
        doFlyHealExpAction(records, page, node, node->getPosition(), wait);
        wait += Timing::kActionDelayMergeLevelUpGap;
    }
    if (MergeItemNode* first = result->getLevelUpItems().front(); first && isCombo(group)) {
        // The combo animation returns a world point, from which the experience flies; an item off
        // the land uses the merge point instead.
        const Vec2 word = first->isInTilePage() ? page->toNode(page->playComboAnimation(first, kWordWait)) : mergePoint;
        doFlyHealExpAction(result->getAllHealExpFromCombo(), page, first, word, kComboExpWait);
    }
    showKeptItems(result->getRemainItems(), mergePoint);
    showKeptItems(result->getProducedItems(), mergePoint);
    for (MergeItemNode* node : result->getMergedBubbles()) node->removeFromParent();
    if (result->getExtraBubble()) mapLayer->createMapBubble(result->getExtraBubble());

    // The loop adds a gap after the last item too, which is taken off here. With two items on the
    // land the second starts after one gap, so the step ends at one gap plus the scale time, not
    // two.
    runAfter(page, wait + Timing::kActionDurationLevelUpScale - Timing::kActionDelayMergeLevelUpGap,
             [this, held = RefPtr(group), page] { doMergeLevelUpActionCompleted(held, page); });
}

void MergeController::showLevelUpItem(MergeMatchingGroup* group, MergeItemNode* node, float wait) {
    // The item's own land is used, as a result may lie on another one than that of the merge.
    MergeTilePageLayer* page = getPageOf(node);
    showOnLand(node, page, page->getCenterPositionForItem(node->getItem()));
    node->setTilePositionOffset(page->getCenterPositionForTilePos(node->getPosX(), node->getPosY()) -
                                node->getPosition());
    node->runMergeLevelUpAction(wait);

    // For the first item of a combo, with wait 0, the new item word comes at 0.3 + 0.2 = 0.5 and
    // the incredible merge at 0.7. Without a combo or a new item, the latter comes at 0.3.
    float wordWait = wait + kWordWait + (isCombo(group) ? kWordGap : 0);
    if (node->isMoveInfoNewItem()) {
        runAfter(page, wordWait, [this, node = RefPtr(node)] {
            playNewItemAnimation(node);
            // Cleared once the word has played, because a later move back to a tile would play it
            // again.
            node->clearMoveInfo();
        });
        wordWait += kWordGap;
    }
    // Several items can come out of one merge, but only the first is cheered, so the words and the
    // airship come once.
    if (node == group->checkMergeResult()->getLevelUpItems().front()) cheerMerge(group, node, wordWait);
}

void MergeController::cheerMerge(MergeMatchingGroup* group, MergeItemNode* first, float wordWait) {
    MergeTilePageLayer* page = getPageOf(first);
    const RefPtr<MergeItemNode> node = first;
    if (group->isIncredibleMerge()) {
        runAfter(page, wordWait, [this, node] {
            // The land is looked up again after the wait, since the item may have left it by then.
            if (MergeTilePageLayer* land = getPageOf(node)) land->playIncredibleMergeAnimation(node);
        });
    }
    const auto ship = MergeAirship::getShipType(first->getItemCfg(), group->hasDiamondMaxLevel());
    if (ship != MergeAirship::ShipType::None) {
        runAfter(page, kAirshipWait,
                 [this, node, ship, point = getMapPositionOf(first)] { doCheckCreateNewAirship(node, point, ship); });
    }
    if (MergeData::current()->getTaskData()->isDisplayChanged())
        runAfter(mapLayer, 0, [this] { updateMissionTaskDisplay(); });
}

void MergeController::showKeptItems(const Items& nodes, const Vec2& mergePoint) {
    for (MergeItemNode* node : nodes) {
        // The tile of each item is already settled in the data; only the node starts at the merge
        // point and slides to it. Items without a land are passed over.
        MergeTilePageLayer* page = getPageOf(node);
        if (!page) continue;
        showOnLand(node, page, mergePoint);
        // It may have been caught while it was still growing out of its producer.
        node->setScale(1);
        node->runMergeMoveToKeepAction(page->getCenterPositionForItem(node->getItem()));
    }
}

void MergeController::doMergeLevelUpActionCompleted(MergeMatchingGroup* group, MergeTilePageLayer* page) {
    const MergeResultGroup* result = group->checkMergeResult();
    bool madeBuildStar = false;
    for (MergeItemNode* node : result->getLevelUpItems()) {
        if (!node->isInTilePage()) continue;
        // An item whose status has changed during the animation keeps the new one.
        if (node->isStatusMerging()) node->changeToNormalStatus();
        madeBuildStar |= node->getItem()->getItemID() == MergeItemID::Star && node->getItem()->isMaxLevel();
    }
    // The full caches were cleared in doMergeAction, but the producers are refreshed only now,
    // when the new items have been shown.
    doUpdateProduce({result->getProducedItemIDReleased(), result->getProducedItemIDMergedNew()});

    const MergeItemNode* first = result->getLevelUpItems().front();
    // A chain is looked for only if the first item is still on this land. No node is passed, as
    // nothing is being dragged.
    const RefPtr<MergeMatchingGroup> chain =
        getPageOf(first) == page ? page->getMatchingGroupAtTilePos(nullptr, first->getTile()->getTilePos()) : nullptr;
    if (chain && chain->isEnoughNumToMerge()) {
        // A merge with combo 1 passes on 2, the lowest value that isCombo accepts.
        chain->setMergeCombo(group->getMergeCombo() + 1);
        doMergeAction(chain, page);
    }
    if (madeBuildStar && delegate) delegate->onControllerCheckGuide(GuideScene::BuildGarden);
}

void MergeController::doCheckCreateNewAirship(MergeItemNode* node, const Vec2& point, MergeAirship::ShipType type) {
    MergeBubbleData* bubbles = getMapData()->getBubbleData();
    // Tested when the wait is over and not when it starts, so that two merges close together do
    // not both create the same airship.
    if (bubbles->isExistAirship(node->getItemCfg(), type)) return;
    const Vec2 position = convertBubbleNodePositionToBubbleData(point + fitted(kAirshipOffset));
    mapLayer->createAirship(bubbles->createAirship(type, node->getItemCfg(), position), true);
    MergeData::current()->save();
}

void MergeController::playNewItemAnimation(MergeItemNode* node) {
    if (MergeTilePageLayer* page = getPageOf(node)) page->playNewItemAnimation(node);
    if (rewardLayer && MergeData::current()->getBookData()->isOpen())
        rewardLayer->flyNewItemToMergeBook(node, node->getCenterWorldPosition(), mapLayer->getZoomScale());
}
