#pragma once

#include <cmath>
#include <limits>

// Cuts the fraction off, stopping at the limits of the integer; not-a-number gives 0.
template <class Integer> Integer truncated(double number) {
    using Limits = std::numeric_limits<Integer>;
    if (std::isnan(number)) return 0;
    if (number <= static_cast<double>(Limits::min())) return Limits::min();
    if (number >= static_cast<double>(Limits::max())) return Limits::max();
    return static_cast<Integer>(number);
}
