#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

// Where the hammer stands that invites the player to build.
class MergeBuildHammerCfg : public Ref {
public:
    // From "x,y".
    explicit MergeBuildHammerCfg(const std::string& text);

    const Vec2& getPosition() const { return position; }

private:
    Vec2 position;
};
