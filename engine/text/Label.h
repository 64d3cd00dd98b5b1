#pragma once

#include "engine/render/CustomCommand.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Node.h"
#include "engine/text/TTFConfig.h"
#include "engine/text/TextProtocol.h"

// Shows a text in an outline font, or in a bitmap font, anchored in its middle. Its size is right in the same call that
// creates it or changes its text, font, width or spacing.
//
// The node's colour multiplies text, outline and shadow; the text colour is the text's own. A new layout comes only
// from what moves letters, never from colours, opacity or scale.
class Label : public Node, public TextProtocol {
public:
    enum class Effect { Normal, Outline };

    static Label* create() { return make<Label>(); }
    // Null when the font cannot be read. Without dimensions, or with 0 × 0, there is no box; a height of 0 only limits
    // the width.
    static Label* createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                const Size& dimensions = Size(), TextHAlignment horizontal = TextHAlignment::Left,
                                TextVAlignment vertical = TextVAlignment::Top);
    static Label* createWithTTF(const TTFConfig& config, const std::string& text,
                                TextHAlignment horizontal = TextHAlignment::Left, float maxLineWidth = 0);
    // Characters that the font lacks are skipped.
    static Label* createWithBMFont(const std::string& fontFile, const std::string& text,
                                   TextHAlignment horizontal = TextHAlignment::Left, float maxLineWidth = 0,
                                   const Vec2& imageOffset = Vec2());

    explicit Label(TextHAlignment horizontal = TextHAlignment::Left, TextVAlignment vertical = TextVAlignment::Top);
    ~Label() override;
    bool init() override;
    virtual bool initWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                             const Size& dimensions = Size());

    void setString(const std::string& text) override;
    const std::string& getString() const override;

    bool setTTFConfig(const TTFConfig& config);
    const TTFConfig& getTTFConfig() const;
    bool setBMFontFilePath(const std::string& fontFile, const Vec2& imageOffset = Vec2());
    bool isTTF() const;

    void setTextColor(const Color4& color);
    const Color4& getTextColor() const;
    void enableOutline(const Color4& color, int width);
    // The blur of a shadow is always 0.
    void enableShadow(const Color4& color, const Vec2& offset);
    void enableUnderline();
    void disableOutline();
    void disableShadow();
    void disableUnderline();
    void disableEffects();
    int getOutlineSize() const;

    void setDimensions(const Size& box);
    const Size& getDimensions() const;
    // 0 sets no limit.
    void setMaxLineWidth(float width);
    float getMaxLineWidth() const;
    void setAlignment(TextHAlignment horizontal, TextVAlignment vertical);
    TextHAlignment getHorizontalAlignment() const;
    TextVAlignment getVerticalAlignment() const;
    // Design units between lines, added to the font's own; may be negative.
    void setLineSpacing(float spacing);
    float getLineSpacing() const;
    // Between letters, in design units × the content scale, whatever size the glyphs are drawn at.
    void setAdditionalKerning(float space);
    float getAdditionalKerning() const;
    // Lets a line break between any two characters instead of between words.
    void setBreakingAnywhere(bool enabled);
    int getStringNumLines() const;
    // The code points of the text.
    int getStringLength() const;
    float getLineHeight() const;

    // The letter at a place as a sprite, a child of the label and anchored in its middle; null where there is none.
    // From then on its transform, colour and opacity govern how the letter is drawn, and actions may run on it.
    Sprite* getLetter(int index);

    const Blend& getBlend() const;
    void setBlend(const Blend& blend);

    // Lays the text out first when that is due.
    const Size& getContentSize() const override;
    void removeAllChildrenWithCleanup(bool cleanup) override;
    void updateDisplayedOpacity(std::uint8_t parentOpacity) override;
    void updateDisplayedColor(const Color3& parentColor) override;
    void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    // Lays the text out when that is due: letters, size and underline.
    virtual void updateContent();
    // Places the letters; false when the font is missing.
    virtual bool alignText();
    // Chooses the program that goes with the effect.
    virtual void updateShaderProgram();
    // Sets a subclass's own uniforms in the text pass, with the program in use.
    virtual void setTextUniforms(Program* program) { (void)program; }
    virtual float getUnderlineThickness(float lineHeight) const { return lineHeight / 6; }

    // Tells that the text must be laid out anew before it is next read or drawn.
    void markLayoutDirty();
    void setEffect(Effect effect);
    Effect getEffect() const;
};
