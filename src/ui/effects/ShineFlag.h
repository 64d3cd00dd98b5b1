#pragma once

#include "engine/base/Ref.h"

// Marks, as its user object, a node that is drawn with a shine program.
class ShineFlag : public Ref {
public:
    static ShineFlag* create() { return makeValue<ShineFlag>(); }
};
