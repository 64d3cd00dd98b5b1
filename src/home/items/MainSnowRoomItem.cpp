/*
 * Sets up the snow room button and chooses whether its badge shows and in which style. Both
 * decisions use `isRoomNew`.
 */
#include "home/items/MainSnowRoomItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/FlowerData.h"
#include "home/HomeSkeletons.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"

namespace {

constexpr AnimatedItem::Look kLook{
    .size = {237, 237}, .file = HomeSkeletons::StoryIconAni, .idle = UISpineAnimationID{778}, .badgeAt = {198, 200}};

const RoomData* latestRoom() {
    return DataManager::currentUser()->getStoryData()->getUnlockedRoomData(StoryBuildingType::Snow);
}

// Either the snow item data report a new room, or the unlocked one has a pre-story still to be
// completed.
bool isRoomNew() {
    const RoomData* room = latestRoom();
    return DataManager::currentUser()->getSnowItemData()->hasNewRoom() ||
           (room && room->hasPreStory() && !room->isPreStoryCompleted());
}

}

bool MainSnowRoomItem::init(const Callback& callback) {
    if (!initAnimated(Type::SnowRoom, kLook, callback)) return false;
    showOpenOrLocked(true);
    return true;
}

void MainSnowRoomItem::updateReminder(bool animated) {
    // The style changes before the base class updates the badge, and only when it differs.
    if (const Style wanted = isRoomNew() ? Style::New : Style::Mark; wanted != getStyle()) setStyle(wanted);
    AnimatedItem::updateReminder(animated);
}

bool MainSnowRoomItem::needDisplayReminder() {
    const RoomData* room = latestRoom();
    if (!room) return false;
    // A finished room asks for attention only until it is claimed.
    if (room->isCompleteReal()) return !room->isClaimed();
    return isRoomNew() ||
           !room->getAffordableSlots(DataManager::currentUser()->getFlowerData()->getFlowersReal()).empty();
}
