#pragma once

#include "ui/home/PopupTask.h"

// Opens the lucky spin once a day, when a spin can be had.
class MainTaskLuckySpin : public PopupTask {
public:
    MainTaskLuckySpin(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::LuckySpin, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
    bool isEmpty() const override;
};
