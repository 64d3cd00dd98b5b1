// The ways from one home screen to another.

#include "app/LoadingTransitionScene.h"
#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/RoomSceneType.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/MainScene.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"

#include <utility>

namespace {

constexpr float kFadeTime = 0.5f;

// May be null, so callers check it before use.
RoomData* unlockedRoom(StoryBuildingType building) { return user()->getStoryData()->getUnlockedRoomData(building); }

// Null if the area is closed, has no unlocked room, or that room is complete. The story data isn't
// asked while the area is closed.
RoomData* roomToBuild(StoryBuildingType building, bool isOpen) {
    RoomData* room = isOpen ? unlockedRoom(building) : nullptr;
    return room && !room->isCompleteReal() ? room : nullptr;
}

bool hasFirstStoryAhead() {
    const RoomData* room = unlockedRoom(StoryBuildingType::Snow);
    return room && room->isFirstSnowRoom() && !room->isPreStoryCompleted();
}

// A season that has ended still has its cup to hand over there.
bool castleOpensOnTreasureRoom() {
    // More than a question: a challenge that is open but no longer active gets checkClose called
    // on it, and the castle then opens on the main room.
    TreasureChallenge* challenge = user()->getTreasureChallenge();
    if (!challenge->isOpen()) return false;
    if (challenge->isOpenAndActive())
        return challenge->isExpired() || user()->getLastRoomSceneType() == RoomSceneType::TreasureRoom;
    challenge->checkClose();
    return false;
}

}

// The scene checks run in order, and whatever is neither treasure room, garden nor snow counts as
// a change of room.
MainSource MainLayerBase::getSourceForLeaving() const {
    if (isInTreasureChallengeScene()) return MainSource::TreasureRoom;
    if (isInGardenScene()) return MainSource::MergeMap;
    return isInSnowStoryScene() ? MainSource::SnowRoom : MainSource::RoomChange;
}

void MainLayerBase::travelTo(MainSceneType target, MainSource source) {
    // Sets the flag and reads its old value in one step, so the second of two quick presses ends
    // here, before another scene is made.
    if (std::exchange(isChangingScene, true)) return;
    SceneParamMain* param = SceneParamMain::create(source, target);
    if (target == MainSceneType::SnowRoom && hasFirstStoryAhead()) param->setDisplayYears(true);
    Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(param));
}

void MainLayerBase::fadeTo(float duration, const std::function<Scene*()>& buildScene) {
    if (std::exchange(isChangingScene, true)) return;
    Director::sharedInstance()->replaceScene(FadeTransition::create(duration, buildScene()));
}

void MainLayerBase::fadeToTreasureRoom(MainSource source, bool opensDoor) {
    // The player may have joined with this very step.
    user()->getTreasureChallenge()->save();
    fadeTo(kFadeTime, [=] { return MainScene::treasureRoom(source, opensDoor); });
}

void MainLayerBase::goBackHome() {
    // The current room is changed inside the builder, so a layer that is already leaving doesn't
    // touch it. It has to be set before currentRoom builds the scene; with no main room unlocked,
    // the present one stays.
    fadeTo(kFadeTime, [] {
        if (RoomData* room = unlockedRoom(StoryBuildingType::Main)) user()->setCurrentRoomData(room);
        return MainScene::currentRoom(MainSource::BackHome);
    });
}

void MainLayerBase::enterCastle() {
    // travelTo checks this too, but its arguments are worked out first, and
    // castleOpensOnTreasureRoom may close the challenge.
    if (isChangingScene) return;
    const bool fromSnow = isInSnowStoryScene();
    const MainSceneType treasureRoom =
        fromSnow ? MainSceneType::TreasureRoomFromRooms : MainSceneType::TreasureRoomFromMap;
    travelTo(castleOpensOnTreasureRoom() ? treasureRoom : MainSceneType::MainRoom,
             fromSnow ? MainSource::SnowRoom : MainSource::MergeMap);
}

void MainLayerBase::enterGarden() { travelTo(MainSceneType::MergeMap, getSourceForLeaving()); }

// Unlike getSourceForLeaving, this reports the treasure room as a plain change of room.
void MainLayerBase::enterSnowRoom() {
    travelTo(MainSceneType::SnowRoom, isInGardenScene() ? MainSource::MergeMap : MainSource::RoomChange);
}

void MainLayerBase::tryToEnterTreasureRoom() {
    if (isInTreasureChallengeScene()) return;
    TreasureChallenge* challenge = user()->getTreasureChallenge();
    challenge->checkOpen();
    // An open but inactive challenge is closed and at once given the chance to open afresh, so the
    // check below judges the new state. The result is saved even if it stays closed.
    if (challenge->isOpen() && !challenge->isOpenAndActive()) {
        challenge->checkClose();
        challenge->checkOpen();
        challenge->save();
    }
    if (challenge->isOpen()) return fadeToTreasureRoom(getSourceForLeaving(), true);
    // With no challenge to enter, the bar turns to the main Play item and the dialog comes without
    // a play button of its own.
    buttonLayer->displayToMainPlayItem();
    showTreasureChallengeAlert(false);
}

void MainLayerBase::treasureChallengeQuickPlayAction() {
    if (isInTreasureChallengeScene()) return quickPlayAction();
    TreasureChallenge* challenge = user()->getTreasureChallenge();
    if (!challenge->isOpenAndActive()) {
        // While the challenge is inactive, ordinary levels come first. With 500 levels in all, a
        // player at 500 still plays on; at 501 none is left, and the code tries to join the
        // challenge instead.
        if (user()->getUnlockedLevelID() <= DataConfig::sharedInstance()->getTotalLevelNum()) return quickPlayAction();
        if (!challenge->isChanceToJoin()) return;
        challenge->checkOpen();
        if (!challenge->isOpen()) return;
    }
    fadeToTreasureRoom(isInGardenScene() ? MainSource::MergeMap : MainSource::RoomChange, true);
}

RoomData* MainLayerBase::getMainRoomToBuild() {
    return roomToBuild(StoryBuildingType::Main, user()->getMergeData()->getCastleData()->isOpen());
}

RoomData* MainLayerBase::getSnowRoomToBuild() {
    return roomToBuild(StoryBuildingType::Snow, user()->getSnowItemData()->isOpen());
}

// A player in a snow room stays with the snow rooms; from elsewhere the castle comes first.
bool MainLayerBase::missionBuilding() {
    // Building trips start from these three scenes alone.
    if (!isInGardenScene() && !isInTreasureChallengeScene() && !isInSnowStoryScene()) return false;
    RoomData* main = getMainRoomToBuild();
    RoomData* snow = getSnowRoomToBuild();
    // In a snow room with both kinds waiting, snow wins; in the garden with both, the main room
    // does. If only one kind waits, it is taken wherever the player is, and with neither `room` is
    // null.
    RoomData* room = (isInSnowStoryScene() && snow) || !main ? snow : main;
    if (!room || room->isSameRoom(getRoomData())) return false;
    // Set before the trip begins, so that the current room already matches the target scene.
    user()->setCurrentRoomData(room);
    travelTo(room == snow ? MainSceneType::SnowRoom : MainSceneType::MainRoom, getSourceForLeaving());
    return true;
}
