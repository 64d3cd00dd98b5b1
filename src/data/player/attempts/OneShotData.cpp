/*
 * Follows one attempt at a one-shot level through saved counts and level ids. The start is
 * counted, the first move notes the level as being played, and each end of the attempt clears that
 * note. A failed level is remembered by its id, which outweighs the saved display when the level
 * is shown again.
 */
#include "data/player/attempts/OneShotData.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Level.h"

namespace {

bool isOneShot(Level* level) { return level && level->getDisplayDifficulty() == LevelDifficulty::OneShot; }

}

void OneShotData::describe(SavedFields& fields) {
    fields.positive("0", challengeNum);
    fields.positive("1", successNum);
    fields.positive("2", lastLevelID);
    fields.field("3", lastLevelDisplay);
    fields.positive("4", playingLevelID);
    fields.positive("5", failedLevelID);
}

void OneShotData::startChallenge(Level* level) {
    if (isOneShot(level)) countUp(challengeNum);
}

void OneShotData::levelStart(Level* level) {
    if (isOneShot(level)) change(playingLevelID, level->getLevelID());
}

void OneShotData::challengeSuccess(Level* level) {
    change(playingLevelID, 0);
    if (isOneShot(level)) countUp(successNum);
}

// The note of the level being played is cleared in any scene, but only a one-shot level of the
// main scene is remembered as failed.
void OneShotData::challengeFailed(GameData* game) {
    if (!game) return;
    if (game->getLevelScene() == LevelScene::Main && game->getDisplayDifficulty() == LevelDifficulty::OneShot)
        change(failedLevelID, game->getLevelID());
    change(playingLevelID, 0);
}

// Takes back the count that startChallenge added, so 3 challenges become 2 and 0 stays 0. No
// failed id is set, so the level can still be shown as a one-shot.
void OneShotData::challengeFailWithNoAnswer(Level* level) {
    change(playingLevelID, 0);
    if (isOneShot(level) && challengeNum > 0) change(challengeNum, challengeNum - 1);
}

void OneShotData::checkChallengeFailed() {
    // A note that is still set means that no end was reported. With 120 noted and 120 still the
    // current level, 120 becomes the failed level; if the current level is 121, nothing changes.
    if (playingLevelID != DataManager::currentUser()->getCurrentLevelID()) return;
    change(failedLevelID, playingLevelID);
    change(playingLevelID, 0);
}

void OneShotData::setCurrentLevel(Level* level) {
    if (!level) return;
    change(lastLevelDisplay, isOneShot(level) ? OneShotDisplay::OneShot : OneShotDisplay::Normal);
    change(lastLevelID, level->getLevelID());
}

OneShotDisplay OneShotData::checkDisplayLevelType(const Level* level) const {
    if (!level) return OneShotDisplay::NotFixed;
    // Must come before the saved display: a level saved as OneShot and failed since then is shown
    // as Normal.
    if (level->getLevelID() == failedLevelID) return OneShotDisplay::Normal;
    return level->getLevelID() == lastLevelID ? lastLevelDisplay : OneShotDisplay::NotFixed;
}
