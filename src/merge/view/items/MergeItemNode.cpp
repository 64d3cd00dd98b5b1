/*
 * Draws a merge item in layers: the node holds the selection frame, the content and the long tap
 * bar, and the content holds the sprite and the extras. Travel runs on the node, hints lean the
 * content, and effects such as taps and birth run on the sprite, so these motions don't disturb
 * one another. A successful init must come first, because later methods use the item, content and
 * sprite unchecked. The status decides about taps, drags and products, while hint and hintTarget
 * remember the current lean.
 */
#include "merge/view/items/MergeItemNode.h"

#include "app/sound/SoundManager.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/tiles/MergeTile.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"
#include "merge/view/items/MergeItemMergeNode.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/items/MergeItemTapNode.h"
#include "merge/view/items/MergeLongTapProgressBar.h"
#include "ui/animation/Figures.h"
#include "ui/merge/MergeItemAction.h"
#include "ui/merge/MergeItemMoveInfo.h"
#include "ui/merge/MergeItemNumNode.h"
#include "ui/merge/MergeItemSprite.h"

#include <algorithm>

namespace {

// In the node, and in its content.
enum ZOrder { kFrameZ = 0, kContentZ = 10, kLongTapZ = 15 };
// The values count on from 11, so the star light at 14 lies above the tips at 13 and the amount at
// 12.
enum ContentZOrder { kProductsZ = 11, kCollectNumZ, kTipZ, kStarLightZ };

// From the top of the picture; the others from its foot.
constexpr Vec2 kProductsAt{0, 10};
constexpr Vec2 kPlateAt{30, -50};
constexpr Vec2 kLongTapAt{0, 30};
// Where a product would stand on its plate.
constexpr Vec2 kProductAbove{0, 108};
constexpr UISpineAnimationID kStarLight{752};
constexpr int kLargestFramedSide = 2;
constexpr Color3 kUnmergeableTint{80, 80, 80};

constexpr int kMovingTag = MergeItemAction::kActionTagMoving;
constexpr int kPushingTag = MergeItemAction::kActionTagHintPushing;
constexpr int kMergingTag = MergeItemAction::kActionTagHintMerging;
constexpr int kMoveBackTag = MergeItemAction::kActionTagHintMoveBack;

}

MergeItemNode::MergeItemNode() = default;
MergeItemNode::~MergeItemNode() = default;

bool MergeItemNode::init(MergeItem* shown, MergeTile* ground, bool withExtras) {
    item = shown;
    tile = ground;
    if (!Node::init() || !item) return false;
    setOpacityCascading(true);
    sprite = MergeItemSprite::create(item);
    setContentSize(sprite->getContentSize());
    // With the sprite's size and anchor, the node can be placed on the map as if it were the
    // picture itself.
    setAnchorPoint(sprite->getAnchorPoint());
    content = group();
    content->setContentSize(sprite->getContentSize());
    content->addChild(sprite);
    addChild(content, kContentZ);

    // A healing tile wins over withExtras: its item starts grey and without extras. Only the
    // picture changes here; the status stays Normal, and isActiveForTap asks the tile instead.
    if (tile && tile->getStatus() == MergeTileStatus::Healing) {
        enableGray();
    } else if (withExtras) {
        checkShowExtraCollectDisplay();
    }
    return true;
}

MergeItemCollectCfg* MergeItemNode::getCollectCfg() const {
    return getItemCfg() ? getItemCfg()->getCollectCfg() : nullptr;
}

bool MergeItemNode::hasProducedItems() const { return getProduceItem() && getProduceItem()->getProducedNum() > 0; }

void MergeItemNode::setTile(MergeTile* value) { tile = value; }

Vec2 MergeItemNode::pointAt(const Vec2& fraction, const Vec2& offset) const {
    return pointIn(content, offset, {.from = fraction});
}

bool MergeItemNode::containsPoint(const Vec2& worldPoint) const {
    const MergeRectsCfg* rects = getItemCfg() ? getItemCfg()->getRectsCfg() : nullptr;
    // Without rectangles nothing is hit, not even the products. With them, a point on the products
    // counts as the item too.
    if (!rects || rects->isEmpty()) return false;
    return rects->containsPoint(content->toNode(worldPoint)) || (products && products->containsPoint(worldPoint));
}

Vec2 MergeItemNode::getCenterWorldPosition() const { return toWorld(pointAt(item->getCenterAnchor())); }

