#pragma once

enum class UIAnimationID : int {
    None,
    StoreVideoCoin,
    MapItemLight,
    DailyTomorrowAni,
    RewardStarsExplode,
    LevelBeginAni,
    LevelBoosterAni,
};
// What an armature needs to be loaded goes by the same number.
using UIAnimationRes = UIAnimationID;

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
