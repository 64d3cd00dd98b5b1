/*
 * Runs a season in which won levels bring keys, which open a row of boxes, and medals, which raise
 * a cup. checkOpen starts it from scratch, once per release of the app and only for players beyond
 * the last level, and checkClose ends it. In between, getLevel deals a level until roundCompleted
 * lets it go, enterNextBox spends keys and synCupLevel spends medals. Keys, medals and cup level
 * exist twice, as the real value and as the one displayed, which catches up later.
 */
#include "data/events/challenge/TreasureChallenge.h"

#include "BuildSettings.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/app/AppInfo.h"
#include "data/config/ConfigPacks.h"
#include "data/config/DataConfig.h"
#include "data/events/challenge/TreasureChallengeCfg.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNVersion.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/play/Level.h"

#include <numeric>

using namespace quarn2d;

namespace {

constexpr int kTreasureChallengeStayMaxDays = 99;
// The first levels are too easy, and the last were played only just now.
constexpr int kTreasureChallengeLevelExcludeBegin = 100;
constexpr int kTreasureChallengeLevelExcludeEnd = 50;

constexpr std::size_t kBackBoxNum = 3;
constexpr std::size_t kMiddle = 1;
constexpr float kFull = 100;

const TreasureChallengeCfg* config() { return DataConfig::sharedInstance()->getTreasureChallengeCfg(); }

// Keeps an end date from lying more than 99 days ahead of now.
double limitedEnd(double date) {
    return std::min(date, DateUtil::now() + kTreasureChallengeStayMaxDays * kDailySecondsPerDay);
}

std::vector<int> fullLevelPool() {
    // With 1000 levels in all, the pool holds 850 ids, from 101 to 950.
    std::vector<int> pool(kGameTotalLevelNum - kTreasureChallengeLevelExcludeBegin - kTreasureChallengeLevelExcludeEnd);
    std::iota(pool.begin(), pool.end(), kTreasureChallengeLevelExcludeBegin + 1);
    return pool;
}

// Later rounds take more of a level's moves, the last ones only from levels that have many.
int percentOfMovesTaken(int round, int moves) {
    constexpr int kLastEarlyRound = 50;
    constexpr int kLastMiddleRound = 200;
    constexpr int kManyMoves = 30;
    if (round <= kLastEarlyRound) return 10;
    // Round 201 takes 20 percent from a level with 31 moves, but 15 from one with 30.
    return round > kLastMiddleRound && moves > kManyMoves ? 20 : 15;
}

}

TreasureChallenge::TreasureChallenge() = default;

TreasureChallenge::~TreasureChallenge() = default;

SaveFile TreasureChallenge::getSaveFile() const {
    return {FileConfig::getTreasureChallengeFilePath(), FileConfig::getTreasureChallengeFilePathBackup()};
}

void TreasureChallenge::describe(SavedFields& fields) {
    fields.positive("d", joinNum);
    fields.field("1", open);
    fields.field("2", endDate);
    fields.field("3", joinVersion);
    fields.field("4", round, 1);
    describeLevel(fields);
    // Compares endDate directly, because getEndDate may change it, which must not happen while the
    // fields are being described.
    fields.when(open && DateUtil::now() < endDate && !levelPool.empty(), "6", levelPool);
    fields.positive("7", keyNum);
    fields.field("8", boxNum, 1);
    fields.optional("9", boxData, mark);
    fields.list("0", backBoxList, mark);
    fields.positive("a", medalNum);
    fields.field("b", claimedCupReward);
    fields.field("c", cupLevel, CupChallengeLevel::First);
}

void TreasureChallenge::describeLevel(SavedFields& fields) {
    // The level itself is not saved, only its id and extra moves. On reading it is built again
    // from these two.
    int levelID = levelCache ? levelCache->getLevelID() : 0;
    int extraMoves = levelCache ? levelCache->getExtraMoves() : 0;
    fields.field("5", levelID);
    fields.field("e", extraMoves);
    if (!fields.isReading()) return;
    levelCache = levelID != 0 ? makeRef<Level>(levelID, LevelScene::TreasureChallenge) : nullptr;
    if (levelCache) levelCache->setExtraMoves(extraMoves);
}

void TreasureChallenge::didRead() {
    // The row is used by fixed positions, so an incomplete one is dropped, and getBackBoxList
    // makes a new one.
    if (backBoxList.size() < kBackBoxNum) backBoxList.clear();
    showRealValues();
}

void TreasureChallenge::showRealValues() {
    keyNumDisplay = keyNum;
    medalNumDisplay = medalCupItemNumDisplay = medalNum;
    cupLevelDisplay = cupLevel;
}

void TreasureChallenge::checkOpen() {
    if (open || hasJoinedWithThisVersion()) return;
    if (DataManager::currentUser()->getUnlockedLevelID() <= kGameTotalLevelNum) return;
    if (getEndConfigDate() < DateUtil::now()) return;
    // getEndConfigDate has just brought endConfigDate up to date in the check above.
    endDate = limitedEnd(endConfigDate);
    open = true;
    countUp(joinNum);
    joinVersion = AppInfo::currentAppVersionStr();
    startFromScratch();
    dataChanged();
}

