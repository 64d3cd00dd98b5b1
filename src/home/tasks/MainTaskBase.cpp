/*
 * Ends a task by clearing it before its callback is told.
 */
#include "home/tasks/MainTaskBase.h"

void MainTaskBase::complete() {
    clear();
    if (completedCallback) completedCallback(this);
}
