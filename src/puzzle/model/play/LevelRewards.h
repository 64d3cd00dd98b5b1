#pragma once

// What a won level pays.
inline constexpr int kLevelRewardCoinsNormal = 10;
inline constexpr int kLevelRewardCoinsHard = 30;
inline constexpr int kLevelRewardCoinsSuper = 50;
inline constexpr int kLevelRewardCoinsOneShot = 100;
inline constexpr int kLevelRewardMoneyNormal = 10;
inline constexpr int kLevelRewardMoneyHard = 30;
inline constexpr int kLevelRewardMoneySuper = 50;
inline constexpr int kLevelRewardMoneyOneShot = 100;
inline constexpr int kLevelRewardCrown = 1;
inline constexpr int kLevelRewardCrownOneShot = 3;
inline constexpr int kLevelRewardChests = 1;
inline constexpr int kLevelRewardChestsOneShot = 3;
inline constexpr int kLevelRewardFlowerNormal = 1;
inline constexpr int kLevelRewardFlowerFirstTry = 3;

// Coins for each bomb that is left at the end, under the old rule.
inline constexpr int kExtraCoinRainbow = 5;
inline constexpr int kExtraCoinArea = 3;
inline constexpr int kExtraCoinRowCol = 2;
inline constexpr int kExtraCoinSingle = 1;

// How many times a level counts in live events.
inline constexpr int kMultipleOfHard = 2;
inline constexpr int kMultipleOfSuperHard = 3;
inline constexpr int kMultipleOfOneShot = 5;
