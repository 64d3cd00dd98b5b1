#pragma once

#include "engine/base/RefPtr.h"
#include "ui/home/MainTaskBase.h"

// Knows the class of each kind of task.
class MainTaskFactory {
public:
    static bool checkTaskEnable(MainTaskType type, HomeScreen* layer);
    // Of an unknown kind, one that completes as soon as it runs.
    static RefPtr<MainTaskBase> newTask(MainTaskType type, HomeScreen* layer, MainTaskBase::Callback completed);
};
