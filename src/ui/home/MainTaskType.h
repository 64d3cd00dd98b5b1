#pragma once

// The pop-ups of the home screens. MainTaskFactory has the order in which they come.
enum class MainTaskType : int {
    Transactions = 2,
    NewRoom,
    DownloadMainRoom,
    UpdateAlert,
    UpdateRewardAlert,
    GuideMap,
    GuideRoom,
    GuideSnow,
    NewSnow = 21,

    // What levels have earned.
    Collect = 50,
    ChallengeBox,
    StreakWin,
    PiggyBank,
    RaceChallenge,
    DungeonQuestMain,
    DailyMissions,
    LockedGarden,
    SnowReward,

    // What has opened, or is due today.
    DailyBonus = 100,
    OutOfLives,
    CollectUnlock,
    StreakWinUnlock,
    RaceChallengeUnlock,
    GoldPass,
    DungeonQuestStart,
    DailyMissionsAlert,
    MergeStoreUnlock,
    MergeBookUnlock,

    // Offers.
    SpecialOffer = 150,
    LuckySpin,
    PiggyBankAlert,
    ChristmasOffer,
    LunarNewYearOffer,
    ValentineOffer,
    HolidaySaleBuyAll,
    HolidaySaleOneAddTwo,
    CouponCoin,
    CouponMoney,

    DeepLink = 201,
    UserRate,
    UMPConsent,
    ATTConsent,
    RaceChallengeClaim = 301,
    MergeAreaRewards = 351,
    PayLandUnlock,
};
