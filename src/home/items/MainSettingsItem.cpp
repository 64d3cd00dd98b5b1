/*
 * Builds the settings button with a dot as its reminder, shown for as long as the player info asks
 * for a hint.
 */
#include "home/items/MainSettingsItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "ui/buttons/ItemParts.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

bool MainSettingsItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::Settings, frame("MainButtonLayer/Settings.png"), callback)) return false;
    resources.load({.dropOnly = {"Alert/AlertBG/Hint.webp"}});
    markPlace(this, Place::Settings);
    // The style is set before the first update, so that the dot is what gets drawn.
    setStyle(Style::Dot);
    updateReminder(false);
    return true;
}

bool MainSettingsItem::needDisplayReminder() {
    return DataManager::currentUser()->getPlayerInfo()->needHintMainSettingButton();
}

Vec2 MainSettingsItem::getReminderPosition() { return pointIn(spriteNode, {46, 46}); }
