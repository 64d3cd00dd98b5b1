#pragma once

#include "home/tasks/MainTaskBase.h"

// Asks for a rating after certain levels and rooms: in the store's own way where there is one. It waits for no answer.
class MainTaskUserRate : public MainTaskBase {
public:
    MainTaskUserRate(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::UserRate, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
    bool isEmpty() const override;

    // Without the full check they only tell whether the player has come that way.
    static bool isRateEnableFromRoomComplete(MainLayerBase* layer, bool full);
    static bool isRateEnableFromLevelComplete(MainLayerBase* layer, bool full);

private:
    void ask();
};
