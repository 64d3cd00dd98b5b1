/*
 * Flies heal experience over the map as sprites and updates the display as they land. A record
 * leads to a tile or to the experience bubble, and a tap on the bubble deals its points out to
 * tiles. A tile that becomes healed sends further sprites to the cloud of the next area. Lists of
 * the sprites under way tell when a display may be synchronised, so a sprite must be entered
 * before it flies and taken out when it lands. Once healing is complete, a tap on the next area's
 * cloud unlocks it.
 */
#include "merge/rules/MergeController.h"

#include "app/purchase/IAPCallback.h"
#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "merge/model/bubbles/MergeHealExp.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeControllerDelegate.h"
#include "merge/rules/MergeHealExpDeal.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/floating/MergeCloudExpSprite.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeHealExpSprite.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeMapUILayer.h"
#include "ui/util/Fitted.h"
#include "ui/words/Timing.h"

namespace {
// Within these distances experience may fly in an arc: in tiles, on a land without a grid, and out of the bubble.
constexpr float kNearTiles = 2.5f;
constexpr float kNear = 620;
constexpr float kNearBubble = 480;
// This part of the sprites that are near does so for certain.
constexpr float kArcShare = 0.66f;
// Above the merge that makes it.
constexpr float kExpBubbleHeight = 230;
constexpr float kHealedItemWait = 1;
constexpr float kCloudExpWait = 0.1f;

// Tells, sprite after sprite, which ones fly in an arc.
class Arcs {
public:
    Arcs(float near, float certain) : near(near), certain(certain) {}

    // Counts the arcs given so far, not the calls. For 10 points, `certain` is 6.6: the first 7
    // sprites that are near fly in an arc, and after that chance decides. A sprite that is too far
    // away neither flies in an arc nor uses up a certain one.
    bool next(const Vec2& from, const Vec2& to) {
        const bool arc = from.distance(to) < near && (count < certain || quarn2d::QNRandom::randomBool());
        count += arc;
        return arc;
    }

private:
    float near;
    float certain;
    int count = 0;
};

bool goesToBubble(const MergeHealExp* record) { return record->getGoalType() == MergeHealExp::GoalType::ExpBubble; }
bool isCombo(const MergeHealExp* record) { return record->getSourceType() == MergeHealExp::SourceType::Combo; }
}

// One sprite for each point, from around a point of the land.
void MergeController::doFlyHealExpAction(const RefVector<MergeHealExp>& records, MergeTilePageLayer* page,
                                         MergeItemNode* node, const Vec2& point, float wait) {
    const Vec2 source = toMapSpace(mapLayer, page, point);
    const MergeLandCoordCfg* grid = page->getTilePage()->getCoordCfg();
    // A tile size of length 100 makes everything under 250 near.
    const float near = grid ? kNearTiles * grid->getTileSize().length() : fitted(kNear);
    for (MergeHealExp* record : records) {
        MergeExpBubbleNode* bubble = goesToBubble(record) ? showExpBubbleAbove(source) : nullptr;
        const auto goal = bubble ? bubble->getPosition() : findTileInMap(mapLayer, record->getGoalMergeTile());
        if (!goal) continue;
        const int amount = record->getExpNum();
        // On the way to the bubble no arc is certain, so chance decides for each near sprite.
        Arcs arcs(near, bubble ? 0 : amount * kArcShare);
        for (int i = 0; i < amount; ++i) {
            // Combo points all start from the same spot; those of a merge are spread by their
            // index.
            const Vec2 from =
                isCombo(record) ? source : MergeHealExpSprite::getFlyStartPosition(amount, i, source, grid, node);
            MergeHealExpSprite* sprite = addExpSprite(record, 1, from);
            sprite->setTargetExpBubbleNode(bubble);
            // The first sprite carries the whole amount for display, so the bubble shows one
            // number for the record instead of one for each point.
            if (bubble && i == 0) sprite->setDisplayAddExpNum(amount);
            flyExp(sprite, *goal, wait, arcs.next(from, *goal));
        }
    }
}

