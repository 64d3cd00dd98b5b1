#pragma once

#include "engine/base/Ref.h"
#include "ui/buttons/MainMenuItemType.h"
#include "ui/home/MainTaskType.h"

#include <functional>

class HomeScreen;
enum class MergeUIButtonTag;

// Something that a home screen owes the player: a dialog, an animation or a tutorial. Tasks run one at a time. While
// one does, the screen takes only the input that it allows, so every way through a task has to end in `complete`.
//
// A subclass has a constructor of the layer and the call-back, a static `checkTaskEnable(layer)` that tells whether it
// is due, and a row in MainTaskFactory. One that shows dialogs derives from PopupTask.
class MainTaskBase : public Ref {
public:
    using Callback = std::function<void(MainTaskBase*)>;

    MainTaskBase(MainTaskType type, HomeScreen* layer, Callback completed)
        : mainLayer(layer), type(type), completedCallback(std::move(completed)) {}

    MainTaskType getType() const { return type; }

    virtual void run() { complete(); }
    virtual void complete();
    // The screen goes while the task runs. Of the layer only that base is left by then.
    virtual void stop() { clear(); }
    // Whether it will show nothing, so that nothing has to wait before it.
    virtual bool isEmpty() const { return false; }
    // Whether the tasks that wait are dropped when it completes.
    bool isExitClearAllTasks() const { return exitClearAllTasks; }

    virtual bool allowToPressMainButton(MainMenuItemType) { return false; }
    virtual bool allowToPressMergeUIButton(MergeUIButtonTag) { return false; }
    virtual bool allowToTapMapItem() { return false; }
    virtual bool allowToDragMergeItem() { return false; }

    // Rewards may still be flying when their task completes. The next reward follows after the first of these times; a
    // dialog waits for the second.
    virtual bool isRewardTask() const { return false; }
    virtual float getDelayTimeForRewardTask() const { return 0; }
    virtual float getDelayTimeForNormalTask() const { return 0; }

protected:
    // Lets go of what the task has opened or listens to.
    virtual void clear() {}

    HomeScreen* mainLayer;
    bool exitClearAllTasks = false;

private:
    MainTaskType type;
    Callback completedCallback;
};
