#include "home/tasks/EventUnlockTask.h"

#include "home/scene/MainLayerBase.h"
#include "level/begin/LevelBeginAlert.h"
#include "ui/words/Timing.h"

void EventUnlockTask::after(float seconds, std::function<void()> step) {
    runAfter(mainLayer, seconds, [held = RefPtr(this), step = std::move(step)] { step(); });
}

// Without a level the event's dialog ends the task, as if it had been closed.
void EventUnlockTask::showLevelBeginAlert() {
    if (dynamic_cast<LevelBeginAlert*>(mainLayer->getChildByTag(MainLayerBase::kPopupTag))) return;
    Level* level = findLevelToPlay();
    if (!level) return;
    clear();
    offerLevel(level);
}
