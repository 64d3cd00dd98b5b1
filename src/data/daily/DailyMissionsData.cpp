/*
 * Runs a day of missions and activity boxes. checkOpen starts the first day once the player's
 * level allows it and refresh starts later ones, both through startDay, which clears the points,
 * sets the next midnight and makes boxes and missions anew. Steps complete missions, claimed
 * missions bring points, and points make boxes claimable. getTime chooses the clock for all of
 * this: the server's, or the device's if the missions were opened without server time, until the
 * next refresh.
 */
#include "data/daily/DailyMissionsData.h"

#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyData.h"
#include "data/daily/DailyMissionsCfg.h"
#include "data/daily/DailyZone.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Truncate.h"

namespace {

// The order of the values is the order of display, as getAllMissionsSorted compares them.
enum class Group { ToClaim, InProgress, Claimed };

Group groupOf(const MissionData* mission) {
    if (mission->isClaimed()) return Group::Claimed;
    return mission->isComplete() ? Group::ToClaim : Group::InProgress;
}

const DailyMissionsCfg* config() { return DataConfig::sharedInstance()->getDailyMissionsCfg(); }

}

SaveFile DailyMissionsData::getSaveFile() const {
    return {FileConfig::getDailyMissionsFilePath(), FileConfig::getDailyMissionsFilePathBackup()};
}

void DailyMissionsData::describe(SavedFields& fields) {
    fields.field("0", open);
    fields.field("1", activeValue);
    fields.field("2", nextRefreshTime);
    fields.list("3", missions, mark);
    fields.list("4", boxes, mark);
    fields.field("5", dailyFirstMissionCompletedTime);
    fields.field("6", refreshWithLocalTime);
}

bool DailyMissionsData::checkDisplay() { return DataManager::currentUser()->getUnlockedLevelID() >= kDisplayLevel; }

bool DailyMissionsData::isConfigEnable() { return DataManager::currentUser()->getUnlockedLevelID() >= kUnlockLevel; }

void DailyMissionsData::checkOpen() {
    if (open || !isConfigEnable()) return;
    // Comes before isDayOver, which asks getTime: without the flag there would be no time, and the
    // first day would not start.
    if (!DateUtil::serverTime()) refreshWithLocalTime = true;
    change(open, true);
    if (isDayOver()) startDay();
}

// Server time is required even when the current day runs on the device's clock, so a new day after
// the first always starts with it.
bool DailyMissionsData::readyToRefresh() const { return open && DateUtil::serverTime() && isDayOver(); }

bool DailyMissionsData::refresh() {
    if (!readyToRefresh()) return false;
    // Cleared before startDay, so that the new midnight is computed from server time.
    refreshWithLocalTime = false;
    startDay();
    return true;
}

std::optional<double> DailyMissionsData::getTime() const {
    return refreshWithLocalTime ? DateUtil::now() : DateUtil::serverTime();
}

// A box that can still be claimed holds the day open past midnight. Without a time the comparison
// is false, since an empty optional is less than any value.
bool DailyMissionsData::isDayOver() const { return !hasBoxCanClaim() && getTime() >= nextRefreshTime; }

void DailyMissionsData::startDay() {
    activeValue = 0;
    updateRefreshTime();
    boxes.clear();
    for (const DailyMissionsBoxCfg* box : config()->getBoxCfgs()) {
        // Only the id is given here; a box gets its rewards when they are first looked at.
        boxes.append(makeRef<DailyMissionBoxData>(mark, box->getID()));
    }
    drawMissions();
    synReminderNum();
}

void DailyMissionsData::drawMissions() {
    const auto offer = [this](const MissionCfg* mission) {
        const MissionID id = mission->getMissionID();
        if (DataManager::currentUser()->canStartMission(id)) missions.append(makeRef<MissionData>(mark, id));
    };
    missions.clear();
    // Each fixed mission the player can start is offered, even beyond the daily count. Random ones
    // fill what is left: if the count is 5 and two fixed ones were offered, up to three follow.
    for (const MissionCfg* mission : config()->getAllMissionsByType(MissionType::Fixed)) offer(mission);
    // A drawn mission leaves the pool even if the player cannot start it, so none comes twice and
    // the loop ends with fewer missions when the pool runs out.
    RefVector<MissionCfg> pool = config()->getAllMissionsByType(MissionType::Random);
    while (std::ssize(missions) < kDailyMissionsCount && !pool.empty()) offer(takeAtRandom(pool));
}

