#pragma once

#include "ui/home/MainTaskBase.h"

// Takes up the way from a finished main room into the next, where the player has left it.
class MainTaskNewRoom : public MainTaskBase {
public:
    MainTaskNewRoom(HomeScreen* layer, Callback completed)
        : MainTaskBase(MainTaskType::NewRoom, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    bool isEmpty() const override;
    void run() override;
    // The last dialog of that way has closed, and the player is still here.
    void onMainLayerUnlockNewRoomComplete() { complete(); }
};
