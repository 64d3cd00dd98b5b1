#include "engine/scene/FrameClock.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double kLongestFrame = 0.1;
// In intervals.
constexpr double kShortestFrame = 0.6;
// In intervals: a display that is faster by less than this counts as one that keeps the game's time.
constexpr double kTolerance = 0.02;
// Long enough to tell such a display from one whose frames come unsteadily.
constexpr double kFramesToJudge = 128;

}

bool FrameClock::begin(double now, double interval) {
    if (!running) {
        running = true;
        start = workEnd = lastCall = now;
        length = rest = 0;
        ticks = 1;
        return true;
    }
    watchDisplay(now, interval);
    const double work = std::min(workEnd - start, interval);
    const double passed = std::clamp(work + now - workEnd, 0.0, kLongestFrame);
    const double due = rest + passed / interval;
    int dueTicks = static_cast<int>(std::floor(due + 1 - kShortestFrame));
    // A display that is no faster than the game keeps all its frames, however unsteadily they come.
    const bool isFast = displayPeriod < 1 - kTolerance;
    if (!isFast && now - start >= kShortestFrame * interval) dueTicks = std::max(dueTicks, 1);
    if (dueTicks < 1) return false;

    ticks = dueTicks;
    rest = std::max(due - ticks, kShortestFrame - 1);
    length = passed;
    start = workEnd = now;
    return true;
}

void FrameClock::watchDisplay(double now, double interval) {
    const double period = std::min(now - lastCall, kLongestFrame) / interval;
    displayPeriod += (period - displayPeriod) / kFramesToJudge;
    lastCall = now;
}