void TreasureChallenge::startFromScratch() {
    round = 1;
    levelCache = nullptr;
    levelPool.clear();
    keyNum = 0;
    boxNum = 1;
    // Looks the box up by boxNum, which therefore has to be set first.
    placeBox(TCBoxSkinID::Second);
    backBoxList.clear();
    medalNum = 0;
    claimedCupReward = false;
    cupLevel = CupChallengeLevel::First;
    showRealValues();
}

bool TreasureChallenge::hasJoinedWithThisVersion() const {
    return joinVersion && QNVersion(*joinVersion).isSameRelease(QNVersion(AppInfo::currentAppVersionStr()));
}

void TreasureChallenge::checkClose() {
    if (!isExpired()) return;
    // Keys, medals, cup and box keep their values until checkOpen starts the next season.
    change(open, false);
    levelPool.clear();
    backBoxList.clear();
}

bool TreasureChallenge::isExpired() { return open && DateUtil::now() > getEndDate(); }

// Beyond its end, an open season still counts as active while the cup's reward is unclaimed or
// isBoxFinished holds.
bool TreasureChallenge::isOpenAndActive() { return open && (!claimedCupReward || !isExpired() || isBoxFinished()); }

bool TreasureChallenge::isChanceToJoin() {
    return open || (!hasJoinedWithThisVersion() && getEndConfigDate() >= DateUtil::now());
}

double TreasureChallenge::getEndDate() {
    // While closed, this is the end of the season that could be joined. getLeftTime gives 0 then.
    if (!open) return getEndConfigDate();
    checkUpdateEndDate();
    return endDate;
}

double TreasureChallenge::getLeftTime() { return open ? DateUtil::secondsUntil(getEndDate()) : 0; }

double TreasureChallenge::getEndConfigDate() {
    // The remote date wins; without one, a date found earlier is kept, then the built-in date is
    // tried. If that cannot be parsed, now is used, which leaves no time to play.
    double remoteEnd = 0;
    if (FirebaseConfig::isTCNeedUpdateForCurrentVersion() &&
        FirebaseConfig::getTCEndDate(false, AppInfo::currentAppVersion(), remoteEnd)) {
        endConfigDate = remoteEnd;
    }
    if (endConfigDate == 0 && !DateUtil::parseUTCDate(kTreasureChallengeEndUtcDate, endConfigDate)) {
        endConfigDate = DateUtil::now();
    }
    return endConfigDate;
}

void TreasureChallenge::checkUpdateEndDate() {
    if (!open || !FirebaseConfig::isTCNeedUpdateForJoinedVersion() || !hasJoinedWithThisVersion()) return;
    // hasJoinedWithThisVersion is true only when joinVersion is set, so it can be dereferenced
    // here.
    const QNVersion joined(*joinVersion);
    double remoteEnd = 0;
    if (FirebaseConfig::getTCEndDate(true, &joined, remoteEnd) && remoteEnd != endDate) {
        change(endDate, limitedEnd(remoteEnd));
    }
}

Level* TreasureChallenge::getLevel() {
    // The same level is returned until roundCompleted. A used-up pool is refilled once; if that
    // yields no level either, the result is null.
    drawLevel();
    if (!levelCache) {
        levelPool = fullLevelPool();
        drawLevel();
    }
    return levelCache;
}

// Until there is a level, or the pool is used up.
void TreasureChallenge::drawLevel() {
    DataConfig* levels = DataConfig::sharedInstance();
    while (!levelCache && !levelPool.empty()) {
        const int levelID = takeAtRandom(levelPool);
        LevelCfg* cfg = levels->getLevelCfg(levelID);
        // Levels without a configuration or with a guide are passed over, and have already left
        // the pool.
        if (!cfg || levels->getLevelGuideConfig(levelID)) continue;
        change(levelCache, makeRef<Level>(cfg, LevelScene::TreasureChallenge));
        // In round 60, a level with 25 moves loses 25 * 15 / 100 = 3, rounded down.
        levelCache->setExtraMoves(-(cappedProduct(cfg->getMoves(), percentOfMovesTaken(round, cfg->getMoves())) / 100));
    }
}

void TreasureChallenge::roundCompleted() {
    countUp(round);
    levelCache = nullptr;
}

// Raises only the real number. The displayed one stays behind, so that the gain can still be
// shown.
void TreasureChallenge::rewardKey(int count) { countUp(keyNum, count); }

TCBoxData* TreasureChallenge::getBoxData() {
    if (!boxData) placeBox(TCBoxSkinID::First);
    return boxData;
}

void TreasureChallenge::placeBox(TCBoxSkinID skin) {
    const TCBoxCfg* cfg = config() ? config()->getBoxCfgForCount(boxNum) : nullptr;
    // Without a configuration there is no box, and getKeysNeeded then gives 0.
    boxData = cfg ? makeRef<TCBoxData>(mark, cfg->getBoxID(), skin) : nullptr;
}

