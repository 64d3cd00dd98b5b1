#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

// A ring that spreads on the water and fades. Places and lengths are fractions of the sprite.
class WaveData : public Ref {
public:
    // The width is gone after a second at speed 1.
    WaveData(const Vec2& source, float phase, float amplitudeFade, float cycle) {
        reset(source, phase, amplitudeFade, cycle);
    }
    // The same anew; the speed stays.
    void reset(const Vec2& source, float newPhase, float newAmplitudeFade, float newCycle);

    const Vec2& getWaveSource() const { return waveSource; }
    float getPhase() const { return phase; }
    float getAmplitude() const { return amplitude; }
    float getCycle() const { return cycle; }
    void setSpeed(float value) { speed = value; }

    bool isDone() const;
    void update(float delta);

private:
    Vec2 waveSource;
    // The radius, the strength and the width of the ring.
    float phase = 0;
    float amplitude = 0;
    float cycle = 0;
    // What strength and width lose in a second at speed 1.
    float amplitudeFade = 0;
    float cycleFade = 0;
    float speed = 0.5f;
};