void DailyMissionsData::updateRefreshTime() {
    nextRefreshTime = DailyZone::nextMidnight(getTime().value_or(DateUtil::now()), checkTimeZone());
    dataChanged();
}

// The missions change at the same moment as the daily bonus.
int DailyMissionsData::checkTimeZone() {
    const int zone = DataManager::currentUser()->getDailyData()->getDailyTimeZone();
    // Until a claim of the bonus has fixed a valid zone, the device's is used.
    return DailyZone::isValid(zone) ? zone : DailyZone::ofDevice();
}

double DailyMissionsData::getRefreshDate() {
    const std::optional<double> now = getTime();
    // A refresh more than a day away cannot be the next midnight, so it is computed again from the
    // present time.
    if (now && nextRefreshTime - *now > kDailySecondsPerDay) updateRefreshTime();
    return nextRefreshTime;
}

int DailyMissionsData::getRemainTime() {
    const std::optional<double> now = getTime();
    return now ? truncated<int>(getRefreshDate() - *now) : 0;
}

RefVector<MissionData> DailyMissionsData::getAllMissionsSorted() const {
    // Sorts a copy, so the saved order stays as drawn, and the stable sort keeps that order within
    // each group.
    RefVector<MissionData> sorted = missions;
    sorted.stableSort([](const MissionData* a, const MissionData* b) { return groupOf(a) < groupOf(b); });
    return sorted;
}

void DailyMissionsData::completeMission(MissionID id, int steps) {
    MissionData* mission = firstWith(missions, &MissionData::getMissionID, id);
    // A mission that is not among today's is ignored, so progress can be reported without checking
    // first.
    if (!open || !mission) return;
    mission->addStep(steps);
    checkDailyMissionCompleteTime();
    dataChanged();
}

void DailyMissionsData::checkDailyMissionCompleteTime() {
    if (!DateUtil::isToday(dailyFirstMissionCompletedTime)) change(dailyFirstMissionCompletedTime, DateUtil::now());
}

void DailyMissionsData::claimMission(MissionData* mission) {
    // A mission object kept from before a refresh is no longer in the list and brings no points to
    // the new day.
    if (!missions.contains(mission) || !mission->canClaim()) return;
    mission->claim();
    countUp(activeValue, mission->getActiveValue());
}

int DailyMissionsData::getCanClaimMissionNum() const {
    return static_cast<int>(std::ranges::count_if(missions, &MissionData::canClaim));
}

int DailyMissionsData::getMaxActiveValue() const { return config()->getMaxBoxActiveValue(); }

bool DailyMissionsData::isBoxCanClaim(const DailyMissionBoxData* box) const {
    return box && !box->isClaimed() && activeValue >= box->getActiveValue();
}

int DailyMissionsData::getCanClaimBoxNum() const {
    // Counts as if all complete missions were claimed already: with 40 points and two claimable
    // missions of 10 each it looks at 60, so unclaimed boxes at 20 and 60 make 2.
    int points = activeValue;
    for (const MissionData* mission : missions) {
        if (mission->canClaim()) points = cappedSum(points, mission->getActiveValue());
    }
    return countBoxesWithin(points);
}

int DailyMissionsData::countBoxesWithin(int points) const {
    return static_cast<int>(std::ranges::count_if(boxes, [points](const DailyMissionBoxData* box) {
        return !box->isClaimed() && box->getActiveValue() <= points;
    }));
}

bool DailyMissionsData::isAllBoxCalimed() const {
    // all_of is true for an empty list, so a day without boxes has to be ruled out first.
    return !boxes.empty() && std::ranges::all_of(boxes, &DailyMissionBoxData::isClaimed);
}

int DailyMissionsData::getDisplayReminderNum() {
    // The shown number follows the real one down but not up: 3 shown and 2 real give 2, while 3
    // shown and 5 real stay at 3 and leave a delta of 2.
    return displayReminderNum = std::min(displayReminderNum, getRealDisplayReminderNum());
}

int DailyMissionsData::getDeltaReminderNum() const {
    return std::max(getRealDisplayReminderNum() - displayReminderNum, 0);
}

bool DailyMissionsData::checkIsSynedReminderNum() {
    if (!open) return true;
    const bool isDayFinished = isActiveFull() && !hasBoxCanClaim();
    // New reminders are reported as not yet synced, and the shown number is left alone so that the
    // delta remains. On a finished day they no longer matter.
    if (!isDayFinished && getDeltaReminderNum() > 0) return false;
    synReminderNum();
    return true;
}
