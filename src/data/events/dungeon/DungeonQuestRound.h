#pragma once

#include "data/events/dungeon/DungeonQuestAvatar.h"
#include "data/events/dungeon/DungeonRoundProgress.h"
#include "engine/base/RefVector.h"

enum class TADungeonStatus;

// One attempt at the dungeon quest: seven levels within a day, and one lost level ends it.
class DungeonQuestRound : public SavedData {
public:
    static constexpr int kSearchOtherPlayerAvatarNum = 24;
    static constexpr int kDisplayMaxOtherPlayerAvatarNum = 10;

    explicit DungeonQuestRound(quarn2d::QNCodingMark* mark) : SavedData(mark) {}
    // The player's level and the rounds won before decide how many rivals survive.
    DungeonQuestRound(quarn2d::QNCodingMark* mark, int unlockedLevel, int winNum);

    // A move was made: from now on, only a win or an exit keeps the player in.
    void levelStart() { change(isLevelPlaying, true); }
    void levelSuccess();
    void levelFail();
    void levelExited() { change(isLevelPlaying, false); }
    // A level that never ended, because the game did, is lost.
    void checkLevelFailed();
    void addPlayonCoins(int coins);
    void addPlayonPurchaseUSD(float usd);
    void reportEnd(TADungeonStatus status) const;

    int getBeginUserLevel() const { return beginUserLevel; }
    // A lost level counts too.
    int getLevelPassed() const { return levelPassed; }
    bool getIsLevelFailed() const { return isLevelFailed; }
    // By a level, or by the time.
    bool isFailed() const { return isLevelFailed || (hasLevelsLeft() && isExpired()); }
    bool isWin() const { return !isLevelFailed && !hasLevelsLeft(); }
    bool isActive() const { return !isFailed() && !isWin(); }

    double getBeginDate() const { return beginDate; }
    // 0 once the prize was claimed.
    double getEndDate() const;
    double getLeftTime() const;
    bool isExpired() const;

    bool hasRewardsToClaim() const { return isWin() && !claimedRewards; }
    bool isClaimedRewards() const { return claimedRewards; }
    bool isWonAndClaimed() const { return isWin() && claimedRewards; }
    void didClaimFinalRewards() { change(claimedRewards, true); }
    int getFinalRewardCoins() const { return progress ? progress->getFinalRewardCoins() : 0; }
    int getPlayonCoins() const { return progress ? progress->getPlayonCoins() : 0; }
    // In whole dollars.
    int getPlayeronPurchaseUSD() const;

    int getFinalOtherPlayers() const;
    int getFailOtherPlayerNum(int level) const { return progress ? progress->getFailOtherPlayerNumForLevel(level) : 0; }
    int getCurrentOtherPlayers() const { return getRivalsAfter(levelPassed); }
    int getCurrentTotalPlayers() const;

    // After a level the board shows the state before it, until it has played the result and calls `syn`.
    bool isSyned() const { return syned || isWonAndClaimed(); }
    void syn();
    int getLevelPassedDisplay() const;
    int getCurrentOtherPlayersDisplay() const { return getRivalsAfter(getLevelPassedDisplay()); }
    int getCurrentTotalPlayersDisplay() const;

    // The rivals that have not been on the board yet, and those that stand on it.
    const RefVector<DungeonQuestAvatar>& getOtherPlayersAvatarPools() const { return avatarPool; }
    const RefVector<DungeonQuestAvatar>& getCurrentOtherPlayerAvatars();
    // The platforms get smaller towards the end.
    static int getCurrentMaxOtherAvatars(int levels);

protected:
    void describe(SavedFields& fields) override;

private:
    void initPlayers(int unlockedLevel, int winNum);
    bool hasLevelsLeft() const;
    bool isRunning() const { return !isLevelFailed && hasLevelsLeft(); }
    bool endLevel();
    int getRivalsAfter(int levels) const;

    static RefPtr<DungeonQuestAvatar> newRandomAvatar();
    int getAvatarsDue(int levels) const;
    // Each goes on until that many are shown.
    void addCurrentOtherPlayerAvatars(int target);
    void removeCurrentOtherPlayerAvatars(int target);
    void removeCurrentFallOtherPlayerAvatars();

    int beginUserLevel = 0;
    // Follows a clock that is set back.
    mutable double beginDate = 0;
    bool isLevelPlaying = false;
    bool isLevelFailed = false;
    bool syned = true;
    int levelPassed = 0;
    RefPtr<DungeonRoundProgress> progress;
    bool claimedRewards = false;
    RefVector<DungeonQuestAvatar> avatarPool;
    // The level for which the shown avatars were chosen.
    int currentAvatarLevel = 0;
    RefVector<DungeonQuestAvatar> shownAvatars;
};
