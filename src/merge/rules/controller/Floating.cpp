/*
 * Handles taps on what floats over the merge map. A tapped flower becomes a money tree: the tree
 * is created at once but stays hidden, the flower flies to its tile, and the landing reveals the
 * tree and reports it to the tasks. Balloon and airship taps are handed to the delegate, while a
 * hammer tap opens a tip and informs the tutorial.
 */
#include "merge/rules/MergeController.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "merge/model/MergeData.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeControllerDelegate.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeMapUILayer.h"
#include "ui/effects/LightTrail.h"
#include "ui/words/Timing.h"

namespace {
// Design units a second.
constexpr float kFlowerSpeed = 600;
constexpr float kFlowerEndScale = 0.5f;
constexpr float kFlowerLingerTime = 0.4f;
constexpr float kTrailWidth = 65, kTrailTime = 0.3f;
constexpr float kNewTreeWait = 0.1f;
}

void MergeController::tapFlyFlower(MergeFlyFlowerNode* flower) {
    if (!flower || !getMapData()) return;
    dismissAllTipAlerts();
    flower->setStatus(MergeFlyFlowerNode::Status::Normal);
    SoundManager::playEffect(SoundEffect::ItemTouch);
    // With no empty tile the flower is left where it is and can be tapped again later.
    if (!getMapData()->hasEmptyTiles()) return showTilePageFullTipMessage();

    const MergeItem tree(MergeItemID::MoneyTree, flower->getFlyFlower()->getMoneyTreeLevel());
    MergeItemNode* node = tree.isValidItem() ? createNear(&tree, flower->getPosition()) : nullptr;
    // The flower has not been given up yet, so an invalid level or a failed placement costs the
    // player nothing.
    if (!node) return;
    // The tree holds its tile from now on, out of sight until the flower lands.
    node->setVisible(false);
    node->setStatus(MergeItemNode::Status::Waiting);
    checkAndUnlockNewItem(node);
    updateNewProducers({node->getProduceItemID()});
    moveFlyFlowerToTile(flower, node);
}

void MergeController::moveFlyFlowerToTile(MergeFlyFlowerNode* flower, MergeItemNode* node) {
    flower->setStatus(MergeFlyFlowerNode::Status::Collected);
    flower->setZOrder(MergeMapLayer::ZOrder::Dragging);
    // From here the flower is gone from the data and from the layer's keeping; its node merely
    // plays out the flight and then removes itself.
    MergeData::current()->getFlyData()->flyFlowerTapped(flower->getFlyFlower());
    mapLayer->removeFlyFlower(flower);

    MergeTilePageLayer* page = getPageOf(node);
    const Vec2 target = toMapSpace(mapLayer, page, page->getCenterPositionForItem(node->getItem()));
    // At constant speed a distance of 900 takes 1.5 seconds.
    const float time = flower->getPosition().distance(target) / kFlowerSpeed;
    if (Node* trail = lightTrail(kNarrowTrailPicture, kTrailWidth, kTrailTime)) {
        trail->setPosition(flower->getPosition());
        mapLayer->addChild(trail, flower->getZOrder());
        // The same time and easing as the flower's keep the trail on its path. It stays for its
        // fade time after arriving, so that the tail can run out.
        trail->runAction(sequence({sineIn(moveTo(time, target)), delay(kTrailTime), removeSelf()}));
    }
    flower->runAction(sequence({sineIn(spawn({moveTo(time, target), scaleTo(time, kFlowerEndScale)})),
                                call([this, node = RefPtr(node), page] { flyFlowerMoveToTileCompleted(node, page); }),
                                hide(), delay(kFlowerLingerTime), removeSelf()}));
}

void MergeController::flyFlowerMoveToTileCompleted(MergeItemNode* node, MergeTilePageLayer* page) {
    node->setVisible(true);
    node->runBornAction();
    checkMissionTaskGainItems({node}, 0, true);
    page->playMoneyTreeBornTopAnimation(node);
    page->playMoneyTreeBornUnderAnimation(node);
    // Has to be asked before clearMoveInfo.
    if (node->isMoveInfoNewItem()) showNewItems({node}, kNewTreeWait);
    node->clearMoveInfo();
    node->changeToNormalStatus();
}

void MergeController::tapFlyBalloon(MergeBalloonNode* balloon) {
    dismissAllTipAlerts();
    SoundManager::playEffect(SoundEffect::Button);
    if (delegate) delegate->onControllerTapToShowFreeBalloon(balloon);
}

void MergeController::tapAirship(MergeAirshipNode* airship) {
    dismissAllTipAlerts();
    SoundManager::playEffect(SoundEffect::Button);
    if (delegate) delegate->onControllerTapToShowAirship(airship);
}

void MergeController::tapBuildHammer(MergeBuildHammerNode* hammer, MainTaskGuideMap* guide) {
    if (!hammer || !mapLayer) return;
    SoundManager::playEffect(SoundEffect::Button);
    mapLayer->getMapUILayer()->switchToBuildTipAlert(hammer);
    if (guide) guide->onMainMapLayerDidPressSlotHammer();
}
