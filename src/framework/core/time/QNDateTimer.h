#pragma once

#include "engine/base/Ref.h"

#include <cstdint>

namespace quarn2d {

// A point on the steady clock, to measure short times whatever happens to the device's date.
class QNDateTimer : public Ref {
public:
    static QNDateTimer* now() { return makeValue<QNDateTimer>(); }
    static QNDateTimer* create() { return now(); }
    static QNDateTimer* createWithSecondsSinceNow(double seconds);
    // Without a point it counts from now.
    static QNDateTimer* createWithSinceDate(const QNDateTimer* other, double seconds);

    QNDateTimer();
    explicit QNDateTimer(const QNDateTimer* other);

    void addSeconds(double seconds) { addedSeconds += seconds; }
    QNDateTimer& operator+=(double seconds);
    QNDateTimer operator+(double seconds) const;

    // Seconds from the other point to this one; no point stands for now.
    double timeIntervalSinceDate(const QNDateTimer* other) const;
    double timeIntervalSinceDate(const QNDateTimer& other) const;
    double operator-(const QNDateTimer* other) const { return timeIntervalSinceDate(other); }
    double operator-(const QNDateTimer& other) const { return timeIntervalSinceDate(other); }

private:
    // Nanoseconds.
    std::int64_t timePoint;
    double addedSeconds = 0;
};

}
