#pragma once

#include "ui/home/MainTaskBase.h"

// The place in the queue for a link that has opened the game. No link leads anywhere in this build, so it is never due.
class MainTaskDeepLink : public MainTaskBase {
public:
    MainTaskDeepLink(HomeScreen* layer, Callback completed)
        : MainTaskBase(MainTaskType::DeepLink, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen*) { return false; }
};
