#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

// Sums and products of amounts that stop at the limits of an int: a save or a configuration may hold any number.

constexpr int cappedAmount(std::int64_t amount) {
    return static_cast<int>(
        std::clamp<std::int64_t>(amount, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}
constexpr int cappedSum(std::int64_t first, std::int64_t second) { return cappedAmount(first + second); }
constexpr int cappedDifference(std::int64_t first, std::int64_t second) { return cappedAmount(first - second); }
constexpr int cappedProduct(std::int64_t first, std::int64_t second) { return cappedAmount(first * second); }
