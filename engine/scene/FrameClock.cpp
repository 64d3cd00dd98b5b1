#include "engine/scene/FrameClock.h"

#include <algorithm>

namespace {

constexpr double kLongestFrame = 0.1;
// As a share of the interval. A 60 Hz display keeps all its frames.
constexpr double kShortestFrame = 0.6;

}

bool FrameClock::begin(double now, double interval) {
    if (running && now - start < kShortestFrame * interval) return false;
    double work = std::min(workEnd - start, interval);
    double rest = now - workEnd;
    length = running ? std::clamp(work + rest, 0.0, kLongestFrame) : 0;
    running = true;
    start = workEnd = now;
    return true;
}
