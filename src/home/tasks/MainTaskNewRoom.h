#pragma once

#include "home/tasks/MainTaskBase.h"

// Takes up the way from a finished main room into the next, where the player has left it.
class MainTaskNewRoom : public MainTaskBase {
public:
    MainTaskNewRoom(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::NewRoom, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    bool isEmpty() const override;
    void run() override;
    // The last dialog of that way has closed, and the player is still here.
    void onMainLayerUnlockNewRoomComplete() { complete(); }
};
