/*
 * Builds the labels of screens from a style. text() looks up the string and hands it to literal(),
 * which makes the label, has restyle() apply the look and then sets the string. Style lengths pass
 * through fitted() on their way to a label, so styles are written in layout lengths.
 */
#include "ui/words/Texts.h"

#include "ui/util/LocalizeUtil.h"

#include <cmath>

namespace {

constexpr float kUnderline = 15;
constexpr float kThinUnderline = 6;
// Pixels.
constexpr float kLowScreen = 550;

// Alpha alone decides: kNoColor, with alpha 0, turns the gradient or the shadow off, while opaque
// black counts as given.
bool isGiven(const Color4& color) { return color.a > 0; }

// A fitted width of 3.7 becomes 3, or stays 3.7 when the outline is exact.
float widthOf(const TextStyle::Outline& outline) {
    return outline.exact ? fitted(outline.width) : std::trunc(fitted(outline.width));
}

}

LabelExt* text(const std::string& key, const TextStyle& style) { return literal(uiText(key), style); }

LabelExt* text(const std::string& key, int number, const TextStyle& style) {
    return literal(uiText(key, number), style);
}

LabelExt* literal(const std::string& string, const TextStyle& style) {
    LabelExt* label = make<LabelExt>();
    label->setOpacityCascading(true);
    restyle(label, style);
    label->setString(string);
    return label;
}

// The label may carry an earlier style, so a missing gradient or shadow is switched off and not
// just skipped.
void restyle(LabelExt* label, const TextStyle& style) {
    const float outline = widthOf(style.outline);
    label->setTTFConfig({style.font ? style.font : LocalizeUtil::getLocalizedUIFont(), fitted(style.size), outline});
    label->enableOutline(style.outline.color, outline);
    label->setTextColor(style.color);
    if (isGiven(style.gradient.top)) {
        label->enableVerticalGradient(style.gradient.top, style.gradient.bottom);
    } else {
        label->disableVerticalGradient();
    }
    if (isGiven(style.shadow.color)) {
        label->enableShadow(style.shadow.color, fitted(style.shadow.offset));
    } else {
        label->disableShadow();
    }
    label->setMaxLineWidth(fitted(style.wrap));
    label->setLineSpacing(fitted(style.lineSpacing));
    label->setAlignment(style.align, TextVAlignment::Center);
    label->setPerfectWidth(fitted(style.maxWidth));
}

void underlineLink(LabelExt* label) {
    const auto* device = quarn2d::QNResolutionManager::sharedInstance();
    // Once fitted, the width counts as pixels of the device.
    const float pixels = fitted(device->getSystemFrameSize().height < kLowScreen ? kThinUnderline : kUnderline);
    label->enableUnderline();
    // Dividing by the content scale turns pixels into design units: 15 pixels at a scale of 2 give
    // 7.5.
    label->setUnderlineWidth(pixels / device->getFitContentScale());
}

Digits* digits(const std::string& string, const DigitStyle& style) {
    Digits* label = Digits::create(string, style.path);
    label->setOpacityCascading(true);
    if (style.spacing != 0) label->setCharacterOffset(fitted(style.spacing, 0));
    if (style.spaceWidth != 0) label->setSpaceCharacterWidth(fitted(style.spaceWidth));
    return label;
}

Digits* digits(int number, const DigitStyle& style) { return digits(std::to_string(number), style); }

Label* bitmapText(const std::string& string, const std::string& font, float kerning) {
    Label* label = Label::createWithBMFont(font, string);
    // An empty label stands in when none could be made from the font, so the calls below have an
    // object to work on.
    if (!label) label = Label::create();
    label->setAdditionalKerning(fitted(kerning));
    label->setOpacityCascading(true);
    return label;
}
