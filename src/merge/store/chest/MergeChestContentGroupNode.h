#pragma once

#include "engine/base/RefVector.h"
#include "engine/scene/Node.h"
#include "merge/dialogs/EdgeMasks.h"

#include <string>
#include <vector>

class MergeChestScrollLayer;
class MergeItem;
class MergeRewardGroupCfg;

// A panel of a chest's contents: a title over a row of rewards, which scrolls where it is too long. A single panel is
// higher than one in a list.
class MergeChestContentGroupNode : public Node {
public:
    // What a rule draws, all equally likely; what is certain; what is drawn by its own rates.
    static MergeChestContentGroupNode* createRuleRewards(const MergeRewardGroupCfg* group, bool single);
    static MergeChestContentGroupNode* createCfgFixedRewards(const MergeRewardGroupCfg* group, bool single);
    static MergeChestContentGroupNode* createCfgRandomRewards(const MergeRewardGroupCfg* group, bool single);
    // For the level chest and the free one, which tell no rates.
    static MergeChestContentGroupNode* createPossibleItems(const MergeItem* chest, const RefVector<MergeItem>& items);

    using Node::init;
    bool init(const std::string& title, const std::vector<Node*>& cells, bool single);

private:
    void addTitle(const std::string& title, float y);
    void addRow(const std::vector<Node*>& cells, bool single);

    MergeChestScrollLayer* rowLayer = nullptr;
    EdgeMasks masks;
};
