/*
 * Runs a timed event in which won levels in a row raise a stage and a lost one sends it back to 0.
 * checkOpen starts a window and checkClose ends it on expiry, and both checkDisplay and checkOpen
 * close an expired one first. A level is announced by levelPlaying and settled by levelCompleted
 * or levelFailed. Stage, join count and the playing flag are saved, so they outlast a restart.
 */
#include "data/events/streak/StreakWinChallenge.h"

#include "app/analytics/FirebaseConfig.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/events/streak/StreakWinChallengeCfg.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kBuiltInDuration = kDailySecondsPerDay;
constexpr int kBuiltInCoolTime = 30 * kSecondsPerMinute;

}

SaveFile StreakWinChallenge::getSaveFile() const {
    return {FileConfig::getStreakWinFilePath(), FileConfig::getStreakWinFilePathBackup()};
}

void StreakWinChallenge::describe(SavedFields& fields) {
    fields.field("1", joinNum);
    fields.field("2", type);
    fields.field("3", open);
    fields.field("4", beginDate);
    fields.field("5", endDate);
    fields.field("6", stage);
    fields.field("8", isLevelPlaying);
    fields.field("7", maxJoinNum, kUnlimitedJoins);
}

bool StreakWinChallenge::isConfigEnable() {
    // Once all main levels are won, the event needs a second switch of its own to stay on.
    if (!FirebaseConfig::isStreakWinEnable()) return false;
    return !DataManager::currentUser()->isCompletedAllMainLevels() ||
           FirebaseConfig::isStreakWinEnableForTreasureChallenge();
}

int StreakWinChallenge::getDurationSeconds() {
    return secondsOr(FirebaseConfig::getStreakWinDurationHours(), kSecondsPerHour, kBuiltInDuration);
}

int StreakWinChallenge::getCoolTimeSeconds() {
    return secondsOr(FirebaseConfig::getStreakWinCDMinutes(), kSecondsPerMinute, kBuiltInCoolTime);
}

bool StreakWinChallenge::checkDisplay() {
    checkClose();
    if (open) return true;
    const int level = DataManager::currentUser()->getUnlockedLevelID();
    if (level < kDisplayLevel || !isConfigEnable()) return false;
    if (level >= kUnlockLevel && joinNum > 0) return false;
    if (type == StreakWinType::None) checkType();
    checkMaxJoinNum();
    // Before the first opening this shows a teaser, unless the limit of joins is 0.
    return maxJoinNum != 0 && joinNum <= 0;
}

void StreakWinChallenge::checkOpen() {
    checkClose();
    if (open || DataManager::currentUser()->getUnlockedLevelID() < kUnlockLevel) return;
    if (!isConfigEnable() || hasEndedWithin(getCoolTimeSeconds())) return;
    checkMaxJoinNum();
    // A negative limit means no limit. With a limit of 2, the third opening is refused, and with 0
    // none takes place.
    if (maxJoinNum >= 0 && joinNum >= maxJoinNum) return;
    countUp(joinNum);
    checkType();
    open = true;
    stage = stageDisplay = 0;
    isLevelPlaying = false;
    startWindow(getDurationSeconds());
}

void StreakWinChallenge::checkClose() {
    if (isExpired()) change(open, false);
}

void StreakWinChallenge::checkType() {
    change(type, isTurnOfFirstKind() ? StreakWinType::RoyalGift : StreakWinType::MagicGift);
}

void StreakWinChallenge::checkMaxJoinNum() {
    // Until the remote config has been updated, the saved limit stays in force.
    if (FirebaseConfig::isUpdated()) change(maxJoinNum, FirebaseConfig::getStreakWinMaxJoinNum());
}

StreakWinChallengeCfg* StreakWinChallenge::getChallengeCfg() {
    if (type == StreakWinType::None) checkType();
    return DataConfig::sharedInstance()->getStreakWinChallengCfg(type);
}

StreakWinStageCfg* StreakWinChallenge::getCurrentStageCfg() {
    const StreakWinChallengeCfg* cfg = getChallengeCfg();
    if (!cfg) return nullptr;
    // Brings a saved stage back into range if the config has fewer stages: stage 5 with a maximum
    // of 3 becomes 3, and is stored so.
    change(stage, std::min(stage, cfg->getMaxStage()));
    return cfg->getStageCfg(stage);
}

void StreakWinChallenge::levelPlaying() {
    if (open) change(isLevelPlaying, true);
}

void StreakWinChallenge::levelCompleted() {
    if (!open) return;
    const int next = cappedSum(stage, 1);
    const StreakWinChallengeCfg* cfg = getChallengeCfg();
    // At the top stage further wins change nothing. Without a config the stage still rises, and
    // getCurrentStageCfg trims it later.
    change(stage, cfg ? std::min(next, cfg->getMaxStage()) : next);
    levelExited();
}

void StreakWinChallenge::levelFailed() {
    if (!open) return;
    change(stage, 0);
    levelExited();
}

void StreakWinChallenge::checkLevelFailed() {
    // A flag still set means that a level was begun and not settled, for instance because the game
    // was closed, and this counts as a loss. Clearing it in the test makes a second call do
    // nothing.
    if (change(isLevelPlaying, false)) levelFailed();
}
