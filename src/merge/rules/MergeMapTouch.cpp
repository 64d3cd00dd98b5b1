/*
 * Turns the moves of one finger into a tap, a long tap or a drag, with gesture as the state. The
 * constructor starts at Tap and may schedule the long-tap timer. Once the finger has gone too far,
 * touchMoved() changes to Dragging if the node allows it, and otherwise to None, which is final.
 * While dragging, the finger and the scrolling map both move the node through
 * dragItemToPosition(), which for merge items also keeps dropTileNode up to date. touchEnded()
 * stops the timer, then either drops the node and ends the scrolling or passes a tap on to the
 * controller.
 */
#include "merge/rules/MergeMapTouch.h"

#include "app/sound/SoundManager.h"
#include "data/DateUtil.h"
#include "engine/events/Touch.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "merge/model/tiles/MergeTile.h"
#include "merge/rules/MergeController.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/items/MergeLongTapProgressBar.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"

#include <algorithm>
#include <utility>

namespace {
using Kind = MergeTouchItemType;
using Gesture = MergeTouchGesture;
using Scroll = MergeMapLayer::ScrollDirection;
using ZOrder = MergeMapLayer::ZOrder;

// From the bottom row up, each from the left.
constexpr Scroll kScrollDirections[3][3] = {{Scroll::BottomLeft, Scroll::Bottom, Scroll::BottomRight},
                                            {Scroll::Left, Scroll::None, Scroll::Right},
                                            {Scroll::TopLeft, Scroll::Top, Scroll::TopRight}};

// −1 within the band at the low end, 1 within that at the high end.
float edgeOf(float place, float band, float length) { return place <= band ? -1 : place >= length - band ? 1 : 0; }
}

MergeMapTouch::MergeMapTouch(Touch* touch, MergeTouchNode* node, MergeController* controller, MainTaskBase* guideTask)
    : touch(touch), guideTask(guideTask), node(node), controller(controller) {
    // Without a touch the gesture stays None, so no drag can begin, and the code for dragging may
    // use touch without a check.
    if (!touch) return;
    beginLocation = lastLocation = minLocation = maxLocation = lastItemWorldPosition = touch->getLocation();
    beginTime = DateUtil::now();
    gesture = Gesture::Tap;
    if (node && node->isActiveForTap()) node->tapBegin();
    if (!guideTask) startCheckUpdateLongTap();
}

MergeMapTouch::~MergeMapTouch() {
    if (scheduler) scheduler->unscheduleAll(this);
}

bool MergeMapTouch::isTouch(const Touch* other) const { return other && touch && other->getId() == touch->getId(); }

bool MergeMapTouch::isTapTouch() const {
    return gesture == Gesture::Tap &&
           (!node || !node->isActiveForLongTap() || DateUtil::now() - beginTime <= kTouchLongTapBeginDuration);
}

Kind MergeMapTouch::getTouchedItemType() const { return node ? node->getTouchItemType() : Kind::None; }

bool MergeMapTouch::isTouchedItemActiveForDrag() const { return node && node->isActiveForDrag(); }

MergeItemNode* MergeMapTouch::getTouchedMergeItem() const { return dynamic_cast<MergeItemNode*>(node.get()); }

Scheduler* MergeMapTouch::getScheduler() {
    if (!scheduler) scheduler = Director::sharedInstance()->getScheduler();
    return scheduler;
}

MergeMapLayer* MergeMapTouch::getMapLayer() const { return controller ? controller->getMapLayer() : nullptr; }

MainTaskGuideMap* MergeMapTouch::getMapGuide() const { return dynamic_cast<MainTaskGuideMap*>(guideTask.get()); }

