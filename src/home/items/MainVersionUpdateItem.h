#pragma once

#include "ui/buttons/MainMenuItem.h"

// The envelope that tells of a newer version. It has a badge until it has been opened.
class MainVersionUpdateItem : public MainMenuItem {
public:
    static MainVersionUpdateItem* create(const Callback& callback) { return make<MainVersionUpdateItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

private:
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;
};
