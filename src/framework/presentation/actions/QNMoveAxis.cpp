/*
 * Interpolates one coordinate and takes in shifts made by others between updates.
 */
#include "framework/presentation/actions/QNMoveAxis.h"

#include <cmath>

namespace quarn2d {

bool QNMoveAxis::init(float duration, float coordinate) {
    destination = coordinate;
    return initWithDuration(duration);
}

void QNMoveAxis::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    if (!node) return;
    start = previous = getCoordinate();
    delta = destination - start;
}

void QNMoveAxis::update(float progress) {
    if (!getTarget()) return;
    // If others moved the node from 60 to 65, a start of 10 becomes 15 and the move ends 5
    // further.
    start += getCoordinate() - previous;
    previous = std::fma(delta, progress, start);
    setCoordinate(previous);
}

}
