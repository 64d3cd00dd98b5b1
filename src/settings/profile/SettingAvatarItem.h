#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Buttons.h"

class AvatarNode;
class PlayerInfo;

// The player's name plate in the settings: the portrait, with a badge while there is a new picture to look at, the name
// and a pencil.
class SettingAvatarItem : public Sprite {
public:
    // Null without a profile, or without the plate's picture. Portrait and pencil both call the action.
    static SettingAvatarItem* create(PlayerInfo* info, const ButtonAction& action);
    SettingAvatarItem();
    ~SettingAvatarItem() override;

    using Sprite::init;
    bool init(PlayerInfo* info, const ButtonAction& action);
    void updateAvatarItem();

private:
    void checkHintSprite();

    RefPtr<PlayerInfo> playerInfo;
    AvatarNode* avatarNode = nullptr;
    LabelExt* nickNameLabel = nullptr;
    Sprite* hintSprite = nullptr;
};
