/*
 * Replaces a move's path in x and y, with the delta kept equal to end minus start.
 */
#include "framework/presentation/actions/QNMoveTo.h"

namespace quarn2d {

void QNMoveTo::set(const Vec2& start, const Vec2& end) {
    startPosition = Vec3(start, startPosition.z);
    endPosition = Vec3(end, endPosition.z);
    positionDelta = Vec3(end - start, positionDelta.z);
}

}
