#pragma once

#include "merge/model/tasks/MergeTaskItem.h"
#include "ui/dialogs/AlertBase.h"

// Explains an unfinished mission, and offers to look for its items or to play a level. The opener does that, once the
// dialog has gone.
class MergeMissionAlert : public AlertBase {
public:
    enum class DismissTag : int { Close, Play };

    static MergeMissionAlert* create(MergeTaskItem* task) { return make<MergeMissionAlert>(task); }
    using AlertBase::init;
    // False without a task.
    bool init(MergeTaskItem* explained);

    MergeTaskItem* getTaskItem() const { return task; }
    DismissTag getDismissTag() const { return dismissTag; }

    void close() override { leave(Bar::ShownAfter); }

private:
    void playAction();

    RefPtr<MergeTaskItem> task;
    DismissTag dismissTag = DismissTag::Close;
};
