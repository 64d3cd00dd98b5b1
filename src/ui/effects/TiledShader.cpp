/*
 * Makes a program for each tiled node, registers it so that the manager can build it anew after a
 * lost context, and fills in its sizes. The returned state leads back to the program, which the
 * release methods use to take it off its list. Straight and slanted programs stand in separate
 * lists, so each needs its own release method.
 */
#include "ui/effects/TiledShader.h"

#include "engine/render/ProgramState.h"
#include "ui/effects/QNShaderManager.h"
#include "ui/effects/ShaderSources.h"

ProgramState* TiledShader::createTiledShader(const Size& texSize, const Size& imgSize) {
    Program* program = Program::create(ccShader_Tiled_vert, ccShader_Tiled_frag);
    QNShaderManager::getInstance()->addTiledPrograme(program);
    ProgramState* state = ProgramState::of(program);
    // The shader multiplies the coordinate by image size over texture size and keeps the fraction.
    // With 50 and 200 the texture appears four times across, and a coordinate of 0.3 gives 1.2 and
    // so reads at 0.2.
    state->setVec2("u_texSize", Vec2(texSize));
    state->setVec2("u_imgSize", Vec2(imgSize));
    return state;
}

void TiledShader::releaseTiledShader(ProgramState* state) {
    if (state) QNShaderManager::getInstance()->eraseTiledPrograme(state->getProgram());
}

ProgramState* TiledShader::createTiledSlopeShader(const Vec2& origin, const Vec2& unitX, const Vec2& unitY,
                                                  const Size& texSize, const Size& imgSize) {
    // Tested before anything is made, so a refused call leaves no program in the list.
    if (unitX.x == 0 || unitX.y == 0 || unitY.x == 0 || unitY.y == 0) return nullptr;
    Program* program = Program::create(ccShader_TiledSlope_vert, ccShader_TiledSlope_frag);
    QNShaderManager::getInstance()->addTiledSlopePrograme(program);
    ProgramState* state = ProgramState::of(program);
    state->setVec2("u_texOrigin", origin);
    // The vectors are in the units of the sizes: the shader divides them by the texture size
    // before it adds them to the origin.
    state->setVec2("u_texUnitX", unitX);
    state->setVec2("u_texUnitY", unitY);
    state->setVec2("u_texSize", Vec2(texSize));
    state->setVec2("u_imgSize", Vec2(imgSize));
    return state;
}

void TiledShader::releaseTiledSlopeShader(ProgramState* state) {
    if (state) QNShaderManager::getInstance()->eraseTiledSlopPrograme(state->getProgram());
}
