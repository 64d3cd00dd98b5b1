#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

// Opens the settings. Its dot says that the profile has a new picture.
class MainSettingsItem : public MainMenuItem {
public:
    static MainSettingsItem* create(const Callback& callback) { return make<MainSettingsItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

private:
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;

    Resources resources;
};
