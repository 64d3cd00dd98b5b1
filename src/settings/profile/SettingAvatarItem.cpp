/*
 * Puts a portrait, a name and a pencil on a plate and fills them from the player's profile. The
 * plate does not watch the profile: after a change there, updateAvatarItem has to be called to
 * bring name, pictures and badge up to date.
 */
#include "settings/profile/SettingAvatarItem.h"

#include "data/player/profile/PlayerInfo.h"
#include "engine/controls/Menu.h"
#include "ui/avatar/AvatarNode.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kName{.font = kNumberFont, .size = 85, .color = {201, 102, 53}, .shadow = {Color4::White, {2, -2}}};
constexpr Spot kNameAt{-10, -1};
constexpr float kNameWidth = 770;
constexpr float kPortraitScale = 0.69f;
constexpr Spot kPortraitAt{-536, 5.5f};
constexpr Spot kBadgeAt{155, 145};
constexpr Button kPencil{.frame = "SettingsAlert/IconEdit.png", .at = {450, 0}};

}

SettingAvatarItem* SettingAvatarItem::create(PlayerInfo* info, const ButtonAction& action) {
    return make<SettingAvatarItem>(info, action);
}

SettingAvatarItem::SettingAvatarItem() = default;
SettingAvatarItem::~SettingAvatarItem() = default;

bool SettingAvatarItem::init(PlayerInfo* info, const ButtonAction& action) {
    if (!info || !initWithSpriteFrameName("SettingsAlert/NameBG.png")) return false;
    playerInfo = info;
    nickNameLabel = put(this, literal("", kName), kNameAt);
    // The portrait starts empty; updateAvatarItem fills it at the end of init, just as it does
    // later on.
    avatarNode = AvatarNode::create(nullptr, nullptr);
    avatarNode->setScale(kPortraitScale);
    Menu* buttons = putMenu(this);
    putButton(buttons, avatarNode, kPortraitAt, action);
    putButton(buttons, kPencil, action);
    updateAvatarItem();
    return true;
}

void SettingAvatarItem::updateAvatarItem() {
    nickNameLabel->setString(playerInfo->getNickName());
    // The width depends on the text, so the name is fitted to 770 only after it is set.
    shrinkTo(nickNameLabel, kNameWidth);
    avatarNode->reloadAvatar(playerInfo->getCurrentAvatar());
    avatarNode->reloadFrame(playerInfo->getCurrentFrame());
    checkHintSprite();
}

void SettingAvatarItem::checkHintSprite() {
    const bool isDue = playerInfo->needHintNewAvatar() || playerInfo->needHintNewFrame();
    // The badge is made when it is first due and from then on only shown or hidden. Its scale of 1
    // / 0.69, about 1.45, cancels the portrait's.
    if (isDue && !hintSprite) {
        hintSprite =
            put(avatarNode, picture("Alert/AlertBG/Hint.webp"), kBadgeAt, {.z = 2, .scale = 1 / kPortraitScale});
    }
    if (hintSprite) hintSprite->setVisible(isDue);
}
