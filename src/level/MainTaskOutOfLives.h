#pragma once

#include "ui/home/PopupTask.h"

// Offers lives to a player whom a level has left without any, and then the next try.
class MainTaskOutOfLives : public PopupTask {
public:
    MainTaskOutOfLives(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::OutOfLives, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void onQuickPlayAction();
};
