#pragma once

#include "ui/dialogs/AlertBase.h"

// Asks whether to leave the game, when the back key reaches the home screen. The banner is shown beside it.
class QuitGameAlert : public AlertBase {
public:
    static QuitGameAlert* create() { return make<QuitGameAlert>(); }
    bool init() override;

    void close() override { leave(); }
    // Without the button sound.
    void closeAction() override { close(); }
    void didDismiss() override;

private:
    void playEntrance() override;
    void quitAction();
};