Vec2 MergeItemNode::getProducePosition() const { return pointAt({item->getTopAnchorX(), 1}, kProductsAt); }

Vec2 MergeItemNode::getWorldProduceItemPosition() const {
    // Without a product node the point is worked out from the picture, so a product can set out
    // before any has been displayed.
    return products ? products->getWorldProduceItemPosition() : toWorld(getProducePosition() + fitted(kProductAbove));
}

float MergeItemNode::getProduceItemScale() const { return products ? products->getProduceItemScale() : 1; }

void MergeItemNode::setStatus(Status value) {
    if (value == status) return;
    // Normal has its own method because more than the value changes: grey is lifted, and products
    // and the arrow tip may return. The other statuses are only stored.
    if (value == Status::Normal) return changeToNormalStatus();
    status = value;
}

void MergeItemNode::changeToNormalStatus() {
    // The old status has to be read before it is overwritten. The products come after that, as
    // they are shown only under Normal.
    if (status == Status::Gray) disableGray();
    status = Status::Normal;
    updateDisplayProducedItems();
    if (hasArrowTip()) checkShowTapTip();
}

bool MergeItemNode::isStatusToSelect() const { return status == Status::Normal && tile && tile->isInPlay(); }

void MergeItemNode::enableGray() { sprite->enableGray(); }

void MergeItemNode::disableGray() { sprite->disableGray(); }

bool MergeItemNode::isMoveInfoNewItem() const { return moveInfo && moveInfo->getIsNewItem(); }

void MergeItemNode::setMoveInfoNewItem() {
    if (!moveInfo) moveInfo = MergeItemMoveInfo::create();
    moveInfo->setIsNewItem(true);
}

void MergeItemNode::clearMoveInfo() { moveInfo = nullptr; }

// On a grey tile a tap asks what that needs.
bool MergeItemNode::isActiveForTap() const {
    if (tile && !tile->isInPlay()) return tile->getStatus() == MergeTileStatus::Healing;
    return status == Status::Normal;
}

// An item without a tile can be dragged, and one that is moving back can be caught again on its
// way.
bool MergeItemNode::isActiveForDrag() const { return (!tile || tile->isInPlay()) && isStatusToMerge(); }

void MergeItemNode::tapActive() {
    // A healing tile lets a tap through in isActiveForTap, but it is not in play, so the item
    // makes no sound or motion here.
    if (isStatusToSelect()) runTapAction();
}

void MergeItemNode::startDragging() {
    status = Status::Dragging;
    showSelectedFrame();
    hideProduceItem();
    if (hasArrowTip()) hideTapTip();
    hideMergeTip();
    // A move still running would go on setting the position and pull the item away from the
    // finger.
    stopActionByTag(kMovingTag);
    hideLongTapProgress();
}

// What is put here or at the foot is a child of the content, so it leans along with the picture
// during a hint.
template <class T> T* MergeItemNode::putAbove(T* node, int z) {
    return put(content, node, kProductsAt, {.from = {item->getTopAnchorX(), 1}, .anchor = At::Bottom, .z = z});
}

template <class T> T* MergeItemNode::putAtFoot(T* node, int z) {
    return put(content, node, kPlateAt, {.from = item->getAnchor(), .z = z});
}

void MergeItemNode::updateDisplayProducedItems() {
    hasProducedItems() && status == Status::Normal ? showProduceItem() : hideProduceItem();
}

void MergeItemNode::showProduceItem() {
    if (!hasProducedItems()) return;
    if (!products) products = putAbove(MergeItemProduceNode::create(getProduceItem()), kProductsZ);
    products->show();
    products->updateDisplayNum();
}

void MergeItemNode::hideProduceItem() {
    if (products) products->dismiss();
}

void MergeItemNode::checkShowStarLight() {
    if (!getItemCfg() || !getItemCfg()->getDisplayLight()) return;
    if (!starLight) {
        starLight = putLooping(content, MergeSkeletons::MergeItemCollectAni, kStarLight, {},
                               {.from = item->getCenterAnchor(), .z = kStarLightZ});
    }
    setVisibleIfAny(starLight, true);
}

void MergeItemNode::hideStarLight() { setVisibleIfAny(starLight, false); }

