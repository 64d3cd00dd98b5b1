/*
 * Offers lives on the home screen to a player who came from a quit or lost level with none left.
 * The condition is tested as the task runs, and if it does not hold, the task completes at once.
 * Otherwise the task lasts until the store, or the dialog that follows it, is gone.
 */
#include "level/MainTaskOutOfLives.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/LivesData.h"
#include "level/LivesStoreAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

bool MainTaskOutOfLives::checkTaskEnable(HomeScreen* layer) {
    if (!layer) return false;
    const MainSource source = layer->getSourceFrom();
    return (source == MainSource::LevelQuit || source == MainSource::LevelLost) &&
           DataManager::currentUser()->getLivesData()->isEmptyReal();
}

// What its dialogs push keeps the task waiting.
void MainTaskOutOfLives::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    LivesStoreAlert* store = LivesStoreAlert::create(LivesStoreSource::LevelBegin);
    on(store, &LivesStoreAlert::playCallback, [this] { onQuickPlayAction(); });
    showUntilGone(store, &Alert::didCloseCallback);
}

// The store is leaving already. Where another dialog follows, the store's end no longer completes the task.
void MainTaskOutOfLives::onQuickPlayAction() {
    const bool leadsToLevels = mainLayer->isInMainRoomScene() || mainLayer->isInGardenScene();
    Level* level = leadsToLevels || mainLayer->isInTreasureChallengeScene() ? findLevelToPlay() : nullptr;
    // Outside the main room and the garden, a missing level only brings the home items back, and
    // the store's end still completes the task.
    if (!level && !leadsToLevels) return HomeBar::notifyShowItems();
    clear();
    if (level) return offerLevel(level);
    showUntilGone(ComingSoonAlert::create());
}