void MergeMapTouch::touchMoved(Touch* moved) {
    if (!moved) return;
    const Vec2 location = moved->getLocation();
    // The box takes in the new point before the scroll check, because isFingerHeading() measures
    // the finger against its corners.
    minLocation = {std::min(minLocation.x, location.x), std::min(minLocation.y, location.y)};
    maxLocation = {std::max(maxLocation.x, location.x), std::max(maxLocation.y, location.y)};
    if (isDragging()) {
        followFinger(lastLocation, location);
        checkMapScrollByDraggingItem();
    } else if (gesture != Gesture::None && location.distance(beginLocation) > kTouchValidMoveDistance) {
        // The distance counts from where the finger began, so slow small steps add up. A long tap
        // that has become active also comes here and can still turn into a drag.
        leaveTap(location);
    }
    lastLocation = location;
}

// What follows may open a bought land, which cancels all touches: by then this one has ended, and it stays alive.
void MergeMapTouch::touchEnded(Touch* ended, bool cancelled) {
    const RefPtr<MergeMapTouch> held = this;
    stopUpdateLongTap();
    if (MergeItemNode* item = getTouchedMergeItem()) item->hideLongTapProgress();
    const bool tapped = isTapTouch();
    if (std::exchange(gesture, Gesture::None) == Gesture::Dragging) {
        // A cancelled drag is completed like any other, with the drop on dropTileNode; only the
        // last step to the finger is left out, as touchCancelled() passes no touch.
        endDragging(ended);
        stopMapScroll();
    } else if (tapped && !cancelled) {
        tapAction();
    } else if (tapped && node) {
        node->tapCancelled();
    }
}

void MergeMapTouch::startCheckUpdateLongTap() {
    MergeItemNode* item = getTouchedMergeItem();
    if (!item || !item->isActiveForLongTap()) return;
    longTapUpdating = true;
    if (controller) controller->dismissAllTipAlerts();
    item->showLongTapProgress();
    item->updateLongTapProgress(0);
    // First a wait of kDurationShow with the bar at 0, then kDurationToActive in which it fills.
    longTapRemaining = MergeLongTapProgressBar::kDurationShow + MergeLongTapProgressBar::kDurationToActive;
    getScheduler()->schedule(&MergeMapTouch::doUpdateLongTapProgress, this);
}

void MergeMapTouch::stopUpdateLongTap() {
    if (std::exchange(longTapUpdating, false)) scheduler->unschedule(&MergeMapTouch::doUpdateLongTapProgress, this);
}

void MergeMapTouch::doUpdateLongTapProgress(float delta) {
    constexpr float kFillTime = MergeLongTapProgressBar::kDurationToActive;
    longTapRemaining = std::max(longTapRemaining - delta, 0.0f);
    if (longTapRemaining >= kFillTime) return;
    MergeItemNode* item = getTouchedMergeItem();
    // With a quarter of kFillTime left this gives 75. The clamp to 0 above keeps the last step at
    // 100, however long the frame was.
    item->updateLongTapProgress((kFillTime - longTapRemaining) * 100 / kFillTime);
    if (longTapRemaining > 0) return;

    stopUpdateLongTap();
    item->longTapActive();
    gesture = Gesture::LongTap;
    if (controller) controller->activeLongTapItem(item);
}

void MergeMapTouch::leaveTap(const Vec2& location) {
    stopUpdateLongTap();
    if (!isTouchedItemActiveForDrag() || (guideTask && !guideTask->allowToDragMergeItem())) {
        // None is final for this touch: later moves are ignored and the release is no tap.
        gesture = Gesture::None;
        if (node) node->tapCancelled();
        return;
    }
    // Dragging is reached only with a node that can be dragged, so the methods for dragging use
    // node without a null check.
    gesture = Gesture::Dragging;
    if (!controller) return;
    startDraggingItem();
    // Measured from where the finger began, so that the node makes up the distance covered before
    // the drag was recognised.
    followFinger(beginLocation, location);
    controller->dismissAllTipAlerts();
}

void MergeMapTouch::startDraggingItem() {
    MergeItemNode* item = getTouchedMergeItem();
    if (!item) {
        node->setZOrder(ZOrder::Dragging);
        node->startDragging();
    } else if (item->getParent()) {
        controller->bringMergeItemToMapLayer(item, ZOrder::Dragging);
        item->startDragging();
        controller->updateSelectedItem(item);
    }
    checkMapScrollByDraggingItem();
}

