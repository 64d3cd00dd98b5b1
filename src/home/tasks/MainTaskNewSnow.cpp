/*
 * Finds out whether a snow room can be opened, opens it, and shows a card whose callback travels
 * there. isEmpty() only asks, while openRoom() changes the player's progress, so run() calls it
 * once and passes the resulting room on to the card and to enterRoom().
 */
#include "home/tasks/MainTaskNewSnow.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "rooms/dialogs/UnlockNewStoryAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/home/HomeScreen.h"

bool MainTaskNewSnow::isEmpty() const {
    const UserData* user = DataManager::currentUser();
    const SnowItemData* snow = user->getSnowItemData();
    if (!snow->isOpen() && snow->isReadyToOpen()) return false;
    return !user->getStoryData()->canUnlockNextSnowRoom();
}

void MainTaskNewSnow::run() {
    RoomData* room = openRoom();
    if (!room) return complete();
    auto* card = UnlockNewStoryAlert::create(room, UnlockNewStoryAlert::UnlockNewStoryTag::Unlock);
    on(card, &UnlockNewStoryAlert::enterRoomCallback, [this, room] { enterRoom(room); });
    showUntilGone(card);
}

// Null when there is none to open.
RoomData* MainTaskNewSnow::openRoom() {
    UserData* user = DataManager::currentUser();
    StoryData* story = user->getStoryData();
    SnowItemData* snow = user->getSnowItemData();
    if (!snow->isOpen()) return snow->checkOpen() ? story->getFirstSnowRoomData() : nullptr;

    const RoomData* last = story->getUnlockedRoomData(StoryBuildingType::Snow);
    RoomData* next = story->getSnowNextRoomData();
    // A finished room whose gift is still unclaimed also gives null, so the next room waits for
    // the claim.
    if (!last || !last->isComplete() || !last->isClaimed() || !next) return nullptr;
    // Unlocked and saved before the card appears, so the room stays open even if the player
    // doesn't enter it from there.
    story->unlockRoom(next);
    snow->didUnlockNewRoom();
    user->saveRoom(next);
    user->saveUserData();
    return next;
}

// The task hears no more of its card, and ends with the scene.
void MainTaskNewSnow::enterRoom(RoomData* room) {
    clear();
    DataManager::currentUser()->setCurrentRoomData(room);
    mainLayer->travelTo(MainSceneType::SnowRoom, mainLayer->getSourceForLeaving());
}
