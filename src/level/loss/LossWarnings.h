#pragma once

#include <optional>
#include <vector>

class GameData;

// What a player is told before giving up a level.
enum class BubbleContent {
    CollectCount = 1,
    // The level's items would fill a stage.
    CollectProgress,
    RoyalGift,
    MagicGift,
    BoatRace,
    KnightRace,
    DungeonQuest,
    // Two events in one sentence.
    StreakWithCount,
    RaceWithStreak,
    LevelRewards = 11,
    DungeonWithStreak,
    // The level's rewards while flowers are among them.
    SnowRewards,
    // Two events side by side.
    CollectAndStreak,
    CollectAndRace,
    CollectAndDungeon,
    StreakAndRace,
    StreakAndDungeon,
    RaceAndDungeon,
};

// What is lost with a play.
struct Stakes {
    // Without a play, only the streak can be.
    static Stakes of(const GameData* play);

    // At most three, in the order in which they are shown.
    std::vector<BubbleContent> warnings() const;

    bool mainLevel = false;
    bool flowers = false;
    bool dungeon = false;
    std::optional<BubbleContent> streak = {};
    std::optional<BubbleContent> race = {};
    bool collected = false;
    bool fillsStage = false;
};
