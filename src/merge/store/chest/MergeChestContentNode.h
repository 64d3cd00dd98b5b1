#pragma once

#include "engine/scene/Node.h"

class MergeItem;
class MergeItemBoxCfg;

// What a chest may hold: one panel of rewards, or a list of several that scrolls.
class MergeChestContentNode : public Node {
public:
    // Null without a chest.
    static MergeChestContentNode* create(MergeItem* chest) { return make<MergeChestContentNode>(chest); }
    static bool isSinglePanel(const MergeItem* chest);

    using Node::init;
    bool init(MergeItem* chest);

private:
    void addList(const MergeItemBoxCfg* box);
};
