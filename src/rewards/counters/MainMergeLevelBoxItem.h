/*
 * A menu button that overrides the badge hooks of MainMenuItem, so that the base draws the badge
 * and this class supplies its number, place and condition.
 */
#pragma once

#include "ui/buttons/MainMenuItem.h"

// Counts the level boxes that wait to be put on the merge map.
class MainMergeLevelBoxItem : public MainMenuItem {
public:
    static constexpr const char* kEventBoxChanged = "kEventBoxChanged";
    static constexpr const char* kEventNameHit = "kEventMainMergeLevelBoxItemHit";

    static MainMergeLevelBoxItem* create(const Callback& callback) { return make<MainMergeLevelBoxItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    static void notifyBoxChanged();
    static void notifyHitAction();

private:
    // At zero boxes the badge has no reason to show, so 0 means hidden.
    bool needDisplayReminder() override { return getReminderNum() > 0; }
    int getReminderNum() override;
    Vec2 getReminderPosition() override;
    void registerEvent() override;
};
