#pragma once

#include "engine/base/Color.h"

// All colours of the sample content: an evening in a garden. Shades lean towards violet, lights towards cream.

constexpr Color4F rgb(unsigned color, float alpha = 1) {
    return {(color >> 16 & 255) / 255.0f, (color >> 8 & 255) / 255.0f, (color & 255) / 255.0f, alpha};
}

constexpr Color4F mix(const Color4F& from, const Color4F& to, float progress) {
    return {from.r + (to.r - from.r) * progress, from.g + (to.g - from.g) * progress,
            from.b + (to.b - from.b) * progress, from.a + (to.a - from.a) * progress};
}

constexpr Color4F faded(const Color4F& color, float alpha) { return {color.r, color.g, color.b, color.a * alpha}; }

inline constexpr Color4F kLight = rgb(0xfffaf0);
inline constexpr Color4F kShade = rgb(0x2b1650);
inline constexpr Color4F kClear = rgb(0, 0);

// One material: where the light falls, by itself, and in its own shade.
struct Tone {
    Color4F light;
    Color4F base;
    Color4F deep;
};

// For a colour that the palette lacks.
constexpr Tone toneOf(unsigned color) {
    return {mix(rgb(color), kLight, 0.5f), rgb(color), mix(rgb(color), kShade, 0.45f)};
}
constexpr Tone lighter(const Tone& tone) { return {mix(tone.light, kLight, 0.55f), tone.light, tone.base}; }
constexpr Tone darker(const Tone& tone) {
    return {tone.base, mix(tone.base, tone.deep, 0.7f), mix(tone.deep, kShade, 0.4f)};
}

inline constexpr Tone kRed{rgb(0xff8b8b), rgb(0xf23d5c), rgb(0xa8174a)};
inline constexpr Tone kOrange{rgb(0xffc46b), rgb(0xff8a2b), rgb(0xc44a12)};
inline constexpr Tone kYellow{rgb(0xfff3a0), rgb(0xffcf33), rgb(0xd98510)};
inline constexpr Tone kGreen{rgb(0xb4f27a), rgb(0x4fc64a), rgb(0x147a4a)};
inline constexpr Tone kCyan{rgb(0xb8fff0), rgb(0x35dfcf), rgb(0x0e8c98)};
inline constexpr Tone kBlue{rgb(0x8cdcff), rgb(0x2f96f5), rgb(0x1a4cb8)};
inline constexpr Tone kPurple{rgb(0xe7a8ff), rgb(0xa855f0), rgb(0x5c22ac)};
inline constexpr Tone kPink{rgb(0xffc4dc), rgb(0xff7fae), rgb(0xc23a7c)};

inline constexpr Tone kWhite{rgb(0xffffff), rgb(0xfbf8ff), rgb(0xb4a8d4)};
inline constexpr Tone kCream{rgb(0xfffdf4), rgb(0xffeccf), rgb(0xe2b48c)};
inline constexpr Tone kSand{rgb(0xffedcc), rgb(0xf6d6a6), rgb(0xcf9c68)};
inline constexpr Tone kWood{rgb(0xe0a268), rgb(0xb06a3c), rgb(0x6b3428)};
inline constexpr Tone kBrown{rgb(0xa5704f), rgb(0x74432f), rgb(0x44231f)};
inline constexpr Tone kGold{rgb(0xfff0a8), rgb(0xffc53d), rgb(0xc0701a)};
inline constexpr Tone kSilver{rgb(0xffffff), rgb(0xcfd8ea), rgb(0x74809f)};
inline constexpr Tone kBronze{rgb(0xffcfa0), rgb(0xdb8a4e), rgb(0x8c4726)};
inline constexpr Tone kIce{rgb(0xf4fdff), rgb(0xbfe9ff), rgb(0x62a4dc)};
inline constexpr Tone kGrey{rgb(0xd4cde4), rgb(0xa49bbd), rgb(0x6c6289)};
inline constexpr Tone kPlum{rgb(0x8a6ad0), rgb(0x5d3fa8), rgb(0x38206f)};
inline constexpr Tone kNight{rgb(0x6c64a0), rgb(0x3a3168), rgb(0x1d1540)};
inline constexpr Tone kSkin{rgb(0xffeadb), rgb(0xffd2b3), rgb(0xd98f74)};

// The board's colours 1 to 6.
constexpr Tone gemTone(int color) {
    constexpr Tone kTones[] = {kRed, kGreen, kYellow, kBlue, kPurple, kCyan};
    return kTones[color - 1];
}

// A level's look: 0 normal, 1 hard, 2 super hard, 3 one-shot.
constexpr Tone difficultyTone(int difficulty) {
    constexpr Tone kTones[] = {kBlue, kPurple, kRed, kNight};
    return kTones[difficulty];
}

// What a shape is filled with: one colour, or two that run into each other from its top to its bottom.
struct Paint {
    constexpr Paint(const Color4F& color) : top(color), bottom(color) {}
    constexpr Paint(const Color4F& top, const Color4F& bottom) : top(top), bottom(bottom) {}
    constexpr Paint(const Tone& tone) : top(tone.light), bottom(tone.base) {}

    Color4F top;
    Color4F bottom;
};

// How painted letters look.
struct Ink {
    Paint face = kWhite;
    Color4F rim = kClear;
};

// On green buttons.
inline constexpr Ink kPriceInk{kWhite, rgb(0x009100)};
