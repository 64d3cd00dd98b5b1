/*
 * Makes the button back to the main room still being furnished and works out its reminder from the
 * player's real crowns and that room's affordable slots.
 */
#include "home/items/MainBackHomeItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CrownData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/words/Words.h"

bool MainBackHomeItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::BackHome, frame("MainRoomLayer/Back.png"), callback)) return false;
    updateReminder(false);
    return true;
}

bool MainBackHomeItem::canBuildAtHome() {
    const UserData* user = DataManager::currentUser();
    const int crowns = user->getCrownData()->getCrownReal();
    const RoomData* room = user->getStoryData()->getUnlockedRoomData(StoryBuildingType::Main);
    // The tests run from left to right: `room` may be null and is checked before it is asked for
    // its slots.
    return crowns > 0 && room && !room->isCompleteReal() && !room->getAffordableSlots(crowns).empty();
}

Vec2 MainBackHomeItem::getReminderPosition() { return pointIn(spriteNode, {-28, -47}, {.from = At::TopRight}); }
