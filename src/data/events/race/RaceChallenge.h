#pragma once

#include "data/events/TimedEvent.h"
#include "data/events/race/RaceRound.h"

class RaceCfg;

// A race of some days through a series of rounds. A won round leads to the next, and a lost one is run again.
class RaceChallenge : public TimedEvent {
public:
    static constexpr int kDisplayLevel = 50;
    static constexpr int kUnlockLevel = 80;

    static bool isConfigEnable();
    static bool isLevelReadyToOpen();
    static int getDurationSeconds();
    static int getCoolTimeSeconds();

    // Whether the home screen has its button: during a race, and as a teaser before the first.
    bool checkDisplay() const;
    void checkOpen();
    // Never over a reward that waits.
    void checkClose();
    bool isOpen() const override { return openType != RaceChallengeType::None; }
    bool isOpenAndActive() const { return isOpen() && !isExpired() && !isLastRoundSettled(); }
    bool isInCoolTime() const { return !isOpen() && hasEndedWithin(getCoolTimeSeconds()); }
    // Open, with nothing left to do.
    bool isFinished() const { return isOpen() && !hasRewardToClaim() && !isOpenAndActive(); }
    bool isAllRaceComplete() const { return !isOpen() || isLastRoundSettled(); }

    RaceChallengeType getRaceChallengeType() const { return openType; }
    void checkType();
    // Null while closed.
    RaceCfg* getRaceCfg() const;

    // The last one stays until the next race opens.
    RaceRound* getRaceRound() const { return raceRound; }
    bool isInRaceRound() const;
    bool hasRewardToClaim() const { return isOpen() && raceRound && raceRound->hasRewardToClaim(); }
    bool isLastRaceRound(const RaceRound* round) const;
    RaceRoundCfg* getNextRaceRoundCfg() const;
    void joinNextRace();

    // How often the home screen has shown the race as finished.
    int getDisplayNumToClose() const { return displayNumToClose; }
    void addDisplayNumToClose();

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    // Won, with its reward claimed.
    bool isLastRoundSettled() const;

    RaceChallengeType openType = RaceChallengeType::None;
    int winNum = 0;
    int loseNum = 0;
    int displayNumToClose = 0;
    RefPtr<RaceRound> raceRound;
};
