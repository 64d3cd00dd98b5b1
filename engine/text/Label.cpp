/*
 * Shows a text as one quad for each letter, in stages that are done only when they are due.
 * updateContent() arranges the characters and sets the size, updateQuads() turns the places into
 * textured corners, and draw() sends these for the shadow, the outline and the text. Letters asked
 * for with getLetter() become sprites that steer their quads, while the label still does the
 * drawing. Readers of size, lines or letters go through getLayout(), which brings the layout up to
 * date first.
 */
#include "engine/text/Label.h"

#include "engine/base/Utf8.h"
#include "engine/render/Graphics.h"
#include "engine/render/ProgramCache.h"
#include "engine/render/ProgramState.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Director.h"
#include "engine/text/BitmapFont.h"
#include "engine/text/GlyphPages.h"
#include "engine/text/OutlineFont.h"

#include <algorithm>

namespace {

constexpr int kCorners = 4;

ProgramState* labelProgram() {
    // One state for all labels, so draw() can tell by comparing pointers whether a label has a
    // program of its own.
    static const RefPtr<ProgramState> state = ProgramState::of(ProgramCache::find(ProgramCache::kLabel));
    return state;
}

Color4 looksOf(const Node& node) { return Color4(node.getDisplayedColor(), node.getDisplayedOpacity()); }

std::array<Vec2, kCorners> cornersOf(const Rect& rect) {
    // Lower left, lower right, upper left, upper right. The texture corners in addQuad() and the
    // triangles in drawQuadsNow() rely on this order.
    return {rect.origin, Vec2(rect.maxX(), rect.minY()), Vec2(rect.minX(), rect.maxY()),
            Vec2(rect.maxX(), rect.maxY())};
}

Affine translation(const Vec2& distance) { return {1, 0, 0, 1, distance.x, distance.y}; }

}

// The handle of a letter: the label draws it. It always follows the label's looks, whatever the cascades say.
class Label::Letter : public Sprite {
public:
    static Letter* create() { return make<Letter>(); }

    void draw(Renderer*, const Affine&, std::uint32_t) override {}
    void updateDisplayedOpacity(std::uint8_t) override {
        // The value handed in is ignored in favour of the parent's; a letter taken out of its
        // label counts as opaque.
        Sprite::updateDisplayedOpacity(getParent() ? getParent()->getDisplayedOpacity() : 255);
    }
    void updateDisplayedColor(const Color3&) override {
        Sprite::updateDisplayedColor(getParent() ? getParent()->getDisplayedColor() : Color3::White);
    }
};

Label* Label::createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                            const Size& dimensions, TextHAlignment horizontal, TextVAlignment vertical) {
    Label* label = create();
    if (!label || !label->initWithTTF(text, fontFile, fontSize, dimensions)) return nullptr;
    label->setAlignment(horizontal, vertical);
    return label;
}

Label* Label::createWithTTF(const TTFConfig& config, const std::string& text, TextHAlignment horizontal,
                            float maxLineWidth) {
    Label* label = create();
    if (!label || !label->setTTFConfig(config)) return nullptr;
    label->setAlignment(horizontal, TextVAlignment::Top);
    label->setMaxLineWidth(maxLineWidth);
    label->setString(text);
    return label;
}

Label* Label::createWithBMFont(const std::string& fontFile, const std::string& text, TextHAlignment horizontal,
                               float maxLineWidth, const Vec2& imageOffset) {
    Label* label = create();
    if (!label || !label->setBMFontFilePath(fontFile, imageOffset)) return nullptr;
    label->setAlignment(horizontal, TextVAlignment::Top);
    label->setMaxLineWidth(maxLineWidth);
    label->setString(text);
    return label;
}

Label::Label(TextHAlignment horizontal, TextVAlignment vertical) {
    style.horizontal = horizontal;
    style.vertical = vertical;
    setAnchorPoint({0.5f, 0.5f});
}

Label::~Label() = default;

bool Label::initWithTTF(const std::string& newText, const std::string& fontFile, float fontSize,
                        const Size& dimensions) {
    // Takes over the outline width from the present config, so that an enableOutline() called
    // earlier keeps its effect.
    if (!setTTFConfig({fontFile, fontSize, config.outlineSize})) return false;
    setDimensions(dimensions);
    setString(newText);
    return true;
}

void Label::setString(const std::string& newText) {
    // The same text keeps the layout; a new one is decoded once here, and later layouts work on
    // the code points.
    if (newText == text) return;
    text = newText;
    characters = readUtf8(text);
    markLayoutDirty();
}

