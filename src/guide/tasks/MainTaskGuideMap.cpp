/*
 * Decides which dialogue or tutorial is due on the garden map and stages it. checkTaskEnable asks
 * beforehand whether a task is worth starting; run then tries the pieces in a fixed order, stops
 * at the first that is shown, and completes the task if there is none. A tutorial on the map is
 * staged in three steps: build the overlay, move the map to the spot, and show the overlay when
 * the movement is over, with touches blocked until then. Several tests do more than ask, as they
 * also close tutorials that no longer fit.
 */
#include "guide/tasks/MainTaskGuideMap.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/rewards/Reward.h"
#include "guide/MergeGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/bar/MainButtonLeft.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/rewards/MergeGuideRewardAlert.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/construction/MergeBuildMapDisplayCfg.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "rooms/model/StoryData.h"
#include "rooms/model/StoryDialog.h"
#include "ui/buttons/MainGateItem.h"
#include "ui/home/HomeBar.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Timing.h"

#include <algorithm>

// What is due, and how it is shown. What happens then is in MainTaskGuideMapEvents.cpp.
namespace {
// In which the map moves to a dialogue's place, the box, the clouds, and any other item.
constexpr float kToDialogTime = 1.2f, kToBoxTime = 0.5f, kToCloudsTime = 1.2f, kToItemTime = 0.7f;
// Added to a wait so that the overlay comes shortly after a movement has ended, not at its last
// moment.
constexpr float kPause = 0.1f;
// A player who comes back to the garden gets a box for every second level.
constexpr int kLevelsPerGiftBox = 2, kMostGiftBoxes = 10;

// Both flags are needed. With only the first one set, the player still gets the OldGarden
// dialogue.
bool hasToldGardenStory() {
    return user()->getDialogData()->isDialogGardenComplete() && user()->getDialogData()->isDialogOldGardenComplete();
}

float defaultScale() { return MergeMapLayer::kMapDefaultScale * DeviceUtil::getMergeMapScaleForPad(); }
}

// This changes data as well as answering: a player who is on the map has reached the garden, so it
// is opened and the tutorial leading to it is closed. On another kind of home screen nothing is
// touched.
bool MainTaskGuideMap::checkTaskEnable(HomeScreen* layer) {
    if (!dynamic_cast<MainMapLayer*>(layer)) return false;
    MergeData::current()->getGardenData()->forceToOpen();
    if (isDue(GuideScene::EnterGarden)) guideOf(GuideScene::EnterGarden)->completeGuideForce();
    // Wider than what run can show. Before the first level the answer is true even without a life
    // to play with; if nothing else is due then, run just completes the task.
    return !hasToldGardenStory() || isGuideLevelBoxEnable() || isBeforeFirstLevel() || isGuideUnlockAreaEnable() ||
           isGuideBuildGardenEnable() || isGuideMergeDiamondEnable() || isGuideMainBubbleEnable() ||
           isGuideCastleOpenEnable();
}

bool MainTaskGuideMap::isGuideLevelBoxEnable() {
    if (!isDue(GuideScene::MergeLevelBox)) return false;
    const MergeLevelBox* boxes = MergeData::current()->getLevelBoxData();
    // A guide that is not empty counts whatever the boxes say, and checkGuideLevelBox later
    // resumes, restarts or closes it. An empty one needs a box in stock and none opened so far.
    return !guideOf(GuideScene::MergeLevelBox)->isEmpty() || (boxes->getBoxReal() > 0 && boxes->isNeverOpened());
}

bool MainTaskGuideMap::isGuideUnlockAreaEnable() {
    MergeMapData* data = MergeMapData::current();
    return isDue(GuideScene::MergeUnlockArea) && data && data->getNextAreaToUnlock() && data->isHealAreaAllHealed();
}

// A guide that is not empty is closed here instead of being resumed, so even asking from
// checkTaskEnable can end this tutorial.
bool MainTaskGuideMap::isGuideBuildGardenEnable() {
    if (!isDue(GuideScene::BuildGarden)) return false;
    if (!guideOf(GuideScene::BuildGarden)->isEmpty()) {
        guideOf(GuideScene::BuildGarden)->completeGuideForce();
        return false;
    }
    MergeMapData* data = MergeMapData::current();
    MergeLandBuildData* building = data ? data->getFirstLandBuildData() : nullptr;
    const MergeBuildSlotData* slot = building ? building->getCurrentSlotData() : nullptr;
    // checkGuideBuildGarden uses the star without testing it again and relies on this condition.
    return slot && slot->getStatus() == MergeBuildSlotData::Status::Current && data->getBuildStarInPage();
}

