/*
 * Shows one merge item as a single picture and animates the whole node by scale and visibility.
 * Init picks the frame from the item's box skin or its kind and level. Because the animations
 * share the node's scale, each first stops a set of others by tag before it sets its own starting
 * state.
 */
#include "ui/merge/MergeItemSprite.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/items/MergeItem.h"
#include "ui/merge/MergeGraySprite.h"
#include "ui/merge/MergeItemAction.h"
#include "ui/words/Placing.h"

namespace {

constexpr int kToMerge = MergeItemAction::kActionTagScaleToMerge;
constexpr int kLevelUp = MergeItemAction::kActionTagScaleLevelUp;
constexpr int kTap = MergeItemAction::kActionTagTapScale;
constexpr int kBorn = MergeItemAction::kActionTagBorn;
constexpr float kBornScale = 0.5f;

}

MergeItemSprite* MergeItemSprite::create(MergeItem* item) { return make<MergeItemSprite>(item); }
MergeItemSprite::MergeItemSprite() = default;
MergeItemSprite::~MergeItemSprite() = default;

bool MergeItemSprite::init(MergeItem* newItem) {
    item = newItem;
    if (!Node::init()) return false;
    setOpacityCascading(true);
    // An empty sprite still counts as made. Its picture stays null, which is why the gray methods
    // test for it.
    if (!item) return true;

    sprite = MergeGraySprite::createWithSpriteFrameName(getItemFrameName());
    setContentSize(sprite->getContentSize());
    setAnchorPoint(item->getAnchor());
    // Anchor and position name the same point, so a centred anchor in a picture of 100 by 80 gives
    // (50, 40).
    setPosition(pointIn(this, {}, {.from = item->getAnchor()}));
    put(this, sprite);
    return true;
}

std::string MergeItemSprite::getItemFrameName() const {
    if (!item) return "";
    // A box skin of 1 or more hides what the item is: skin 3 gives "MergeItemBox_3.png". Otherwise
    // kind 12 at level 4 gives "MergeItem_12_4.png".
    if (const MergeItemBoxCfg* box = item->getBoxCfg(); box && box->getSkinID() >= 1) {
        return "MergeItems/MergeItemBox_" + std::to_string(box->getSkinID()) + ".png";
    }
    return "MergeItems/MergeItem_" + std::to_string(static_cast<int>(item->getItemID())) + "_" +
           std::to_string(item->getLevel()) + ".png";
}

void MergeItemSprite::enableGray() {
    if (sprite) sprite->enableGray();
}

void MergeItemSprite::disableGray() {
    if (sprite) sprite->disableGray();
}

void MergeItemSprite::runMoveToMergeAction(float wait) {
    runAction(sequence({
                  delay(wait),
                  call([this] {
                      // Stopped only after the wait, so a running animation goes on until the
                      // merge begins. kToMerge is not in the list, since that is this sequence
                      // itself.
                      stopActions({kTap, kLevelUp, kBorn});
                  }),
                  MergeItemAction::getScaleToMergeAction(),
                  hide(),
              }))
        ->setTag(kToMerge);
}

void MergeItemSprite::runMergeLevelUpAction(float wait) {
    stopActions({kToMerge, kLevelUp, kTap, kBorn});
    // The item stays unseen during the wait and is shown just before it grows.
    vanish();
    runAction(sequence({
                  delay(wait),
                  show(),
                  call([] { SoundManager::playMatchVibration(false); }),
                  MergeItemAction::getScaleLevelUpAction(),
              }))
        ->setTag(kLevelUp);
}

void MergeItemSprite::runMergeMoveToKeepAction(float duration) {
    stopActions({kToMerge, kTap, kBorn});
    vanish();
    runAction(sequence({show(), MergeItemAction::getScaleToNormalAction(duration)}));
}

void MergeItemSprite::runTapAction() {
    // Stopping the last tap first makes quick taps restart the animation instead of piling up.
    stopActions({kTap, kBorn});
    runAction(MergeItemAction::getTapScaleAction())->setTag(kTap);
}

void MergeItemSprite::runBornAction() {
    stopActions({kToMerge, kLevelUp, kTap, kBorn});
    setScale(kBornScale);
    runAction(MergeItemAction::getBornScaleAction())->setTag(kBorn);
}

void MergeItemSprite::stopActions(std::initializer_list<int> tags) {
    for (int tag : tags) stopActionByTag(tag);
}

void MergeItemSprite::vanish() {
    // Scale 0 is also where the growing animations set out from.
    setVisible(false);
    setScale(0);
}
