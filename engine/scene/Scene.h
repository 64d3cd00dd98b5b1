#pragma once

#include "engine/scene/Node.h"

// The root of what is shown: a node of the window's size.
class Scene : public Node {
public:
    static Scene* create() { return make<Scene>(); }
    bool init() override;

    // Whether this scene leads from one scene to another.
    virtual bool isTransition() const { return false; }
};
