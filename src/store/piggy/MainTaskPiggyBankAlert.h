#pragma once

#include "home/tasks/PopupTask.h"

class PiggyBankOpenAlert;

// Shows the piggy bank when it has opened, and when it has become full.
class MainTaskPiggyBankAlert : public PopupTask {
public:
    MainTaskPiggyBankAlert(MainLayerBase* layer, Callback completed);
    ~MainTaskPiggyBankAlert() override;
    static bool checkTaskEnable(MainLayerBase* layer);
    void run() override;

private:
    void piggyBankAlertWillDismissWithPurchase(Alert* bank, PiggyBankOpenAlert* opening);
    void clear() override;

    RefPtr<PiggyBankOpenAlert> openAlert;
};
