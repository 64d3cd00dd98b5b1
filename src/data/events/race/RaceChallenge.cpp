/*
 * Opens and closes the race event and takes the player from round to round. checkOpen starts a
 * window when config, level and cool time allow it, joinNextRace puts each new RaceRound in place,
 * and checkClose ends a finished race. openType is also the open flag, since every value but None
 * means open. winNum and loseNum start at 0 with each race, count the rounds left behind and are
 * handed to the next round.
 */
#include "data/events/race/RaceChallenge.h"

#include "app/analytics/FirebaseConfig.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventRace.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/events/race/RaceChallengeCfg.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kBuiltInDuration = 3 * kDailySecondsPerDay;
constexpr int kBuiltInCoolTime = kDailySecondsPerDay;

// There are no races once all levels are won.
bool isPlayingFrom(int level) {
    const UserData* user = DataManager::currentUser();
    return user->getUnlockedLevelID() >= level && !user->isCompletedAllMainLevels();
}

void reportBegin(RaceChallengeType type, TARaceStatus status, int roundID) {
    TAEventRace event;
    event.setRaceType(type);
    event.setRaceStatus(status);
    event.setRoundID(roundID);
    TAManager::raceBegin(&event);
}

void reportClose(RaceChallengeType type, const RaceRound* round) {
    TAEventRace event;
    event.setRaceType(type);
    event.setRaceStatus(TARaceStatus::Closed);
    // A race can close without a joined round, and then the event carries neither round nor
    // ranking.
    if (round) {
        event.setRoundID(round->getRoundID());
        if (const RacePlayer* you = round->getRacePlayerYou()) event.setRanking(you->getRanking());
    }
    TAManager::raceEnd(&event);
}

}

SaveFile RaceChallenge::getSaveFile() const {
    return {FileConfig::getRaceChallengeFilePath(), FileConfig::getRaceChallengeFilePathBackup()};
}

// The keys tie the saved file to the members, so a key given to another member would misread
// existing files.
void RaceChallenge::describe(SavedFields& fields) {
    fields.field("0", joinNum);
    fields.field("1", openType);
    fields.field("2", beginDate);
    fields.field("3", endDate);
    fields.field("4", winNum);
    fields.field("5", loseNum);
    fields.field("7", displayNumToClose);
    fields.optional("6", raceRound, mark);
}

bool RaceChallenge::isConfigEnable() { return FirebaseConfig::isRaceChallengeEnbale(); }

bool RaceChallenge::isLevelReadyToOpen() { return isPlayingFrom(kUnlockLevel); }

int RaceChallenge::getDurationSeconds() {
    return secondsOr(FirebaseConfig::getRaceChallengeDurationHours(), kSecondsPerHour, kBuiltInDuration);
}

int RaceChallenge::getCoolTimeSeconds() {
    return secondsOr(FirebaseConfig::getRaceChallengeCDMinutes(), kSecondsPerMinute, kBuiltInCoolTime);
}

bool RaceChallenge::checkDisplay() const {
    // joinNum is counted when a race opens, so the first opening ends the teaser for good. From
    // level 50 the button shows, though a race opens only from level 80.
    return isOpen() || (joinNum < 1 && isPlayingFrom(kDisplayLevel) && isConfigEnable());
}

void RaceChallenge::checkOpen() {
    if (isOpen() || !isConfigEnable() || !isLevelReadyToOpen() || isInCoolTime()) return;
    countUp(joinNum);
    checkType();
    startWindow(getDurationSeconds());
    raceRound = nullptr;
    winNum = loseNum = displayNumToClose = 0;
    // No round is joined yet, so the round is reported as 0.
    reportBegin(openType, TARaceStatus::Opened, 0);
}

void RaceChallenge::checkClose() {
    if (!isFinished()) return;
    // After a race that was won early, the cool time starts at once.
    if (!isExpired()) endDate = DateUtil::now();
    // Must come before openType is cleared, as the report needs the type that is closing.
    reportClose(openType, raceRound);
    change(openType, RaceChallengeType::None);
    displayNumToClose = 0;
}

void RaceChallenge::checkType() {
    change(openType, isTurnOfFirstKind() ? RaceChallengeType::Boat : RaceChallengeType::Knight);
}

RaceCfg* RaceChallenge::getRaceCfg() const {
    return isOpen() ? DataConfig::sharedInstance()->getRaceChallngeCfg()->getRaceCfg(openType) : nullptr;
}

bool RaceChallenge::isInRaceRound() const {
    // A lost round is finished and has no reward, so it does not hold the player back from joining
    // again.
    return isOpen() && raceRound && (!raceRound->isFinished() || raceRound->hasRewardToClaim());
}

bool RaceChallenge::isLastRaceRound(const RaceRound* round) const {
    const RaceCfg* cfg = getRaceCfg();
    // With no round or no config there is nothing to go on to, which counts as the last.
    return !round || !cfg || cfg->isLastRaceRound(round->getRoundID());
}

bool RaceChallenge::isLastRoundSettled() const {
    return raceRound && raceRound->isWin() && raceRound->isClaimedRewards() && isLastRaceRound(raceRound);
}

RaceRoundCfg* RaceChallenge::getNextRaceRoundCfg() const {
    // Any round that is not won, still running or lost, is its own successor.
    if (raceRound && !raceRound->isWin()) return raceRound->getRaceRoundCfg();
    const RaceCfg* cfg = getRaceCfg();
    if (!cfg) return nullptr;
    return raceRound ? cfg->getNextRaceRoundCfg(raceRound->getRaceRoundCfg()) : cfg->getFirstRaceRoundCfg();
}

void RaceChallenge::joinNextRace() {
    if (!isOpen() || isInRaceRound()) return;
    const RaceRoundCfg* next = getNextRaceRoundCfg();
    if (!next) return;
    // Worked out before raceRound is replaced, because both the count and the report depend on the
    // old round.
    const bool isRepeat = raceRound && !raceRound->isWin();
    // Counted before the new round is made, since its opponents are chosen by these numbers. After
    // losing round 2, loseNum goes up by one and round 2 is built afresh.
    if (raceRound) countUp(isRepeat ? loseNum : winNum);
    change(raceRound, makeRef<RaceRound>(mark, next, winNum, loseNum));
    reportBegin(openType, isRepeat ? TARaceStatus::JoinedAgain : TARaceStatus::Joined, next->getRoundID());
}

void RaceChallenge::addDisplayNumToClose() { countUp(displayNumToClose); }
