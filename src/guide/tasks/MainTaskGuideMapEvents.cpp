/*
 * Checks touches against the tutorial step on screen and turns the map's events into progress of
 * the overlay in `guideLayer`. The queries answer from the current scene and step, while the event
 * handlers pass the news on to the overlay. `awaited` bridges the time after the overlay has gone.
 * A handler sets it, onGuideDidDismiss() then holds back, and a later event reaches goOn(), which
 * clears it and calls run() for the next piece. A handler that comes out of turn must leave
 * `awaited` alone, or the sequence stops or runs ahead.
 */
#include "guide/tasks/MainTaskGuideMap.h"

#include "guide/MergeGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/rewards/MergeRewardAlertBase.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeArea.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/tips/MergeUIButtonTag.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/home/HomeBar.h"
#include "ui/merge/MergeItemAction.h"
#include "ui/words/Timing.h"

#include <algorithm>

// What the player may do while one of the map's tutorials is on, and how each of them ends.
namespace {
// Used twice: to delay the news of a finished merge in the level box tutorial, and to hold back
// the next piece after the diamond merge.
constexpr float kMergeTime = MergeItemAction::kActionDurationMoveToLevelUPLight + 1.2f;
constexpr float kBubbleEmptyTime = 1;
constexpr float kPause = 0.1f;

// None means that the step does not borrow a button from the left side, and the step handlers
// below then leave it to GuideTask.
MainMenuItemType leftButtonFor(GuideType step) {
    if (step == GuideType::PressLevelBox) return MainMenuItemType::MergeLevelBox;
    return step == GuideType::PressMainBubble ? MainMenuItemType::MergeBubble : MainMenuItemType::None;
}

// Null clouds give false, so a failed cast can be passed straight in. Clouds over an area other
// than the next one to unlock are refused even when everything is healed.
bool isReadyToLift(const MergeAreaCloudLayer* clouds) {
    MergeMapData* data = MergeMapData::current();
    return clouds && data && clouds->getArea()->isSameArea(data->getNextAreaToUnlock()) && data->isHealAreaAllHealed();
}
}

RoomGuideData* MainTaskGuideMap::getCurrentGuideData() const {
    return guideLayer ? guideLayer->getRoomGuideData() : nullptr;
}

// The overlay is tested first because getCurrentGuideData() returns null without one.
bool MainTaskGuideMap::isScene(GuideScene scene) const {
    return guideLayer && getCurrentGuideData()->getGuideScene() == scene;
}

MergeGuideLayer* MainTaskGuideMap::mergeGuide() const { return dynamic_cast<MergeGuideLayer*>(guideLayer.get()); }

bool MainTaskGuideMap::leadsToLevel(GuideScene scene) const {
    return scene == GuideScene::StartLevel || scene == GuideScene::MergeLevelBox;
}

// Apart from Play, which GuideTask decides, a button gets through only during the step that points
// at it, and a button without a case is refused.
bool MainTaskGuideMap::allowToPressMainButton(MainMenuItemType type) {
    switch (type) {
    case MainMenuItemType::Play:
        return GuideTask::allowToPressMainButton(type);
    case MainMenuItemType::Castle:
        return getStepOnScreen() == GuideType::PressCastle;
    case MainMenuItemType::MergeLevelBox:
        return isGuideLevelBox() && getStepOnScreen() == GuideType::PressLevelBox;
    case MainMenuItemType::MergeBubble:
        return isGuideMainBubble() && getStepOnScreen() == GuideType::PressMainBubble;
    default:
        return false;
    }
}

bool MainTaskGuideMap::allowToPressMergeUIButton(MergeUIButtonTag tag) {
    // Depends on `awaited` and not on the step, because these buttons belong to the tip that opens
    // after the hammer has been pressed.
    return awaited == Awaited::BuildTip && (tag == MergeUIButtonTag::BuildHelp || tag == MergeUIButtonTag::Build);
}

bool MainTaskGuideMap::allowToTapMapItem() {
    const GuideType step = getStepOnScreen();
    // The step is checked along with the tutorial, since isGuideUnlockArea() and
    // isGuideBuildGarden() can also be true through `awaited` alone, when no overlay is up.
    return (isGuideLevelBox() && step == GuideType::OpenLevelBox) ||
           (isGuideUnlockArea() && step == GuideType::UnlockArea) ||
           (isGuideBuildGarden() && (step == GuideType::PressBuildStar || step == GuideType::PressHammer));
}

bool MainTaskGuideMap::allowToDragMergeItem() {
    const GuideType step = getStepOnScreen();
    return (isGuideLevelBox() && step == GuideType::Merge) ||
           (isGuideMergeDiamond() && step == GuideType::MergeDiamond);
}

