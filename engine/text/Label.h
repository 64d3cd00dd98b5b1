#pragma once

#include "engine/render/CustomCommand.h"
#include "engine/render/Sprite.h"
#include "engine/text/TTFConfig.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextProtocol.h"

#include <array>

// Shows a text in an outline font, or in a bitmap font, anchored in its middle. Its size is right in the same call that
// creates it or changes its text, font, width or spacing.
//
// The node's colour multiplies text, outline and shadow; the text colour is the text's own. A new layout comes only
// from what moves letters, never from colours, opacity or scale.
class Label : public Node, public TextProtocol {
public:
    static Label* create() { return make<Label>(); }
    // Null when the font cannot be read. Each side of the dimensions that is above 0 is that of a box, in which the
    // text is wrapped and aligned; the other is as long as the text needs.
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
    virtual bool initWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                             const Size& dimensions = Size());

    void setString(const std::string& text) override;
    const std::string& getString() const override { return text; }

    // False, and nothing changed, when the font cannot be read. The outline of the configuration is the label's.
    bool setTTFConfig(const TTFConfig& config);
    const TTFConfig& getTTFConfig() const { return config; }
    bool setBMFontFilePath(const std::string& fontFile, const Vec2& imageOffset = Vec2());
    bool isTTF() const { return kind == Kind::Outline; }

    void setTextColor(const Color4& color) { textColor = color; }
    const Color4& getTextColor() const { return textColor; }
    void enableOutline(const Color4& color, float width);
    // The blur of a shadow is always 0.
    void enableShadow(const Color4& color, const Vec2& offset);
    void enableUnderline() { underlined = true; }
    void disableOutline();
    void disableShadow() { shadowed = false; }
    void disableUnderline() { underlined = false; }
    void disableEffects();
    float getOutlineSize() const { return config.outlineSize; }

    void setDimensions(const Size& box);
    const Size& getDimensions() const { return style.box; }
    // 0 sets no limit.
    void setMaxLineWidth(float width);
    float getMaxLineWidth() const { return style.maxLineWidth; }
    void setAlignment(TextHAlignment horizontal, TextVAlignment vertical);
    TextHAlignment getHorizontalAlignment() const { return style.horizontal; }
    TextVAlignment getVerticalAlignment() const { return style.vertical; }
    // Design units between lines, added to the font's own; may be negative.
    void setLineSpacing(float spacing);
    float getLineSpacing() const { return style.lineSpacing; }
    // Between letters, in design units × the content scale, whatever size the glyphs are drawn at.
    void setAdditionalKerning(float space);
    float getAdditionalKerning() const { return style.kerning; }
    // Lets a line break between any two characters instead of between words.
    void setBreakingAnywhere(bool enabled);
    int getStringNumLines() const;
    // The code points of the text.
    int getStringLength() const { return static_cast<int>(characters.size()); }
    float getLineHeight() const { return font ? font->getLineHeight() : 0; }

    // The letter at a place as a sprite, a child of the label and anchored in its middle; null where there is none.
    // From then on its transform, colour, opacity and z among the letters govern how the letter is drawn, and actions
    // may run on it. One taken out of the label shows nothing until the next layout, or until all children are removed.
    Sprite* getLetter(int index);

    const Blend& getBlend() const { return blend; }
    void setBlend(const Blend& value) { blend = value; }

    // Lays the text out first when that is due.
    const Size& getContentSize() const override;
    void removeAllChildrenWithCleanup(bool cleanup) override;
    void updateDisplayedOpacity(std::uint8_t parentOpacity) override;
    void updateDisplayedColor(const Color3& parentColor) override;
    void onEnter() override;
    void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    // Lays the text out when that is due: letters and size. Both may be changed afterwards, and stay so until the next
    // layout.
    virtual void updateContent();
    // Finds the places of the letters; false without a font.
    virtual bool alignText();
    // Chooses the program, anew with every change of font or outline. The engine's one draws all effects, many labels
    // at a time. Any other is called for each label, in the label's coordinates and with straight colours, first for
    // the outline, with `u_effectType` 1 and `u_effectColor`, then for the text, with `u_effectType` 0 and
    // `u_textColor`.
    virtual void updateShaderProgram();
    // Sets more uniforms of such a program before the text is drawn.
    virtual void setTextUniforms(ProgramState* state) { (void)state; }
    virtual float getUnderlineThickness(float lineHeight) const { return lineHeight / 6; }

    // Tells that the text must be laid out anew before it is next read or drawn.
    void markLayoutDirty() { layoutDirty = true; }

private:
    enum class Kind { None, Outline, Bitmap };
    enum class Pass { Text, Outline, Shadow };
    class Letter;

    // A letter ready to be drawn, in the label's coordinates.
    struct Quad {
        Texture* texture = nullptr;
        // Lower left, lower right, upper left, upper right.
        std::array<Vec2, 4> corners;
        std::array<Vec2, 4> textureCorners;
        // Gives its looks; the label itself where the letter has no sprite.
        const Node* look = nullptr;
        int zOrder = 0;
        std::size_t place = 0;

        bool operator<(const Quad& other) const {
            return zOrder != other.zOrder ? zOrder < other.zOrder : place < other.place;
        }
    };

    void setFont(Font* newFont, Kind newKind);
    // For what decides the layout.
    template <class T> void change(T& value, const T& newValue) {
        if (newValue == value) return;
        value = newValue;
        markLayoutDirty();
    }
    const TextLayout& getLayout() const;
    void placeLetter(std::size_t index);
    void placeLetters();
    void updateQuads();
    void addQuad(std::size_t index);
    void drawPass(Renderer* renderer, const Affine& transform, Pass pass, const Color4& color) const;
    void drawUnderline(Renderer* renderer, const Affine& transform) const;
    void drawWithOwnProgram(Renderer* renderer);
    void drawQuadsNow(Renderer* renderer) const;

    std::string text;
    std::u32string characters;
    TTFConfig config;
    Kind kind = Kind::None;
    RefPtr<Font> font;
    TextLayout::Style style;
    TextLayout layout;
    bool layoutDirty = false;

    Color4 textColor;
    Color4 outlineColor;
    Color4 shadowColor;
    Vec2 shadowOffset;
    bool shadowed = false;
    bool underlined = false;
    Blend blend = Blend::Straight;

    // By place in the text; null where nobody has asked for the sprite.
    std::vector<RefPtr<Letter>> letters;
    std::vector<Quad> quads;
    bool quadsDirty = true;
    unsigned pictureGeneration = 0;

    CustomCommand command;
    Affine drawnTransform;
};
