#pragma once

#include "sample/art/Art.h"

// What the offers are shown on.

inline constexpr Ink kGoldInk{kYellow, rgb(0x9a4a05)};

// A coloured panel in a golden frame, strewn with a sign.
Drawing patterned(const Tone& tone, const Shape& sign, float corner = 70, const Tone& frame = kGold);

// The background of an offer's dialog. Heights count from its middle.
struct Stall {
    Tone tone;
    Shape sign;
    float width;
    float top;
    float bottom;
    Tone bannerTone;
    Vec2 bannerAt;
    float bannerWidth = 1200;
    Drawing more = blank();
    float bannerHeight = 220;

    void addAs(Content& content, const std::string& file) const;
};

// An offer's tall card, with its title on a plate so far above the middle.
Drawing poster(const Tone& tone, const Shape& sign, const Size& size, float titleY, const Tone& plate,
               float plateShare = 0.21f);
// A pack: a coloured head for its coins over a cream sheet, which leaves so much room above and below.
Drawing packCard(const Tone& tone, float head, float foot, const Tone& sheet = kCream);
