/*
 * Sets up the castle gate from one constant look and the castle data's open state, and decides its
 * badge. The slot test is borrowed from MainBackHomeItem, so both buttons agree on when crowns can
 * be spent.
 */
#include "home/items/MainCastleItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/HomeSkeletons.h"
#include "home/items/MainBackHomeItem.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rooms/model/StoryData.h"

namespace {

constexpr AnimatedItem::Look kLook{.size = {238, 285},
                                   .file = HomeSkeletons::MainMergeCastleItemAni,
                                   .at = {3, -25},
                                   .idle = UISpineAnimationID{778},
                                   .locked = UISpineAnimationID{779},
                                   .unlock = UISpineAnimationID{777},
                                   .badgeAt = {212, 201},
                                   .labelAt = {5, -102},
                                   .unlockLevel = MergeCastleData::kUnlockLevel};

}

bool MainCastleItem::init(const Callback& callback) {
    return initGate(Type::Castle, kLook, MergeData::current()->getCastleData()->isOpen(), callback);
}

bool MainCastleItem::needDisplayReminder() {
    // A locked gate shows no badge, whatever the rooms offer; the story data are not even asked.
    return !isLocked() &&
           (DataManager::currentUser()->getStoryData()->canUnlockNextMainRoom() || MainBackHomeItem::canBuildAtHome());
}
