#pragma once

// What the hole in a tutorial's darkness lies over. The overlay that runs the step knows the place and the scale.
enum class GuideMaskPos : int {
    None,
    FirstGoal,
    Hammer,
    CrossHammer,
    ColorHammer,
    Booster1,
    Booster2,
    Booster3,
    Crowns,
    BuildIcon,
    BuildItem,
    // Has the scale of the home buttons, and no place.
    HomeButton,
    PlayButton,
    GardenButton = 14,
    CastleButton,
    MainBubble,
    LevelBoxButton,
    LevelBoxTile,
    MergeTile,
    CloudLock,
    BuildStarTile,
    BuildHammer,
    // Has the scale of the map, and no place.
    Map,
    SnowBuildIcon,
};

enum class GuideMaskType : int { Circle, Capsule, Triangle };
