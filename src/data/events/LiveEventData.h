#pragma once

#include "engine/base/RefPtr.h"

class DungeonQuestRound;
class GameData;
class Level;
class Prop;
class RaceRound;
class TreasureCollect;

// The live events that one play of a level takes part in. At its end it tells each of them, and saves their files.
class LiveEventData : public Ref {
public:
    LiveEventData();
    ~LiveEventData() override;

    // The level's own multiplier, doubled while the multiplier prop runs. Both may be null.
    void setMultiplyNum(Level* level, Prop* prop);
    int getMultiplyNum() const { return multiplyNum; }

    TreasureCollect* getTreasureCollect() const { return treasureCollect; }
    void setTreasureCollect(TreasureCollect* collect);
    RaceRound* getRaceRound() const { return raceRound; }
    void setRaceRound(RaceRound* round);
    DungeonQuestRound* getQuestRound() const { return questRound; }
    void setQuestRound(DungeonQuestRound* round);

    // What the board has collected. It counts only when the level is won.
    void addTreasureCollectNum(int count);
    int getTreasureCollectNum() const { return treasureCollectNum; }
    int getFinalTreasureCollectNum() const;

    // A play ends with exactly one of these. Exiting is leaving without a loss.
    void levelCompleted(GameData* play);
    void levelFailed(GameData* play);
    void levelExited(GameData* play);

private:
    void rewardCollect(GameData* play);
    void rewardChallenge();
    void tellRace(bool failed);
    void tellQuest(void (DungeonQuestRound::*result)());

    int multiplyNum = 1;
    int treasureCollectNum = 0;
    RefPtr<TreasureCollect> treasureCollect;
    RefPtr<RaceRound> raceRound;
    RefPtr<DungeonQuestRound> questRound;
};
