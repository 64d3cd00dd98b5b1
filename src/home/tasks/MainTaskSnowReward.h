#pragma once

#include "ui/home/PopupTask.h"

// Hands over the gift of a finished snow room, and shows the card that says that it is complete.
class MainTaskSnowReward : public PopupTask {
public:
    MainTaskSnowReward(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::SnowReward, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void showRewardsAlert();
    void showRoomComplete();
};
