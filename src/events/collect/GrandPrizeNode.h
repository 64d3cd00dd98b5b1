#pragma once

#include "engine/scene/Node.h"

// The heap of coins that an event promises. It needs the sheet "Alert/TreasureCollectAlert/GrandPrize".
class GrandPrizeNode : public Node {
public:
    static GrandPrizeNode* create() { return make<GrandPrizeNode>(); }
    bool init() override;
};