bool Label::setTTFConfig(const TTFConfig& newConfig) {
    // A label with a bitmap font may hold an equal config as well, yet it still needs the outline
    // font, so the kind is asked first.
    if (isTTF() && newConfig == config) return true;
    OutlineFont* newFont = OutlineFont::get(newConfig);
    if (!newFont) return false;
    // Stored only when the font is there, so that a failure leaves the old font and config
    // together.
    config = newConfig;
    setFont(newFont, Kind::Outline);
    return true;
}

bool Label::setBMFontFilePath(const std::string& fontFile, const Vec2& imageOffset) {
    BitmapFont* newFont = BitmapFont::get(fontFile, imageOffset);
    if (!newFont) return false;
    setFont(newFont, Kind::Bitmap);
    return true;
}

void Label::setFont(Font* newFont, Kind newKind) {
    font = newFont;
    kind = newKind;
    markLayoutDirty();
    // Sets the engine's program again, so a program of one's own has to be set after the font.
    updateShaderProgram();
}

void Label::enableOutline(const Color4& color, float width) {
    outlineColor = color;
    TTFConfig outlined = config;
    outlined.outlineSize = std::max(0.0f, width);
    // For an outline font the width is part of what the font is looked up by, so a new width asks
    // for another font. With a bitmap font it is only kept in the config, where initWithTTF() and
    // drawWithOwnProgram() read it.
    if (isTTF()) {
        setTTFConfig(outlined);
    } else {
        config = outlined;
    }
}

void Label::enableShadow(const Color4& color, const Vec2& offset) {
    shadowColor = color;
    shadowOffset = offset;
    shadowed = true;
}

void Label::disableOutline() { enableOutline(outlineColor, 0); }

void Label::disableEffects() {
    disableOutline();
    disableShadow();
    disableUnderline();
}

void Label::setDimensions(const Size& box) { change(style.box, box); }
void Label::setMaxLineWidth(float width) { change(style.maxLineWidth, width); }

void Label::setAlignment(TextHAlignment horizontal, TextVAlignment vertical) {
    change(style.horizontal, horizontal);
    change(style.vertical, vertical);
}

void Label::setLineSpacing(float spacing) { change(style.lineSpacing, spacing); }
void Label::setAdditionalKerning(float space) { change(style.kerning, space); }
void Label::setBreakingAnywhere(bool enabled) { change(style.breakAnywhere, enabled); }

int Label::getStringNumLines() const { return static_cast<int>(getLayout().getLines().size()); }

// Reading a label may find its layout due; no reader can tell that it is done only now.
const TextLayout& Label::getLayout() const {
    const_cast<Label*>(this)->updateContent();
    return layout;
}

const Size& Label::getContentSize() const {
    // The layout sets the node's size, so it has to come before the size is read.
    getLayout();
    return Node::getContentSize();
}

void Label::updateContent() {
    if (!layoutDirty) return;
    // Put down first, since what follows may ask for the size.
    layoutDirty = false;
    quadsDirty = true;
    // Without a font the layout is emptied, and the size then comes from the empty layout.
    if (!alignText()) layout.clear();
    setContentSize(layout.getSize());
    placeLetters();
}

bool Label::alignText() {
    if (!font) return false;
    TextLayout::Style scaledStyle = style;
    // Brings the extra space from pixels to design units: 2 at a content scale of 2 becomes 1. The
    // copy keeps the label's own style as it was set.
    scaledStyle.kerning /= Director::sharedInstance()->getContentScale();
    layout.arrange(characters, *font, scaledStyle);
    return true;
}

void Label::updateShaderProgram() { setProgramState(labelProgram()); }

Sprite* Label::getLetter(int index) {
    const auto& places = getLayout().getLetters();
    const auto place = static_cast<std::size_t>(index);
    // A negative index wraps around in `place`, but is turned away before the list is read. A
    // place without a glyph has nothing that a sprite could stand for.
    if (index < 0 || place >= places.size() || !places[place].glyph) return nullptr;
    if (letters.size() < places.size()) letters.resize(places.size());
    RefPtr<Letter>& letter = letters[place];
    // A letter that was taken out of the label may still be in the list; a new one then takes its
    // place.
    if (!letter || letter->getParent() != this) {
        letter = Letter::create();
        // `letter` refers into the list, so placeLetter() already finds the new sprite under this
        // index.
        placeLetter(place);
        Node::addChild(letter);
    }
    return letter;
}

void Label::placeLetter(std::size_t index) {
    // Needs a glyph at this place and a sprite at the same index; both callers see to that.
    const TextLayout::Letter& place = layout.getLetters()[index];
    letters[index]->setContentSize(place.glyph->ink.size);
    // The middle of the ink: with the pen at 30 and ink from 2 to 12 the sprite goes to 37.
    letters[index]->setPosition(place.pen + place.glyph->ink.center());
    // A new layout takes back a turned letter as well as a moved one.
    letters[index]->setRotation(0);
}