// Null when it has been emptied in the meantime.
MergeExpBubbleNode* MergeController::showExpBubbleAbove(const Vec2& point) {
    MergeExpBubble* bubble = getMapData()->getExpBubble();
    if (bubble->isEmpty()) return nullptr;
    // A bubble already on the map is used again where it stands, even if this merge took place
    // elsewhere.
    if (MergeExpBubbleNode* shown = mapLayer->getExpBubbleNode()) return shown;
    // The position goes into the data first, before the node is created.
    bubble->setPosition(convertBubbleNodePositionToBubbleData(point + fitted(0, kExpBubbleHeight)));
    return mapLayer->createExpBubble(0);
}

void MergeController::tapBubbleExpItem(MergeExpBubbleNode* node) {
    if (!node || !getMapData()) return;
    RefVector<MergeHealExp> records;
    MergeHealExpDeal::doDealExpFromExpBubble(this, node, records);
    doFlyHealExpFromExpBubble(records, node->getPosition());
    // With points left over, the bubble stays, and so do the sprites flying to it.
    if (node->getExpNum() > 0) return;
    // Goes through a copy, because the loop removes sprites from the list itself.
    for (MergeHealExpSprite* sprite : RefVector(spritesToBubble)) {
        if (sprite->getTargetExpBubbleNode() != node) continue;
        sprite->dismiss();
        spritesToBubble.remove(sprite);
    }
    mapLayer->removeExpBubble();
}

// A few sprites share each record's points as evenly as whole numbers allow.
void MergeController::doFlyHealExpFromExpBubble(const RefVector<MergeHealExp>& records, const Vec2& from) {
    for (MergeHealExp* record : records) {
        const auto goal = findTileInMap(mapLayer, record->getGoalMergeTile());
        const int sprites = record->getTotalSpriteNum();
        if (!goal || sprites < 1) continue;
        // In 64 bits, so that the products below cannot overflow.
        const std::int64_t amount = record->getExpNum();
        // The certain arcs are counted in sprites here, not in points: 10 points on 4 sprites give
        // 1.65, so the first 2 near sprites.
        Arcs arcs(fitted(kNearBubble), kArcShare * record->getExpNum() / sprites);
        for (int i = 0; i < sprites; ++i) {
            // The difference of two rounded-down running totals, so the shares add up to the
            // amount exactly. 10 points on 4 sprites give 2, 3, 2 and 3.
            const int share = static_cast<int>((i + 1) * amount / sprites - i * amount / sprites);
            // With fewer points than sprites some shares are 0, and no sprite is made for them: 2
            // points on 4 sprites give 0, 1, 0 and 1.
            if (share > 0) flyExp(addExpSprite(record, share, from), *goal, 0, arcs.next(from, *goal));
        }
    }
}

// Enters the sprite in the list for its kind of goal. The matching landing method takes it out
// again, and the empty list is the sign that all have arrived.
MergeHealExpSprite* MergeController::addExpSprite(MergeHealExp* record, int amount, const Vec2& from) {
    MergeHealExpSprite* sprite = MergeHealExpSprite::create(record, isCombo(record), amount);
    sprite->setPosition(from);
    mapLayer->addChild(sprite, MergeMapLayer::ZOrder::Exp);
    (goesToBubble(record) ? spritesToBubble : spritesToTiles).append(sprite);
    return sprite;
}

void MergeController::flyExp(MergeHealExpSprite* sprite, const Vec2& to, float wait, bool arc) {
    sprite->flyExpToTile(wait, mapLayer, to, arc, call([this, sprite] {
                             goesToBubble(sprite->getHealExp()) ? expReachedBubble(sprite) : expReachedTile(sprite);
                         }));
}

