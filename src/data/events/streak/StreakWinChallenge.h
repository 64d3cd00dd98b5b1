#pragma once

#include "data/events/TimedEvent.h"
#include "data/events/streak/StreakWinType.h"

class StreakWinChallengeCfg;
class StreakWinStageCfg;

// The win streak: while a round runs, each won level raises the stage, and a lost one takes it back to 0.
class StreakWinChallenge : public TimedEvent {
public:
    static constexpr int kDisplayLevel = 80;
    static constexpr int kUnlockLevel = 100;

    static bool isConfigEnable();
    static int getDurationSeconds();
    static int getCoolTimeSeconds();

    // Whether the home screen has its button: during a round, and as a teaser before the first.
    bool checkDisplay();
    void checkOpen();
    void checkClose();
    bool isOpen() const override { return open; }
    bool isOpenAndActive() const { return open && !isExpired(); }

    StreakWinType getType() const { return type; }
    void checkType();
    void checkMaxJoinNum();
    StreakWinChallengeCfg* getChallengeCfg();
    // Null at stage 0.
    StreakWinStageCfg* getCurrentStageCfg();

    // A move was made: from now on, only a win or an exit keeps the streak.
    void levelPlaying();
    void levelCompleted();
    void levelFailed();
    void levelExited() { change(isLevelPlaying, false); }
    // A level that never ended, because the game did, is lost.
    void checkLevelFailed();

    int getStage() const { return stage; }
    int getStageDisplay() const { return stageDisplay; }
    bool isSyned() const { return stage == stageDisplay; }
    void synStage() { change(stageDisplay, stage); }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override { stageDisplay = stage; }

private:
    static constexpr int kUnlimitedJoins = -1;

    StreakWinType type = StreakWinType::None;
    bool open = false;
    int stage = 0;
    int stageDisplay = 0;
    bool isLevelPlaying = false;
    // The last limit heard from the remote configuration.
    int maxJoinNum = kUnlimitedJoins;
};
