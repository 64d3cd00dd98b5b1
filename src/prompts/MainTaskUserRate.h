#pragma once

#include "ui/home/MainTaskBase.h"

// Asks for a rating after certain levels and rooms: in the store's own way where there is one. It waits for no answer.
class MainTaskUserRate : public MainTaskBase {
public:
    MainTaskUserRate(HomeScreen* layer, Callback completed)
        : MainTaskBase(MainTaskType::UserRate, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
    bool isEmpty() const override;

    // Without the full check they only tell whether the player has come that way.
    static bool isRateEnableFromRoomComplete(HomeScreen* layer, bool full);
    static bool isRateEnableFromLevelComplete(HomeScreen* layer, bool full);

private:
    void ask();
};