bool MainTaskGuideMap::isGuideMergeDiamondEnable() {
    MergeMapData* data = MergeMapData::current();
    const RoomGuideData* guide = guideOf(GuideScene::MergeDiamond);
    if (!data || !isDue(GuideScene::MergeDiamond) || guide->getCurrentGuideType() != GuideType::MergeDiamond)
        return false;
    const RefVector<MergeTilePos>& tiles = guide->getCurrentRoomGuideStepCfg()->getAllMergeTilePos();
    // With fewer tiles configured than a merge takes, the tutorial could not be carried out.
    if (std::ssize(tiles) < MergeMatchingGroup::kItemsPerMerge) return false;
    const MergeItem* diamond = data->getActiveItemAtTilePos(tiles[0]);
    const MergeItem* second = data->getActiveItemAtTilePos(tiles[1]);
    // The player may have changed the map, so the items now on the configured tiles are compared.
    // The second one is the measure: with three tiles, the first is matched with the second and
    // the second with the third.
    return diamond && diamond->isDiamondMaxLevel() && diamond->isMatching(second, true) &&
           std::all_of(tiles.begin() + 2, tiles.end(), [&](const MergeTilePos* tile) {
               return second->isMatching(data->getActiveItemAtTilePos(tile), false);
           });
}

// A full map rules this out too, as do a bubble that was already tapped and an empty one.
bool MainTaskGuideMap::isGuideMainBubbleEnable() {
    MergeMapData* data = MergeMapData::current();
    return data && isDue(GuideScene::MergeMainBubble) && !data->getBubbleData()->isMainBubbleTapped() &&
           !data->getBubbleData()->getMainBubble()->isEmpty() && data->hasEmptyTiles();
}

// No tutorial is asked about here, so the castle can open even when its tutorial is over or not
// configured. The opening itself is done by checkGuideOpenCastle.
bool MainTaskGuideMap::isGuideCastleOpenEnable() {
    const MergeCastleData* castle = MergeData::current()->getCastleData();
    return !castle->isOpen() && castle->isReadyToOpen();
}

// On another kind of home screen both pointers are null, and run then completes at once. The class
// has to declare home before map, because map is made from it.
MainTaskGuideMap::MainTaskGuideMap(HomeScreen* layer, Callback completed)
    : GuideTask(MainTaskType::GuideMap, layer, std::move(completed)),
      home(dynamic_cast<MainMapLayer*>(layer)),
      map(home ? home->getMergeMapLayer() : nullptr) {}

// The order is the priority, and stopping at the first success is needed: later checks may open
// the castle, close a tutorial or move the map. With guideContent other than All, only the area,
// building and diamond tutorials are tried.
void MainTaskGuideMap::run() {
    const bool all = guideContent == GuideContent::All;
    const bool shows = map && ((all && (checkGuideGardenDialog() || checkGuideLevelBox() || checkGuideLevelBegin())) ||
                               checkGuideUnlockArea() || checkGuideBuildGarden() || checkGuideMergeDiamond() ||
                               (all && (checkGuideMainBubble() || checkGuideOpenCastle())));
    if (!shows) complete();
}

RoomGuideLayer* MainTaskGuideMap::createGuideLayer(RoomGuideData* guide) {
    // Null makes prepareGuide fail, so a tutorial that is not configured ends as "not shown" and
    // run goes on to the next check.
    if (!guide) return nullptr;
    const GuideScene scene = guide->getGuideScene();
    if (scene == GuideScene::StartLevel || scene == GuideScene::MergeMainBubble) return RoomGuideLayer::create(guide);
    // Tutorials that work on the map get the overlay that knows it. Whether the gift was given is
    // handed over at creation, so it has to be settled before that.
    return MergeGuideLayer::create(guide, map, didGrantGardenReward);
}