void MergeItemNode::checkShowCollectNum() {
    if (item->getDisplayCollectNum() <= 0) return;
    if (!collectNum) collectNum = putAtFoot(MergeItemNumNode::create(item), kCollectNumZ);
    collectNum->setVisible(true);
}

void MergeItemNode::hideCollectNum() { setVisibleIfAny(collectNum, false); }

// The type decides on both place and manner: an arrow stands above the picture and fades, while
// other tips stand at its foot and switch at once.
void MergeItemNode::checkShowTapTip() {
    if (item->getDisplayTapTipType() == MergeTapTipType::None) return;
    if (!tapTip) {
        MergeItemTapNode* tip = MergeItemTapNode::create(item);
        tapTip = hasArrowTip() ? putAbove(tip, kTipZ) : putAtFoot(tip, kTipZ);
        return;
    }
    hasArrowTip() ? tapTip->fadeIn() : tapTip->setVisible(true);
    tapTip->startHinting();
}

void MergeItemNode::hideTapTip() {
    // A hidden tip is skipped, so no fade starts on something that can't be seen.
    if (!tapTip || !tapTip->isVisible()) return;
    if (hasArrowTip()) return tapTip->fadeOut();
    tapTip->stopHinting();
    tapTip->setVisible(false);
}

void MergeItemNode::showMergeTip() {
    // A tip that exists was faded out earlier and has to fade in again; a new one needs no fade.
    if (mergeTip) return mergeTip->fadeIn();
    mergeTip = putAbove(MergeItemMergeNode::create(), kTipZ);
}

void MergeItemNode::hideMergeTip() {
    if (mergeTip) mergeTip->fadeOut();
}

void MergeItemNode::checkShowExtraCollectDisplay() {
    checkShowStarLight();
    checkShowCollectNum();
    checkShowTapTip();
}

void MergeItemNode::hideExtraCollectDisplay() {
    hideStarLight();
    hideCollectNum();
    hideTapTip();
    hideMergeTip();
}

std::string MergeItemNode::getSelectedFrameName() const {
    // A 1 by 2 item gives "MergeUI-Low/Selected1_2.png". A 3 by 1 item exceeds the limit of 2 and
    // gets an empty name, and so does a side of 0.
    if (std::max(getWidth(), getHeight()) > kLargestFramedSide || std::min(getWidth(), getHeight()) < 1) return "";
    return "MergeUI-Low/Selected" + std::to_string(getWidth()) + "_" + std::to_string(getHeight()) + ".png";
}

void MergeItemNode::showSelectedFrame() {
    // An existing frame also leaves the name empty, so it is neither built nor tinted again, only
    // made visible.
    if (const std::string name = selectedFrame ? "" : getSelectedFrameName(); !name.empty()) {
        selectedFrame =
            put(this, frame(name), {}, {.from = getAnchorPoint(), .z = kFrameZ, .scale = kEnlargedLight.get()});
        if (!item->isMergeable()) selectedFrame->setColor(kUnmergeableTint);
    }
    setVisibleIfAny(selectedFrame, true);
}

void MergeItemNode::hideSelectedFrame() { setVisibleIfAny(selectedFrame, false); }

void MergeItemNode::showLongTapProgress() {
    if (!longTapBar) {
        longTapBar =
            put(this, MergeLongTapProgressBar::create(), kLongTapAt,
                {.from = {item->getCenterAnchor().x, item->getAnchor().y}, .anchor = At::Bottom, .z = kLongTapZ});
    }
    longTapBar->show();
}

void MergeItemNode::hideLongTapProgress() {
    if (longTapBar) longTapBar->dismiss();
}

void MergeItemNode::updateLongTapProgress(float percent) {
    // Progress that arrives before the bar was first shown is dropped.
    if (longTapBar) longTapBar->updateProgress(percent);
}

void MergeItemNode::showHintPushing(const Vec2& from) {
    // The exchange records the hint and tells whether it was already there, so repeated calls
    // during a drag don't restart the lean. The direction of the first call stays.
    if (std::exchange(hint, HintType::Pushing) == HintType::Pushing) return;
    hideSelectedFrame();
    // A larger item is measured from its left bottom tile instead of its middle. For a single tile
    // at (100, 50) pushed from (70, 10), the difference is (30, 40) and the direction (0.6, 0.8).
    const Vec2 away = getPosition() + (isSingleTile() ? Vec2() : tilePositionOffset) - from;
    lean(MergeItemAction::getHintPushingAction(away.normalized()), kPushingTag);
}

