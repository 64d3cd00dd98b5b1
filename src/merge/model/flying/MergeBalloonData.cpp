/*
 * Decides when a video balloon is launched and keeps the count of watched videos.
 * checkAndFlyOutBalloon is meant to be called repeatedly: it does nothing while a balloon is in
 * the air, and otherwise asks isDue, which combines the daily limit with two pauses, one after a
 * watched video and one after a launch. Watching a balloon or losing it off the map clears it,
 * which makes room for the next. The balloon itself is not saved, only the count and the dates.
 */
#include "merge/model/flying/MergeBalloonData.h"

#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNRandom.h"
#include "merge/model/flying/MergeFlyFlowerCfg.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

namespace {

constexpr int kWatchedCoolMinutes = 5;
constexpr int kFlyOutCoolMinutesMin = 3;
constexpr int kFlyOutCoolMinutesMax = 5;

// A date in the future is no reason to wait.
bool isWithinLast(int seconds, double date) {
    // The span includes its start but not its end: with a date of 1000 and 300 seconds, 1000 to
    // just under 1300 counts as within. A date of 0 means that it never happened.
    const double now = DateUtil::now();
    return date != 0 && date <= now && now < date + seconds;
}

}

bool MergeBalloonData::isBalloonEnabled() {
    // Once enabled, balloons stay so for the life of this object, even if the number of tiles
    // drops again. This is not saved.
    enabled = enabled || MergeFlyFlowerCfg::isEnabled();
    return enabled;
}

double MergeBalloonData::getLastFlyingDate() const { return lastFlyingDate > DateUtil::now() ? 0 : lastFlyingDate; }

void MergeBalloonData::checkAndFlyOutBalloon(const Vec2& launchPoint) {
    if (balloon || !isBalloonEnabled() || !isDue() || !AdManager::isAdVideoCached(true)) return;
    const Vec2 halfSize = fitted(MergeBalloon::kFlyBalloonWidth1620, MergeBalloon::kFlyBalloonHeight1620) / 2;
    // The point is moved left by half the balloon's width and by a random 0 to half its height in
    // y. Before fitting, that is 178 to the left and 0 to 323 in y.
    balloon = makeRef<MergeBalloon>(launchPoint + Vec2(-halfSize.x, QNRandom::randomFloatRange(0, halfSize.y)));
    change(lastFlyingDate, DateUtil::now());
}

void MergeBalloonData::flyingBalloonWatched() {
    watchedNum = cappedSum(watchedNum, 1);
    // This date serves twice: it starts the pause after a video, and it tells updateNum to which
    // day the count belongs.
    watchedDate = DateUtil::now();
    balloon = nullptr;
    dataChanged();
}

void MergeBalloonData::updateNum() {
    if (watchedDate == 0 || DateUtil::isToday(watchedDate)) return;
    watchedNum = 0;
    watchedDate = 0;
    dataChanged();
}

void MergeBalloonData::describe(SavedFields& fields) {
    fields.field("0", watchedNum);
    fields.field("1", watchedDate);
    fields.field("2", lastFlyingDate);
}

bool MergeBalloonData::isDue() {
    // Runs before the limit is checked, or yesterday's count could still block today's first
    // balloon.
    updateNum();
    if (watchedNum >= FirebaseConfig::getVideoAdFreeBalloon()) return false;
    if (isWithinLast(kWatchedCoolMinutes * kSecondsPerMinute, watchedDate)) return false;
    // The pause is drawn anew on each call. Under 180 seconds after a launch no balloon is due,
    // from 300 seconds on this pause no longer holds one back, and in between each call has its
    // own chance, so frequent calls shorten the average wait.
    const int pause = QNRandom::randomIntBetween(kFlyOutCoolMinutesMin * kSecondsPerMinute,
                                                 kFlyOutCoolMinutesMax * kSecondsPerMinute);
    return !isWithinLast(pause, lastFlyingDate);
}