void MergeController::expReachedBubble(MergeHealExpSprite* sprite) {
    MergeExpBubbleNode* bubble = mapLayer->getExpBubbleNode();
    // The bubble may have been emptied or replaced during the flight. The sprite is then just
    // taken off the list.
    if (bubble && bubble == sprite->getTargetExpBubbleNode()) {
        bubble->runExpHitAction();
        bubble->addTargetExpDisplay(sprite->getHealExpNum());
        if (sprite->getDisplayAddExpNum() > 0) bubble->showAddExpNum(sprite->getDisplayAddExpNum());
    }
    spritesToBubble.remove(sprite);
    // The display has been counting up sprite by sprite; after the last one it is synchronised.
    if (bubble && spritesToBubble.empty()) bubble->synTargetExpDisplay();
}

void MergeController::expReachedTile(MergeHealExpSprite* sprite) {
    // Taken out first, or the check at the end would still find this sprite under way.
    spritesToTiles.remove(sprite);
    MergeTile* tile = sprite->getHealExp()->getGoalMergeTile();
    MergeTilePageLayer* page = getPage(tile->getLandID());
    // Noted before the points are applied. Comparing it with the state afterwards singles out the
    // sprite that completed the healing, so what follows from it happens once and not again for
    // later arrivals.
    const bool wasHealed = page->isTileDisplayHealed(tile);
    Items newItems;
    Items gainedItems;
    page->healExpReachedTile(tile, sprite, newItems, gainedItems);
    showNewItems(newItems, kHealedItemWait);
    checkMissionTaskGainItems(gainedItems, kHealedItemWait, true);
    const bool justHealed = !wasHealed && page->isTileDisplayHealed(tile);

    // The tiles under a larger item heal together.
    MergeItem* item = tile->getMergeItem();
    for (const MergeTilePos* pos :
         tile->isHealingSingleTile() ? RefVector{tile->getTilePos()} : item->getAllTilePos()) {
        mapLayer->getMapUILayer()->updateHealTipAlert(page->getTileNode(pos->getX(), pos->getY()));
        // One cloud sprite leaves from each tile: a 2x2 item that heals as a whole sends four.
        if (justHealed) doFlyCloudExp(*findTileInMap(mapLayer, page->getLandID(), pos->getX(), pos->getY()));
    }
    if (justHealed) {
        if (item) updateNewProducers({item->getProduceItemID()});
        mapLayer->tileHealed();
        updateMissionTaskDisplay();
    }
    // If cloud sprites have just set out, this does nothing yet, and their landing repeats the
    // check.
    checkSynCloudProgress();
}

void MergeController::doFlyCloudExp(const Vec2& from) {
    const MergeArea* area = getMapData()->getNextAreaToUnlock();
    const MergeTilePageLayer* page = area ? getPage(area->getLandID()) : nullptr;
    // With no area left to unlock, or its land not on the map, nothing flies, but the progress is
    // still brought up to date.
    if (!page) return updateCloudProgress(nullptr);
    MergeCloudExpSprite* sprite = MergeCloudExpSprite::create(1);
    sprite->setAnchorPoint({0.5f, 0.5f});
    sprite->setPosition(from);
    sprite->setVisible(false);
    mapLayer->addChild(sprite, MergeMapLayer::ZOrder::Exp);
    // In the list before the flight starts, so the progress is not synchronised ahead of this
    // sprite's arrival.
    spritesToCloud.append(sprite);
    sprite->doFlyToCloud(kCloudExpWait, mapLayer,
                         mapLayer->convertToContainerNodeSpace(page->getCloudProgressWorldPosition(area)),
                         call([this, sprite] { updateCloudProgress(sprite); }));
}