bool MainTaskGuideMap::checkGuideGardenDialog() {
    if (hasToldGardenStory()) return false;
    // If the first flag is set, only the second can be missing here, which means OldGarden.
    // Otherwise the user group chooses between the two openings.
    const DialogScene scene = user()->getDialogData()->isDialogGardenComplete() ? DialogScene::OldGarden
                              : hasRoomsFirst()                                 ? DialogScene::GardenRoomFirst
                                                                                : DialogScene::Garden;
    // Held by a reference that the lambda copies, since the dialogue is used again only after the
    // map has moved for 1.2 seconds.
    const RefPtr<StoryDialog> dialog = user()->getStoryData()->getStoryDialogData(scene);
    if (!dialog) return false;
    if (const MergeBuildMapDisplayCfg* place = dialog->getMapDisplayCfg()) {
        map->lookAt(place->getMapPos(), place->getMapScale(), kToDialogTime);
        runAfter(home, kToDialogTime, [this, dialog] { showDialog(dialog); });
    } else {
        showDialog(dialog);
    }
    return true;
}

void MainTaskGuideMap::showDialog(StoryDialog* dialog) {
    DialogLayer* layer =
        prepareDialog(dialog, [this, scene = dialog->getDialogScene()](DialogLayer*) { dialogCompleted(scene); });
    // run has already counted this piece as shown, so the task must be completed here or it would
    // never end.
    if (!layer) return complete();
    home->getBar()->hideItems();
    layer->setTag(MainMapLayer::kGardenDialogTag);
    layer->showInNode(home);
}

// Both flags are set whichever dialogue was played, so the other one won't follow later. Then
// there are three ways on: the first level straight after the Garden dialogue, the gift after
// OldGarden for players who don't have the rooms first, or the next piece.
void MainTaskGuideMap::dialogCompleted(DialogScene scene) {
    user()->getDialogData()->setIsDialogGardenComplete(true);
    user()->getDialogData()->setIsDialogOldGardenComplete(true);
    DataManager::saveUserData();
    home->getBar()->showItems();
    if (scene == DialogScene::Garden && isBeforeFirstLevel()) return startFirstLevel();
    dropDialog();
    if (scene == DialogScene::OldGarden && !hasRoomsFirst()) return giveGardenReward();
    // What comes next may take a button of the bar, which is still on its way back.
    showPreparedGuide(kBarReturnTime);
}

void MainTaskGuideMap::giveGardenReward() {
    // Whole-number division, then the limits: level 9 gives 4 boxes, level 1 gives 0 and is raised
    // to 1, and level 30 gives 15 and is cut to 10.
    const int boxes = std::clamp(user()->getUnlockedLevelID() / kLevelsPerGiftBox, 1, kMostGiftBoxes);
    Reward* gift = Reward::create(RewardID::MergeLevelBox, boxes);
    user()->addReward(gift, true);
    // The gift is added and saved before the alert is made, so it doesn't depend on the player
    // seeing the alert to its end.
    MergeData::current()->saveMergeData();
    didGrantGardenReward = true;
    MergeRewardAlertBase* alert = MergeGuideRewardAlert::create(gift);
    goOnAfter(home->present(alert), true);
}

// There are two ways to show this. If the box already lies on the land and waits to be opened, the
// tutorial resumes there; otherwise it starts again from the button, provided no box was ever
// opened and one is in stock. On any other step it is closed.
bool MainTaskGuideMap::checkGuideLevelBox() {
    if (!isDue(GuideScene::MergeLevelBox)) return false;
    RoomGuideData* guide = guideOf(GuideScene::MergeLevelBox);
    const GuideType step = guide->getCurrentGuideType();
    if (step != GuideType::PressLevelBox && step != GuideType::OpenLevelBox) {
        guide->completeGuideForce();
        return false;
    }
    const MergeLandTilePage* land = map->getMapData() ? map->getMapData()->getFirstMainTilePage() : nullptr;
    if (!land) return false;
    const bool hasRoom = !land->getAllEmptyTiles().empty();
    // With a box on the land but no empty tile, the answer is false at once; the tutorial is
    // neither restarted nor closed and can be tried again later.
    if (const MergeItem* box = step == GuideType::OpenLevelBox ? land->getLevelBoxInPage() : nullptr)
        return hasRoom && runGuideOpenLevelBox(box);

    const MergeLevelBox* boxes = MergeData::current()->getLevelBoxData();
    if (!boxes->isNeverOpened()) {
        guide->completeGuideForce();
        return false;
    }
    if (boxes->getBoxReal() < 1 || !hasRoom) return false;
    // The saved step may be the opening of a box that isn't on the land, so the tutorial goes back
    // to its beginning.
    guide->reset();
    return showGuideAtLeftButton(GuideScene::MergeLevelBox);
}

// The game was left with the box on its tile.
bool MainTaskGuideMap::runGuideOpenLevelBox(const MergeItem* box) {
    if (!prepareGuideAt(GuideScene::MergeLevelBox, {box->getTilePos()}, box, defaultScale(), kToBoxTime)) return false;
    home->getBar()->showItems();
    showPreparedGuide(kToBoxTime);
    return true;
}

