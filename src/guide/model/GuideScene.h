#pragma once

// The tutorials outside the levels. Configuration and saves hold the numbers.
enum class GuideScene : int {
    None,
    Booster1,
    Booster2,
    Booster3,
    BuildRoom,
    StartLevel,
    OneShotLevel,
    MergeLevelBox,
    MergeUnlockArea,
    MergeMainBubble,
    BuildGarden,
    OpenCastle,
    BackToGarden,
    EnterGarden,
    MergeDiamond,
    BuildSnowRoom,
    StartLevelFromSnowRoom,
};
