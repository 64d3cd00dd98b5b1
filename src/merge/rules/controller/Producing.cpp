/*
 * Brings new items onto the map and takes collected ones off it. Rewards and producers both create
 * an item on an empty tile with createOnTile, and glideIn then flies it there from its source.
 * Rewards that find no tile go into a bubble, while a producer keeps what does not fit. A
 * collected item leaves the land at once, and its reward is shown when its flight is over. After
 * such changes the full caches are cleared first, and doUpdateProduce then refreshes the producers
 * concerned.
 */
#include "merge/rules/MergeController.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "engine/actions/Actions.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/items/MergeItemCollectCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/produce/MergeMapProduce.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {
// In which a collected item shrinks away; its reward sets out after that.
constexpr float kCollectTime = 0.3f;
// A counter waits this much longer than its flight takes.
constexpr float kCounterGrace = 0.1f;
// In the tutorial the map follows the stars after this, and arrives a little after them.
constexpr float kStarFollowWait = 0.8f;
constexpr float kStarFollowLag = 0.2f;

// A reward whose items have all been handed out counts as giving none, which is how
// createMergeItemsAtPosition gets past it.
bool givesItems(const Reward* reward) { return reward->getID() == RewardID::MergeItem && !reward->isEmpty(); }

void reportCollected(const Reward* reward, const MergeItem* from) {
    if (reward->getID() == RewardID::Coin)
        TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::MergeItem, reward->getNum()));
    if (reward->getID() != RewardID::Money) return;
    const auto source = from->getItemID() == MergeItemID::Money ? TAMoneyBonus::MoneyItem : TAMoneyBonus::OtherItem;
    TAManager::mergeMoneyChanged(TAEventMoney::create(source, reward->getNum()));
}

void afterOrAtOnce(Node* node, float wait, std::function<void()> step) {
    // Without a wait the step runs inside this call, so its effects are there when the caller goes
    // on.
    if (wait <= 0) return step();
    runAfter(node, wait, std::move(step));
}
}

MergeItemNode* MergeController::createOnTile(MergeItem* item, MergeTileNode* tile) {
    MergeTilePageLayer* page = tile ? getPage(tile->getTilePos()->getLandID()) : nullptr;
    if (!page) return nullptr;
    item->setTilePos(tile->getTilePos());
    MergeItemNode* node = page->createMergeItemAndPutInEmptyTile(item, tile->getTile());
    // The item is entered in the land's data only once it has a node, so a failed creation leaves
    // nothing behind on the land.
    if (node) page->getTilePage()->addActiveItem(item, tile->getTile());
    return node;
}

MergeItemNode* MergeController::createNear(const MergeItem* kind, const Vec2& point) {
    // The given item serves only as a pattern; each call makes an item of its own, so one pattern
    // can be used repeatedly.
    const auto item = makeRef<MergeItem>(kind);
    return createOnTile(item, mapLayer->findEmptyTileToPlaceItem(item, point, true));
}

float MergeController::glideIn(MergeItemNode* node, const Vec2& from, int z, float scale) {
    // The tile is already taken, so only the node travels. It joins the map layer before its
    // position is set, because the start point is in that layer's space.
    bringMergeItemToMapLayer(node, z);
    node->setPosition(from);
    node->setScale(scale);
    // Must come before the move: if the node is already in place, the move completes inside the
    // call and reads the new item mark there.
    checkAndUnlockNewItem(node);
    return moveMergeItemBackToTile(node);
}

bool MergeController::checkAndUnlockNewItem(MergeItemNode* node) {
    MergeBookData* book = MergeData::current()->getBookData();
    if (!node || !book->isNewItem(node->getItem())) return false;
    // Unlocked at the start of the flight, so that another item of the same kind arriving
    // meanwhile is not announced as new as well.
    book->unlockItem(node->getItem());
    node->setMoveInfoNewItem();
    return true;
}

bool MergeController::findEmptyTileAndCreateMergeItem(MergeItem* item, const Vec2& from, float& duration) {
    if (!item || !mapLayer) return false;
    MergeItemNode* node = createOnTile(item, mapLayer->findEmptyTileToPlaceItem(item, from, true));
    // The duration is written only on success; otherwise the caller's value stays as it was.
    if (node) duration = glideIn(node, from, MergeMapLayer::ZOrder::MovingItem);
    return node != nullptr;
}

bool MergeController::findEmptyTileAndCreateMergeItem(MergeItem* item, const Vec2& from) {
    float duration = 0;
    return findEmptyTileAndCreateMergeItem(item, from, duration);
}

std::optional<float> MergeController::createMergeItemAtTilePos(const Reward* reward, const MergeTilePos* pos,
                                                               const Vec2& from) {
    const MergeTilePageLayer* page = getPage(pos->getLandID());
    // An empty result means that no item was made, whereas 0 means one that needed no flight.
    if (!page || !givesItems(reward)) return std::nullopt;
    const auto item = makeRef<MergeItem>(reward->getMergeItem());
    MergeItemNode* node = createOnTile(item, page->getEmptyTileToPlaceItem(pos->getX(), pos->getY(), item.get()));
    if (!node) return std::nullopt;
    return glideIn(node, from, MergeMapLayer::ZOrder::MovingItem);
}

