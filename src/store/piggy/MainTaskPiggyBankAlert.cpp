/*
 * Pops up the piggy bank's dialog when the bank asks for it, and completes when it is gone or,
 * after a purchase, when the opening that follows it is complete.
 */
#include "store/piggy/MainTaskPiggyBankAlert.h"

#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "engine/actions/Actions.h"
#include "store/piggy/PiggyBankAlert.h"
#include "store/piggy/PiggyBankOpenAlert.h"

namespace {
PiggyBankData* piggy() { return DataManager::currentUser()->getPiggyBankData(); }
}

MainTaskPiggyBankAlert::MainTaskPiggyBankAlert(HomeScreen* layer, Callback completed)
    : PopupTask(MainTaskType::PiggyBankAlert, layer, std::move(completed)) {}

// The base destructor cannot reach this class's override, so it is called here by name.
MainTaskPiggyBankAlert::~MainTaskPiggyBankAlert() { MainTaskPiggyBankAlert::clear(); }

bool MainTaskPiggyBankAlert::checkTaskEnable(HomeScreen* layer) {
    return layer && piggy()->isUnlocked() && piggy()->shouldAutoPopup();
}

void MainTaskPiggyBankAlert::run() {
    if (!checkTaskEnable(mainLayer)) return complete();
    PiggyBankAlert* bank = PiggyBankAlert::create();
    on(bank, &PiggyBankAlert::willDismissWithPurchaseCallback,
       std::bind_front(&MainTaskPiggyBankAlert::piggyBankAlertWillDismissWithPurchase, this));
    // Noted only if the dialog was really shown; otherwise the popup stays due.
    if (showUntilGone(bank)) piggy()->didAutoPopup();
}

void MainTaskPiggyBankAlert::piggyBankAlertWillDismissWithPurchase(Alert* bank, PiggyBankOpenAlert* opening) {
    if (!opening) return;
    // Lets go of the first dialog, as from here on the opening completes the task.
    release(bank);
    openAlert = opening;
    opening->setOnCompleteAction(call(completing()));
}

void MainTaskPiggyBankAlert::clear() {
    // The opening may outlive the task, so the action that would call back into it is taken away.
    // The pointer is cleared too, which makes a second call harmless.
    if (openAlert) std::exchange(openAlert, nullptr)->setOnCompleteAction(nullptr);
    PopupTask::clear();
}
