/*
 * Presents the settings or the new-version letter over the home screen, then marks the player's
 * data accordingly, whether or not the dialog came up.
 */
#include "settings/SettingsButtons.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/UpdateData.h"
#include "prompts/EnvelopAlert.h"
#include "settings/SettingsAlert.h"
#include "ui/home/HomeScreen.h"

void showSettings(HomeScreen* home) {
    if (SettingsAlert* settings = home->present(SettingsAlert::create())) {
        // The flag is read at dismissal, because a restore can complete at any time while the
        // settings are open.
        settings->didDismissCallback = [home, settings](quarn2d::QNAlertBase*) {
            if (settings->hasTransactionRestored()) home->checkUnlockPayLands();
        };
    }
    DataManager::currentUser()->getPlayerInfo()->setHintNewAvater(false);
}

void showNewVersion(HomeScreen* home) {
    home->present(EnvelopAlert::create(EnvelopType::Update));
    DataManager::currentUser()->getUpdateData()->didPressMainItem();
}
