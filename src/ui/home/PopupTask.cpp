#include "ui/home/PopupTask.h"

#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "ui/home/HomeScreen.h"
#include "ui/words/Timing.h"

bool PopupTask::present(Alert* alert, Bar bar) {
    if (!alert) {
        complete();
        return false;
    }
    if (bar == Bar::Hidden) {
        mainLayer->present(alert);
    } else {
        alert->showInNode(mainLayer);
    }
    // Once the task has noted what it has shown, so that no pop-up comes again after a kill.
    runAfter(mainLayer, 0, [] { DataManager::saveUserData(); });
    return true;
}

bool PopupTask::showUntilGone(Alert* alert, Alert::Callback Alert::*end, Bar bar) {
    on(alert, end, completing());
    return present(alert, bar);
}

void PopupTask::coverHomeWith(Alert* alert) {
    on(alert, &Alert::didShowCallback, [this] { mainLayer->hideButtonAndRoomLayer(); });
    on(alert, &Alert::willDismissCallback, [this] { mainLayer->showButtonAndRoomLayer(); });
}

void PopupTask::offerLevel(Level* level) {
    showUntilGone(mainLayer->createLevelBegin(level), &Alert::didCloseCallback);
}

Level* PopupTask::findLevelToPlay() const {
    UserData* user = DataManager::currentUser();
    if (mainLayer->isInTreasureChallengeScene()) {
        TreasureChallenge* challenge = user->getTreasureChallenge();
        return challenge->isOpen() && !challenge->isExpired() ? challenge->getLevel() : nullptr;
    }
    const int levelID = user->getUnlockedLevelID();
    return levelID <= DataConfig::sharedInstance()->getTotalLevelNum() ? user->getLevel(levelID) : nullptr;
}

// Null stands for all. The dialog may be in the middle of the call-back, so it lives to the end of the frame.
void PopupTask::release(const Alert* alert) {
    std::erase_if(hooks, [alert](const Hook& hook) {
        if (alert && hook.alert != alert) return false;
        hook.empty();
        autoreleased(hook.alert);
        return true;
    });
}
