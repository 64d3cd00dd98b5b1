#pragma once

#include "ui/home/PopupTask.h"

// Asks a player who has declined personalised ads again, as seldom as AppInfo allows.
class MainTaskUMPConsent : public PopupTask {
public:
    MainTaskUMPConsent(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::UMPConsent, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
