/*
 * Shows the coin envelope while UpdateData says a reward is due, checking again in run() because
 * that may have changed since the task was enabled.
 */
#include "prompts/MainTaskUpdateRewardAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/UpdateData.h"
#include "prompts/EnvelopAlert.h"

bool MainTaskUpdateRewardAlert::checkTaskEnable(HomeScreen* layer) {
    const UpdateData* update = DataManager::currentUser()->getUpdateData();
    return layer && update->isUnlocked() && update->checkDisplayRewardAlert();
}

void MainTaskUpdateRewardAlert::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    showUntilGone(EnvelopAlert::create(EnvelopType::Claim));
}
