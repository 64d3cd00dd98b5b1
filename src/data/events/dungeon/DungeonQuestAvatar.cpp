/*
 * Keeps a rival's picture and frame as IDs alone and looks them up in the current player's
 * PlayerInfo at each call, so no pointer to an item is held.
 */
#include "data/events/dungeon/DungeonQuestAvatar.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/saves/SavedFields.h"

DungeonQuestAvatar::DungeonQuestAvatar(const AvatarItemData* avatar, const AvatarItemData* frame)
    : avatarID(avatar ? avatar->getID() : 0), frameID(frame ? frame->getID() : 0) {}

// The mark for a rival about to be dropped is not saved.
void DungeonQuestAvatar::describe(SavedFields& fields) {
    fields.always("0", avatarID);
    fields.always("1", frameID);
}

AvatarItemData* DungeonQuestAvatar::getAvatarData() const {
    return DataManager::currentUser()->getPlayerInfo()->getAvatarItem(avatarID);
}

AvatarItemData* DungeonQuestAvatar::getFrameData() const {
    return DataManager::currentUser()->getPlayerInfo()->getAvatarFrame(frameID);
}