void MergeMapTouch::followFinger(const Vec2& from, const Vec2& to) {
    const MergeMapLayer* map = getMapLayer();
    // Both points are converted before they are subtracted, so that the map's scroll offset
    // cancels out and its scale is kept: in a container shown at half size, 10 on the screen would
    // be 20 for the node.
    const Vec2 offset = map ? map->convertToContainerNodeSpace(to) - map->convertToContainerNodeSpace(from) : to - from;
    dragItemToPosition(node->getPosition() + offset);
}

void MergeMapTouch::dragItemToPosition(const Vec2& position) {
    if (!controller) return;
    if (MergeItemNode* item = getTouchedMergeItem()) return dragMergeItemToPosition(item, position);
    node->dragToPosition(position);
    if (auto* airship = dynamic_cast<MergeAirshipNode*>(node.get())) controller->saveAirshipToPosition(airship);
    if (auto* bubble = dynamic_cast<MergeBubbleNode*>(node.get())) controller->saveBubbleToPosition(bubble);
}

void MergeMapTouch::dragMergeItemToPosition(MergeItemNode* item, const Vec2& position) {
    MergeMapLayer* map = getMapLayer();
    if (!map || !item->getItem() || !item->getParent()) return;
    // Where the left bottom tile of the item will be, worked out from the wanted position before
    // the node is moved there. Tiles are looked up by this point, not by the finger.
    const Vec2 world = item->getParent()->toWorld(position + getLeftBottomOffset(item));
    item->dragToPosition(position);

    MergeTilePos* pos = map->getActiveTilePosByItemLocation(item, world);
    MergeTilePageLayer* page = pos ? map->getTilePageLayer(pos->getLandID()) : nullptr;
    MergeTileNode* tile = page ? page->getActiveTileNode(pos->getX(), pos->getY()) : nullptr;
    // Not cleared when the item passes over a tile that cannot take it or leaves the tiles: on
    // release the last tile that could take it is still the target.
    if (tile && page->canPlaceItemAtTile(item, tile)) dropTileNode = tile;

    // Within the same tile the hint is left as it is. With no active tile under the item pos is
    // null, which does not count as the same, so the hints are stopped below.
    if (pos && pos->isSamePos(lastTilePos)) {
        lastItemWorldPosition = world;
        return;
    }
    lastTilePos = pos;
    // The tile where the item's own left bottom already lies gives no hint. For another tile the
    // controller gets lastItemWorldPosition as it was before this step, not world.
    if (page && !item->isLeftBottomTilePos(pos))
        return controller->checkHintWhenDragItemAtTilePos(item, page, pos, lastItemWorldPosition);
    lastItemWorldPosition = world;
    controller->stopAllHintItems();
}

// A larger item is where the centre of its left bottom tile is.
Vec2 MergeMapTouch::getLeftBottomOffset(MergeItemNode* item) const {
    if (item->isSingleTile()) return {};
    const MergeTilePageLayer* page = getMapLayer()->getTilePageLayer(item->getLandID());
    // Worked out once and kept on the item; a zero offset stands for not yet known. The map layer
    // is there, as the only caller has checked it.
    if (page && item->getTilePositionOffset() == Vec2() && item->isInTilePage()) {
        item->setTilePositionOffset(page->getCenterPositionForTilePos(0, 0, 1, 1) -
                                    page->getCenterPositionForTilePos(0, 0, item->getWidth(), item->getHeight()));
    }
    return item->getTilePositionOffset();
}

void MergeMapTouch::endDragging(Touch* ended) {
    if (isTouch(ended)) followFinger(lastLocation, ended->getLocation());
    node->endDragging();
    if (MergeItemNode* item = getTouchedMergeItem()) return endDraggingMergeItem(item);
    node->setZOrder(getDefaultZorderForItem(node));
}

