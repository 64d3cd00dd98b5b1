/*
 * Gives a sprite the wave light's program state, then moves the light's offset and the living
 * rings on at each step and writes both into that state. Rings are kept in four slots, and a
 * slot's index picks the WaveData as well as the two functions that write its uniforms. The
 * sprite's own state is saved at the start and put back by stop.
 */
#include "ui/effects/WaveLight.h"

#include "engine/render/Sprite.h"
#include "engine/scene/Director.h"
#include "ui/effects/WaveLightShader.h"

#include <cmath>

namespace {

constexpr float kRingWidth = 0.3f;
constexpr float kRingFade = 0.2f;
// The drift swings slowly between its directions.
constexpr double kSwing = 0.0005;
constexpr float kSteadyDrift = 0.2f;

// The order here and in the next table must match the slots, or a ring's middle and its measures
// would go to different rings in the shader.
constexpr decltype(&WaveLightShader::updateWave1) kUpdateWave[] = {
    WaveLightShader::updateWave1, WaveLightShader::updateWave2, WaveLightShader::updateWave3,
    WaveLightShader::updateWave4};
constexpr decltype(&WaveLightShader::updateWavePara1) kUpdateWavePara[] = {
    WaveLightShader::updateWavePara1, WaveLightShader::updateWavePara2, WaveLightShader::updateWavePara3,
    WaveLightShader::updateWavePara4};

}

bool WaveLight::init(float speed) {
    driftSpeed = speed;
    return true;
}

void WaveLight::startWithTarget(Node* node) {
    auto* sprite = dynamic_cast<Sprite*>(node);
    Action::startWithTarget(node);
    lightState = sprite ? WaveLightShader::createWaveLightShader() : nullptr;
    // The state is also null when the light's texture can't be had; the action then ends at once
    // and the sprite keeps its look.
    done = !lightState;
    if (done) return;

    // If the action is started again without a stop, the sprite already carries the light's state,
    // which must not be saved as its own.
    if (!savedProgramState) savedProgramState = sprite->getProgramState();
    sprite->setProgramState(lightState);
    WaveLightShader::setContentSize(sprite->getContentSize(), lightState);
    Vec2 corners[4];
    sprite->getTextureCorners(corners);
    // A sprite may show just a part of its texture, and the shader needs the bounds of that part
    // to count places from 0 to 1.
    WaveLightShader::setCoord(corners[0], corners[3], lightState);
}

void WaveLight::step(float delta) {
    if (!target || !lightState) return;
    drift();
    updateAllWave(delta);
}

void WaveLight::drift() {
    const Director& director = *Director::sharedInstance();
    const double seconds = static_cast<double>(director.getTickCount()) * director.getFrameInterval();
    // One full swing takes 2π / 0.0005, about 12,566 seconds, while the direction itself turns
    // once in about 6.3 seconds.
    const double swing = std::sin(kSwing * seconds);
    const Vec2 direction(static_cast<float>(swing * std::cos(seconds)), static_cast<float>(swing * std::sin(seconds)));
    // This is added once a step, whatever its duration. While the swing is near 0, the default
    // speed moves the light by 0.2 * 0.0005 = 0.0001 of a texture.
    lightOffset += (direction + Vec2(kSteadyDrift, kSteadyDrift)) * driftSpeed;
    // The shader keeps only the fraction, so taking off 1 can't be seen, and a small number keeps
    // its precision.
    if (lightOffset.x > 1) lightOffset.x -= 1;
    if (lightOffset.y > 1) lightOffset.y -= 1;
    WaveLightShader::updateLightOffset(lightOffset, lightState);
}

void WaveLight::generateWaveAt(const Vec2& position) {
    if (!target || !lightState) return;
    const Size& size = target->getContentSize();
    // On a sprite of 200 by 100 the point (50, 25) becomes (0.25, 0.25).
    const Vec2 source(position.x / size.width, position.y / size.height);
    RefPtr<WaveData>& wave = waves[nextWaveSlot];
    if (wave) {
        wave->reset(source, 0, kRingFade, kRingWidth);
    } else {
        wave = makeRef<WaveData>(source, 0.0f, kRingFade, kRingWidth);
    }
    kUpdateWave[nextWaveSlot](source, lightState);
    nextWaveSlot = (nextWaveSlot + 1) % waves.size();
}

void WaveLight::updateAllWave(float delta) {
    for (std::size_t slot = 0; slot < waves.size(); slot++) {
        WaveData* wave = waves[slot];
        // The update that finishes a ring still sends its vanished width, after which the shader
        // draws nothing for it and the slot can be passed over.
        if (!wave || wave->isDone()) continue;
        wave->update(delta);
        kUpdateWavePara[slot](wave->getPhase(), wave->getAmplitude(), wave->getCycle(), lightState);
    }
}

void WaveLight::stop() {
    if (target && savedProgramState) target->setProgramState(savedProgramState);
    savedProgramState = nullptr;
    lightState = nullptr;
    done = true;
    Action::stop();
}
