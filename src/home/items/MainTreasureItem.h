#pragma once

#include "ui/buttons/MainMenuItem.h"

class LocalizedTimeLabel;

// Leads to the treasure room. It shows the player's cup, and how long the season still runs.
class MainTreasureItem : public MainMenuItem {
public:
    static MainTreasureItem* create(const Callback& callback) { return make<MainTreasureItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    // Tells `eventFinishedCallback` when the season is over.
    void updateItem(float = 0);

private:
    void addCountdown();

    Node* nameBar = nullptr;
    LocalizedTimeLabel* countdown = nullptr;
};
