/*
 * Draws from one generator, built at its first use; `from` must not exceed `to`.
 */
#include "engine/base/Random.h"

std::mt19937& randomEngine() {
    static std::mt19937 engine{std::random_device{}()};
    return engine;
}

int randomInt(int from, int to) { return std::uniform_int_distribution<int>(from, to)(randomEngine()); }

float randomFloat(float from, float to) { return std::uniform_real_distribution<float>(from, to)(randomEngine()); }
