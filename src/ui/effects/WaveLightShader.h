#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"
#include "engine/render/Texture.h"

class ProgramState;

// Light on water: a pattern that drifts over a sprite, flickers, and is bent by up to four rings. All sprites drawn
// with it share its values. Places and lengths are fractions of the sprite; setters ignore a null state.
class WaveLightShader {
public:
    // Every call draws anew the three sources that make the light flicker. Null when the pattern's picture is missing.
    static ProgramState* createWaveLightShader();

    static void setContentSize(const Size& size, ProgramState* state);
    // Where the sprite's corners lie in its texture.
    static void setCoord(const Vec2& lowerLeft, const Vec2& upperRight, ProgramState* state);
    static void updateLightOffset(const Vec2& offset, ProgramState* state);

    // The middle of each ring; an x of −1 stands for none.
    static void updateWave1(const Vec2& source, ProgramState* state);
    static void updateWave2(const Vec2& source, ProgramState* state);
    static void updateWave3(const Vec2& source, ProgramState* state);
    static void updateWave4(const Vec2& source, ProgramState* state);
    // Its radius, strength and width.
    static void updateWavePara1(float phase, float amplitude, float cycle, ProgramState* state);
    static void updateWavePara2(float phase, float amplitude, float cycle, ProgramState* state);
    static void updateWavePara3(float phase, float amplitude, float cycle, ProgramState* state);
    static void updateWavePara4(float phase, float amplitude, float cycle, ProgramState* state);

private:
    static constexpr const char* kLightTexPath = "Shader/WaveLight.png";
};
