#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "ui/time/CountdownType.h"

#include <array>

// All that makes one countdown badge look unlike another. Lengths are pixels of the layout, offsets count from the
// middle of the badge, and a transparent outline or shadow is none.
struct CountdownStyle {
    // A number for each of the languages that the texts are fitted to. All others take the English one, the first.
    using ByLanguage = std::array<float, 13>;
    static float inGameLanguage(const ByLanguage& numbers);

    struct Frame {
        Size size;
        // Null for none.
        const char* background;
        Vec2 backgroundOffset;
        Vec2 clockOffset;
        // 0 when the clock is a still picture.
        float clockScale;
    };
    struct UnitText {
        ByLanguage fontSize;
        Color4 color;
        Color4 outline;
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
        const UnitText& unit;
    };
    struct FinishedText {
        ByLanguage fontSize;
        Vec2 offset;
        float scale;
        Color4 color;
        Color4 outline;
        Color4 shadow;
    };

    const Frame& frame;
    const Time& time;
    const FinishedText& finished;

    static CountdownStyle of(CountdownType type);
    bool isLight() const;
};
