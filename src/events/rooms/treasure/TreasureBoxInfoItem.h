#pragma once

#include "engine/scene/Node.h"

class LabelExt;
class TCBoxData;
class TreasureBoxRewardNode;

// The bubble over the treasure room's box that shows what is in it.
class TreasureBoxInfoItem : public Node {
public:
    static TreasureBoxInfoItem* create(TCBoxData* box) { return make<TreasureBoxInfoItem>(box); }

    using Node::init;
    bool init(TCBoxData* box);
    void reloadRewards(TCBoxData* box);

private:
    void reloadTitle();
    void languageChanged();

    Node* background = nullptr;
    Node* arrow = nullptr;
    LabelExt* titleLabel = nullptr;
    std::vector<TreasureBoxRewardNode*> rewardNodes;
};