void Label::placeLetters() {
    const auto& places = layout.getLetters();
    for (std::size_t i = 0; i < letters.size(); i++) {
        if (!letters[i]) continue;
        // After a shorter text the list may be longer than the layout, and a place may have lost
        // its glyph.
        const bool hasPlace = i < places.size() && places[i].glyph;
        if (hasPlace && letters[i]->getParent() == this) {
            placeLetter(i);
        } else {
            // Taken out of the list before the removal; the local reference keeps the sprite alive
            // until that is done.
            RefPtr<Letter> leaving = std::move(letters[i]);
            Node::removeChild(leaving);
        }
    }
}

void Label::removeAllChildrenWithCleanup(bool cleanup) {
    Node::removeAllChildrenWithCleanup(cleanup);
    letters.clear();
    // With no sprites left updateQuads() would keep the old quads, so it is told to build them
    // again; moved or hidden letters then show where the layout has them.
    quadsDirty = true;
}

void Label::updateDisplayedOpacity(std::uint8_t parentOpacity) {
    Node::updateDisplayedOpacity(parentOpacity);
    for (const auto& letter : letters) {
        // Reaches the letters directly, so they follow even when the node does not hand its
        // opacity down to children.
        if (letter) letter->updateDisplayedOpacity(getDisplayedOpacity());
    }
}

void Label::updateDisplayedColor(const Color3& parentColor) {
    Node::updateDisplayedColor(parentColor);
    for (const auto& letter : letters) {
        if (letter) letter->updateDisplayedColor(getDisplayedColor());
    }
}

// The glyphs are drawn now rather than in the first frame, whose time the animations would miss.
void Label::onEnter() {
    Node::onEnter();
    updateContent();
    // This only prepares the quads and glyph pictures; draw() sends the pages to the graphics
    // processor.
    if (Graphics::isAvailable()) updateQuads();
}

// Laid out first, since the size decides where the anchor lies.
void Label::visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) {
    // A hidden label puts its layout off until it is shown or someone asks for it.
    if (isVisible()) updateContent();
    Node::visit(renderer, parentTransform, parentFlags);
}

void Label::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    if (!Graphics::isAvailable() || layout.getLetters().empty()) return;
    updateQuads();
    // updateQuads() may have added glyphs to the pages, so they are sent after it and before
    // anything draws from them.
    GlyphPages::upload();
    // Comes first, so that outline and text lie over it. The offset is applied before the label's
    // transform, so the shadow turns and grows with the label.
    if (shadowed) drawPass(renderer, transform * translation(shadowOffset), Pass::Shadow, shadowColor);
    if (getProgramState() == labelProgram()) {
        if (isTTF() && config.outlineSize > 0) drawPass(renderer, transform, Pass::Outline, outlineColor);
        drawPass(renderer, transform, Pass::Text, textColor);
    } else {
        // The command runs later, when the reference to the transform may no longer hold, so a
        // copy is kept in the label.
        drawnTransform = transform;
        command.init(getGlobalZOrder(), [this, renderer] { drawWithOwnProgram(renderer); });
        renderer->addCommand(&command);
    }
    if (underlined) drawUnderline(renderer, transform);
}

// Letters with sprites may have moved at any time; all others stay where the layout has put them.
void Label::updateQuads() {
    if (!font || (!quadsDirty && letters.empty() && pictureGeneration == font->getPictureGeneration())) return;
    quadsDirty = false;
    // Noted before the glyphs are drawn: should drawing them begin new pages, the number is
    // already old, and the next call builds the quads again.
    pictureGeneration = font->getPictureGeneration();
    quads.clear();
    for (std::size_t i = 0; i < layout.getLetters().size(); i++) addQuad(i);
    // Quads without a sprite all have the z order 0, so without sprites the order of the layout
    // stands.
    if (!letters.empty()) std::sort(quads.begin(), quads.end());
}

void Label::addQuad(std::size_t index) {
    const TextLayout::Letter& place = layout.getLetters()[index];
    const Letter* letter = index < letters.size() ? letters[index].get() : nullptr;
    // A sprite that was removed or hidden takes its letter out of the drawing; a place that never
    // had a sprite is drawn as laid out.
    const bool isGone = letter && (letter->getParent() != this || !letter->isVisible());
    if (!place.glyph || isGone) return;
    const Font::Picture& picture = font->draw(*place.glyph);
    if (!picture.texture) return;

    // A sprite's own coordinates begin at the lower left of the ink, the font's at the pen.
    const Affine transform =
        letter ? letter->getLocalTransform() * translation(-place.glyph->ink.origin) : translation(place.pen);
    Quad quad;
    quad.texture = picture.texture;
    quad.corners = cornersOf(picture.place);
    for (Vec2& corner : quad.corners) corner = transform.apply(corner);
    const Rect& part = picture.part;
    // Parts of a texture count from the top and places count upwards, so the larger y belongs to
    // the two lower corners.
    quad.textureCorners = {Vec2(part.minX(), part.maxY()), Vec2(part.maxX(), part.maxY()), part.origin,
                           Vec2(part.maxX(), part.minY())};
    // Colour and opacity are read from this node at each drawing, so a fade needs no new quads.
    quad.look = letter ? static_cast<const Node*>(letter) : this;
    quad.zOrder = letter ? letter->getZOrder() : 0;
    quad.place = index;
    quads.push_back(quad);
}

