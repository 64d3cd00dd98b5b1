#pragma once

#include "home/tasks/MainTaskBase.h"

// Opens the item book once its level is reached. The button's lock falls off while the next task starts.
class MainTaskMergeBookUnlock : public MainTaskBase {
public:
    static bool checkTaskEnable(MainLayerBase* layer);

    MainTaskMergeBookUnlock(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::MergeBookUnlock, layer, std::move(completed)) {}

    void run() override;
};
