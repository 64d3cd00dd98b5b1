#pragma once

#include "home/tasks/MainTaskBase.h"

// The place in the queue for a link that has opened the game. No link leads anywhere in this build, so it is never due.
class MainTaskDeepLink : public MainTaskBase {
public:
    MainTaskDeepLink(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::DeepLink, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase*) { return false; }
};
