#include "ui/home/EventUnlockTask.h"

#include "ui/home/HomeScreen.h"
#include "ui/words/Timing.h"

void EventUnlockTask::after(float seconds, std::function<void()> step) {
    runAfter(mainLayer, seconds, [held = RefPtr(this), step = std::move(step)] { step(); });
}

// Without a level the event's dialog ends the task, as if it had been closed.
void EventUnlockTask::showLevelBeginAlert() {
    if (mainLayer->isLevelBeginShown()) return;
    Level* level = findLevelToPlay();
    if (!level) return;
    clear();
    offerLevel(level);
}
