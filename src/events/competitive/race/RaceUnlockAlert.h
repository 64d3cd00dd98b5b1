#pragma once

#include "ui/dialogs/AlertTouchBase.h"

// Stands before every round of a race, and at the race's end, into which it turns when the time runs out. It is the
// opener that joins the round.
class RaceUnlockAlert : public AlertTouchBase {
public:
    enum class RaceUnlockType { Start, Restart, NextRound, Finished };
    enum class PressedButton { None, Close, Start };

    static RaceUnlockAlert* create(RaceUnlockType type) { return make<RaceUnlockAlert>(type); }
    using AlertTouchBase::init;
    bool init(RaceUnlockType unlockType);

    // What follows on the race's last round, if it has had one.
    static RaceUnlockType typeOfRace();

    RaceUnlockType getRaceUnlockType() const { return type; }
    PressedButton getPressedButton() const { return pressedButton; }
    bool wantsToStart() const { return pressedButton == PressedButton::Start && type != RaceUnlockType::Finished; }

    void close() override;
    bool onKeyBackAction() override;

private:
    void press(PressedButton button);
    void showTexts();

    RaceUnlockType type = RaceUnlockType::Start;
    PressedButton pressedButton = PressedButton::None;
    LabelExt* titleLabel = nullptr;
    LabelExt* hintLabel = nullptr;
    MainSpriteItem* startItem = nullptr;
};