void MergeController::updateCloudProgress(MergeCloudExpSprite* sprite) {
    // Must come before the check, which would otherwise count the sprite that has just landed.
    spritesToCloud.remove(sprite);
    const bool allLanded = checkSynCloudProgress();
    // Adds this sprite's part while others are still flying; after the last one the check has
    // already synchronised the whole progress.
    if (sprite && !allLanded) mapLayer->updateCloudProgress(sprite->getExpNum());
    mapLayer->getMapUILayer()->updateCloudDetailTipAlert();
    // The guide waits for the last sprite, so it cannot start while experience is still in the
    // air.
    if (allLanded && delegate && getMapData()->isHealAreaAllHealed())
        delegate->onControllerCheckGuide(GuideScene::MergeUnlockArea);
}

bool MergeController::checkSynCloudProgress() {
    // Sprites on their way to the bubble do not count here, as they heal no tile.
    if (!spritesToCloud.empty() || !spritesToTiles.empty()) return false;
    mapLayer->synCloudProgress();
    return true;
}

void MergeController::tapToSwitchHealTipAlert(MergeTile* tile) {
    const MergeTileNode* node = tile && mapLayer ? mapLayer->getMergeTileNode(tile) : nullptr;
    if (!node) return;
    MergeMapUILayer* tips = mapLayer->getMapUILayer();
    // Takes the numbers from the tile's node, so the tip shows what has landed, not what is still
    // flying.
    tips->switchToHealTipAlert(tile, tips->toNode(getPage(tile->getLandID())->getHealTipAlertWorldPosition(tile)),
                               node->getDisplayHealNum(), node->getMaxHealNum());
}

void MergeController::tapCloudLayer(MergeAreaCloudLayer* clouds) {
    if (!clouds || !clouds->getArea() || !clouds->getTilePage() || !getMapData()) return;
    MergeLandTilePage* land = clouds->getTilePage();
    MergeArea* next = getMapData()->getNextAreaToUnlock();
    // Land that is paid for never counts as next, whatever its area.
    const bool isNext = !land->isPayLand() && clouds->getArea()->isSameArea(next);
    // Ready to open: the cloud clears at once, without the visual answer to a tap or a tip.
    if (isNext && getMapData()->isHealAreaAllHealed()) return unlockNextArea(next);

    clouds->tapActive();
    SoundManager::playEffect(SoundEffect::Button);
    if (isNext) return mapLayer->getMapUILayer()->switchToCloudDetailTipAlert(clouds);
    dismissAllTipAlerts();
    if (land->isPayLand()) tapPayLand(land);
}

void MergeController::tapPayLand(MergeLandTilePage* land) {
    // A purchase that is still pending is dealt with first. That can change the state of the land,
    // which is why it is asked for again below.
    if (!land->isPurchased())
        IAPCallback::handlePendingTransaction(IAPCallback::getPayLandPendingTransaction(land->getLandCfg()));
    if (!delegate) return;
    land->isPurchased() ? delegate->onControllerUnlockPayLand(land) : delegate->onControllerShowPayLandAlert(land);
}

void MergeController::unlockNextArea(MergeArea* area) {
    constexpr float kClearingTime = MergeAreaCloudLayer::kActionDurationDismissCloud;
    // Keeps the area alive until the delayed call, which comes after the map has moved on.
    const RefPtr<MergeArea> held = area;
    Items newItems;
    Items gainedItems;
    const bool started = mapLayer->checkNextAreaUnlock(newItems, gainedItems);
    dismissAllTipAlerts();
    SoundManager::playEffect(SoundEffect::CloudUnlock);
    // Done even if the unlocking did not start, since the lists may have been filled all the same.
    showNewItems(newItems, kClearingTime);
    checkMissionTaskGainItems(gainedItems, kClearingTime, true);
    if (!started) return;

    updateProduceByUnlockPayLand(getMapData()->getTilePage(area->getLandID()));
    // Locked until the cloud has cleared. Without a delegate the delayed call unlocks the map
    // itself; with one, that is left to the delegate.
    mapLayer->lock();
    if (delegate) delegate->onControllerWillUnlockArea(area);
    runAfter(mapLayer, kClearingTime,
             [this, held] { delegate ? delegate->onControllerDidUnlockArea(held) : mapLayer->unlock(); });
}
