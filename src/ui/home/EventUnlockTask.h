#pragma once

#include "ui/home/PopupTask.h"

// A task that opens an event and introduces it, with a dialog whose Play leads on to the next level.
class EventUnlockTask : public PopupTask {
public:
    using PopupTask::PopupTask;

protected:
    // Leaves the event's button the time to unlock.
    void after(float seconds, std::function<void()> step);

    template <class Dialog> void introduceWith(Dialog* dialog) {
        on(dialog, &Dialog::playCallback, [this] { showLevelBeginAlert(); });
        showUntilGone(dialog);
    }

private:
    void showLevelBeginAlert();
};
