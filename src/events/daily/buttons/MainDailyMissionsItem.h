#pragma once

#include "ui/buttons/AnimatedItem.h"

// Opens the daily missions. Its badge counts what can be claimed, and a mark takes its place when the day is done.
class MainDailyMissionsItem : public AnimatedItem {
public:
    static MainDailyMissionsItem* create(const Callback& callback) { return make<MainDailyMissionsItem>(callback); }
    using AnimatedItem::init;
    bool init(const Callback& callback) override;

    void updateStatus();
    void updateReminder(bool) override { updateStatus(); }
    // With 0 the badge is an exclamation mark.
    void showReminder(int count);
    void hideReminder();
    int getReminderNum() override { return reminderNum; }

    void playHitAnimation();
    void playUnlockAnimation() { playUnlock(); }

private:
    void updateBadge();
    void playResting();

    Node* completeMark = nullptr;
    int reminderNum = 0;
};
