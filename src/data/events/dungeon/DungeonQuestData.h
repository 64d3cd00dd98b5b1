#pragma once

#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/saves/SaveRoot.h"

// The dungeon quest. While open it is in one of three phases: a window until midnight in which a round can be started,
// the round, and the cool-down after a lost one, which leads to the next window.
class DungeonQuestData : public SaveRoot {
public:
    static constexpr int kDisplayLevelID = 25;
    static constexpr int kUnlockLevelID = 50;
    static constexpr int kTotalLevelNum = 7;
    static constexpr int kChallengeDuration = 86400;
    static constexpr int kChallengeCoolTime = 1800;
    // With the player.
    static constexpr int kTotalPlayerNum = 100;
    static constexpr int kRivalNum = kTotalPlayerNum - 1;
    static constexpr int kTotalCoinsNum = 10000;

    static bool isConfigEnable() { return true; }
    static bool isLevelReadyToOpen();
    // Whether the home screen has its button: while open, and as a teaser before the first time.
    bool checkDisplay() const;

    // After a win, not on the day on which that round began.
    bool isReadyToOpen() const;
    void checkOpen();
    // Starts a new window.
    void resetQuestRound();
    bool isOpen() const { return open; }
    bool isOpenAndChallenging() const { return open && questRound && coolBeginDate == 0; }
    bool isOpenAndInCoolTime() const { return open && coolBeginDate != 0; }

    // Moves from one phase to the next.
    void updateStatus();
    // Of the phase.
    double getEndDate();
    bool isExpired();

    bool startChallenge(int unlockedLevel);
    DungeonQuestRound* getQuestRound() const { return questRound; }
    void levelSuccess();
    void levelFail();
    int getFinalRewardCoins() const { return questRound ? questRound->getFinalRewardCoins() : 0; }

    // The window has passed unused, or the prize was claimed.
    bool isReadyToClose();
    // The home screen shows an event that is over twice more.
    void addDisplayNumToClose();
    void checkClose();

    bool shouldAutoPopup();
    void didAutoPopup();
    bool shouldDisplayRemainder();

    int getWinNum() const { return winNum; }
    int getJoinNum() const { return joinNum; }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    bool isWaitingForStart() const { return open && !questRound && coolBeginDate == 0; }
    void startWindow();
    void startCoolTime();

    bool open = false;
    int displayNumToClose = 0;
    RefPtr<DungeonQuestRound> questRound;
    double beginDate = 0;
    double endDate = 0;
    double coolBeginDate = 0;
    double lastAutoPopupDate = 0;
    int winNum = 0;
    int joinNum = 0;
};
