/*
 * Moves a ring on by the time passed, widening its radius while its width shrinks to nothing.
 */
#include "ui/effects/WaveData.h"

#include <algorithm>

namespace {

constexpr float kNothing = 1e-6f;

}

void WaveData::reset(const Vec2& source, float newPhase, float newAmplitudeFade, float newCycle) {
    waveSource = source;
    phase = newPhase;
    amplitude = 0;
    cycle = newCycle;
    amplitudeFade = newAmplitudeFade;
    // The loss equals the starting width, so at the default speed of 0.5 the width is gone after
    // two seconds.
    cycleFade = newCycle;
}

bool WaveData::isDone() const { return amplitude <= kNothing && cycle <= kNothing; }

void WaveData::update(float delta) {
    const float way = speed * delta;
    // Each step covers a share of the way left to 1, so the ring slows down: steps of 0.05 lead
    // from 0 to 0.05 and then 0.0975.
    phase += (1 - phase) * way;
    amplitude = std::max(amplitude - amplitudeFade * way, 0.0f);
    cycle = std::max(cycle - cycleFade * way, 0.0f);
}
