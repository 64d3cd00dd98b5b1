#pragma once

#include "ui/home/PopupTask.h"

class PiggyBankOpenAlert;

// Shows the piggy bank when it has opened, and when it has become full.
class MainTaskPiggyBankAlert : public PopupTask {
public:
    MainTaskPiggyBankAlert(HomeScreen* layer, Callback completed);
    ~MainTaskPiggyBankAlert() override;
    static bool checkTaskEnable(HomeScreen* layer);
    void run() override;

private:
    void piggyBankAlertWillDismissWithPurchase(Alert* bank, PiggyBankOpenAlert* opening);
    void clear() override;

    RefPtr<PiggyBankOpenAlert> openAlert;
};
