#pragma once

#include "engine/base/Geometry.h"

class ProgramState;

// Repeats a node's texture over the node. Each state has a program of its own: whoever made it releases it when the
// node goes.
class TiledShader {
public:
    // Both sizes in the same units.
    static ProgramState* createTiledShader(const Size& texSize, const Size& imgSize);
    static void releaseTiledShader(ProgramState* state);

    // Repeats the parallelogram that two vectors span, from the origin, given in texture coordinates. Null where a
    // vector is parallel to an axis.
    static ProgramState* createTiledSlopeShader(const Vec2& origin, const Vec2& unitX, const Vec2& unitY,
                                                const Size& texSize, const Size& imgSize);
    static void releaseTiledSlopeShader(ProgramState* state);
};
