#pragma once

#include "engine/base/Color.h"

constexpr Color4F colorOf(unsigned rgb, float alpha = 1) {
    return {(rgb >> 16 & 255) / 255.0f, (rgb >> 8 & 255) / 255.0f, (rgb & 255) / 255.0f, alpha};
}

constexpr Color4F mix(const Color4F& from, const Color4F& to, float progress) {
    return {from.r + (to.r - from.r) * progress, from.g + (to.g - from.g) * progress,
            from.b + (to.b - from.b) * progress, from.a + (to.a - from.a) * progress};
}

constexpr Color4F faded(const Color4F& color, float alpha) { return {color.r, color.g, color.b, color.a * alpha}; }

// One material: where the light falls, by itself, and in its own shade.
struct Tone {
    Color4F light;
    Color4F base;
    Color4F deep;
};

// All colours of the sample content: an evening in a garden. Shades lean towards violet, lights towards cream.
namespace palette {

inline constexpr Color4F kLight = colorOf(0xfffaf0);
inline constexpr Color4F kShade = colorOf(0x2b1650);

inline constexpr Tone kRed{colorOf(0xff8b8b), colorOf(0xf23d5c), colorOf(0xa8174a)};
inline constexpr Tone kOrange{colorOf(0xffc46b), colorOf(0xff8a2b), colorOf(0xc44a12)};
inline constexpr Tone kYellow{colorOf(0xfff3a0), colorOf(0xffcf33), colorOf(0xd98510)};
inline constexpr Tone kGreen{colorOf(0xb4f27a), colorOf(0x4fc64a), colorOf(0x147a4a)};
inline constexpr Tone kBlue{colorOf(0x8ce6ff), colorOf(0x2fa4f5), colorOf(0x1a50b8)};
inline constexpr Tone kPurple{colorOf(0xe7a8ff), colorOf(0xa855f0), colorOf(0x5c22ac)};
inline constexpr Tone kPink{colorOf(0xffc4dc), colorOf(0xff7fae), colorOf(0xc23a7c)};

inline constexpr Tone kCream{colorOf(0xfffdf4), colorOf(0xffeccf), colorOf(0xe2b48c)};
inline constexpr Tone kWood{colorOf(0xe0a268), colorOf(0xb06a3c), colorOf(0x6b3428)};
inline constexpr Tone kGold{colorOf(0xfff0a8), colorOf(0xffc53d), colorOf(0xc0701a)};
inline constexpr Tone kPlum{colorOf(0x8a6ad0), colorOf(0x5d3fa8), colorOf(0x38206f)};
inline constexpr Tone kGrey{colorOf(0xd4cde4), colorOf(0xa49bbd), colorOf(0x6c6289)};

// From the zenith to the horizon.
inline constexpr Color4F kSky[] = {colorOf(0x3b2d86), colorOf(0x7a4fb5), colorOf(0xe07fae), colorOf(0xffc2a1)};
// From the farthest to the nearest.
inline constexpr Tone kHills[] = {
    {colorOf(0xb579c4), colorOf(0x9a62b8), colorOf(0x7a4aa6)},
    {colorOf(0x7a62c0), colorOf(0x5f4aa8), colorOf(0x49388e)},
    {colorOf(0x4f9a8c), colorOf(0x2f6f7c), colorOf(0x2a3f6c)},
};

}
