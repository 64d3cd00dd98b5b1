#pragma once

#include <string>

class GameData;
class Node;

// Draws what would be lost with a play, for the bubble that warns of it.
struct LossPictures {
    enum class Piece { None, Collected, CollectBar, Streak, StreakFall, Race, Dungeon, Rewards, RewardsWithFlowers };

    static constexpr const char* kCross = "Alert/AlertBG/Close4.webp";
    static constexpr const char* kBoat = "RaceChallenge/Boat.webp";
    static constexpr const char* kKnight = "RaceChallenge/Knight.webp";

    // Null for none.
    Node* make(Piece piece) const;
    // The event that a piece stands for, in the player's language.
    std::string nameOf(Piece piece) const;

    bool isOneShot() const;
    bool collectsGlints() const;

    // Without one there are only the streak's pieces.
    const GameData* play = nullptr;
};
