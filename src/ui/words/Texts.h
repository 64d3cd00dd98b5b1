#pragma once

#include "framework/presentation/QNLabelSpriteFrame.h"
#include "ui/labels/LabelExt.h"
#include "ui/util/UIText.h"
#include "ui/words/Placing.h"

#include <string>

// The font of numbers that look the same in every language.
inline constexpr const char* kNumberFont = "Font/PoetsenOne.ttf";
inline constexpr Color4 kNoColor(0, 0, 0, 0);

// How a text looks. What is not given is left out.
//
//     constexpr TextStyle kMessage{.size = 95, .color = {213, 114, 61}, .shadow = {Color4::White, {2, -2}}};
struct TextStyle {
    struct Gradient {
        Color4 top = kNoColor;
        Color4 bottom = kNoColor;
    };
    struct Outline {
        Color4 color = kNoColor;
        float width = 0;
        // Otherwise it is cut to whole design units.
        bool exact = false;
    };
    struct Shadow {
        Color4 color = kNoColor;
        Vec2 offset = {};
    };

    // Without one, that of the player's language.
    const char* font = nullptr;
    Fit size = {};
    Color4 color = {};
    Gradient gradient = {};
    Outline outline = {};
    Shadow shadow = {};
    // The longest line.
    Fit wrap = {};
    Fit lineSpacing = {};
    TextHAlignment align = TextHAlignment::Center;
    // A text that is wider shrinks, also after a change.
    Fit maxWidth = {};

    // The same style, but for one thing.
    template <class T> constexpr TextStyle with(T TextStyle::*field, const T& value) const {
        TextStyle style = *this;
        style.*field = value;
        return style;
    }
    constexpr TextStyle sized(const Fit& value) const { return with(&TextStyle::size, value); }
    constexpr TextStyle colored(const Color4& value) const { return with(&TextStyle::color, value); }
    constexpr TextStyle inFont(const char* value) const { return with(&TextStyle::font, value); }
    constexpr TextStyle wrapped(const Fit& width, const Fit& spacing = {}) const {
        return with(&TextStyle::wrap, width).with(&TextStyle::lineSpacing, spacing);
    }
};

// White, with an outline and a shadow in one colour: the captions of buttons, and most titles.
constexpr TextStyle edged(const Fit& size, const Color4& edge, float width, const Vec2& shadowOffset) {
    return {.size = size, .outline = {edge, width}, .shadow = {edge, shadowOffset}};
}

// The text of a key, in the player's language. Like all labels here it is never null.
LabelExt* text(const std::string& key, const TextStyle& style);
// The same with a number in the place of its "{0}".
LabelExt* text(const std::string& key, int number, const TextStyle& style);
// A text as it stands.
LabelExt* literal(const std::string& string, const TextStyle& style);
// Gives a label another look, or the font and the numbers of a new language.
void restyle(LabelExt* label, const TextStyle& style);
// Draws the line under a text that can be tapped.
void underlineLink(LabelExt* label);

// How a text in hand-drawn characters looks: "7" is the frame `path` + "7.png".
struct DigitStyle {
    const char* path = "";
    // More room after each character, or less.
    float spacing = 0;
    // Of a blank; with 0 that of the widest character before it.
    float spaceWidth = 0;
};

using Digits = quarn2d::QNLabelSpriteFrame;
Digits* digits(const std::string& string, const DigitStyle& style);
Digits* digits(int number, const DigitStyle& style);

// A text in a bitmap font, as prices are.
Label* bitmapText(const std::string& string, const std::string& font, float kerning = 0);
