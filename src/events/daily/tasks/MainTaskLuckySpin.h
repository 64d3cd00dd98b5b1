#pragma once

#include "home/tasks/PopupTask.h"

// Opens the lucky spin once a day, when a spin can be had.
class MainTaskLuckySpin : public PopupTask {
public:
    MainTaskLuckySpin(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::LuckySpin, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
    bool isEmpty() const override;
};
