#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

// The gold pass and the days that are left of it. It wobbles while today's coins wait, and now and then for a player
// who has no pass.
class MainGoldPassItem : public MainMenuItem {
public:
    static MainGoldPassItem* create(const Callback& callback) { return make<MainGoldPassItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    void updateReminder(bool animated) override;

private:
    enum class ClaimState { NoPass, Claimable, Claimed };

    void updateDaysLeft();
    void addDaysLeft(int days);
    void checkReminder(float) { updateReminder(false); }
    void showReminder();
    void runShineAction();

    Resources resources;
    ClaimState claimState = ClaimState::NoPass;
    int shownDays = 0;
    Node* plate = nullptr;
    Node* glow = nullptr;
};
