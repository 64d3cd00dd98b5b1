/*
 * Gathers what one play of a level earns for the live events and hands it over when the play ends.
 * The multiplier, the rounds and the collected items are set while the play runs; then the method
 * for its outcome passes them on and saves the events it told. The collect event and the rounds of
 * race and quest are held from the play, whereas the streak and the treasure challenge are fetched
 * from the current user at the end.
 */
#include "data/events/LiveEventData.h"

#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "puzzle/model/play/GameData.h"

namespace {

constexpr int kPropMultiply = 2;
// What each move that is left after a win adds to the treasure collect.
constexpr int kRedItemsPerMove = 5;
constexpr int kSingleItemsPerMove = 1;

// The outcome comes as a pointer to a member, so that a win and a loss share the check and the
// save.
void tellRunningStreak(void (StreakWinChallenge::*result)()) {
    StreakWinChallenge* streak = DataManager::currentUser()->getStreakWinChallenge();
    if (!streak->isOpenAndActive()) return;
    (streak->*result)();
    streak->save();
}

}

LiveEventData::LiveEventData() = default;

LiveEventData::~LiveEventData() = default;

void LiveEventData::setMultiplyNum(Level* level, Prop* prop) {
    // Starts from the level's number at each call, so calling again does not double twice. A level
    // with 3 and a running prop give 6.
    multiplyNum = level ? level->getEventMultiply() : 1;
    if (prop && prop->getID() == PropID::Multiplier && prop->isInUnlimited()) multiplyNum *= kPropMultiply;
}

void LiveEventData::setTreasureCollect(TreasureCollect* collect) { treasureCollect = collect; }

void LiveEventData::setRaceRound(RaceRound* round) { raceRound = round; }

void LiveEventData::setQuestRound(DungeonQuestRound* round) { questRound = round; }

void LiveEventData::addTreasureCollectNum(int count) { treasureCollectNum = cappedSum(treasureCollectNum, count); }

int LiveEventData::getFinalTreasureCollectNum() const { return cappedProduct(multiplyNum, treasureCollectNum); }

void LiveEventData::levelCompleted(GameData* play) {
    // Adds the moves that are left to the collected items, so calling this twice would count them
    // twice.
    rewardCollect(play);
    if (play && play->getLevelScene() == LevelScene::TreasureChallenge) rewardChallenge();
    tellRunningStreak(&StreakWinChallenge::levelCompleted);
    tellRace(false);
    tellQuest(&DungeonQuestRound::levelSuccess);
}

void LiveEventData::levelFailed(GameData*) {
    tellRunningStreak(&StreakWinChallenge::levelFailed);
    tellRace(true);
    tellQuest(&DungeonQuestRound::levelFail);
}

void LiveEventData::levelExited(GameData*) {
    StreakWinChallenge* streak = DataManager::currentUser()->getStreakWinChallenge();
    // Told without the check in tellRunningStreak, so an exit reaches a streak that is not active
    // too. The race hears nothing of an exit.
    streak->levelExited();
    streak->save();
    tellQuest(&DungeonQuestRound::levelExited);
}

void LiveEventData::rewardCollect(GameData* play) {
    if (!treasureCollect || !treasureCollect->isOpen()) return;
    const bool isRed = treasureCollect->getCollectType() == ElementCollectType::Red;
    // Has to come before rewardNum, which passes the total on. With 4 moves left, red items gain
    // 20 and others 4.
    if (play) addTreasureCollectNum(cappedProduct(play->getMoves(), isRed ? kRedItemsPerMove : kSingleItemsPerMove));
    treasureCollect->completeLevel();
    treasureCollect->rewardNum(treasureCollectNum, multiplyNum);
    treasureCollect->save();
}

void LiveEventData::rewardChallenge() {
    TreasureChallenge* challenge = DataManager::currentUser()->getTreasureChallenge();
    challenge->rewardKey(multiplyNum);
    challenge->rewardMedal(multiplyNum);
    challenge->save();
}

void LiveEventData::tellRace(bool failed) {
    RaceChallenge* race = DataManager::currentUser()->getRaceChallenge();
    // Being open is not enough: a play that was given no round does not count for the race. The
    // quest below follows the same rule.
    if (!race->isOpen() || !raceRound) return;
    raceRound->levelEnded(failed, false);
    race->save();
}

void LiveEventData::tellQuest(void (DungeonQuestRound::*result)()) {
    DungeonQuestData* quest = DataManager::currentUser()->getDungeonQuestData();
    // Checked at the end of the play, as the quest may have stopped since the round was set.
    if (!quest->isOpenAndChallenging() || !questRound) return;
    (*questRound.*result)();
    quest->save();
}
