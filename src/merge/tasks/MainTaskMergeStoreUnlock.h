#pragma once

#include "home/tasks/MainTaskBase.h"

// Opens the merge store once its level is reached and the player is on the map. The button's lock falls off while the
// next task starts.
class MainTaskMergeStoreUnlock : public MainTaskBase {
public:
    static bool checkTaskEnable(MainLayerBase* layer);

    MainTaskMergeStoreUnlock(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::MergeStoreUnlock, layer, std::move(completed)) {}

    void run() override;
};