float MergeController::createMergeItemsAtPosition(RefVector<Reward>& rewards, const Vec2& from, bool updateProduce) {
    if (!getMapData()) return 0;
    float longest = 0;
    ItemIDs products;
    // The caller's list is used up. A reward of 3 items stays in front for three rounds, losing
    // one each time, and is dropped in the fourth because it is empty.
    while (Reward* reward = rewards.front()) {
        if (!givesItems(reward)) {
            rewards.removeAt(0);
            continue;
        }
        MergeItemNode* node = createNear(reward->getMergeItem(), from);
        // The first item without a tile ends the placing, so the rewards behind it go to the
        // bubble too, even if a smaller one might still fit.
        if (!node) break;
        // The items fly at the same time, so the longest flight and not the sum tells when all
        // have landed.
        longest = std::max(longest, glideIn(node, from, MergeMapLayer::ZOrder::MovingItem));
        reward->removeNum(1);
        if (updateProduce) products.insert(node->getProduceItemID());
    }
    // The list now holds just what found no tile. If it is empty, no bubble is made.
    createBubbleItemAtPosition(rewards, from);
    updateNewProducers(products);
    return longest;
}

void MergeController::createBubbleItemAtPosition(const RefVector<Reward>& rewards, const Vec2& from) {
    const auto bubble = makeRef<MergeBubble>();
    for (const Reward* reward : rewards) {
        if (givesItems(reward)) bubble->addItem(reward->getMergeItem(), reward->getNum());
    }
    if (!bubble->isEmpty() && getMapData()) addMapBubble(bubble, from);
}

void MergeController::tapToProduceItems(MergeItemNode* producer) {
    if (!producer || !getMapData()) return;
    // There are two points: tiles are searched around the producer itself, while the items fly out
    // from where its product is shown.
    const Vec2 from = mapLayer->convertToContainerNodeSpace(producer->getWorldProduceItemPosition());
    if (releaseProducedItems(producer->getProduceItem(), getMapPositionOf(producer), from,
                             producer->getProduceItemScale()))
        producer->updateDisplayProducedItems();
}

void MergeController::tapProduceAction(MergeItemProduceNode* node) {
    SoundManager::playEffect(SoundEffect::Button);
    dismissAllTipAlerts();
    MergeBuildSlotData* slot = node && getMapData() ? node->getSlotData() : nullptr;
    if (!slot) return;
    const Vec2 from = mapLayer->convertToContainerNodeSpace(node->getWorldProduceItemPosition());
    if (releaseProducedItems(node->getProduceItem(), from, from, node->getScaleX() * node->getProduceItemScale()))
        mapLayer->updateDisplayProduceSlot(slot);
}

// As many as there are tiles for; the producer keeps the rest.
bool MergeController::releaseProducedItems(MergeItemProduce* produce, const Vec2& near, const Vec2& from, float scale) {
    const MergeItem* product = produce && produce->getProducedNum() > 0 ? produce->getProduceMergeItem() : nullptr;
    if (!product) return false;
    int released = 0;
    // The producer's count is lowered only after the loop, since it is also the bound. With 5
    // products and 3 free tiles, 3 are released and 2 remain.
    for (; released < produce->getProducedNum(); ++released) {
        MergeItemNode* node = createNear(product, near);
        if (!node) break;
        countForMissionsOnLanding(node, glideIn(node, from, MergeMapLayer::ZOrder::MovingItem, scale));
    }
    // The message is for a tap that released nothing; a partial release passes without it.
    if (released == 0) {
        showTilePageFullTipMessage();
        return false;
    }
    // The stock goes down before the caches are cleared and the producers refreshed, so that they
    // see the new count.
    produce->clearProducedNum(released);
    doClearProduceFullStatusByTapProduce(product->getItemID());
    doUpdateProduce({product->getItemID()});
    return true;
}

void MergeController::tapToCollectItem(MergeItemNode* node, MainTaskGuideMap* guide) {
    if (!getPageOf(node) || !node->getCollectCfg()) return;
    const auto reward = makeRef<Reward>(node->getCollectCfg()->getReward(), true);
    // The node leaves the land here but stays on the screen while it shrinks, so its item can
    // still be read for the report at the end.
    const Vec2 world = collectItem(node);
    grantAfterFlight(reward, reward->getID() == RewardID::MergeStar ? flyStars(world, reward, guide)
                                                                    : flyReward(world, reward));
    // Saved straight after the reward is handed over, without waiting for the flight.
    DataManager::saveUserData();
    reportCollected(reward, node->getItem());
}

Vec2 MergeController::collectItem(MergeItemNode* node) {
    // The land and the world position are both fetched before takeOffLand, as the light still
    // needs them when the item no longer belongs to the land.
    MergeTilePageLayer* page = getPageOf(node);
    const Vec2 world = getWorldPositionOf(node);
    takeOffLand(node);
    node->runCollectAction();
    node->runAction(sequence({delay(kCollectTime), removeSelf()}));
    page->playItemCollectLightAnimation(page->toNode(world), 0);
    return world;
}

