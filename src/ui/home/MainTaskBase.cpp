/*
 * Ends a task: it lets go of everything before the callback hears.
 */
#include "ui/home/MainTaskBase.h"

void MainTaskBase::complete() {
    clear();
    if (completedCallback) completedCallback(this);
}
