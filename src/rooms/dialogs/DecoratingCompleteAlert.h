#pragma once

#include "rooms/dialogs/DesignDialog.h"

class UISpineAnimation;

// Celebrates a finished room while the home screen replays its furnishing. It cannot be closed before `tapToContinue`.
class DecoratingCompleteAlert : public DesignDialog {
public:
    static DecoratingCompleteAlert* create(RoomData* room) { return make<DecoratingCompleteAlert>(room); }
    using DesignDialog::init;
    bool init(RoomData* room);

    void tapToContinue();
    using DesignDialog::dismiss;
    void dismiss(Animation style) override;

private:
    void playEntrance() override;
    void playExit() override;

    bool canContinue = false;
    Node* design = nullptr;
    UISpineAnimation* titleAnimation = nullptr;
};
