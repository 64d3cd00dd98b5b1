#pragma once

#include "data/events/race/RaceChallengeType.h"
#include "ui/dialogs/Frame.h"
#include "ui/time/CountdownType.h"

#include <span>

enum class UISpineFileID : int;

// All in which the boards of the two races differ. Places count from the board's middle.
struct RaceBoardLook {
    struct Message {
        Fit size;
        Fit y;
    };
    // A flag is dropped from so far above its place, and bounces.
    struct FlagDrop {
        struct Bounce {
            float time;
            float rise;
        };

        float comesAfter;
        float from;
        std::span<const Bounce> bounces;
        float floatsAfter = 0;
    };
    struct Flag {
        Vec2 at;
        FlagDrop drop;
    };
    struct Lane {
        float avatarY;
        float racerY;
    };

    RaceChallengeType type;
    Frame::Background background;
    UISpineFileID racerFile;
    const char* closeFrame;
    Vec2 closeAt;
    const char* helpFrame;
    Vec2 helpAt;
    Fit titleSize;
    Fit titleY;
    CountdownType countdown;
    Vec2 countdownAt;
    float buttonY;

    const char* runningKey;
    float messageWrap;
    Message running, won, claimed, lost;

    // Of a racer without levels, of one with all on a straight scale, and of one that has crossed the line.
    float startX, fullCourseX, finishX;
    float avatarX;
    Lane lanes[5];
    Flag startFlag, finishFlag;
    bool flagsFloat;

    int winningPlaces;
    // On a track 0; each further one lies lower by the gap.
    Vec2 boxAt;
    float boxGap;
};
