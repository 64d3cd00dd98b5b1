/*
 * Keeps three daily video counts, each with the time of its last video. Methods that use up or
 * report a remaining number first drop a count from an earlier day, then compare it with a limit
 * from the remote settings. Player level and ad state decide separately whether videos are
 * available.
 */
#include "data/player/ads/VideoData.h"

#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kFirstLevelWithVideos = 10;
constexpr int kFirstLevelWithBonusVideo = 25;
constexpr int kCoinsPerVideo = 50;

}

void VideoData::describe(SavedFields& fields) {
    fields.positive("a", livesStore.num);
    fields.positive("b", livesStore.lastTime);
    fields.positive("d", coinStore.num);
    fields.positive("g", doubleCoinNum);
    fields.positive("e", coinStore.lastTime);
    fields.positive("h", levelCompleted.num);
    fields.positive("i", levelCompleted.lastTime);
    fields.field("f", oldUser);
}

bool VideoData::isDefaultValue() {
    return livesStore.num <= 0 && coinStore.num <= 0 && doubleCoinNum <= 0 && levelCompleted.num <= 0 && !oldUser;
}

bool VideoData::isOpen() const {
    return oldUser || DataManager::currentUser()->getUnlockedLevelID() >= kFirstLevelWithVideos;
}

bool VideoData::areVideosOffered() const {
    return isOpen() && DataManager::sharedAppInfo()->isAdSuccessCached() && !AdManager::isAdDisabled();
}

// Returns whether a count was dropped, so that the caller can clear what belongs to it. A count of
// 0 has nothing to drop.
bool VideoData::restartOnNewDay(Watched& watched) {
    if (watched.num < 1 || DateUtil::isToday(watched.lastTime)) return false;
    watched = {};
    dataChanged();
    return true;
}

void VideoData::watch(Watched& watched) {
    watched.lastTime = DateUtil::now();
    countUp(watched.num);
}

int VideoData::livesStoreRemain() {
    updateLivesStore();
    return livesStore.remaining(FirebaseConfig::getVideoAdFreeLivesNum());
}

int VideoData::getLivesStoreCoolTime() const {
    return livesStore.num < 1 ? 0 : DateUtil::secondsToMidnight(DateUtil::now());
}

void VideoData::updateCoinStore() {
    if (restartOnNewDay(coinStore)) doubleCoinNum = 0;
}

void VideoData::coinStoreWatchSuccess() {
    updateCoinStore();
    watch(coinStore);
}

// Leaves coinStore.num alone, so a doubling video does not use up one of the day's coin videos.
void VideoData::coinStoreDoubleWatchSuccess() {
    updateCoinStore();
    coinStore.lastTime = DateUtil::now();
    countUp(doubleCoinNum);
}

int VideoData::coinStoreRemain() {
    updateCoinStore();
    return coinStore.remaining(FirebaseConfig::getVideoAdStoreCoinNum());
}

// With a cool time of 1800 seconds and a video 600 seconds ago, 1200 are left, but never more than
// the time to midnight, when the count ends anyway.
int VideoData::getCoinStoreCoolTime() {
    if (coinStore.num < 1) return 0;
    const double now = DateUtil::now();
    const int untilMidnight = DateUtil::secondsToMidnight(now);
    if (coinStoreRemain() == 0) return untilMidnight;
    // The call above may have started a new day and cleared the time, in which case there is
    // nothing to wait for.
    if (coinStore.lastTime == 0) return 0;
    const double left = coinStore.lastTime + FirebaseConfig::getVideoAdStoreCoinCoolSeconds() - now;
    return static_cast<int>(std::clamp<double>(left, 0, untilMidnight));
}

int VideoData::getCoinStoreRewardNum() { return kCoinsPerVideo; }

void VideoData::levelCompletedWatchSuccess() {
    updateLevelCompleted();
    watch(levelCompleted);
}

int VideoData::levelCompletedRemain() {
    // Below this level the bonus video is closed, which looks the same to callers as none
    // remaining.
    if (DataManager::currentUser()->getUnlockedLevelID() < kFirstLevelWithBonusVideo) return 0;
    updateLevelCompleted();
    return levelCompleted.remaining(FirebaseConfig::getVideoAdLevelCompletedNum());
}