bool MainTaskGuideMap::isTouchedGuideItem(MergeTouchNode* node) const {
    if (!mergeGuide() || !node) return false;
    const auto* itemNode = dynamic_cast<MergeItemNode*>(node);
    const MergeItem* item = itemNode ? itemNode->getItem() : nullptr;
    // The first highlighted tile is where the item to be touched stands. It is compared with the
    // item's left bottom tile, so an item covering several tiles matches by that one only.
    const bool isHighlighted = item && item->isLeftBottomTilePos(mergeGuide()->getHighlightTiles().front());
    switch (getCurrentGuideData()->getCurrentGuideType()) {
    case GuideType::OpenLevelBox:
        return item && item->isLevelBox() && item->getLevel() == 1;
    case GuideType::Merge:
    case GuideType::MergeDiamond:
        return isHighlighted;
    case GuideType::UnlockArea:
        return isReadyToLift(dynamic_cast<MergeAreaCloudLayer*>(node));
    case GuideType::PressBuildStar:
        // `isHighlighted` already implies that there is an item, so it must stay first in this
        // condition.
        return isHighlighted && item->getItemID() == MergeItemID::Star && item->isMaxLevel();
    case GuideType::PressHammer: {
        const auto* hammer = dynamic_cast<MergeBuildHammerNode*>(node);
        return hammer && hammer->isReadyToBuild();
    }
    default:
        return false;
    }
}

// The balloon of a full producer may hang in front of the item that the tutorial points at.
MergeTouchNode* MainTaskGuideMap::findGuideItem(MergeTouchNode* touched, const Vec2& worldPoint) const {
    // A null or already fitting node is returned as it is. Otherwise the item on the first
    // highlighted tile is tried, and it must be active and lie under the finger too. Null means
    // that neither will do.
    if (!touched || isTouchedGuideItem(touched)) return touched;
    const MergeTilePos* tile = mergeGuide() ? mergeGuide()->getHighlightTiles().front() : nullptr;
    MergeItemNode* behind = map->getMergeItemAtTilePos(tile);
    const bool isTouched = behind && behind->isActiveForTouch() && behind->containsPoint(worldPoint);
    return isTouched && isTouchedGuideItem(behind) ? behind : nullptr;
}

bool MainTaskGuideMap::isTouchedItemDragToGuidePos(MergeTouchNode* node, MergeTilePos* pos) const {
    if (!node || !pos || !mergeGuide() || mergeGuide()->getHighlightTiles().empty()) return false;
    const RefVector<MergeTilePos>& tiles = mergeGuide()->getHighlightTiles();
    // Skips the first tile, which is the dragged item's own. With tiles A, B and C highlighted, a
    // drop on B or C counts and a drop on A does not. With only A highlighted, no drop counts.
    return std::any_of(tiles.begin() + 1, tiles.end(),
                       [pos](const MergeTilePos* tile) { return pos->isSamePos(tile); });
}

void MainTaskGuideMap::onMainMapLayerLevelBoxGuideSkip() {
    if (mergeGuide()) skipAndGoOn();
}

void MainTaskGuideMap::skipAndGoOn() {
    // skip() is called through `guideLayer`, so it has to come before dropGuide(). Only then does
    // run() look for the next piece.
    guideLayer->skip();
    dropGuide();
    run();
}

void MainTaskGuideMap::onMainMapLayerLevelBoxPressed() {
    if (mergeGuide()) mergeGuide()->onLevelBoxButtonDidPress();
}

void MainTaskGuideMap::onMainMapLayerLevelBoxDidPlaceInMap(MergeItem* item) {
    if (mergeGuide()) mergeGuide()->onLevelBoxItemDidPlaceInMap(item);
}

void MainTaskGuideMap::onMainMapLayerLevelBoxDidOpen() {
    if (mergeGuide()) mergeGuide()->onLevelBoxDidOpen();
}

void MainTaskGuideMap::onMainMapLayerLevelBoxItemsPlaced(const RefVector<MergeTilePos>& tiles) {
    if (mergeGuide()) mergeGuide()->onLevelBoxItemsPlaced(tiles);
}

void MainTaskGuideMap::onMainMapLayerDidGragItemToMerge(MergeTilePos* pos) {
    MergeGuideLayer* guide = mergeGuide();
    if (!guide) return;
    guide->onItemDragToMerge(pos);
    // Only the level box tutorial has a step that waits for the merge to finish. For the diamond,
    // onGuideDidDismiss() does the waiting.
    if (isGuideLevelBox()) runAfter(guide, kMergeTime, [guide] { guide->onItemsMergeComplete(); });
}

void MainTaskGuideMap::tellPlayPressed() {
    // An overlay that is not a MergeGuideLayer gets the general call instead. Either way there
    // must be an overlay here.
    mergeGuide() ? mergeGuide()->onMainLayerLevelBeginPressed() : guideLayer->onLevelBeginClick();
}

void MainTaskGuideMap::onMainMapLayerDidPressMainBubble() {
    if (guideLayer) guideLayer->onMainBubbleClick();
}

void MainTaskGuideMap::onMainMapLayerWillUnlockArea() {
    if (!mergeGuide()) return;
    // Set before the overlay is told: if it dismisses itself in response, onGuideDidDismiss() must
    // already find something awaited, or it would go on before the clouds have lifted.
    awaited = Awaited::AreaUnlock;
    mergeGuide()->onMainLayerAreaUnlocked();
}

