#pragma once

#include "ui/dialogs/AlertBase.h"

// Says that the merge money is short, and offers more. Its opener reads the answer once it has gone.
class MoneyNotEnoughAlert : public AlertBase {
public:
    enum class ButtonTag { None, Buy };

    static MoneyNotEnoughAlert* create() { return make<MoneyNotEnoughAlert>(); }

    bool init() override;

    ButtonTag getButtonPressedTag() const { return pressedTag; }

    void close() override { leave(); }

private:
    void buyAction();

    ButtonTag pressedTag = ButtonTag::None;
};
