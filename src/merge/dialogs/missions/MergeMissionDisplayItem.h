#pragma once

#include "engine/scene/Node.h"

class MergeItemCfg;
class MergeTaskItem;

// A square tile of the mission dialog.
class MergeMissionDisplayItem : public Node {
public:
    // What a mission is about, with its progress: its item, or the sign of its sort.
    static MergeMissionDisplayItem* createMissionItem(const MergeTaskItem* task);
    static MergeMissionDisplayItem* createMission(const MergeTaskItem* task);
    // A level of a chain: one that the book has, one that it lacks, and the lacking one that the mission asks for.
    static MergeMissionDisplayItem* createItem(MergeItemCfg* cfg);
    static MergeMissionDisplayItem* createItemUnknow();
    static MergeMissionDisplayItem* createSelected();

    using Node::init;
    bool init(const char* background);

private:
    void initMissionProgress(const MergeTaskItem* task);
};
