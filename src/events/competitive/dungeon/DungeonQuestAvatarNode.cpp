/*
 * Builds a portrait from a quest avatar's picture and frame and keeps that avatar at hand. The
 * player's own is made on the spot from the current avatar and frame of the profile.
 */
#include "events/competitive/dungeon/DungeonQuestAvatarNode.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"

DungeonQuestAvatarNode* DungeonQuestAvatarNode::createForPlayer() {
    PlayerInfo* profile = DataManager::currentUser()->getPlayerInfo();
    return create(makeValue<DungeonQuestAvatar>(profile->getCurrentAvatar(), profile->getCurrentFrame()));
}

bool DungeonQuestAvatarNode::init(DungeonQuestAvatar* avatar) {
    questAvatar = avatar;
    return AvatarNode::init(avatar ? avatar->getAvatarData() : nullptr, avatar ? avatar->getFrameData() : nullptr);
}
