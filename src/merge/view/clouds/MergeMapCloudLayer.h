#pragma once

#include "engine/scene/Node.h"

class MergeMapData;

// The clouds of a map that belong to no land, and never go.
class MergeMapCloudLayer : public Node {
public:
    static MergeMapCloudLayer* create(MergeMapData* map) { return make<MergeMapCloudLayer>(map); }
    using Node::init;
    bool init(MergeMapData* map);
};
