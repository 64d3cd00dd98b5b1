#pragma once

#include "engine/scene/Node.h"

class Reward;

// One reward of a box, small enough to stand in a row: its icon with a count, or with a banner that tells its time.
class TreasureBoxRewardNode : public Node {
public:
    static TreasureBoxRewardNode* create(Reward* reward) { return make<TreasureBoxRewardNode>(reward); }

    TreasureBoxRewardNode();
    ~TreasureBoxRewardNode() override;

    using Node::init;
    bool init(Reward* shown);

    // As after a change of language.
    void reload();

private:
    RefPtr<Reward> reward;
};
