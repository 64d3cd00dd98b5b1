/*
 * Turns the config records into one fixed sequence of tasks, in their given order, so that a
 * caller needs to remember just the ID it took last.
 */
#include "merge/model/tasks/MergeTaskCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeTaskCfg::MergeTaskCfg(const QNArray* entries) {
    for (const QNDictionary* entry : ConfigRecord::recordsOf(entries)) tasks.append(makeRef<MergeTaskItemCfg>(entry));
}

MergeTaskItemCfg* MergeTaskCfg::getNextTaskForCfgID(int cfgID) const {
    if (cfgID == 0) return tasks.front();
    for (std::size_t i = 0; i < tasks.size(); ++i) {
        if (tasks[i]->getCfgID() == cfgID) return tasks.at(i + 1);
    }
    return nullptr;
}
