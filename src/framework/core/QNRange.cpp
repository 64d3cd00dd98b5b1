#include "framework/core/QNRange.h"

#include "framework/core/QNVec2.h"

#include <algorithm>

namespace quarn2d {

QNRange::QNRange(const std::string& text) {
    Vec2 bounds = QNVec2(text).getPoint();
    set(bounds.x, bounds.y);
}

void QNRange::set(int a, int b) {
    from = std::min(a, b);
    to = std::max(a, b);
}

void QNRange::set(float a, float b) {
    from = std::min(a, b);
    to = std::max(a, b);
}

void QNRange::setFrom(int bound) {
    from = bound;
    if (bound > intTo()) set(bound, intTo());
}

void QNRange::setFrom(float bound) {
    from = bound;
    if (bound > floatTo()) set(bound, floatTo());
}

void QNRange::setTo(int bound) {
    to = bound;
    if (bound < intFrom()) set(intFrom(), bound);
}

void QNRange::setTo(float bound) {
    to = bound;
    if (bound < floatFrom()) set(floatFrom(), bound);
}

}
