#pragma once

#include "ui/home/PopupTask.h"

// Offers the download of the player's latest room, while an earlier one is shown for want of its pictures.
class MainTaskDownloadMainRoom : public PopupTask {
public:
    MainTaskDownloadMainRoom(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::DownloadMainRoom, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    bool isEmpty() const override { return !checkTaskEnable(mainLayer); }
    void run() override;
};
