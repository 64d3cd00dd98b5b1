#include "settings/SettingsButtons.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/UpdateData.h"
#include "home/scene/MainLayerBase.h"
#include "settings/SettingsAlert.h"
#include "settings/prompts/EnvelopAlert.h"

void showSettings(MainLayerBase* home) {
    if (SettingsAlert* settings = home->present(SettingsAlert::create())) {
        settings->didDismissCallback = [home, settings](quarn2d::QNAlertBase*) {
            if (settings->hasTransactionRestored()) home->checkUnlockPayLands();
        };
    }
    DataManager::currentUser()->getPlayerInfo()->setHintNewAvater(false);
}

void showNewVersion(MainLayerBase* home) {
    home->present(EnvelopAlert::create(EnvelopType::Update));
    DataManager::currentUser()->getUpdateData()->didPressMainItem();
}
