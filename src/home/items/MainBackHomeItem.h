#pragma once

#include "ui/buttons/MainMenuItem.h"

// Leads from an earlier room to the one that the player is furnishing.
class MainBackHomeItem : public MainMenuItem {
public:
    static MainBackHomeItem* create(const Callback& callback) { return make<MainBackHomeItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    // Whether the player's crowns pay for a slot of that room.
    static bool canBuildAtHome();

private:
    bool needDisplayReminder() override { return canBuildAtHome(); }
    Vec2 getReminderPosition() override;
};
