#pragma once

// A key of a configuration file, and the name of the source that its value is authored in.
struct ConfigSection {
    const char* key;
    const char* source;
};
inline constexpr ConfigSection kConfigSections[] = {
    {"iap", "IAP/Product"},
    {"prop", "Prop/Prop"},
    {"daily", "Daily/DailyBonus"},
    {"spin", "Spin/LuckySpin"},
    {"playOn", "PlayOn/PlayOn"},
    {"story", "Story/Story"},
    {"levelGuide", "Guide/LevelGuide"},
    {"levelGuide_B", "Guide/LevelGuide_B"},
    {"roomGuide", "Guide/RoomGuide"},
    {"TreasureChallenge", "TreasureChallenge/TreasureChallenge"},
    {"CupChallenge", "TreasureChallenge/CupChallenge"},
    {"RedCollect", "TreasureCollect/RedCollect"},
    {"SingleCollect", "TreasureCollect/SingleCollect"},
    {"Avatar", "Avatar/Avatar"},
    {"Frame", "Avatar/Frame"},
    {"PiggyBank", "PiggyBank/PiggyBank"},
};
inline constexpr ConfigSection kStreakWinSections[] = {{"1", "StreakWin/RoyalGift"}, {"2", "StreakWin/MagicGift"}};
