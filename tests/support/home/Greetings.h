#pragma once

#include "home/scene/MainLayerBase.h"
#include "home/tasks/MainTaskController.h"
#include "tests/support/Game.h"

// Lets a home screen that is still on its way arrive without its pop-ups: an empty task stands in their place.
inline void skipGreetings(Game& game, MainLayerBase* home) {
    MainTaskController* tasks = home->getTaskController();
    tasks->initTasks(RefVector<MainTaskBase>{makeValue<MainTaskBase>(
        MainTaskType::DeepLink, home, [tasks](MainTaskBase* task) { tasks->onTaskCompleted(task); })});
    game.await<MainLayerBase>();
    game.frames(1);
    tasks->runTasks(0);
}