// During a tutorial only the tiles that it shows take the item.
void MergeMapTouch::endDraggingMergeItem(MergeItemNode* item) {
    MergeTileNode* target = dropTileNode;
    if (guideTask && target) {
        MainTaskGuideMap* guide = getMapGuide();
        if (guide && guide->isTouchedItemDragToGuidePos(item, target->getTilePos())) {
            guide->onMainMapLayerDidGragItemToMerge(target->getTilePos());
        } else {
            target = nullptr;
        }
    }
    // Called with a null target too, so that the controller also hears of a drag that ended
    // without a tile to drop on.
    if (controller) controller->dragMergeItemCompletedAtTile(item, target);
}

int MergeMapTouch::getDefaultZorderForItem(MergeTouchNode* dropped) const {
    if (!getMapLayer()) return 0;
    switch (dropped->getTouchItemType()) {
    case Kind::Bubble:
        return dynamic_cast<MergeExpBubbleNode*>(dropped) ? ZOrder::ExpBubble : ZOrder::ItemBubble;
    case Kind::FlyFlower:
        return ZOrder::FlyFlower;
    case Kind::Balloon:
        return ZOrder::Balloon;
    case Kind::Airship:
        return ZOrder::Airship;
    default:
        return ZOrder::MovingItem;
    }
}

void MergeMapTouch::checkMapScrollByDraggingItem() {
    // A zero direction means no scrolling, and during a tutorial it is always zero. It is worked
    // out again only when the finger moves, so a resting finger keeps the map scrolling.
    scrollDirection = guideTask ? Vec2() : checkScrollDirection();
    scrollDirection == Vec2() ? stopMapScroll() : startMapScroll();
}

Vec2 MergeMapTouch::checkScrollDirection() const {
    const MergeMapLayer* map = getMapLayer();
    if (!map) return {};
    const Node* parent = node->getParent();
    const Vec2 world =
        parent ? parent->toWorld(node->getPosition()) : map->convertContainerToWorldSpace(node->getPosition());
    const Size window = Director::sharedInstance()->getWindowSize();
    const float band = MergeMapLayer::kEdgeToDragScroll;
    // The place of the node counts, not that of the finger. With a band of 40 and a width of 1000,
    // x = 30 would give −1, 500 gives 0 and 970 gives 1. Only the left and right bands are widened
    // by the safe edge.
    const Vec2 direction(edgeOf(world.x, band + quarn2d::QNResolutionManager::getSafeLeftRightMaxEdge(), window.width),
                         edgeOf(world.y, band, window.height));
    // The heading is needed only to start; once the map scrolls, being within the band is enough
    // to go on.
    return mapScrolling || isFingerHeading(direction) ? direction : Vec2();
}

// So that an item that is picked up at the edge does not set the map off.
bool MergeMapTouch::isFingerHeading(const Vec2& direction) const {
    // Heading right means being at least 5 to the right of the leftmost point reached. A finger
    // that began at x = 970 does not count at 973, but after going back to 966 it does at 971.
    const auto heads = [](float side, float place, float lowest, float highest) {
        return side != 0 && (side > 0 ? place - lowest : highest - place) >= kTouchValidMoveDistance;
    };
    const Vec2& finger = touch->getLocation();
    return heads(direction.x, finger.x, minLocation.x, maxLocation.x) ||
           heads(direction.y, finger.y, minLocation.y, maxLocation.y);
}

void MergeMapTouch::startMapScroll() {
    if (!std::exchange(mapScrolling, true)) getScheduler()->schedule(&MergeMapTouch::doMapScroll, this);
}

void MergeMapTouch::stopMapScroll() {
    if (!std::exchange(mapScrolling, false)) return;
    getMapLayer()->dragScrollCompleted();
    scheduler->unschedule(&MergeMapTouch::doMapScroll, this);
}

