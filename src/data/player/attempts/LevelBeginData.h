#pragma once

#include "data/saves/SavedData.h"

class GameData;
class Level;

// The tries and failures at the current main level and at the current level of the treasure challenge, and today's
// videos for a free booster.
class LevelBeginData : public SavedData {
public:
    // Starts the counts again for another level, and for another day.
    void updateData(Level* level);
    void challegeCurrentLevel(GameData* game);
    void failCurrentLevel(GameData* game);
    // Such a try earns more flowers.
    bool isFirstTryForFlower(Level* level);

    bool canWatchVideo(Level* level);
    void watchVideoOneTime();
    bool isLastWatchedNotToday() const;

    int getMainLevelID() const { return mainLevelID; }
    // Tries at the treasure challenge count with the current main level.
    int getChallegeNum() const { return tryNum; }
    int getMainFailNum() const { return mainFailNum; }
    int getTCLevelID() const { return challengeLevelID; }
    int getTCFailNum() const { return challengeFailNum; }
    int getTodayVideoNum() const { return todayVideoNum; }
    // When the last video was watched.
    double getLastChallegeTime() const { return lastVideoTime; }

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    int mainLevelID = 0;
    int tryNum = 0;
    int mainFailNum = 0;
    int challengeLevelID = 0;
    int challengeFailNum = 0;
    int todayVideoNum = 0;
    double lastVideoTime = 0;
};
