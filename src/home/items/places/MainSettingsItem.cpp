/*
 * Builds a settings button with a dot as its reminder, driven by the player info, and gives its
 * own middle in world coordinates to code that has to aim at it.
 */
#include "home/items/places/MainSettingsItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "home/items/ItemParts.h"
#include "ui/words/Words.h"

bool MainSettingsItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::Settings, frame("MainButtonLayer/Settings.png"), callback)) return false;
    resources.load({.dropOnly = {"Alert/AlertBG/Hint.webp"}});
    // Set before the first update, which depends on the style.
    setStyle(Style::Dot);
    updateReminder(false);
    return true;
}

Vec2 MainSettingsItem::getWorldSettingsIconPosition() const { return worldMiddleOf(this); }

bool MainSettingsItem::needDisplayReminder() {
    return DataManager::currentUser()->getPlayerInfo()->needHintMainSettingButton();
}

Vec2 MainSettingsItem::getReminderPosition() { return pointIn(spriteNode, {46, 46}); }
