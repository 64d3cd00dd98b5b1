#pragma once

#include "engine/scene/Node.h"

class MergeItem;

// The picture of a chest in its dialog. A level chest stands in the row of its three levels.
class MergeChestDisplayNode : public Node {
public:
    // Without a chest it is empty.
    static MergeChestDisplayNode* create(MergeItem* chest) { return make<MergeChestDisplayNode>(chest); }

    using Node::init;
    bool init(MergeItem* chest);

private:
    void addLevels(int level);
    void addChest(MergeItem* chest);
    // From the middle of the left edge.
    void addPicture(MergeItem* chest, const Vec2& at, float height);
};
