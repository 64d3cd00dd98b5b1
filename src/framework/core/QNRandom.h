#pragma once

namespace quarn2d {

// Random draws from the process's one generator. Both bounds of a range belong to it, and they may come in either
// order; a range of a single value draws nothing.
class QNRandom {
public:
    static float random0_1();
    static bool randomBool();
    static float randomPercent();

    static int randomIntBetween(int a, int b);
    // From `range` below the centre to `range` above it.
    static int randomIntRange(int centre, int range);
    // Between 0 and the limit, which may be negative.
    static int randomInt(int limit);

    static float randomFloatBetween(float a, float b);
    static float randomFloatRange(float centre, float range);
    static float randomFloat(float limit);
};

}
