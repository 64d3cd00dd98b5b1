#pragma once

#include "ui/home/PopupTask.h"

class RoomData;

// Opens the first or the next snow room, and invites the player in.
class MainTaskNewSnow : public PopupTask {
public:
    MainTaskNewSnow(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::NewSnow, layer, std::move(completed)) {}
    // A level's rewards may open a room while the task waits, so it decides when it runs.
    static bool checkTaskEnable(HomeScreen*) { return true; }

    bool isEmpty() const override;
    void run() override;

private:
    static RoomData* openRoom();
    void enterRoom(RoomData* room);
};
