/*
 * Leads the quest through its phases: a window until midnight in which a round can be started, the
 * round itself, and after a loss a cool time that ends in a new window. Time alone moves nothing
 * on: the phase changes when updateStatus runs, which startChallenge and shouldDisplayRemainder
 * see to first. A round won and claimed, or a window that ran out, makes the quest ready to close,
 * and updateStatus closes it after two calls of addDisplayNumToClose in that state.
 */
#include "data/events/dungeon/DungeonQuestData.h"

#include "app/analytics/events/TAEventDungeon.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kDisplaysBeforeClose = 2;

}

SaveFile DungeonQuestData::getSaveFile() const {
    return {FileConfig::getDungeonQuestFilePath(), FileConfig::getDungeonQuestFilePathBackup()};
}

void DungeonQuestData::describe(SavedFields& fields) {
    fields.field("0", open);
    fields.field("1", displayNumToClose);
    fields.optional("2", questRound, mark);
    fields.field("3", beginDate);
    fields.field("4", endDate);
    fields.field("5", coolBeginDate);
    fields.field("6", lastAutoPopupDate);
    fields.field("7", winNum);
    fields.field("8", joinNum);
}

bool DungeonQuestData::isLevelReadyToOpen() {
    return DataManager::currentUser()->getUnlockedLevelID() >= kUnlockLevelID;
}

bool DungeonQuestData::checkDisplay() const {
    return open || (joinNum < 1 && DataManager::currentUser()->getUnlockedLevelID() >= kDisplayLevelID);
}

bool DungeonQuestData::isReadyToOpen() const {
    // The day on which the round began counts: one begun on Monday and won after midnight lets the
    // quest open again on Tuesday.
    const bool hasWonToday = questRound && questRound->isWin() && DateUtil::isToday(questRound->getBeginDate());
    return !open && isLevelReadyToOpen() && !hasWonToday;
}

void DungeonQuestData::checkOpen() {
    if (!isReadyToOpen()) return;
    // Saved along with the rest, as resetQuestRound ends in dataChanged.
    open = true;
    resetQuestRound();
}

void DungeonQuestData::resetQuestRound() {
    displayNumToClose = 0;
    coolBeginDate = 0;
    questRound = nullptr;
    lastAutoPopupDate = 0;
    countUp(joinNum);
    startWindow();
}

void DungeonQuestData::startWindow() {
    beginDate = DateUtil::now();
    endDate = DateUtil::midnightAfter(beginDate, 1);
    dataChanged();
}

void DungeonQuestData::updateStatus() {
    if (displayNumToClose >= kDisplaysBeforeClose) checkClose();
    if (!open || isReadyToClose()) return;
    if (isOpenAndChallenging() && questRound->isFailed() && questRound->isSyned()) startCoolTime();
    // startCoolTime may date the cool time back to the end of the round, so it can already be over
    // here, and a new window starts in the same call.
    if (isOpenAndInCoolTime() && isExpired()) resetQuestRound();
}

// It counts from when the player has seen the loss, but at the latest from the end of the round.
void DungeonQuestData::startCoolTime() {
    change(coolBeginDate, std::min(DateUtil::now(), questRound->getEndDate()));
    if (!questRound->getIsLevelFailed()) questRound->reportEnd(TADungeonStatus::Expired);
}

// A phase that seems to begin in the future, since the clock was set back, begins now.
double DungeonQuestData::getEndDate() {
    if (!open) return 0;
    const double now = DateUtil::now();
    // This has to come before the test for a round: the lost one is still held during the cool
    // time and would answer with its own end.
    if (isOpenAndInCoolTime()) {
        change(coolBeginDate, std::min(coolBeginDate, now));
        return coolBeginDate + kChallengeCoolTime;
    }
    if (questRound) return questRound->getEndDate();
    if (now < beginDate) startWindow();
    return endDate;
}

bool DungeonQuestData::isExpired() {
    // A closed quest counts as expired, as its end date is 0.
    return isOpenAndChallenging() ? !questRound->isActive() : DateUtil::now() >= getEndDate();
}

bool DungeonQuestData::startChallenge(int unlockedLevel) {
    updateStatus();
    if (!isWaitingForStart() || isExpired()) return false;
    change(questRound, makeRef<DungeonQuestRound>(mark, unlockedLevel, winNum));
    return true;
}

void DungeonQuestData::levelSuccess() {
    if (questRound) questRound->levelSuccess();
}

void DungeonQuestData::levelFail() {
    if (questRound) questRound->levelFail();
}

bool DungeonQuestData::isReadyToClose() {
    return isWaitingForStart() ? isExpired() : open && questRound && questRound->isWonAndClaimed();
}

void DungeonQuestData::addDisplayNumToClose() {
    if (isReadyToClose()) countUp(displayNumToClose);
}

// The round stays: it decides when the quest may open again.
void DungeonQuestData::checkClose() {
    if (!isReadyToClose()) return;
    // The win is counted at the close, so the round that startChallenge made was given the number
    // of wins before it.
    if (questRound && questRound->isWin()) countUp(winNum);
    change(open, false);
}

bool DungeonQuestData::shouldAutoPopup() {
    // resetQuestRound clears the date, so a new window may pop up again on the same day.
    return isWaitingForStart() && !isExpired() && !DateUtil::isToday(lastAutoPopupDate);
}

void DungeonQuestData::didAutoPopup() { change(lastAutoPopupDate, DateUtil::now()); }

bool DungeonQuestData::shouldDisplayRemainder() {
    updateStatus();
    return isReadyToClose() || isWaitingForStart() || (isOpenAndChallenging() && questRound->hasRewardsToClaim());
}