bool MainTaskGuideMap::checkGuideUnlockArea() {
    if (!mayShow(GuideContent::UnlockArea) || !isGuideUnlockAreaEnable()) return false;
    if (!prepareGuide(guideOf(GuideScene::MergeUnlockArea))) return false;
    // Kept in the coordinates of the map's container, which stay the same while the map scrolls
    // and zooms. The place on the screen is worked out from it after the movement; one taken now
    // would point to where the lock was before.
    const Vec2 lock = map->convertToContainerNodeSpace(map->getNextAreaLockWorldPosition());
    map->dismissAllTipAlerts();
    map->lookAt(lock, MergeMapLayer::kMapUnlockLandScale, kToCloudsTime);
    showPreparedGuide(kToCloudsTime + kPause, [this, lock] {
        mergeGuide()->resetHighlightPositions({map->convertContainerToWorldSpace(lock)});
    });
    return true;
}

bool MainTaskGuideMap::checkGuideBuildGarden() {
    if (!mayShow(GuideContent::BuildGarden) || !isGuideBuildGardenEnable()) return false;
    const MergeItem* star = MergeMapData::current()->getBuildStarInPage();
    const float scale = MergeMapLayer::kMapDefaultScale * DeviceUtil::getMapButtonScaleForPad();
    if (!prepareGuideAt(GuideScene::BuildGarden, {star->getTilePos()}, star, scale, kToItemTime)) return false;
    showPreparedGuide(kToItemTime);
    return true;
}

bool MainTaskGuideMap::checkGuideMergeDiamond() {
    if (!mayShow(GuideContent::MergeDiamond) || !isGuideMergeDiamondEnable()) return false;
    const auto& tiles = guideOf(GuideScene::MergeDiamond)->getCurrentRoomGuideStepCfg()->getAllMergeTilePos();
    // The test above has made sure that there is an item on the first tile. The map centres on
    // that one, while all configured tiles are highlighted.
    const MergeItem* diamond = MergeMapData::current()->getActiveItemAtTilePos(tiles.front());
    if (!prepareGuideAt(GuideScene::MergeDiamond, tiles, diamond, defaultScale(), kToItemTime)) return false;
    showPreparedGuide(kToItemTime + kPause);
    return true;
}

bool MainTaskGuideMap::checkGuideMainBubble() {
    return isGuideMainBubbleEnable() && showGuideAtLeftButton(GuideScene::MergeMainBubble);
}

// The castle stays open even where no tutorial follows.
bool MainTaskGuideMap::checkGuideOpenCastle() {
    // checkOpen comes second, so the castle is opened only after the test has passed.
    if (!isGuideCastleOpenEnable() || !MergeData::current()->getCastleData()->checkOpen()) return false;
    MainGateItem* gate = home->getBar()->getItemAs<MainGateItem>(MainMenuItemType::Castle);
    // The animation starts as the argument is worked out, so it plays even if no overlay follows.
    // Its length is the wait before the tutorial.
    return gate && showGuide(guideOf(GuideScene::OpenCastle), gate->playUnlockAnim());
}

bool MainTaskGuideMap::showGuideAtLeftButton(GuideScene scene) {
    HomeBar* bar = home->getBar();
    // Called before the left buttons are asked whether they are still coming in, as this call may
    // set them moving. If they are, the overlay waits for them and a pause; if not, it is shown at
    // once.
    bar->showItems();
    return showGuide(guideOf(scene), home->getButtonLayer()->getMainButtonLeft()->isShowing()
                                         ? MainMenuBase::kActionDuration + kPause
                                         : 0);
}

// The item must not be null. If its page or the overlay is missing, the map stays where it is. On
// success the map is already moving, and the caller has to show the overlay with a wait of at
// least the same time.
bool MainTaskGuideMap::prepareGuideAt(GuideScene scene, const RefVector<MergeTilePos>& tiles, const MergeItem* item,
                                      float scale, float time) {
    const MergeTilePageLayer* page = map->getTilePageLayer(item->getLandID());
    if (!page || !prepareGuide(guideOf(scene))) return false;
    mergeGuide()->resetHighlightTiles(tiles);
    map->scrollAndZoomContainerPositionToCenter(toMapSpace(map, page, page->getCenterPositionForItem(item)), scale,
                                                time);
    return true;
}