void MergeItemNode::showHintMerging(MergeTilePos* target, const Vec2& mergePoint, const MergeLandCoordCfg* land) {
    // The same target again leaves the sway running; another target starts it anew.
    if (hint == HintType::Merging && hintTarget && hintTarget->isSamePos(target)) return;
    hint = HintType::Merging;
    hintTarget = target;
    showSelectedFrame();
    // The item that stands on the target tile has nowhere to lean, so it only returns to rest and
    // keeps its frame.
    if (isLeftBottomTilePos(target)) return leanBack();

    const Vec2 direction = (mergePoint - getPosition()).normalized();
    // The longer of the two axes counts: from (3, 4) to (5, 3) it is max(2, 1) = 2. Without a
    // target it is 0.
    const int tiles = target ? std::max(std::abs(target->getX() - getPosX()), std::abs(target->getY() - getPosY())) : 0;
    // The sway waits until the starting lean has ended. Until then no node runs it, so the
    // reference held by the callback keeps it alive.
    const RefPtr<Action> swaying = MergeItemAction::getHintMergingRepeatAction(tiles, direction, land);
    lean(sequence({MergeItemAction::getHintMergingStartAction(tiles, direction, land),
                   call([this, swaying] { lean(swaying, kMergingTag); })}),
         kMergingTag);
}

void MergeItemNode::stopHint() {
    if (hint == HintType::None) return;
    // This has to come before the hint is reset, because the way back is chosen by the hint that
    // is ending.
    leanBack();
    // A dragged item keeps the frame that startDragging gave it.
    if (!isStatusDragging()) hideSelectedFrame();
    hintTarget = nullptr;
    hint = HintType::None;
}

// The content makes no other motions.
void MergeItemNode::lean(Action* motion, int tag) {
    content->stopAllActions();
    content->runAction(motion)->setTag(tag);
}

void MergeItemNode::leanBack() {
    // A return already under way goes on, since starting it again at each call would delay its
    // end.
    if (content->getActionByTag(kMoveBackTag)) return;
    content->stopAllActions();
    if (content->getPosition() != Vec2()) lean(MergeItemAction::getHintMoveBackAction(hint), kMoveBackTag);
}

void MergeItemNode::runMoveToMergeAction(const Vec2& mergePoint) {
    stopHint();
    // stopHint leaves the frame alone during a drag or without a hint, so it is hidden here in any
    // case.
    hideSelectedFrame();
    IntervalAction* move = MergeItemAction::getMoveToMergeAction(mergePoint);
    runAnew(this, kMovingTag, move);
    // The sprite is given the length of the move, so its effect can keep time with the node.
    sprite->runMoveToMergeAction(move->getDuration());
}

void MergeItemNode::runMergeLevelUpAction(float wait) {
    stopHint();
    sprite->runMergeLevelUpAction(wait);
}

void MergeItemNode::runMergeMoveToKeepAction(const Vec2& position) {
    stopHint();
    // A move to the merge point that is still running would compete with this one for the
    // position.
    stopActionByTag(kMovingTag);
    IntervalAction* move = MergeItemAction::getMoveToRemainAction(getPosition(), position);
    // The status turns Normal only on arrival, and products and the arrow tip come back with it.
    runAction(sequence({move, call([this] { changeToNormalStatus(); })}));
    sprite->runMergeMoveToKeepAction(move->getDuration());
}

void MergeItemNode::runCollectAction() {
    hideTapTip();
    hideSelectedFrame();
    hideStarLight();
    hideMergeTip();
    stopHint();
    // Picture and amount swell to 1.3 and then collapse, in 0.2 + 0.034 + 0.066 = 0.3 seconds.
    // Older actions are stopped first, so none of them works against the scale. Both parts end up
    // hidden but stay in the content.
    for (Node* part : {static_cast<Node*>(sprite), collectNum}) {
        if (!part) continue;
        part->stopAllActions();
        part->runAction(sequence({sineOut(scaleTo(0.2f, 1.3f)), scaleTo(0.034f, 0.5f), scaleTo(0.066f, 0), hide()}));
    }
}

void MergeItemNode::runTapAction() {
    SoundManager::playEffect(SoundEffect::ItemTouch);
    sprite->runTapAction();
}

void MergeItemNode::runBornAction() { sprite->runBornAction(); }
