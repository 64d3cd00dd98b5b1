#pragma once

#include <cstdint>

struct Color3 {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;

    constexpr bool operator==(const Color3&) const = default;

    static const Color3 White;
    static const Color3 Black;
};

struct Color4 {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;
    std::uint8_t a = 255;

    constexpr Color4() = default;
    constexpr Color4(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    explicit constexpr Color4(const Color3& color, std::uint8_t a = 255) : r(color.r), g(color.g), b(color.b), a(a) {}

    // The colour as pictures hold it, multiplied by its alpha.
    static constexpr Color4 premultiplied(const Color3& color, std::uint8_t a) {
        return {scaled(color.r, a), scaled(color.g, a), scaled(color.b, a), a};
    }
    constexpr Color4 premultiplied() const { return premultiplied(rgb(), a); }
    // Each channel by that of the other, 255 standing for one.
    constexpr Color4 operator*(const Color4& other) const {
        return {scaled(r, other.r), scaled(g, other.g), scaled(b, other.b), scaled(a, other.a)};
    }

    constexpr bool operator==(const Color4&) const = default;
    constexpr Color3 rgb() const { return {r, g, b}; }

    static const Color4 White;
    static const Color4 Black;

private:
    static constexpr std::uint8_t scaled(std::uint8_t channel, std::uint8_t a) {
        return static_cast<std::uint8_t>((channel * a + 127) / 255);
    }
};

// Channels from 0 to 1.
struct Color4F {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr Color4F() = default;
    constexpr Color4F(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    explicit constexpr Color4F(const Color4& color)
        : r(color.r / 255.0f), g(color.g / 255.0f), b(color.b / 255.0f), a(color.a / 255.0f) {}
    explicit constexpr Color4F(const Color3& color, float a = 1)
        : r(color.r / 255.0f), g(color.g / 255.0f), b(color.b / 255.0f), a(a) {}

    constexpr bool operator==(const Color4F&) const = default;
    constexpr Color4F operator*(const Color4F& other) const {
        return {r * other.r, g * other.g, b * other.b, a * other.a};
    }
    // As pictures hold their colours.
    constexpr Color4F premultiplied() const { return {r * a, g * a, b * a, a}; }
    // The same without its cover: light that adds to what lies below, drawn in one call with plain pictures.
    constexpr Color4F light() const { return {r * a, g * a, b * a, 0}; }
    // Channels outside 0 to 1 are cut.
    constexpr Color4 bytes() const { return {byte(r), byte(g), byte(b), byte(a)}; }

private:
    static constexpr std::uint8_t byte(float channel) {
        return static_cast<std::uint8_t>((channel < 0 ? 0 : channel > 1 ? 1 : channel) * 255 + 0.5f);
    }
};

inline constexpr Color3 Color3::White{255, 255, 255};
inline constexpr Color3 Color3::Black{0, 0, 0};
inline constexpr Color4 Color4::White{255, 255, 255, 255};
inline constexpr Color4 Color4::Black{0, 0, 0, 255};

// The factors of the source and of what is already drawn, with the values that OpenGL gives them. They are named for
// straight colours; the renderer fits them to pictures, whose colours are premultiplied.
enum class BlendFactor : unsigned {
    Zero = 0,
    One = 1,
    SourceColor = 0x0300,
    OneMinusSourceColor = 0x0301,
    SourceAlpha = 0x0302,
    OneMinusSourceAlpha = 0x0303,
    DestinationAlpha = 0x0304,
    OneMinusDestinationAlpha = 0x0305,
    DestinationColor = 0x0306,
    OneMinusDestinationColor = 0x0307,
};

struct Blend {
    BlendFactor source = BlendFactor::One;
    BlendFactor destination = BlendFactor::OneMinusSourceAlpha;

    constexpr bool operator==(const Blend&) const = default;

    static const Blend Premultiplied;
    static const Blend Straight;
    static const Blend Additive;
};

inline constexpr Blend Blend::Premultiplied{BlendFactor::One, BlendFactor::OneMinusSourceAlpha};
inline constexpr Blend Blend::Straight{BlendFactor::SourceAlpha, BlendFactor::OneMinusSourceAlpha};
inline constexpr Blend Blend::Additive{BlendFactor::SourceAlpha, BlendFactor::One};
