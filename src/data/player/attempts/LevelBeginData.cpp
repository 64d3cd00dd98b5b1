/*
 * Remembers tries, failures and free booster videos around the start of a level. Nearly every
 * public method first calls updateData(), which clears counts that belong to an earlier level or
 * day, so the answers and increments that follow apply to the present one.
 */
#include "data/player/attempts/LevelBeginData.h"

#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/saves/SavedFields.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Level.h"

#include <cmath>

namespace {

bool isIn(LevelScene scene, Level* level) { return level && level->getLevelScene() == scene; }

}

void LevelBeginData::describe(SavedFields& fields) {
    fields.field("a", mainLevelID);
    fields.field("o", tryNum);
    fields.field("e", todayVideoNum);
    fields.positive("i", lastVideoTime);
    fields.field("1", mainFailNum);
    fields.field("2", challengeLevelID);
    fields.field("3", challengeFailNum);
}

void LevelBeginData::didRead() { lastVideoTime = std::trunc(lastVideoTime); }

void LevelBeginData::updateData(Level* level) {
    // The counts are cleared only when the ID really changes, so starting the same level again
    // keeps them.
    if (isIn(LevelScene::Main, level) && change(mainLevelID, level->getLevelID())) tryNum = mainFailNum = 0;
    if (isIn(LevelScene::TreasureChallenge, level) && change(challengeLevelID, level->getLevelID()))
        challengeFailNum = 0;
    if (todayVideoNum > 0 && isLastWatchedNotToday()) {
        change(todayVideoNum, 0);
        lastVideoTime = 0;
    }
}

void LevelBeginData::challegeCurrentLevel(GameData* game) {
    if (!game) return;
    updateData(game->getLevel());
    countUp(tryNum);
}

void LevelBeginData::failCurrentLevel(GameData* game) {
    if (!game) return;
    // Must run before counting, or a failure on a new level would be added to the previous level's
    // count and then wiped.
    updateData(game->getLevel());
    if (game->getLevelScene() == LevelScene::Main) countUp(mainFailNum);
    if (game->getLevelScene() == LevelScene::TreasureChallenge) countUp(challengeFailNum);
}

bool LevelBeginData::isFirstTryForFlower(Level* level) {
    updateData(level);
    return isIn(LevelScene::Main, level) && DataManager::currentUser()->getSnowItemData()->isOpen() && tryNum == 0;
}

// The daily limit comes first. Below it, a main level that was already tried may offer a video; a
// first try also needs the remote switch and a level without a guide.
bool LevelBeginData::canWatchVideo(Level* level) {
    updateData(level);
    if (isIn(LevelScene::TreasureChallenge, level)) return todayVideoNum < FirebaseConfig::getVideoAdFreeBoosterNumTC();
    if (todayVideoNum >= FirebaseConfig::getVideoAdFreeBoosterNum()) return false;
    if (!level || tryNum > 0) return true;
    // A tutorial is played as it was laid out, at least once.
    return FirebaseConfig::isVideoAdFreeBoosterInitDisplay() &&
           !DataConfig::sharedInstance()->getLevelGuideConfig(level->getLevelID());
}

void LevelBeginData::watchVideoOneTime() {
    // Without a level only the day is checked. Two videos from yesterday are cleared here, so this
    // one counts as the first of today.
    updateData(nullptr);
    lastVideoTime = DateUtil::now();
    countUp(todayVideoNum);
}

bool LevelBeginData::isLastWatchedNotToday() const { return !DateUtil::isToday(lastVideoTime); }