int TreasureChallenge::getKeysNeeded() { return getBoxData() ? boxData->getKeyNum() : 0; }

float TreasureChallenge::boxPercentOf(int keys) {
    const int needed = getKeysNeeded();
    // 3 of 4 keys make 75. Surplus keys lead beyond 100, as nothing caps it here.
    return needed > 0 ? keys * kFull / needed : 0;
}

void TreasureChallenge::enterNextBox() {
    // Raised first, because placeBox picks the new box by this number.
    countUp(boxNum);
    const RefPtr<TCBoxData> opened = std::exchange(boxData, nullptr);
    // Keys beyond the need carry over: 7 with 5 needed leave 2. The floor of 0 keeps a negative
    // configured need from adding keys.
    if (opened) keyNum = cappedDifference(keyNum, std::max(opened->getKeyNum(), 0));
    keyNumDisplay = keyNum;
    // Takes the middle box's skin before moveBackBoxList removes that box, so the box that moves
    // up looks the same in front.
    placeBox(getBackBoxList()[kMiddle]->getSkinID());
    if (config()) moveBackBoxList(opened ? opened->getSkinID() : TCBoxSkinID::First);
    dataChanged();
}

const RefVector<TCBoxData>& TreasureChallenge::getBackBoxList() {
    if (backBoxList.size() >= kBackBoxNum) return backBoxList;
    std::vector skins{TCBoxSkinID::First, TCBoxSkinID::Second, TCBoxSkinID::Third, TCBoxSkinID::Fourth};
    // Leaves three skins for three boxes, each taken once, so that all four boxes in the room look
    // different.
    if (boxData) std::erase(skins, boxData->getSkinID());
    const auto newBox = [&](int ahead) {
        return makeRef<TCBoxData>(mark, cappedSum(boxNum, ahead), takeAtRandom(skins));
    };
    // The middle box is next in turn, then the left, then the right: with boxNum 1 the row is 3,
    // 2, 4.
    const RefPtr<TCBoxData> middle = newBox(1);
    const RefPtr<TCBoxData> left = newBox(2);
    const RefPtr<TCBoxData> right = newBox(3);
    backBoxList = {left, middle, right};
    dataChanged();
    return backBoxList;
}

void TreasureChallenge::moveBackBoxList(TCBoxSkinID skin) {
    if (backBoxList.size() < kBackBoxNum) return;
    backBoxList.removeAt(kMiddle);
    const int leftID = backBoxList[0]->getBoxID();
    const int rightID = backBoxList[1]->getBoxID();
    const auto box = makeRef<TCBoxData>(mark, cappedSum(std::max(leftID, rightID), 1), skin);
    // The lower number is next and has to end up in the middle, so the new box goes to its outer
    // side. From 3, 2, 4 the row becomes 5, 3, 4, and then 5, 4, 6.
    backBoxList.insert(leftID < rightID ? 0 : backBoxList.size(), box);
    dataChanged();
}

void TreasureChallenge::rewardMedal(int count) { countUp(medalNum, count); }

TCCupCfg* TreasureChallenge::cupCfgOf(CupChallengeLevel level) {
    return config() ? config()->getCupCfg(level) : nullptr;
}

TCCupCfg* TreasureChallenge::cupCfgAfter(CupChallengeLevel level) {
    const CupChallengeLevel next = TCCupCfg::getNextLevel(level);
    // getNextLevel returns the same level when none follows, which becomes null here.
    return next != level ? cupCfgOf(next) : nullptr;
}

float TreasureChallenge::cupPercentOf(CupChallengeLevel level, int medals) {
    const TCCupCfg* next = cupCfgAfter(level);
    // 30 medals of 40 make 75. With no next level, the cup shows as full.
    return next && next->getMedal() > 0 ? medals * kFull / next->getMedal() : kFull;
}

bool TreasureChallenge::isLevelUpWaiting() const {
    const TCCupCfg* next = getNextCupCfg();
    return getCurrentCupCfg() && next && medalNum >= next->getMedal();
}

bool TreasureChallenge::isDisplaySyned() const {
    // Equal numbers are not enough: medals that already pay for the next level still have to be
    // turned into it.
    return medalNumDisplay == medalNum && cupLevelDisplay == cupLevel && !isLevelUpWaiting();
}

void TreasureChallenge::synCupLevel() {
    while (isLevelUpWaiting()) {
        // Each level is paid for separately. With costs of 10 and 20, 35 medals raise the cup
        // twice and leave 5.
        medalNum = cappedDifference(medalNum, getNextCupCfg()->getMedal());
        change(cupLevel, TCCupCfg::getNextLevel(cupLevel));
    }
    // Follows the loop, so that the display gets the medals left after all the rises.
    change(medalNumDisplay, medalNum);
    sysCupItemDisplayNum();
    change(cupLevelDisplay, cupLevel);
}
