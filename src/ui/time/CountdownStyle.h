#pragma once

#include "ui/time/CountdownType.h"
#include "ui/words/Texts.h"

// All that makes one countdown badge look unlike another. Lengths are pixels of the layout, offsets count from the
// middle of the badge, and a transparent outline or shadow is none.
struct CountdownStyle {
    struct Frame {
        Size size;
        // Null for none.
        const char* background;
        Vec2 backgroundOffset;
        Vec2 clockOffset;
        // 0 when the clock is a still picture.
        float clockScale;
    };
    struct Time {
        // The folder of the digits' pictures.
        const char* digits;
        Vec2 offset;
        float scale;
        // Between the characters of the clock, and of the numbers of days and hours.
        float clockSpacing;
        float digitSpacing;
        // Of days and hours, before scaling.
        float maxWidth;
        const TextStyle& unit;
    };
    struct FinishedText {
        Fit size;
        Vec2 offset;
        float scale;
        Color4 color;
        Color4 outline = kNoColor;
        Color4 shadow = kNoColor;

        TextStyle getTextStyle() const;
    };

    CountdownType type;
    Frame frame;
    Time time;
    FinishedText finished;

    static const CountdownStyle& of(CountdownType type);
    bool isLight() const;
};
