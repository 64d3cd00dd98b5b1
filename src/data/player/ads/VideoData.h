#pragma once

#include "data/saves/SavedData.h"

// Counts the rewarded videos of a day: for lives, for coins, and after a won level. A count starts again when it is
// first used after midnight. Cool times are in seconds.
class VideoData : public SavedData {
public:
    // Whether the player is far enough for videos.
    bool isOpen() const;
    // Whether the screens offer them: ads must also work on this device, and a video must have arrived once.
    bool areVideosOffered() const;
    bool getIsOldUserBefore1_4_0() const { return oldUser; }
    void setIsOldUserBefore1_4_0(bool old) { change(oldUser, old); }

    void updateLivesStore() { restartOnNewDay(livesStore); }
    void livesStoreWatchSuccess() { watch(livesStore); }
    int livesStoreRemain();
    int getLivesStoreCoolTime() const;
    bool shouldRemindLivesVideo() { return livesStoreRemain() > 0; }
    int getLivesStoreWatched() const { return livesStore.num; }
    double getLivesStoreWatchedTime() const { return livesStore.lastTime; }

    void updateCoinStore();
    void coinStoreWatchSuccess();
    // A video that doubles the free coins counts apart, but starts the same cool time.
    void coinStoreDoubleWatchSuccess();
    int coinStoreRemain();
    int getCoinStoreCoolTime();
    bool shouldRemindCoinStoreVideo() { return coinStoreRemain() > 0 && getCoinStoreCoolTime() <= 0; }
    static int getCoinStoreRewardNum();
    int getCoinStoreWatched() const { return coinStore.num; }
    int getCoinStoreDoubleWatched() const { return doubleCoinNum; }
    double getCoinStoreWatchedTime() const { return coinStore.lastTime; }

    void updateLevelCompleted() { restartOnNewDay(levelCompleted); }
    void levelCompletedWatchSuccess();
    int levelCompletedRemain();
    int getLevelCompletedWatched() const { return levelCompleted.num; }
    double getLevelCompletedWatchedTime() const { return levelCompleted.lastTime; }

    bool isDefaultValue() override;

protected:
    void describe(SavedFields& fields) override;

private:
    // The videos of the day on which the last one was watched.
    struct Watched {
        int num = 0;
        double lastTime = 0;

        int remaining(int limit) const { return std::max(0, cappedDifference(limit, num)); }
    };

    bool restartOnNewDay(Watched& watched);
    void watch(Watched& watched);

    Watched livesStore;
    Watched coinStore;
    int doubleCoinNum = 0;
    Watched levelCompleted;
    bool oldUser = false;
};
