/*
 * Adds to the plain label a fit to a width, a vertical gradient and letters on an arc. The
 * factories hand makeLabel a set-up step; where that step is written here, it loads the font
 * before it gives the text, and a failure ends in null. A new text goes through setString, which
 * then refits the scale. The gradient swaps the program state of TTF labels, while the arc moves
 * the letters of the current layout and is lost with the next.
 */
#include "ui/labels/LabelExt.h"

#include "engine/render/ProgramState.h"
#include "engine/scene/Director.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "ui/effects/QNShaderManager.h"

#include <algorithm>
#include <cmath>

using quarn2d::QNLanguageManager;
using quarn2d::QNLanguageType;

namespace {

constexpr int kWidestBend = 100;
// An empty label has no width, hence a radius of 0; stopping below this limit keeps the angles
// from being divided by it.
constexpr float kLeastRadius = 0.1f;

// Where words are not parted by blanks.
bool breaksAnywhere(QNLanguageType language) {
    return language == QNLanguageType::SimplifiedChinese || language == QNLanguageType::TraditionalChinese ||
           language == QNLanguageType::Japanese;
}

}

LabelExt* LabelExt::createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                  float maxLineWidth, TextHAlignment horizontal, TextVAlignment vertical) {
    return makeLabel<LabelExt>(horizontal, vertical, [&](LabelExt& label) {
        return label.initWithTTFExt(text, fontFile, fontSize, maxLineWidth);
    });
}

LabelExt* LabelExt::createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                  const Size& dimensions, TextHAlignment horizontal, TextVAlignment vertical) {
    return makeLabel<LabelExt>(
        horizontal, vertical, [&](LabelExt& label) { return label.initWithTTF(text, fontFile, fontSize, dimensions); });
}

LabelExt* LabelExt::createWithTTF(const TTFConfig& config, const std::string& text, TextHAlignment horizontal,
                                  float maxLineWidth) {
    return makeLabel<LabelExt>(horizontal, TextVAlignment::Top,
                               [&](LabelExt& label) { return label.initWithTTFConfig(config, text, maxLineWidth); });
}

LabelExt* LabelExt::createWithBMFont(const std::string& fontFile, const std::string& text, TextHAlignment horizontal,
                                     float maxLineWidth, const Vec2& imageOffset) {
    return makeLabel<LabelExt>(horizontal, TextVAlignment::Top, [&](LabelExt& label) {
        if (!label.setBMFontFilePath(fontFile, imageOffset)) return false;
        label.setMaxLineWidth(maxLineWidth);
        label.setString(text);
        return true;
    });
}

LabelExt::LabelExt(TextHAlignment horizontal, TextVAlignment vertical) : Label(horizontal, vertical) {
    // The language is read once, here, so a later change of language does not by itself reach
    // existing labels.
    setBreakingAnywhere(breaksAnywhere(QNLanguageManager::currentGameLanguage()));
}

bool LabelExt::initWithTTFExt(const std::string& text, const std::string& fontFile, float fontSize,
                              float maxLineWidth) {
    return initWithTTFConfig({fontFile, fontSize}, text, maxLineWidth);
}

bool LabelExt::initWithTTFConfig(const TTFConfig& config, const std::string& text, float maxLineWidth) {
    if (!setTTFConfig(config)) return false;
    setMaxLineWidth(maxLineWidth);
    setString(text);
    return true;
}

void LabelExt::setString(const std::string& text) {
    Label::setString(text);
    updatePerfectWidth();
}

void LabelExt::setPerfectWidth(float width) {
    perfectWidth = width;
    updatePerfectWidth();
}

void LabelExt::setOriginalScale(float scale) {
    originalScale = scale;
    // Without a width limit updatePerfectWidth returns early, so the scale has to be set here.
    setScale(scale);
    updatePerfectWidth();
}

void LabelExt::updatePerfectWidth() {
    if (perfectWidth <= 0) return;
    const float width = getContentSize().width;
    // With a limit of 200, a width of 300 at scale 1 gives 200 / 300, about 0.67; at an original
    // scale of 0.5 it shows 150 and stays. A width of 0 fits, so it is never divided by.
    const bool fits = width * originalScale < perfectWidth;
    setScale(fits ? originalScale : perfectWidth / width);
}

void LabelExt::setLetterKerning(float kerning) {
    setAdditionalKerning(kerning * Director::sharedInstance()->getContentScale());
}

void LabelExt::enableVerticalGradient(const Color4& top, const Color4& bottom) {
    gradientEnabled = true;
    gradientTopColor = Color4F(top);
    gradientBottomColor = Color4F(bottom);
    updateShaderProgram();
}

void LabelExt::disableVerticalGradient() {
    gradientEnabled = false;
    updateShaderProgram();
}

void LabelExt::updateShaderProgram() {
    if (gradientEnabled && isTTF()) {
        setProgramState(QNShaderManager::getInstance()->getSharedState(QNShaderManager::kShaderKey_VerticalGradient));
    } else {
        Label::updateShaderProgram();
    }
}

void LabelExt::setTextUniforms(ProgramState* state) {
    state->setVec4("u_topColor", gradientTopColor);
    state->setVec4("u_bottomColor", gradientBottomColor);
    state->setFloat("u_textHeight", getContentSize().height);
    state->setFloat("u_line", static_cast<float>(getStringNumLines()));
}

float LabelExt::getUnderlineThickness(float lineHeight) const {
    return underlineWidth >= 0 ? underlineWidth : Label::getUnderlineThickness(lineHeight);
}

void LabelExt::setArc(int bend, float factor) {
    if (bend == 0 || !isTTF()) return;
    // Starts from a fresh layout, so that a second call does not bend letters already lying on an
    // arc.
    markLayoutDirty();
    const Size size = getContentSize();
    const float middle = size.width / 2;
    // A width of 200 and a bend of 50 give a radius of -200: the centre lies below the label and
    // the text arches up. At 100 the radius is half the width.
    const float radius = -middle * kWidestBend / static_cast<float>(std::clamp(bend, -kWidestBend, kWidestBend));
    if (std::fabs(radius) < kLeastRadius) return;

    // An arch keeps its lowest point at the bottom of the label, whatever its letters lose in height.
    const bool isArch = bend > 0;
    const Vec2 center(middle, radius + size.height / 2);
    float gain = 0;
    for (int i = 0; i < getStringLength(); i++) {
        Sprite* letter = getLetter(i);
        if (!letter) continue;
        const auto heightOf = [&] {
            const Vec2 corner = isArch ? Vec2() : Vec2(letter->getContentSize());
            return letter->getLocalTransform().apply(corner).y;
        };
        const float before = heightOf();
        // With a factor of 1 and a radius of -200, a letter 50 right of the middle gets -0.25
        // radians. It keeps its own height before turning, so several lines lie on separate arcs.
        const float angle = (letter->getPositionX() - middle) / radius * factor;
        letter->setPosition(Vec2(middle, letter->getPositionY()).rotated(center, angle));
        letter->setRotation(-degrees(angle));
        // Keeps the largest drop of a lower left corner in an arch, otherwise the largest rise of
        // an upper right one.
        gain = std::max(gain, isArch ? before - heightOf() : heightOf() - before);
    }
    setContentSize({size.width, size.height + gain});
    // Bent downwards, the ends rise into the height added at the top, so no letter has to be
    // shifted.
    if (!isArch) return;
    for (int i = 0; i < getStringLength(); i++) {
        if (Sprite* letter = getLetter(i)) letter->setPositionY(letter->getPositionY() + gain);
    }
}
