/*
 * Builds the program of the shine and writes its uniforms through the state that ProgramState::of
 * gives for it. A caller creates the program once and then calls updateShine as the time goes on.
 * The control opacity is written separately, so that a fade can change it while the sweep runs.
 */
#include "ui/effects/QNShaders.h"

#include "engine/render/ProgramState.h"
#include "ui/effects/ShaderSources.h"

Program* QNShaders::createShineShader() {
    Program* program = Program::create(ccShader_shine_vert, ccShader_shine_frag);
    // GL starts a uniform at 0, and a light that doesn't follow the alpha would then add nothing.
    updateControlOpacity(1, program);
    return program;
}

void QNShaders::updateShine(float width, const Vec2& xy1, const Vec2& xy2, const Color4& color1, const Color4& color2,
                            const Color4& color3, const Vec3& positions, float time, bool opacityEnable,
                            Program* program) {
    ProgramState* state = ProgramState::of(program);
    if (!state) return;
    state->setFloat("CC_shineWidth", width);
    state->setFloat("CC_shineTime", time);
    state->setVec2("CC_shineXY1", xy1);
    state->setVec2("CC_shineXY2", xy2);
    state->setVec4("CC_shineColor1", Color4F(color1));
    state->setVec4("CC_shineColor2", Color4F(color2));
    state->setVec4("CC_shineColor3", Color4F(color3));
    state->setVec3("CC_shinePositions", positions);
    // The bool goes in as 0 or 1, which GLSL takes for a bool uniform.
    state->setInt("CC_opacityEnable", opacityEnable);
}

void QNShaders::updateControlOpacity(float opacity, Program* program) {
    if (ProgramState* state = ProgramState::of(program)) state->setFloat("CC_controlOpacity", opacity);
}
