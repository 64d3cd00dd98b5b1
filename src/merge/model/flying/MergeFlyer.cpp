/*
 * Stamps each reported position with the device's time; the launch counts as the first report.
 */
#include "merge/model/flying/MergeFlyer.h"

#include "data/DateUtil.h"

MergeFlyer::MergeFlyer(const Vec2& launchPoint) : startPosition(launchPoint) { updatePosition(launchPoint); }

void MergeFlyer::updatePosition(const Vec2& position) {
    currentPosition = position;
    lastUpdateDate = DateUtil::now();
}