// They fly within the map, as their hammer moves with it.
float MergeController::flyStars(const Vec2& worldPoint, Reward* reward, MainTaskGuideMap* guide) {
    MergeBuildHammerNode* hammer = mapLayer->getNearestBuildHammer(worldPoint);
    const float time = mapLayer->getRewardLayer()->playStarItemCollectAnimation(
        worldPoint, reward, hammer, mapLayer->getAllBuildHammers(), kCollectTime);
    if (guide && guide->isGuideBuildGarden()) {
        const Vec2 point = hammer ? mapLayer->convertToContainerNodeSpace(hammer->getHammerWorldPosition()) : Vec2();
        // A flight of 2 seconds gives a wait of 0.8 and a move of 1.2 + 0.2 = 1.4, so the map
        // arrives 0.2 after the stars. For a flight shorter than the wait, the move is held at 0.2
        // and does not turn negative.
        guide->onMainMapLayerDidPressStar(kStarFollowWait, std::max(time - kStarFollowWait, 0.0f) + kStarFollowLag,
                                          point, hammer ? hammer->getSlotData() : nullptr);
    }
    return time;
}

float MergeController::flyReward(const Vec2& worldPoint, Reward* reward) {
    // Without a reward layer there is no flight, and only the time of the shrinking counts.
    return rewardLayer ? rewardLayer->playMergeItemCollectAnimation(worldPoint, reward, kCollectTime) : kCollectTime;
}

void MergeController::grantAfterFlight(Reward* reward, float flightTime) {
    DataManager::currentUser()->addRewardAndDisplayDelay(reward, flightTime + kCounterGrace);
}

void MergeController::showNewItems(const Items& nodes, float delay) {
    if (!mapLayer || nodes.empty()) return;
    // The list is copied into the step, as the caller's own may be gone when the delay ends.
    afterOrAtOnce(mapLayer, delay, [this, nodes] {
        for (MergeItemNode* node : nodes) playNewItemAnimation(node);
    });
}

void MergeController::checkMissionTaskGainItems(const Items& nodes, float delay, bool notify) {
    if (!mapLayer || nodes.empty()) return;
    afterOrAtOnce(mapLayer, delay, [this, nodes, notify] {
        for (const MergeItemNode* node : nodes) {
            // gainItem stands first so that the item is counted even when notify is false; the
            // other way round, the progress would be skipped along with the display.
            if (MergeData::current()->getTaskData()->gainItem(node->getItem(), 1) && notify) updateMissionTaskDisplay();
        }
    });
}

void MergeController::checkMissionTaskGainItemFromRewards(const RefVector<Reward>& rewards) {
    if (MergeData::current()->getTaskData()->gainItemFromRewards(rewards, 1)) updateMissionTaskDisplay();
}

void MergeController::countForMissionsOnLanding(MergeItemNode* node, float time) {
    // Whether a task wants the item is asked at the start of the flight, but it is counted only
    // when the item lands.
    if (MergeData::current()->getTaskData()->hasItemTaskToComplete(node->getItem()))
        checkMissionTaskGainItems({node}, time, true);
}

void MergeController::updateProduceByUnlockPayLand(MergeLandTilePage* page) {
    if (!page || !getMapData()) return;
    ItemIDs products;
    // A set, so several producers of one product lead to a single clearing. Items that produce
    // nothing may add None, which doUpdateProduce takes out.
    for (const auto& [key, item] : page->getAllItems()) products.insert(item->getProduceItemID());
    updateNewProducers(products);
}

void MergeController::updateNewProducers(const ItemIDs& products) {
    // All caches are cleared before the one refresh, so that no producer is refreshed on an
    // outdated full state.
    for (MergeItemID product : products) doClearProduceFullStatusByAddItem(product);
    doUpdateProduce(products);
}

void MergeController::doClearProduceFullStatusByTapProduce(MergeItemID product) {
    // Taking products away affects the global full state too, so both caches go; a new producer
    // only needs the second.
    getMapData()->getMapProduce()->clearGlobalFullCache(product);
    doClearProduceFullStatusByAddItem(product);
}

void MergeController::doClearProduceFullStatusByAddItem(MergeItemID product) {
    getMapData()->getMapProduce()->clearAllItemsFullCache(product);
}

void MergeController::doClearProduceFullStatusByClearItem(const MergeItemNode* producer) {
    // A producer without finished products leaves the global cache as it is.
    if (producer->hasProducedItems()) getMapData()->getMapProduce()->clearGlobalFullCache(producer->getProduceItemID());
}

void MergeController::doUpdateProduce(ItemIDs products) {
    // The set is passed by value, so None can be erased without touching the caller's. One product
    // then refreshes only its own producers, two or more cause one refresh of all, and an empty
    // set does nothing.
    products.erase(MergeItemID::None);
    if (products.size() == 1) mapLayer->updateProduceItemsWithItemID(*products.begin());
    if (products.size() > 1) mapLayer->updateProduceItems();
}
