#pragma once

#include "home/tasks/PopupTask.h"

// Hands over the gift of a finished snow room, and shows the card that says that it is complete.
class MainTaskSnowReward : public PopupTask {
public:
    MainTaskSnowReward(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::SnowReward, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;

private:
    void showRewardsAlert();
    void showRoomComplete();
};
