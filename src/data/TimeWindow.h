#pragma once

#include "data/DateUtil.h"

// A stretch of time by the device's clock, with both of its ends. A date of 0 or less means that there is none.
struct TimeWindow {
    double begin = 0;
    double end = 0;

    static TimeWindow fromNow(double seconds) {
        const double now = DateUtil::now();
        return {now, now + seconds};
    }

    bool operator==(const TimeWindow&) const = default;
    bool isSet() const { return begin > 0 && end > 0; }
    bool isRunning() const {
        const double now = DateUtil::now();
        return isSet() && begin <= now && now <= end;
    }
    // Tells whether it did.
    bool forgetIfOver() {
        if (!isSet() || DateUtil::now() <= end) return false;
        *this = {};
        return true;
    }
};
