/*
 * Maps a difficulty to the rewards of a win and its weight in live events, as a table that can be
 * evaluated at compile time.
 */
#pragma once

#include "puzzle/model/kinds/LevelDifficulty.h"
#include "puzzle/model/play/LevelRewards.h"

// What a win is worth at a difficulty.
struct LevelPay {
    // The rows below fill these fields by position, so reordering them would silently swap
    // amounts.
    int coins = 0;
    int money = 0;
    int crowns = 0;
    int chests = kLevelRewardChests;
    int eventMultiple = 1;

    static constexpr LevelPay of(LevelDifficulty difficulty) {
        switch (difficulty) {
        case LevelDifficulty::Normal:
            // Chests and event multiple are left to their defaults, so a normal win counts once.
            return {kLevelRewardCoinsNormal, kLevelRewardMoneyNormal, kLevelRewardCrown};
        case LevelDifficulty::Hard:
            return {kLevelRewardCoinsHard, kLevelRewardMoneyHard, kLevelRewardCrown, kLevelRewardChests,
                    kMultipleOfHard};
        case LevelDifficulty::SuperHard:
            return {kLevelRewardCoinsSuper, kLevelRewardMoneySuper, kLevelRewardCrown, kLevelRewardChests,
                    kMultipleOfSuperHard};
        case LevelDifficulty::OneShot:
            return {kLevelRewardCoinsOneShot, kLevelRewardMoneyOneShot, kLevelRewardCrownOneShot,
                    kLevelRewardChestsOneShot, kMultipleOfOneShot};
        }
        // A value outside the enum pays no coins, money or crowns, but keeps the default chests.
        return {};
    }
};
