#pragma once

#include "engine/base/RefPtr.h"
#include "ui/home/MainTaskBase.h"

#include <vector>

// Knows the class of each kind of task, and when its turn comes.
class MainTaskFactory {
public:
    // In the order in which they greet the player.
    static std::vector<MainTaskType> getAllTypes();
    static bool checkTaskEnable(MainTaskType type, HomeScreen* layer);
    // Of an unknown kind, one that completes as soon as it runs.
    static RefPtr<MainTaskBase> newTask(MainTaskType type, HomeScreen* layer, MainTaskBase::Callback completed);
};
