/*
 * Runs a round from its opening to its close. Opening picks the kind and the window by the
 * weekday; rewardNum then adds items, and updateCollectedStage trades them for one stage after the
 * other. What the player has seen is a second number, collectedNumDisplay, which lags behind until
 * synCollectedNum levels it. A round closes only when both numbers agree, no stage is left to
 * take, and the window is over or the last stage is reached.
 */
#include "data/events/collect/TreasureCollect.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCollectUpgrade.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/events/collect/TreasureCollectCfg.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "framework/core/time/QNDate.h"

namespace {

// Weekdays count from 1 for Monday, and go on into the next week. A window ends with the start of its end day.
struct Window {
    ElementCollectType type;
    int endWeekday;
};

// The rows must stay in ascending order, as the first that fits is taken. The third serves a
// player whose first round would start in the last hour of Sunday: on day 7 the window to day 8 is
// too short, so red gems until day 12, the Friday after, are chosen.
constexpr Window kWindows[] = {
    {ElementCollectType::Red, 5},
    {ElementCollectType::Single, 8},
    {ElementCollectType::Red, 12},
};

constexpr double kShortestFirstWindow = kSecondsPerHour;
constexpr float kFull = 100;

const TreasureCollectCfg* config() { return DataConfig::sharedInstance()->getTreasureCollectCfg(); }

bool hasReached(int level) { return DataManager::currentUser()->getUnlockedLevelID() >= level; }

}

SaveFile TreasureCollect::getSaveFile() const {
    return {FileConfig::getTreasureCollectFilePath(), FileConfig::getTreasureCollectFilePathBackup2(),
            FileConfig::getTreasureCollectFilePathBackup()};
}

// The numbers for display are not saved; after a restart all items count as seen.
void TreasureCollect::describe(SavedFields& fields) {
    fields.positive("0", joinNum);
    fields.field("1", collectType, ElementCollectType::Red);
    fields.field("2", open);
    fields.field("3", beginDate);
    fields.field("4", endDate);
    fields.positive("5", completeLevelNum);
    fields.positive("6", collectedNum);
    fields.positive("7", collectedStage);
}

bool TreasureCollect::checkDisplay() {
    if (!hasReached(kTreasureCollectDisplayLevel)) return false;
    if (hasReached(kTreasureCollectUnlockLevel) && (open || joinNum > 0)) return open;
    checkCollectType();
    return true;
}

bool TreasureCollect::shouldDisplayLocked() const {
    return !open && (!hasReached(kTreasureCollectUnlockLevel) || joinNum < 1);
}

void TreasureCollect::checkCollectType() {
    if (open || !isExpired() || !hasReached(kTreasureCollectDisplayLevel)) return;
    const quarn2d::QNDate now;
    beginDate = now.getSecondsSince1970();
    for (const auto [type, endWeekday] : kWindows) {
        if (endWeekday <= now.getWeekday()) continue;
        collectType = type;
        endDate = DateUtil::midnightAfter(beginDate, endWeekday - now.getWeekday());
        // A player's first round is not to be over at once: it takes the next window along.
        if (joinNum > 0 || endDate - beginDate >= kShortestFirstWindow) break;
    }
    dataChanged();
}

void TreasureCollect::checkOpen() {
    if (open || (isAllStageCompleted() && !isExpired()) || !hasReached(kTreasureCollectUnlockLevel)) return;
    // This has to come before joinNum and open change: it does nothing in an open round, and knows
    // a first round by joinNum still being 0.
    checkCollectType();
    completeLevelNum = collectedNum = collectedStage = collectedNumDisplay = 0;
    countUp(joinNum);
    change(open, true);

    TAEventCollectUpgrade event(collectType);
    event.setJoinNum(joinNum);
    TAManager::collectUpgraded(&event);
}

void TreasureCollect::checkClose() {
    if (isSyned() && !canUpgrade() && !isOpenAndActive()) change(open, false);
}

void TreasureCollect::completeLevel() { countUp(completeLevelNum); }

void TreasureCollect::rewardNum(int num, int multiply) {
    if (num < 1 || !open) return;
    levelRewardNumDisplay = num;
    levelRewardMultiplyDisplay = multiply;
    countUp(collectedNum, cappedProduct(num, multiply));
}

TreasureCollectItemCfg* TreasureCollect::getStageCfg(int stage) const {
    return config() ? config()->getStageCfg(collectType, stage) : nullptr;
}

TreasureCollectItemCfg* TreasureCollect::getNextCollectCfg(int stage) const { return getStageCfg(cappedSum(stage, 1)); }

int TreasureCollect::getNextCollectCount() const {
    const TreasureCollectItemCfg* next = getNextCollectCfg();
    return next ? next->getCount() : 0;
}

float TreasureCollect::getCollectPrecent() const {
    const int count = getNextCollectCount();
    // 15 of 60 items give 25. A closed round and one without a next stage show as full.
    return open && count > 0 && collectedNum < count ? static_cast<float>(collectedNum) / count * kFull : kFull;
}

// Without a next stage the count needed is 0, which any number would meet, so the stage itself is
// tested first.
bool TreasureCollect::canUpgrade() const { return getNextCollectCfg() && collectedNum >= getNextCollectCount(); }

TreasureCollectItemCfg* TreasureCollect::updateCollectedStage() {
    if (isAllStageCompleted() || !canUpgrade()) return nullptr;
    // The cost has to be taken off before the stage rises, since it is looked up from
    // collectedStage. 70 items at a cost of 50 leave 20 for the stage after. The display number
    // then differs, so the round cannot close before synCollectedNum.
    collectedNum = cappedDifference(collectedNum, getNextCollectCount());
    countUp(collectedStage);
    return getCurrentCollectCfg();
}

bool TreasureCollect::isLastCollectItem(const TreasureCollectItemCfg* stage) const {
    return stage && config() && stage->getID() == config()->getMaxStage(collectType);
}

bool TreasureCollect::isAllStageCompleted() const {
    return config() && collectedStage >= config()->getMaxStage(collectType);
}

void TreasureCollect::synCollectedNum() {
    if (!change(collectedNumDisplay, collectedNum)) return;
    levelRewardNumDisplay = 0;
    levelRewardMultiplyDisplay = 1;
}
