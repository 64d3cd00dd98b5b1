#pragma once

#include "engine/scene/Node.h"

class RacePlayer;

// One row of the standings: place, portrait and levels won.
class RaceRankingItem : public Node {
public:
    // Null without a racer.
    static RaceRankingItem* create(const RacePlayer* racer) { return make<RaceRankingItem>(racer); }

    using Node::init;
    bool init(const RacePlayer* racer);
};

// The standings of the running race, as they were when it was made, on a sign that hangs beside a level's dialog.
class RaceRankingNode : public Node {
public:
    static RaceRankingNode* create() { return make<RaceRankingNode>(); }

    bool init() override;
};
