#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

class ClockPlate;

// The gift of the daily bonus. It hops while today's can be taken, and counts down to the next; without the server's
// time it does neither.
class MainDailyItem : public MainMenuItem {
public:
    static MainDailyItem* create(const Callback& callback) { return make<MainDailyItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    void updateReminder(bool animated) override;
    void onEnter() override;
    void onExit() override;

private:
    Vec2 getReminderPosition() override;
    void updateTime(float) { updateReminder(false); }
    void showReminder();
    void hiddenReminder();
    void restGift();

    Resources resources;
    Vec2 giftPosition;
    bool serverTimeRequested = false;
    // Each is made on first use.
    ClockPlate* countdown = nullptr;
    Node* glow = nullptr;
};
