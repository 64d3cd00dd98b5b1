#pragma once

#include "ui/dialogs/AlertBase.h"

// Says that no level chest is left, and offers to play a level for one. Its opener reads the answer once it has gone.
class ChestNotEnoughAlert : public AlertBase {
public:
    enum class ButtonTag { None, Play };

    static ChestNotEnoughAlert* create() { return make<ChestNotEnoughAlert>(); }

    bool init() override;

    ButtonTag getPressedButtonTag() const { return pressedTag; }

    void close() override;

private:
    void playAction();

    ButtonTag pressedTag = ButtonTag::None;
};
