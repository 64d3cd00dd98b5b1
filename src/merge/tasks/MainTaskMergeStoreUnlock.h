#pragma once

#include "ui/home/MainTaskBase.h"

// Opens the merge store once its level is reached and the player is on the map. The button's lock falls off while the
// next task starts.
class MainTaskMergeStoreUnlock : public MainTaskBase {
public:
    static bool checkTaskEnable(HomeScreen* layer);

    MainTaskMergeStoreUnlock(HomeScreen* layer, Callback completed)
        : MainTaskBase(MainTaskType::MergeStoreUnlock, layer, std::move(completed)) {}

    void run() override;
};
