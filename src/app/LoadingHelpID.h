#pragma once

class Level;
class SceneParam;

// The tip on the loading cover. Those about levels are numbered like the first levels, which teach the same things.
enum class LoadingHelpID {
    Level1 = 1,
    Level2,
    Level3,
    Level4,
    Level5,
    Merge1,
    Merge2,
    Merge3,
    Merge4,
    MergeDiamond,
    Merge5,
    Merge6,
    MergeStore,
    MergeLevelBox,
    Merge7,
    SnowRoom,
};

// Draws one that fits where the player is going and gives away nothing that is still to come. The level is the one
// ahead or the one just left; both may be null.
LoadingHelpID chooseLoadingHelp(const SceneParam* param, const Level* level);