// Passes false, so only claiming the rewards leads on, not merely dismissing the dialog. Without a
// dialog the next piece comes at once.
void MainTaskGuideMap::onMainMapLayerDidUnlockArea(MergeRewardAlertBase* alert) { goOnAfter(alert, false); }

void MainTaskGuideMap::onMainMapLayerDidPressStar(float wait, float flight, const Vec2& hammer,
                                                  MergeBuildSlotData* slot) {
    MergeGuideLayer* guide = mergeGuide();
    if (!isGuideBuildGarden() || !guide || !guide->onMainLayerDidPressStar()) return;
    runAfter(guide, wait,
             [map = map, hammer, flight] { map->lookAt(hammer, MergeMapLayer::kMapDefaultScale, flight); });
    // Runs just after the map has come to rest: with a wait of 0.5 and a flight of 1, the map
    // moves from 0.5 to 1.5 and this follows at 1.6. The RefPtr keeps the slot alive until then.
    runAfter(guide, wait + flight + kPause, [this, guide, hammer, slot = RefPtr(slot)] {
        // The hammer's place on screen is worked out only now, because the map's movement has
        // changed it.
        guide->resetHighlightPositions({map->convertContainerToWorldSpace(hammer)});
        // A price equal to the stars is enough: 3 stars pay for a price of 3, while with 2 the
        // tutorial is skipped, as it is without a slot.
        const bool canBuild = slot && slot->getPrice() <= MergeData::current()->getStarData()->getStarReal();
        canBuild ? guide->onMainLayerStarFlyingComplete() : skipAndGoOn();
    });
}

void MainTaskGuideMap::onMainMapLayerDidPressSlotHammer() {
    // Only a press that the overlay accepts starts the wait for the tip, and with it opens the
    // Build and BuildHelp buttons.
    if (mergeGuide() && mergeGuide()->onMainLayerDidPressSlotHammer()) awaited = Awaited::BuildTip;
}

void MainTaskGuideMap::onMainMapLayerDidBuildAlertDismiss(Alert* help) {
    // When the player builds, onMainMapLayerDidStartBuildingGarden() must come before this.
    // `awaited` is then Building and the closing tip is ignored. In the other order goOn() would
    // clear the state, and the building's start and completion would go unnoticed.
    if (awaited != Awaited::BuildTip) return;
    if (!help) return goOn();
    awaited = Awaited::Dialog;
    on(help, &Alert::didDismissCallback, [this, help] { goOnAfterClosing(help); });
}

void MainTaskGuideMap::onMainMapLayerDidStartBuildingGarden() {
    if (awaited == Awaited::BuildTip) awaited = Awaited::Building;
}

void MainTaskGuideMap::onMainMapLayerDidCompleteBuildGarden(MergeRewardAlertBase* alert) {
    if (awaited == Awaited::Building) goOnAfter(alert, true);
}

void MainTaskGuideMap::goOnAfter(MergeRewardAlertBase* alert, bool orDismissed) {
    if (!alert) return goOn();
    // Replaces the earlier state, so that further news about the tip or the building no longer
    // matches while the dialog is open.
    awaited = Awaited::Dialog;
    on(alert, &MergeRewardAlertBase::claimAllRewardsCallback, [this, alert] { goOnAfterClosing(alert); });
    if (orDismissed) on(alert, &Alert::didDismissCallback, [this, alert] { goOnAfterClosing(alert); });
}

void MainTaskGuideMap::goOnAfterClosing(Alert* alert) {
    release(alert);
    goOn();
}

void MainTaskGuideMap::goOn() {
    awaited = Awaited::Nothing;
    run();
}

void MainTaskGuideMap::onGuideDidDismiss() {
    // Worked out before dropGuide(), because both questions are answered from the overlay.
    const float wait = isGuideMergeDiamond() ? kMergeTime : isGuideMainBubble() ? kBubbleEmptyTime : 0;
    if (wait == 0 && awaited == Awaited::Nothing) return GuideTask::onGuideDidDismiss();
    dropGuide();
    // With something awaited, the later event calls run() itself. The timer is given to `home`, as
    // the overlay has just been dropped.
    if (awaited == Awaited::Nothing) runAfter(home, wait, [this] { run(); });
}

void MainTaskGuideMap::onGuideStepChange(RoomGuideStepCfg* step) {
    const MainMenuItemType button = leftButtonFor(step->getGuideType());
    if (button == MainMenuItemType::None) return GuideTask::onGuideStepChange(step);
    // The button is lent to the overlay for this step. onGuideStepComplete() hands it back to the
    // bar, so both must agree on leftButtonFor().
    guideLayer->setExtraNode(home->getBar()->getItem(button), true);
}

void MainTaskGuideMap::onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) {
    if (leftButtonFor(step->getGuideType()) == MainMenuItemType::None)
        return GuideTask::onGuideStepComplete(step, lent);
    if (lent) home->getBar()->takeBack(static_cast<MainMenuItem*>(lent));
}
