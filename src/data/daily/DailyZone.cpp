/*
 * Finds the midnight that ends a day in a fixed zone by shifting the UTC time of day by whole
 * hours, and can derive such a zone from the device's clock.
 */
#include "data/daily/DailyZone.h"

#include "data/DateUtil.h"
#include "framework/core/time/QNDate.h"

#include <cmath>

using namespace quarn2d;

namespace {

constexpr int kFarthestZone = 12;

// In UTC, and in whole seconds.
double timeOfDay(double time) { return std::fmod(std::floor(time), kDailySecondsPerDay); }

}

bool DailyZone::isValid(int zone) { return -kFarthestZone <= zone && zone <= kFarthestZone; }

int DailyZone::ofDevice() {
    const QNDate now;
    // At 1 o'clock local and 23 UTC this gives -22, which the wrap below turns into 2.
    int zone = now.getHour() - static_cast<int>(timeOfDay(now.getSecondsSince1970()) / kSecondsPerHour);
    if (zone < -kFarthestZone) zone += kHoursPerDay;
    if (zone > kFarthestZone) zone -= kHoursPerDay;
    return isValid(zone) ? zone : 0;
}

double DailyZone::nextMidnight(double time, int zone) {
    // At 23:00 UTC in zone 2 the sum is 25 hours, wrapped to 1, so midnight is 23 hours away.
    double sinceMidnight = timeOfDay(time) + static_cast<double>(zone) * kSecondsPerHour;
    if (sinceMidnight < 0) {
        sinceMidnight += kDailySecondsPerDay;
    } else if (sinceMidnight >= kDailySecondsPerDay) {
        sinceMidnight -= kDailySecondsPerDay;
    }
    const double midnight = time + kDailySecondsPerDay - sinceMidnight;
    // Only a zone that does not exist leads into the past.
    return midnight < time ? DateUtil::midnightAfter(time, 1) : midnight;
}
