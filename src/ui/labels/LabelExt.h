#pragma once

#include "engine/text/Label.h"

// The label of most dialogs: its lines can run from one colour to another, it can shrink to a width, and its letters
// can lie on an arc. In Chinese and Japanese its lines break between any two characters.
class LabelExt : public Label {
public:
    // Null when the font cannot be read.
    static LabelExt* createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                   float maxLineWidth = 0, TextHAlignment horizontal = TextHAlignment::Left,
                                   TextVAlignment vertical = TextVAlignment::Top);
    static LabelExt* createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                   const Size& dimensions, TextHAlignment horizontal = TextHAlignment::Left,
                                   TextVAlignment vertical = TextVAlignment::Top);
    static LabelExt* createWithTTF(const TTFConfig& config, const std::string& text,
                                   TextHAlignment horizontal = TextHAlignment::Left, float maxLineWidth = 0);
    static LabelExt* createWithBMFont(const std::string& fontFile, const std::string& text,
                                      TextHAlignment horizontal = TextHAlignment::Left, float maxLineWidth = 0,
                                      const Vec2& imageOffset = Vec2());

    explicit LabelExt(TextHAlignment horizontal = TextHAlignment::Left, TextVAlignment vertical = TextVAlignment::Top);
    bool initWithTTFExt(const std::string& text, const std::string& fontFile, float fontSize, float maxLineWidth);

    void setString(const std::string& text) override;

    // Shrinks the label where it would be shown wider; 0 sets no limit. The original scale is the one it has otherwise.
    void setPerfectWidth(float width);
    void setOriginalScale(float scale);
    // Fits the label anew, after a change of anything but its text.
    void updatePerfectWidth();

    // Design units.
    void setLetterKerning(float kerning);
    void setLineKerning(float spacing) { setLineSpacing(spacing); }
    // Below 0 it is a sixth of the line's height.
    void setUnderlineWidth(float width) { underlineWidth = width; }

    // Every line runs from the one colour above to the other below, in the place of the text colour.
    void enableVerticalGradient(const Color4& top, const Color4& bottom);
    void disableVerticalGradient();

    // Lays the letters on an arc, until the next layout: upwards for a bend above 0, downwards below, the widest at
    // 100. A factor of 1 keeps the distances between them.
    void setArc(int bend, float factor);

protected:
    // Makes a label of this or a derived kind, which the function sets up; null when it answers false.
    template <class T, class Function>
    static T* makeLabel(TextHAlignment horizontal, TextVAlignment vertical, Function setUp) {
        RefPtr<T> label = makeRef<T>(horizontal, vertical);
        return setUp(*label) ? autoreleased(label) : nullptr;
    }
    bool initWithTTFConfig(const TTFConfig& newConfig, const std::string& text, float maxLineWidth);

    void updateShaderProgram() override;
    void setTextUniforms(ProgramState* state) override;
    float getUnderlineThickness(float lineHeight) const override;

private:
    bool gradientEnabled = false;
    Color4F gradientTopColor = Color4F(Color4::Black);
    Color4F gradientBottomColor = Color4F(Color4::Black);
    float perfectWidth = -1;
    float originalScale = 1;
    float underlineWidth = -1;
};
