#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

class Program;

// The program of a band of light that sweeps across a picture.
class QNShaders {
public:
    static Program* createShineShader();
    // The colours stand at three positions along the axis from one place in the window to the other. Time runs from 0
    // to 1 and moves them on by the width. The light follows the picture's alpha or, without that, the control opacity.
    static void updateShine(float width, const Vec2& xy1, const Vec2& xy2, const Color4& color1, const Color4& color2,
                            const Color4& color3, const Vec3& positions, float time, bool opacityEnable,
                            Program* program);
    static void updateControlOpacity(float opacity, Program* program);
};
