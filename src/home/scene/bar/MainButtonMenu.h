/*
 * Ties the engine's menu to the sliding base by passing itself as the node.
 */
#pragma once

#include "engine/controls/Menu.h"
#include "ui/home/MainMenuBase.h"

// Buttons that slide in and out together.
class MainButtonMenu : public Menu, public MainMenuBase {
public:
    static MainButtonMenu* create() { return make<MainButtonMenu>(); }
    MainButtonMenu() : MainMenuBase(this) {}

private:
    // Returns true only if the enabled state really changed.
    bool letAnswer(bool answers) override {
        const bool changes = isEnabled() != answers;
        setEnabled(answers);
        return changes;
    }
};
