#pragma once

#include "merge/model/tasks/MergeTaskItemCfg.h"

namespace quarn2d {
class QNArray;
}

// The tasks that fill the first place of the list, one after the other, before chance takes over.
class MergeTaskCfg : public Ref {
public:
    explicit MergeTaskCfg(const quarn2d::QNArray* entries);

    // The first one for 0; null after the last, and after one that is not there.
    MergeTaskItemCfg* getNextTaskForCfgID(int cfgID) const;

private:
    RefVector<MergeTaskItemCfg> tasks;
};
