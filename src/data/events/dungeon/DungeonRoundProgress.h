#pragma once

#include "data/saves/SavedData.h"

#include <vector>

// The fate of the rivals in one round of the dungeon quest. How many survive, and in which level the others fall, is
// drawn at the start; what the player spends on playing on may make more of them fall, which raises the prize.
class DungeonRoundProgress : public SavedData {
public:
    explicit DungeonRoundProgress(quarn2d::QNCodingMark* mark) : SavedData(mark) {}
    DungeonRoundProgress(quarn2d::QNCodingMark* mark, int userLevel, int winNum);

    // The share of each survivor, of whom the player is one.
    static int getRewardCoinsWithPlayers(int survivors);
    int getFinalRewardCoins() const { return prizeWithRivals(finalOtherPlayers); }
    int getFinalOtherPlayers() const { return finalOtherPlayers; }

    int getRemainOtherPlayerNum(int levels) const;
    // Levels count from 1.
    int getFailOtherPlayerNumForLevel(int level) const;
    void addFailPlayerNumToLevel(int level, int count);

    void addPlayonCoins(int coins, int levelPassed);
    void addPlayonPurchaseUSD(float usd, int levelPassed);
    int getPlayonCoins() const { return playOnUsedCoins; }
    float getPlayonPurchaseUSD() const { return playOnPaidUSD; }

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    static int prizeWithRivals(int rivals);
    void initFinalPlayers(int userLevel, int winNum);
    void initFailLevels();
    void checkExtraRewards(int levelPassed, bool isPurchase, int amount);
    int countAffordableFalls(int amount) const;

    int finalOtherPlayers = 0;
    int initFinalOtherPlayers = 0;
    std::vector<int> failPlayersWithLevels;
    int playOnUsedCoins = 0;
    // These two leave out what was spent on draws that all came to nothing.
    int playOnUsedCoinsWithExtraRewards = 0;
    int playOnPaidTimesWithExtraRewards = 0;
    int playOnPaidTimes = 0;
    float playOnPaidUSD = 0;
};
