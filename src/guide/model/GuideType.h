#pragma once

// What a step of a tutorial asks the player to do.
enum class GuideType : int {
    None,
    Swap,
    TapBomb,
    Talk,
    SelectTool,
    UseTool,
    SelectBooster,
    PressBuildIcon,
    OpenSkinSelector,
    RoomTalk,
    PressPlay,
    SelectSkin,
    // A swap with the move hint shown, without darkness or talk.
    FreeSwap,
    // Two talks about parts of the dialog that begins a level.
    TalkAboutGoals,
    TalkAboutOneShot,
    PressGarden,
    PressCastle,
    PressMainBubble,
    PressLevelBox,
    OpenLevelBox,
    Merge,
    MergeDiamond,
    PressHammer,
    PressBuildStar,
    UnlockArea = 25,
    PressSnowBuildIcon,
};

// What a step waits for before it is shown.
enum class GuideStepTrigger : int {
    AtOnce,
    CollectFinished,
    SlotBuilt,
    DesignClosed,
    LevelBoxEmptied,
    BuildStarLanded,
    Merged = 7,
};

// Where the guide stands while she talks.
enum class GuideGirlPos : int { Bottom, Top, Center };

// How a touch on one of a step's cells reaches the board.
enum class GuideTouchType : int {
    Forward,
    PassThrough,
    // As `Forward`, but the cell touched first takes no second touch.
    ForwardOnce,
};

enum class GuideHandType : int {
    None,
    // From the step's first cell to its second; a double tap when it has only one.
    MoveOrDoubleTap,
    Tap,
};
