#pragma once

#include "ui/home/PopupTask.h"

// Hands over the rewards of an area whose clouds have lifted, where the game was left before they were claimed.
class MainTaskMergeAreaRewards : public PopupTask {
public:
    static bool checkTaskEnable(HomeScreen* layer);

    MainTaskMergeAreaRewards(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::MergeAreaRewards, layer, std::move(completed)) {}

    void run() override;
};
