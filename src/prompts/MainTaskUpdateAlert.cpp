/*
 * Decides whether the update letter may pop up on the home screen, shows it, and records the
 * showing so that UpdateData can take it into account.
 */
#include "prompts/MainTaskUpdateAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/UpdateData.h"
#include "data/player/rewards/LivesData.h"
#include "prompts/EnvelopAlert.h"
#include "ui/home/HomeScreen.h"

bool MainTaskUpdateAlert::checkTaskEnable(HomeScreen* layer) {
    UserData* user = DataManager::currentUser();
    if (!layer || !user->getUpdateData()->isUnlocked()) return false;
    switch (layer->getSourceFrom()) {
    case MainSource::LevelWon:
        return false;
    case MainSource::LevelQuit:
    case MainSource::LevelLost:
        // After a lost or abandoned level, only a player with no lives left qualifies.
        return user->getLivesData()->isEmptyReal();
    default:
        return user->getUpdateData()->checkDisplayAutoPopupUpdateAlert();
    }
}

void MainTaskUpdateAlert::run() {
    UpdateData* update = DataManager::currentUser()->getUpdateData();
    if (!mainLayer || !update->isUnlocked() || !update->checkDisplayAutoPopupUpdateAlert()) return complete();
    // The showing is recorded and saved only if the letter really went up.
    if (!showUntilGone(EnvelopAlert::create(EnvelopType::Update))) return;
    update->didDisplayUpdateAlert();
    update->save();
}
