#pragma once

#include "framework/presentation/language/QNLanguageType.h"
#include "framework/presentation/layout/QNResolutionType.h"

#include <concepts>
#include <cstdint>
#include <initializer_list>

struct LanguageValue;

// Some of the game's languages: `Zh | Zht | Ja`.
class Languages {
public:
    constexpr Languages() = default;
    constexpr explicit Languages(quarn2d::QNLanguageType language) : bits(1u << static_cast<int>(language)) {}

    constexpr Languages operator|(Languages other) const {
        other.bits |= bits;
        return other;
    }
    constexpr bool contains(quarn2d::QNLanguageType language) const { return bits & Languages(language).bits; }
    // Their value in a Fit.
    constexpr LanguageValue operator()(float value) const;

private:
    std::uint32_t bits = 0;
};

struct LanguageValue {
    Languages languages;
    float value = 0;
};
constexpr LanguageValue Languages::operator()(float value) const { return {*this, value}; }

inline constexpr Languages En{quarn2d::QNLanguageType::English};
inline constexpr Languages Zh{quarn2d::QNLanguageType::SimplifiedChinese};
inline constexpr Languages Zht{quarn2d::QNLanguageType::TraditionalChinese};
inline constexpr Languages Fr{quarn2d::QNLanguageType::French};
inline constexpr Languages It{quarn2d::QNLanguageType::Italian};
inline constexpr Languages De{quarn2d::QNLanguageType::German};
inline constexpr Languages Es{quarn2d::QNLanguageType::Spanish};
inline constexpr Languages Ru{quarn2d::QNLanguageType::Russian};
inline constexpr Languages Ko{quarn2d::QNLanguageType::Korean};
inline constexpr Languages Ja{quarn2d::QNLanguageType::Japanese};
inline constexpr Languages Pt{quarn2d::QNLanguageType::Portuguese};
inline constexpr Languages Tr{quarn2d::QNLanguageType::Turkish};
inline constexpr Languages Th{quarn2d::QNLanguageType::Thai};
inline constexpr Languages Vi{quarn2d::QNLanguageType::Vietnamese};
inline constexpr Languages Id{quarn2d::QNLanguageType::Indonesian};
inline constexpr Languages Chinese = Zh | Zht;
inline constexpr Languages Cjk = Zh | Zht | Ja | Ko;

// Whether the game speaks one of them now.
bool speaks(Languages languages);

// A number that may differ by language. Any plain number is one that does not.
//
//     constexpr Fit kSize(102, Cjk(90), De(95), (Ru | Vi)(85));
//     constexpr Fit kLongerWordSize(kSize, Ru(77));
//
// It is read when it is used, so that a constant follows a change of language. Of two values for one language the later
// counts.
class Fit {
public:
    constexpr Fit() = default;
    constexpr Fit(float usual) : usual(usual) {}
    constexpr Fit(double usual) : usual(static_cast<float>(usual)) {}
    constexpr Fit(int usual) : usual(static_cast<float>(usual)) {}
    template <std::same_as<LanguageValue>... More>
    constexpr Fit(const Fit& others, const LanguageValue& first, const More&... more) : Fit(others) {
        for (const LanguageValue& exception : {first, more...}) exceptions[count++] = exception;
    }

    // For the language of the moment. A length still has to be `fitted`.
    float get() const;

private:
    // A constant with more does not compile.
    static constexpr int kMostExceptions = 20;

    float usual = 0;
    int count = 0;
    LanguageValue exceptions[kMostExceptions] = {};
};

// In design units.
float fitted(const Fit& length);

// A length that differs by the shape of the screen: that of the device's shape, or else of the nearest one given.
//
//     byShape({{quarn2d::R1620x2160, 700}, {quarn2d::R1620x2880, 716}})
struct ShapeLength {
    quarn2d::QNResolutionType shape;
    float length;
};
float byShape(std::initializer_list<ShapeLength> lengths);
