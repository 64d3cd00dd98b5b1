#pragma once

#include "data/saves/SavedData.h"

class AvatarItemData;

// The face of one rival in the dungeon quest.
class DungeonQuestAvatar : public SavedEntry {
public:
    DungeonQuestAvatar() = default;
    // A missing item has the id 0.
    DungeonQuestAvatar(const AvatarItemData* avatar, const AvatarItemData* frame);

    int getAvatarID() const { return avatarID; }
    int getFrameID() const { return frameID; }
    // Null for a picture that is not configured.
    AvatarItemData* getAvatarData() const;
    AvatarItemData* getFrameData() const;

    // The board marks the rivals that it is about to drop.
    bool getIsChallengeFail() const { return challengeFail; }
    void setIsChallengeFail(bool fail) { challengeFail = fail; }

protected:
    void describe(SavedFields& fields) override;

private:
    int avatarID = 0;
    int frameID = 0;
    bool challengeFail = false;
};
