#pragma once

#include "data/player/attempts/OneShotDisplay.h"
#include "data/saves/SavedData.h"

class GameData;
class Level;

// The one-shot challenge: a level that counts as one only when it is won at the first try. After a failure it is shown
// like any other.
class OneShotData : public SavedData {
public:
    // Until the first challenge was started.
    bool needGuide() const { return challengeNum == 0; }

    // The course of an attempt: the play button, the first move, and one of the three ends.
    void startChallenge(Level* level);
    void levelStart(Level* level);
    void challengeSuccess(Level* level);
    void challengeFailed(GameData* game);
    void challengeFailWithNoAnswer(Level* level);
    // An attempt that was ended by leaving the game has failed.
    void checkChallengeFailed();

    // Fixes how the level is shown.
    void setCurrentLevel(Level* level);
    OneShotDisplay checkDisplayLevelType(const Level* level) const;

    int getChallengeNum() const { return challengeNum; }
    int getSuccessNum() const { return successNum; }
    int getLastLevelID() const { return lastLevelID; }
    OneShotDisplay getLastLevelDisplayType() const { return lastLevelDisplay; }
    int getPlayingLevelID() const { return playingLevelID; }
    int getFailedLevelID() const { return failedLevelID; }

protected:
    void describe(SavedFields& fields) override;

private:
    int challengeNum = 0;
    int successNum = 0;
    int lastLevelID = 0;
    OneShotDisplay lastLevelDisplay = OneShotDisplay::NotFixed;
    int playingLevelID = 0;
    int failedLevelID = 0;
};
