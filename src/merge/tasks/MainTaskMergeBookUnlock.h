#pragma once

#include "ui/home/MainTaskBase.h"

// Opens the item book once its level is reached. The button's lock falls off while the next task starts.
class MainTaskMergeBookUnlock : public MainTaskBase {
public:
    static bool checkTaskEnable(HomeScreen* layer);

    MainTaskMergeBookUnlock(HomeScreen* layer, Callback completed)
        : MainTaskBase(MainTaskType::MergeBookUnlock, layer, std::move(completed)) {}

    void run() override;
};
