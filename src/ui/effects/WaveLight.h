#pragma once

#include "engine/actions/Action.h"
#include "engine/base/Geometry.h"
#include "engine/render/ProgramState.h"
#include "ui/effects/WaveData.h"

#include <array>

// Makes a sprite shimmer like light on water until it is stopped. On any other node it ends at once.
class WaveLight : public Action {
public:
    // In textures of light a tick.
    static constexpr float kDriftSpeed = 0.0005f;

    static WaveLight* create(float driftSpeed = kDriftSpeed) { return make<WaveLight>(driftSpeed); }
    bool init(float speed);

    // Sends a ring outward from a point of the sprite. The fifth takes the place of the first.
    void generateWaveAt(const Vec2& position);
    const Vec2& getLightOffset() const { return lightOffset; }

    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override { return done; }
    void stop() override;

private:
    void drift();
    void updateAllWave(float delta);

    // The sprite's own, and the light's.
    RefPtr<ProgramState> savedProgramState;
    RefPtr<ProgramState> lightState;
    float driftSpeed = kDriftSpeed;
    Vec2 lightOffset;
    bool done = false;
    std::size_t nextWaveSlot = 0;
    std::array<RefPtr<WaveData>, 4> waves;
};
