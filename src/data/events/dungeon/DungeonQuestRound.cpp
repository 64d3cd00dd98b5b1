/*
 * Plays one round through: it counts the levels that end, tells a win from a loss, and picks the
 * avatars on the board to match the rivals left in `progress`. The end of a level goes through
 * `endLevel`, which raises `levelPassed` and clears `syned`. Until `syn` is called, the display
 * getters answer for the level before; then the fallen avatars leave and others fill the platform.
 * Without a `progress`, no rival counts as fallen.
 */
#include "data/events/dungeon/DungeonQuestRound.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventDungeon.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/player/UserData.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Truncate.h"

namespace {

// Each platform after this level has room for one rival less.
constexpr int kLastWideLevel = 3;

}

DungeonQuestRound::DungeonQuestRound(quarn2d::QNCodingMark* mark, int unlockedLevel, int winNum) : SavedData(mark) {
    initPlayers(unlockedLevel, winNum);
}

void DungeonQuestRound::initPlayers(int unlockedLevel, int winNum) {
    beginUserLevel = unlockedLevel;
    beginDate = DateUtil::now();
    progress = makeRef<DungeonRoundProgress>(mark, unlockedLevel, winNum);
    for (int i = 0; i < kSearchOtherPlayerAvatarNum; ++i) avatarPool.append(newRandomAvatar());
    dataChanged();
}

// `syned` is not saved, so after loading it is true and the board shows the current state at once,
// without the last result.
void DungeonQuestRound::describe(SavedFields& fields) {
    fields.field("0", beginUserLevel);
    fields.field("1", beginDate);
    fields.field("2", isLevelPlaying);
    fields.field("3", isLevelFailed);
    fields.field("4", levelPassed);
    fields.optional("5", progress, mark);
    fields.field("6", claimedRewards);
    fields.list("7", avatarPool);
    fields.field("8", currentAvatarLevel, levelPassed);
    fields.list("9", shownAvatars);
}

// Losing the seventh level also brings `levelPassed` to 7, so no levels left does not yet mean a
// win; `isWin` looks at `isLevelFailed` as well.
bool DungeonQuestRound::hasLevelsLeft() const { return levelPassed < DungeonQuestData::kTotalLevelNum; }

// False when the round was over already.
bool DungeonQuestRound::endLevel() {
    // Comes before the check, so that a round that is over drops the flag too and
    // `checkLevelFailed` does not find it set later.
    levelExited();
    if (!isRunning()) return false;
    countUp(levelPassed);
    syned = false;
    return true;
}

void DungeonQuestRound::levelSuccess() {
    if (endLevel() && isWin()) reportEnd(TADungeonStatus::Won);
}

void DungeonQuestRound::levelFail() {
    if (!endLevel()) return;
    // Set after `endLevel`, which refuses a lost round, and before `reportEnd`, where `isWin`
    // would otherwise take a lost seventh level for a win and add bonus coins.
    isLevelFailed = true;
    reportEnd(TADungeonStatus::Lost);
}

void DungeonQuestRound::checkLevelFailed() {
    if (isLevelPlaying) levelFail();
}

void DungeonQuestRound::addPlayonCoins(int coins) {
    if (isRunning() && progress) progress->addPlayonCoins(coins, levelPassed);
}

void DungeonQuestRound::addPlayonPurchaseUSD(float usd) {
    if (isRunning() && progress) progress->addPlayonPurchaseUSD(usd, levelPassed);
}

void DungeonQuestRound::reportEnd(TADungeonStatus status) const {
    TAEventDungeon event;
    event.setStatus(status);
    event.setUserLevel(beginUserLevel);
    if (isWin()) event.setBonusCoins(getFinalRewardCoins());
    event.setUsedCoins(getPlayonCoins());
    event.setPayMoney(static_cast<float>(getPlayeronPurchaseUSD()));
    TAManager::dungeonEnd(&event);
}

double DungeonQuestRound::getEndDate() const {
    if (isWonAndClaimed()) return 0;
    // If the clock is set back, the start moves with it, so that no more than a day is left: begun
    // at 5000 and asked at 2000, the round ends at 2000 + 86400.
    beginDate = std::min(beginDate, DateUtil::now());
    return beginDate + DungeonQuestData::kChallengeDuration;
}

