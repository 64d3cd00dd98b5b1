#pragma once

#include <random>

// The process's one source of random numbers, seeded once from the system's random device. For the main thread.
std::mt19937& randomEngine();

// A whole number from `from` to `to`, both included.
int randomInt(int from, int to);
// A number from `from` up to, not including, `to`.
float randomFloat(float from, float to);
