#pragma once

// The armatures, and the resources that each of them needs.
enum class UIAnimationID : int {
    None,
    StoreVideoCoin,
    MapItemLight,
    DailyTomorrowAni,
    RewardStarsExplode,
    LevelBeginAni,
    LevelBoosterAni,
};
enum class UIAnimationRes : int {};

enum class UIAnimationParticle : int {
    None,
    DailyStar,
    SpinRewardLight,
    RewardStarsTail,
    LuckySpinProgressLight,
    PortalIdle,
    PortalEnter,
    GiftLight,
    SkinLightSmall,
    SkinLightMedium,
    SkinLightLarge,
    ToolSelect,
    LivesStoreLight1,
    LivesStoreLight2,
};
