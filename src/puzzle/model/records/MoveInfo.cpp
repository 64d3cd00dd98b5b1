/*
 * Leads an element along a queue of cells, one step at a time, and works out its direction and
 * falling speed on the way.
 */
#include "puzzle/model/records/MoveInfo.h"

#include "puzzle/model/board/TileConvert.h"

#include <algorithm>

void MoveInfo::addMovePath(TilePos pos, float topY) {
    movePaths.emplace_back(pos, pos.getTilePosition(topY));
    // The first cell ever added serves as the start, so that the first step has something to
    // measure its direction from.
    if (!previousPos) previousPos = pos;
}

void MoveInfo::removeFrontMovePath() {
    if (!isEmpty()) movePaths.erase(movePaths.begin());
}

MoveTilePos* MoveInfo::getNextMoveTilePos() {
    if (!nextPos) moveToNextTilePos();
    return nextPos ? &*nextPos : nullptr;
}

void MoveInfo::moveToNextTilePos() {
    if (nextPos) previousPos = *nextPos;
    nextPos.reset();
    if (isEmpty()) return;
    // This copies the front cell but leaves it queued; without removeFrontMovePath, the next call
    // yields the same cell again.
    nextPos = movePaths.front();
    checkDirection(*previousPos, *nextPos);
}

void MoveInfo::checkDirection(TilePos from, TilePos to) {
    if (from != to) moveDirection = TileConvert::getDirection(from, to);
}

void MoveInfo::updateVelocity(float seconds) {
    // Gravity grows before the speed uses it. From the start values, 0.01 seconds give a gravity
    // of about 2010 and a speed of about 80.1.
    moveGravity = std::min(moveGravity + kGravityAcceleration * seconds, kGravityMax);
    moveSpeed = std::min(moveSpeed + moveGravity * seconds, kMoveSpeedMax);
}

void MoveInfo::setMoveSpeed(float speed, float gravity) {
    moveSpeed = speed;
    moveGravity = gravity;
}
