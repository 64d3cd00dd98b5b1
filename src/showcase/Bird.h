#pragma once

#include "engine/skeletal/SkeletonNode.h"

// A small blue bird that breathes, looks around and jumps for joy.
class Bird : public SkeletonNode {
public:
    static Bird* create() { return make<Bird>(); }
    bool init() override;

    void jump();
};
