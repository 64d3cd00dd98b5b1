#pragma once

#include "home/tasks/PopupTask.h"

// Leads to the system's question about tracking, on platforms that have one.
class MainTaskATTConsent : public PopupTask {
public:
    MainTaskATTConsent(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::ATTConsent, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
