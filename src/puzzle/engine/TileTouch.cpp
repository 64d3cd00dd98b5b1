/*
 * Times a touch by its two timers; one that has not been set is measured from 1970, which gives a
 * span of decades in seconds.
 */
#include "puzzle/engine/TileTouch.h"

#include "framework/core/time/QNDate.h"

using namespace quarn2d;

namespace {
double secondsSince(const QNDateTimer* timer) {
    return timer ? QNDateTimer().timeIntervalSinceDate(timer) : QNDate::now()->getSecondsSince1970();
}
}

void TileTouch::endTouch() { touchEndTimer = QNDateTimer::now(); }

double TileTouch::getIntervalSinceTouchBegin() const { return secondsSince(touchBeginTimer); }

double TileTouch::getIntervalSinceTouchEnd() const { return secondsSince(touchEndTimer); }