// The dragged node stays under the finger while the map slides away beneath it.
void MergeMapTouch::doMapScroll(float delta) {
    // Adding 1 turns −1, 0 and 1 into indexes: (1, −1), right and down, gives row 0 and column 2,
    // which is BottomRight.
    const Scroll direction =
        kScrollDirections[static_cast<int>(scrollDirection.y) + 1][static_cast<int>(scrollDirection.x) + 1];
    const Vec2 scrolled = getMapLayer()->doUpdatingDragScroll(direction, delta);
    // Goes through dragItemToPosition() so that the tile beneath and the hint are renewed even
    // while the finger rests.
    if (scrolled != Vec2()) dragItemToPosition(node->getPosition() - scrolled);
}

void MergeMapTouch::tapAction() {
    if (!controller) return;
    MergeTouchNode* tapped = node;
    switch (getTouchedItemType()) {
    case Kind::Tile:
        return tapMergeTileAction(dynamic_cast<MergeTileNode*>(tapped));
    case Kind::Item:
        return tapMergeItemAction(getTouchedMergeItem());
    case Kind::Bubble:
        return tapBubbleAction();
    case Kind::FlyFlower:
        return controller->tapFlyFlower(dynamic_cast<MergeFlyFlowerNode*>(tapped));
    case Kind::Balloon:
        return controller->tapFlyBalloon(dynamic_cast<MergeBalloonNode*>(tapped));
    case Kind::AreaCloud:
        return controller->tapCloudLayer(dynamic_cast<MergeAreaCloudLayer*>(tapped));
    case Kind::Airship:
        return controller->tapAirship(dynamic_cast<MergeAirshipNode*>(tapped));
    case Kind::BuildHammer:
        tapped->tapActive();
        return controller->tapBuildHammer(dynamic_cast<MergeBuildHammerNode*>(tapped), getMapGuide());
    case Kind::Produce:
        tapped->tapActive();
        return controller->tapProduceAction(dynamic_cast<MergeItemProduceNode*>(tapped));
    default:
        if (tapped) tapped->tapActive();
        controller->dismissAllTipAlerts();
    }
}

void MergeMapTouch::tapMergeTileAction(MergeTileNode* tile) {
    if (!tile) return;
    if (tile->getStatus() != MergeTileStatus::Unlocked) {
        SoundManager::playEffect(SoundEffect::Button);
        return controller->tapToSwitchHealTipAlert(tile->getTile());
    }
    controller->moveSelectedItemToTile(tile);
    controller->dismissAllTipAlerts();
}

void MergeMapTouch::tapMergeItemAction(MergeItemNode* item) {
    if (!item || !item->isActiveForTap()) return;
    item->tapActive();
    // A healing tile comes first: whatever the item could do, the tap then only asks for the
    // tile's tip.
    if (item->getTile() && item->getTile()->getStatus() == MergeTileStatus::Healing) {
        SoundManager::playEffect(SoundEffect::Button);
        return controller->tapToSwitchHealTipAlert(item->getTile());
    }
    controller->dismissAllTipAlerts();
    if (!item->isStatusToSelect()) return;
    // The first that applies wins: an item with produced items goes to tapToProduceItems() even if
    // it also has a box or collect configuration. Only an item with none of the three is selected.
    if (item->hasProducedItems()) return controller->tapToProduceItems(item);
    if (item->getBoxCfg()) return controller->tapToGuideOpenBox(item, getMapGuide());
    if (item->getCollectCfg()) return controller->tapToCollectItem(item, getMapGuide());
    controller->updateSelectedItem(item);
}

void MergeMapTouch::tapBubbleAction() {
    controller->dismissAllTipAlerts();
    auto* bubble = dynamic_cast<MergeBubbleNode*>(node.get());
    if (!bubble) return;
    if (bubble->getType() == MergeBubbleNode::Type::Item)
        controller->tapBubbleMergeItem(dynamic_cast<MergeItemBubbleNode*>(bubble));
    // The bubble is read again after the call above; node, in an object that touchEnded() holds,
    // keeps it alive even if that call takes it off the map.
    if (bubble->getType() == MergeBubbleNode::Type::Exp)
        controller->tapBubbleExpItem(dynamic_cast<MergeExpBubbleNode*>(bubble));
}
