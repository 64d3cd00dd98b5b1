#pragma once

#include "home/tasks/PopupTask.h"

// Asks a player who has declined personalised ads again, as seldom as AppInfo allows.
class MainTaskUMPConsent : public PopupTask {
public:
    MainTaskUMPConsent(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::UMPConsent, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
