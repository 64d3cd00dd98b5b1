#pragma once

#include "home/tasks/PopupTask.h"

// Offers the download of the player's latest room, while an earlier one is shown for want of its pictures.
class MainTaskDownloadMainRoom : public PopupTask {
public:
    MainTaskDownloadMainRoom(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::DownloadMainRoom, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    bool isEmpty() const override { return !checkTaskEnable(mainLayer); }
    void run() override;
};