void Label::drawPass(Renderer* renderer, const Affine& transform, Pass pass, const Color4& color) const {
    // The engine's program reads the pass from the whole part of the texture coordinates.
    const Vec2 passOffset(isTTF() ? static_cast<float>(pass) * 2 : 0, 0);
    Material material{nullptr, isTTF() ? labelProgram() : nullptr, blend};
    for (const Quad& quad : quads) {
        material.texture = quad.texture;
        // Multiplied by the alpha last, when the colour and the looks of the letter have both gone
        // into it.
        const Color4 shown = (color * looksOf(*quad.look)).premultiplied();
        Vertex corners[kCorners];
        for (int i = 0; i < kCorners; i++) {
            // The offset goes in steps of 2 because a fraction can be exactly 1: for a pass with
            // the value 1 the coordinates run from 2 to 3, clear of the 0 to 1 of the pass before.
            corners[i] = {transform.apply(quad.corners[i]), shown, quad.textureCorners[i] + passOffset};
        }
        renderer->addQuad(material, corners, getGlobalZOrder());
    }
}

void Label::drawUnderline(Renderer* renderer, const Affine& transform) const {
    const float thickness = getUnderlineThickness(getLineHeight());
    const Color4 shown = (textColor * looksOf(*this)).premultiplied();
    for (const TextLayout::Line& line : layout.getLines()) {
        // Its middle lies halfway between the baseline and the bottom of the line.
        const Vec2 origin = line.origin + Vec2(0, (font->getBaseline() - thickness) / 2);
        // With a baseline of 10 and a thickness of 2 the line begins at 4 and its middle lies at
        // 5, half of the baseline.
        const auto places = cornersOf(Rect(origin, Size(line.width, thickness)));
        Vertex corners[kCorners];
        for (int i = 0; i < kCorners; i++) corners[i] = {transform.apply(places[i]), shown, Vec2()};
        // Without a texture the colour alone fills the line, and the texture corners can stay
        // zero.
        renderer->addQuad({nullptr, nullptr, blend}, corners, getGlobalZOrder());
    }
}

void Label::drawWithOwnProgram(Renderer* renderer) {
    ProgramState* state = getProgramState();
    // Drawn before the text, which then covers the inner part of the outline. Both drawings use
    // the same state, so the values are set anew right before each.
    if (config.outlineSize > 0) {
        state->setInt("u_effectType", 1);
        state->setVec4("u_effectColor", Color4F(outlineColor));
        drawQuadsNow(renderer);
    }
    state->setInt("u_effectType", 0);
    state->setVec4("u_textColor", Color4F(textColor));
    setTextUniforms(state);
    drawQuadsNow(renderer);
}

// One call for each run of letters from the same page.
void Label::drawQuadsNow(Renderer* renderer) const {
    // Shared by all labels and emptied for each run, so that their memory is used again from one
    // drawing to the next.
    static std::vector<Vertex> vertices;
    static std::vector<std::uint16_t> indices;
    // Indices have 16 bits and reach 65535. The limit divides by four, so the last quad ends
    // exactly on it; after 16384 letters the outer loop goes on with another call.
    constexpr std::size_t kMostVertices = 0x10000;
    for (std::size_t i = 0; i < quads.size();) {
        Texture* texture = quads[i].texture;
        vertices.clear();
        indices.clear();
        for (; i < quads.size() && quads[i].texture == texture && vertices.size() < kMostVertices; i++) {
            const auto first = static_cast<std::uint16_t>(vertices.size());
            // Only the looks of the letter go into the vertices; the colour of the text reaches
            // the program as a uniform.
            const Color4 color = looksOf(*quads[i].look);
            for (int corner = 0; corner < kCorners; corner++) {
                vertices.push_back({quads[i].corners[corner], color, quads[i].textureCorners[corner]});
            }
            // Two triangles that share the edge from corner 1 to corner 2.
            for (int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(static_cast<std::uint16_t>(first + corner));
        }
        renderer->drawNow({texture, getProgramState(), blend}, drawnTransform, vertices, indices);
    }
}
