#pragma once

// The classes of screens: the folder in which the game looks for their pictures, and their pixels for each unit of the
// layout that is 1620 high.
struct ScreenClass {
    const char* folder;
    float pixelsPerUnit;
};

inline constexpr ScreenClass kScreen720{"720P/", 720 / 1620.0f};
inline constexpr ScreenClass kScreen1080{"1080P/", 1080 / 1620.0f};
// Every class looks here last.
inline constexpr ScreenClass kShared480{"480P-R/", 480 / 1620.0f};
inline constexpr ScreenClass kScreenClasses[] = {kScreen720, kScreen1080};

// Of the units in which the engine measures, in which armatures are described.
inline constexpr float kDesignUnit = 3.375f;
