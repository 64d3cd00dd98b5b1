#pragma once

#include "data/events/dungeon/DungeonQuestAvatar.h"
#include "ui/avatar/AvatarNode.h"

// The portrait of one player of the quest. It keeps whom it shows, so that the board can mark those who fall.
class DungeonQuestAvatarNode : public AvatarNode {
public:
    // Empty for null.
    static DungeonQuestAvatarNode* create(DungeonQuestAvatar* avatar) { return make<DungeonQuestAvatarNode>(avatar); }
    static DungeonQuestAvatarNode* createForPlayer();
    using AvatarNode::init;
    bool init(DungeonQuestAvatar* avatar);

    DungeonQuestAvatar* getQuestAvatarData() const { return questAvatar; }

private:
    RefPtr<DungeonQuestAvatar> questAvatar;
};
