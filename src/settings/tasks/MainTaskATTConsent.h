#pragma once

#include "ui/home/PopupTask.h"

// Leads to the system's question about tracking, on platforms that have one.
class MainTaskATTConsent : public PopupTask {
public:
    MainTaskATTConsent(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::ATTConsent, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
