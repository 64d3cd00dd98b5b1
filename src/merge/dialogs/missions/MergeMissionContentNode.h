#pragma once

#include "engine/scene/Node.h"
#include "merge/dialogs/EdgeMasks.h"

#include <functional>

class MergeBookGroup;
class MergeTaskItem;
struct MissionLook;

// One of the two panels of the mission dialog: the mission with its reward and its button, or what there is to know
// about it.
class MergeMissionContentNode : public Node {
public:
    static MergeMissionContentNode* create(const MergeTaskItem* task, bool description) {
        return make<MergeMissionContentNode>(task, description);
    }
    using Node::init;
    bool init(const MergeTaskItem* task, bool description);

    std::function<void()> buttonCallback;

private:
    void showMission(const MergeTaskItem* task, const MissionLook& look);
    void showReward(int money);
    void showDiscLabel(const MissionLook& look, int left);
    void showChain(const MergeBookGroup* chain, int wantedLevel);

    EdgeMasks masks;
};
