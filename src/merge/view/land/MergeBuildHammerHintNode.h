#pragma once

#include "engine/scene/Node.h"

// A small hammer in a bubble whose tip can be turned towards a building.
class MergeBuildHammerHintNode : public Node {
public:
    static MergeBuildHammerHintNode* create() { return make<MergeBuildHammerHintNode>(); }
    bool init() override;

    float getArrowDistance() const;
    void setHintRotation(float degrees) { bubble->setRotation(degrees); }

private:
    Node* bubble = nullptr;
};
