#include "level/MainTaskOutOfLives.h"

#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "data/player/rewards/LivesData.h"
#include "home/prompts/ComingSoonAlert.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "level/LivesStoreAlert.h"
#include "level/begin/LevelBeginAlert.h"

bool MainTaskOutOfLives::checkTaskEnable(MainLayerBase* layer) {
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
    UserData* user = DataManager::currentUser();
    TreasureChallenge* challenge = user->getTreasureChallenge();
    if (mainLayer->isInMainRoomScene() || mainLayer->isInGardenScene()) {
        clear();
        const int levelID = user->getUnlockedLevelID();
        if (levelID <= DataConfig::sharedInstance()->getTotalLevelNum())
            return showLevelBeginAlert(user->getLevel(levelID));
        showUntilGone(ComingSoonAlert::create());
    } else if (mainLayer->isInTreasureChallengeScene() && challenge->isOpen() && !challenge->isExpired()) {
        clear();
        showLevelBeginAlert(challenge->getLevel());
    } else if (MainButtonLayer* bar = mainLayer->getButtonLayer()) {
        bar->showItems();
    }
}

void MainTaskOutOfLives::showLevelBeginAlert(Level* level) {
    showUntilGone(LevelBeginAlert::create(level, LevelBeginTag::Begin), &Alert::didCloseCallback);
}
