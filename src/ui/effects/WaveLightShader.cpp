/*
 * Prepares the shared program of the wave light and writes its uniforms under names that must
 * match the shader's text. createWaveLightShader comes first: it loads the light's texture, which
 * setContentSize needs, and gives all uniforms but the rings' measures a starting value. The
 * setters then fit the light to a sprite, and the update functions move the light and its rings.
 * Apart from creation, a null state is ignored.
 */
#include "ui/effects/WaveLightShader.h"

#include "engine/base/Shared.h"
#include "engine/render/ProgramState.h"
#include "engine/render/TextureCache.h"
#include "framework/core/QNRandom.h"
#include "ui/effects/QNShaderManager.h"

namespace {

// Holds on to the light's texture between effects, so that later ones don't ask the cache again.
struct Light {
    RefPtr<Texture> texture;
};

float random0_1() { return quarn2d::QNRandom::random0_1(); }

// Anywhere in a part of the sprite's width, with an amplitude from 1 to 2 and a frequency from 0.5 to 1.5.
Color4F randomSource(float left, float width) {
    // A left of 0.5 and a width of 0.5 with a random 0.4 give 0.7.
    const float x = left + random0_1() * width;
    const float y = random0_1();
    const float amplitude = 1 + random0_1();
    return {x, y, amplitude, random0_1() + 0.5f};
}

void setVec2(const char* uniform, const Vec2& value, ProgramState* state) {
    if (state) state->setVec2(uniform, value);
}

void setVec3(const char* uniform, const Vec3& value, ProgramState* state) {
    if (state) state->setVec3(uniform, value);
}

}

ProgramState* WaveLightShader::createWaveLightShader() {
    RefPtr<Texture>& texture = shared<Light>()->texture;
    if (!texture) texture = TextureCache::add(kLightTexPath);
    if (!texture) return nullptr;
    ProgramState* state = QNShaderManager::getInstance()->getSharedState(QNShaderManager::kShaderKey_WaveLight);
    state->setTexture("u_lightTexture", texture);
    // The state is shared and may still hold what an earlier effect wrote, so the values are set
    // anew here.
    state->setVec2("u_lightOffset", {0, 0});
    // The first source lies in the left half, the second anywhere and the third in the right half,
    // which spreads the flicker over the sprite.
    state->setVec4("u_lightSource1", randomSource(0, 0.5f));
    state->setVec4("u_lightSource2", randomSource(0, 1));
    state->setVec4("u_lightSource3", randomSource(0.5f, 0.5f));
    state->setVec2("u_scale", {1, 1});
    // This stands for the whole texture until setCoord narrows it.
    state->setVec4("u_range", {0, 0, 1, 1});
    // An x of -1 makes the shader pass over a ring, so measures left from earlier rings have no
    // effect.
    for (auto* updateWave : {updateWave1, updateWave2, updateWave3, updateWave4}) updateWave({-1, 0}, state);
    return state;
}

void WaveLightShader::setContentSize(const Size& size, ProgramState* state) {
    const Texture* texture = shared<Light>()->texture;
    // Without a texture there is no size to compare with, and the scale stays as it is.
    if (!texture) return;
    const Size light = texture->getContentSize();
    // The light keeps its own size and repeats instead of being stretched: a sprite of 300 by 150
    // over a light of 100 by 100 gets a scale of (3, 1.5).
    setVec2("u_scale", {size.width / light.width, size.height / light.height}, state);
}

void WaveLightShader::setCoord(const Vec2& lowerLeft, const Vec2& upperRight, ProgramState* state) {
    // With a range from (0.25, 0.5) to (0.5, 1), the texture coordinate (0.375, 0.75) is the
    // sprite's middle, (0.5, 0.5).
    if (state) state->setVec4("u_range", {lowerLeft.x, lowerLeft.y, upperRight.x, upperRight.y});
}

void WaveLightShader::updateLightOffset(const Vec2& offset, ProgramState* state) {
    setVec2("u_lightOffset", offset, state);
}

// The source is in fractions of the sprite, as WaveLight::generateWaveAt works it out.
void WaveLightShader::updateWave1(const Vec2& source, ProgramState* state) { setVec2("u_wave1", source, state); }
void WaveLightShader::updateWave2(const Vec2& source, ProgramState* state) { setVec2("u_wave2", source, state); }
void WaveLightShader::updateWave3(const Vec2& source, ProgramState* state) { setVec2("u_wave3", source, state); }
void WaveLightShader::updateWave4(const Vec2& source, ProgramState* state) { setVec2("u_wave4", source, state); }

// The shader reads these by position as radius, amplitude and width, so their order must stay; the
// cycle is the width.
void WaveLightShader::updateWavePara1(float phase, float amplitude, float cycle, ProgramState* state) {
    setVec3("u_para1", {phase, amplitude, cycle}, state);
}
void WaveLightShader::updateWavePara2(float phase, float amplitude, float cycle, ProgramState* state) {
    setVec3("u_para2", {phase, amplitude, cycle}, state);
}
void WaveLightShader::updateWavePara3(float phase, float amplitude, float cycle, ProgramState* state) {
    setVec3("u_para3", {phase, amplitude, cycle}, state);
}
void WaveLightShader::updateWavePara4(float phase, float amplitude, float cycle, ProgramState* state) {
    setVec3("u_para4", {phase, amplitude, cycle}, state);
}
