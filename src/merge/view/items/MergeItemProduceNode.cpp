/*
 * Draws a plate with an item's picture and a count, pops it in and out, and lets it bob while it
 * stays. The presence state runs from Gone through Coming, There and Going back to Gone: show and
 * dismiss start a move, and the callback at the end of its action sequence completes it. These
 * moves run on the plate, while the press effects act on the node itself, so neither replaces the
 * other.
 */
#include "merge/view/items/MergeItemProduceNode.h"

#include "framework/presentation/actions/QNMoveY.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/view/MapParts.h"
#include "ui/merge/MergeItemSprite.h"

namespace {

constexpr Spot kIconAt{0, 17};
constexpr DigitStyle kCount{"MergeUI/ProduceTipNum/", -2};
constexpr Spot kCountAt{2, -25};
constexpr float kCountWidth = 106;
constexpr float kBobHeight = 12;
constexpr Button::Press kPress{0.9f, 1.1f};

FiniteAction* swayTo(float y, float scaleX, float scaleY) {
    return sineInOut(spawn({quarn2d::QNMoveY::create(1, fitted(y)), scaleTo(1, scaleX, scaleY)}));
}

}

MergeItemProduceNode::MergeItemProduceNode() = default;
MergeItemProduceNode::~MergeItemProduceNode() = default;

bool MergeItemProduceNode::init(MergeItemProduce* shown) {
    produce = shown;
    if (!Node::init() || !produce) return false;
    setOpacityCascading(true);
    plate = frame("MergeUI/ProduceBG.png");
    setContentSize(plate->getContentSize());
    put(this, plate, {}, {.from = At::Bottom, .anchor = At::Bottom});
    if (MergeItem* item = produce->getProduceMergeItem()) {
        icon = put(plate, MergeItemSprite::create(item), kIconAt, {.anchor = item->getCenterAnchor()});
        icon->setScale(scaleInto(icon->getContentSize(), {kDisplayItemMaxSize, kDisplayItemMaxSize}));
    }
    countLabel = put(plate, digits("", kCount), kCountAt);
    updateDisplayNum();
    setVisible(false);
    return true;
}

void MergeItemProduceNode::setSlotData(MergeBuildSlotData* slot) { slotData = slot; }

void MergeItemProduceNode::setOriginScale(float scale) {
    originScale = scale;
    setScale(scale);
}

void MergeItemProduceNode::updateDisplayNum() {
    countLabel->setString("x" + std::to_string(produce->getProducedNum()));
    shrinkTo(countLabel, kCountWidth);
    // A single product goes without a number; from 2 on the label reads x2, x3 and so on.
    countLabel->setVisible(produce->getProducedNum() > 1);
}

void MergeItemProduceNode::show() {
    if (isComingOrThere(presence)) return;
    // Only a plate that was fully gone starts from nothing. One caught while Going pops up again
    // from its present size and opacity.
    if (presence == Presence::Gone) {
        plate->setOpacity(0);
        plate->setScale(0);
    }
    presence = Presence::Coming;
    setVisible(true);
    // Also drops a pending didDismiss, which would otherwise hide the plate while it is coming
    // back.
    plate->stopAllActions();
    plate->runAction(sequence({popUp(), call([this] { didShow(); })}));
}

void MergeItemProduceNode::didShow() {
    presence = Presence::There;
    // One round takes two seconds: one up to 12 while growing narrower and taller, one back to 0
    // while growing wider and flatter.
    plate->runAction(repeatForever(sequence({swayTo(kBobHeight, 0.98f, 1.02f), swayTo(0, 1.02f, 0.98f)})));
}

void MergeItemProduceNode::dismiss() {
    if (!isComingOrThere(presence)) return;
    presence = Presence::Going;
    // Ends the bob, which never finishes by itself, or a pop-up whose didShow would still set
    // There.
    plate->stopAllActions();
    plate->runAction(sequence({popAway(), call([this] { didDismiss(); })}));
}

void MergeItemProduceNode::didDismiss() {
    presence = Presence::Gone;
    setVisible(false);
    // The bob may have been cut off at a height above 0, so the next show has to start from the
    // base again.
    plate->setPositionY(0);
}

bool MergeItemProduceNode::containsPoint(const Vec2& worldPoint) const {
    return isVisible() && plate->isVisible() && plate->containsWorldPoint(worldPoint);
}

Vec2 MergeItemProduceNode::getWorldProduceItemPosition() const {
    // Without an item picture the middle of the node serves as the position.
    return icon ? plate->toWorld(icon->getPosition()) : worldMiddleOf(this);
}

void MergeItemProduceNode::runZoomInAction() { pressDown(this, originScale, kPress.down); }

void MergeItemProduceNode::runZoomOutAction() { letGo(this, originScale, kPress.up); }