double DungeonQuestRound::getLeftTime() const { return DateUtil::secondsUntil(getEndDate()); }

bool DungeonQuestRound::isExpired() const { return DateUtil::now() > getEndDate(); }

int DungeonQuestRound::getPlayeronPurchaseUSD() const {
    return progress ? truncated<int>(progress->getPlayonPurchaseUSD()) : 0;
}

int DungeonQuestRound::getRivalsAfter(int levels) const {
    return progress ? progress->getRemainOtherPlayerNum(levels) : DungeonQuestData::kRivalNum;
}

int DungeonQuestRound::getFinalOtherPlayers() const { return getRivalsAfter(DungeonQuestData::kTotalLevelNum); }

int DungeonQuestRound::getCurrentTotalPlayers() const {
    return cappedSum(getCurrentOtherPlayers(), isLevelFailed ? 0 : 1);
}

// Before `syn`, 3 levels passed show as 2; the `max` keeps 0 from becoming -1.
int DungeonQuestRound::getLevelPassedDisplay() const { return isSyned() ? levelPassed : std::max(levelPassed, 1) - 1; }

int DungeonQuestRound::getCurrentTotalPlayersDisplay() const {
    return isSyned() ? getCurrentTotalPlayers() : cappedSum(getCurrentOtherPlayersDisplay(), 1);
}

void DungeonQuestRound::syn() {
    if (std::exchange(syned, true) || !change(currentAvatarLevel, levelPassed)) return;
    // The fallen go first, so that the random removal after it takes survivors only where the
    // platform has become too small.
    removeCurrentFallOtherPlayerAvatars();
    removeCurrentOtherPlayerAvatars(getCurrentMaxOtherAvatars(levelPassed));
    addCurrentOtherPlayerAvatars(getAvatarsDue(levelPassed));
}

const RefVector<DungeonQuestAvatar>& DungeonQuestRound::getCurrentOtherPlayerAvatars() {
    const int level = getLevelPassedDisplay();
    const bool isNewLevel = change(currentAvatarLevel, level);
    if (isNewLevel && levelPassed == 0) shownAvatars.clear();
    // In a new round the level is 0 already and does not count as new, so the empty list is what
    // brings the first avatars.
    if (isNewLevel || shownAvatars.empty()) {
        removeCurrentOtherPlayerAvatars(getAvatarsDue(level));
        addCurrentOtherPlayerAvatars(getAvatarsDue(level));
    }
    return shownAvatars;
}

int DungeonQuestRound::getCurrentMaxOtherAvatars(int levels) {
    // Up to level 3 there is room for 10 avatars, after 5 levels for 8, and after 7 for 6.
    const int narrowPlatforms = std::clamp(levels, kLastWideLevel, DungeonQuestData::kTotalLevelNum) - kLastWideLevel;
    return kDisplayMaxOtherPlayerAvatarNum - narrowPlatforms;
}

int DungeonQuestRound::getAvatarsDue(int levels) const {
    return std::clamp(getRivalsAfter(levels), 0, getCurrentMaxOtherAvatars(levels));
}

RefPtr<DungeonQuestAvatar> DungeonQuestRound::newRandomAvatar() {
    PlayerInfo* profile = DataManager::currentUser()->getPlayerInfo();
    const AvatarItemData* avatar = pickAtRandom(profile->getAvatarNPCList());
    return makeRef<DungeonQuestAvatar>(avatar, pickAtRandom(profile->getFrameNPCList()));
}

void DungeonQuestRound::addCurrentOtherPlayerAvatars(int target) {
    while (std::ssize(shownAvatars) < target) {
        // An avatar leaves the pool when it is shown, and does not return to it. Once the pool is
        // empty new ones are made, so the loop still reaches its target.
        shownAvatars.append(avatarPool.empty() ? newRandomAvatar() : takeAtRandom(avatarPool));
        dataChanged();
    }
}

void DungeonQuestRound::removeCurrentOtherPlayerAvatars(int target) {
    while (std::ssize(shownAvatars) > target) takeAtRandom(shownAvatars);
}

void DungeonQuestRound::removeCurrentFallOtherPlayerAvatars() {
    shownAvatars = allWith(shownAvatars, &DungeonQuestAvatar::getIsChallengeFail, false);
}
