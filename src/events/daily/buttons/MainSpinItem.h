#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

class ClockPlate;

// The lucky wheel. It turns while a spin can be had, and counts down to the next one.
class MainSpinItem : public MainMenuItem {
public:
    static MainSpinItem* create(const Callback& callback) { return make<MainSpinItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    // Whether the player gets videos, which pay for the spins.
    static bool isAvailable();
    void updateFreeSpin();

private:
    bool needDisplayReminder() override;
    int getReminderNum() override;
    Vec2 getReminderPosition() override;
    void updateCoolTime(float) { updateFreeSpin(); }
    void showReminder();
    void hiddenReminder();

    Resources resources;
    Node* wheel = nullptr;
    // Each is made on first use.
    ClockPlate* countdown = nullptr;
    Node* glow = nullptr;
    int lastReminderNum = 1;
};
