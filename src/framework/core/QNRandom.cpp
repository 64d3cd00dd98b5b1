#include "framework/core/QNRandom.h"

#include "engine/base/Random.h"

#include <algorithm>
#include <cmath>

namespace quarn2d {

float QNRandom::random0_1() { return static_cast<float>(randomEngine()()) / 4294967296.0f; }

bool QNRandom::randomBool() { return random0_1() >= 0.5f; }

float QNRandom::randomPercent() { return random0_1() * 100; }

int QNRandom::randomIntBetween(int a, int b) {
    auto [low, high] = std::minmax(a, b);
    return low == high ? low : ::randomInt(low, high);
}

int QNRandom::randomIntRange(int centre, int range) { return randomIntBetween(centre - range, centre + range); }

int QNRandom::randomInt(int limit) { return randomIntBetween(0, limit); }

float QNRandom::randomFloatBetween(float a, float b) {
    auto [low, high] = std::minmax(a, b);
    return low == high ? low : std::fma(high - low, random0_1(), low);
}

float QNRandom::randomFloatRange(float centre, float range) {
    return randomFloatBetween(centre - range, centre + range);
}

float QNRandom::randomFloat(float limit) { return randomFloatBetween(0, limit); }

}
