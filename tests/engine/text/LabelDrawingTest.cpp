/*
 * Draws labels and checks pixels at places worked out from the boxes of their letters. The solid
 * block character makes sure that a point within such a box is fully inked. Besides colours and
 * effects, the tests cover letters changed through their sprites, a subclass with its own shader,
 * and what drawing costs in calls, allocations and glyph pages.
 */
#include "engine/render/ColorLayer.h"
#include "engine/render/ProgramState.h"
#include "engine/render/Renderer.h"
#include "engine/text/GlyphPages.h"
#include "engine/text/Label.h"
#include "tests/support/Allocations.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/Fonts.h"

namespace {

// Solid from edge to edge, so that its pixels are known.
constexpr const char* kBlock = "█";

// Only makes the label; it is drawn once a test places it, and some are made just to be measured.
Label* blocks(const std::string& text, float size = 60) { return Label::createWithTTF(text, fonts::kWestern, size); }

// As the game's gradients do: from red below to blue above, in the label's own coordinates, and its outline in the
// colour of the effect.
class TwoColorLabel : public Label {
public:
    static TwoColorLabel* create() { return make<TwoColorLabel>(); }

protected:
    void updateShaderProgram() override {
        // Compiled at the first use and then shared by all labels of this class, so values that
        // differ from label to label must go through setTextUniforms(). The fragment shader draws
        // the text where u_effectType is 0 and an effect otherwise. The factor 1.0 - page.a cuts
        // the letter's own area out of the effect.
        static const RefPtr<Program> program = Program::create(R"(
            varying vec4 v_color;
            varying vec2 v_texCoord;
            varying float v_height;
            void main() {
                gl_Position = u_modelViewProjection * a_position;
                v_color = a_color;
                v_texCoord = a_texCoord;
                v_height = a_position.y;
            })",
                                                               R"(
            uniform int u_effectType;
            uniform vec4 u_effectColor;
            uniform vec4 u_textColor;
            uniform float u_middle;
            varying vec4 v_color;
            varying vec2 v_texCoord;
            varying float v_height;
            void main() {
                vec4 page = texture2D(u_texture, v_texCoord);
                vec3 text = v_height > u_middle ? vec3(0.0, 0.0, 1.0) : vec3(1.0, 0.0, 0.0);
                gl_FragColor = v_color * (u_effectType == 0 ? vec4(text, u_textColor.a * page.a)
                                                            : vec4(u_effectColor.rgb, page.r * (1.0 - page.a)));
            })");
        setProgram(program);
    }
    // The vertex shader passes a_position.y on as it is, so the middle is given in the label's own
    // coordinates as well, whatever its scale on the screen.
    void setTextUniforms(ProgramState* state) override { state->setFloat("u_middle", getContentSize().height / 2); }
};

}

class LabelDrawing : public Drawing {
protected:
    // The box of a letter's ink on the screen.
    Rect inkOf(Label* label, int letter) {
        // Takes both corners to the screen, so the scale of the label is in the size. This fits a
        // label that is not rotated.
        const Rect box = label->getLetter(letter)->getBoundingBox();
        const Vec2 low = label->toWorld(box.origin);
        return {low, Size(label->toWorld({box.maxX(), box.maxY()}) - low)};
    }
};

TEST_F(LabelDrawing, DrawsAnOutlineOfAFractionalWidth) {
    Label* label = place(blocks(kBlock), {200, 150});
    auto inkWith = [&](float width) {
        label->enableOutline(kRed, width);
        const Picture picture = draw("label-fine-outline");
        int ink = 0;
        // Adds up the red of one row through the block. The white text brings the same amount each
        // time, so the sum differs only by the outline.
        for (int x = 0; x < picture.getWidth(); x++) ink += picture.at(x, 150).r;
        return ink;
    };
    // One more unit of width adds a pixel on either side, about 510 in all. A width rounded to 3
    // or 4 would miss the middle by about 255, far more than the 60 allowed. The order of the
    // three calls does not matter, since each sets its own width.
    EXPECT_NEAR(inkWith(3.5f), (inkWith(3) + inkWith(4)) / 2, 60);
}

TEST_F(LabelDrawing, ShowsTextOverItsOutlineOverItsShadow) {
    // On white, the black that an unpainted place would have cannot be mistaken for a gap.
    place(ColorLayer::create(kWhite), {0, 0});
    Label* label = place(blocks(kBlock), {100, 200});
    label->setTextColor(kBlue);
    label->enableOutline(kRed, 8);
    label->enableShadow(kGreen, {20, -20});
    Label* faded = place(blocks(kBlock), {300, 200});
    faded->setTextColor(kBlue);
    faded->enableOutline(kRed, 8);
    faded->setOpacity(128);
    Label* tinted = place(blocks("█  █"), {300, 60});
    tinted->setColor({255, 255, 0});
    tinted->enableUnderline();

    // Measured on a bare label, so the outline has no part in the box, which is then centred where
    // the other label stands.
    const Rect measured = inkOf(blocks(kBlock), 0);
    const Rect ink(label->getPosition() - Vec2(measured.size) / 2, measured.size);
    // The outline reaches 8 beyond the ink. The shadow moves by 20 to the right and down and has
    // the same outline, so the point 18 right and 10 below is past the one and within the other.
    // Under the faded text a red outline would turn (127, 127, 255) reddish.
    auto probes = [&](const Picture& picture) {
        expect(picture, {
                            {ink.center(), kBlue, "the text"},
                            {{ink.minX() + 2, ink.minY() + 2}, kBlue, "the text's corner"},
                            {{ink.minX() - 4, ink.center().y}, kRed, "the outline beside it"},
                            {{ink.center().x, ink.maxY() + 4}, kRed, "the outline above it"},
                            {{ink.minX() - 12, ink.center().y}, kWhite, "beyond the outline"},
                            {{ink.maxX() + 18, ink.minY() - 10}, kGreen, "the shadow, with its outline"},
                            {faded->getPosition(), {127, 127, 255}, "no outline shows through a faded text"},
                            {{tinted->getBoundingBox().minX() + 10, 60}, kYellow, "the node's colour"},
                            {{300, 60}, kWhite, "a gap"},
                            {{300, tinted->getBoundingBox().minY() + 7}, kYellow, "the line below it"},
                        });
    };
    probes(draw("label-effects"));
    // All that lives on the graphics device is gone after this, so the same probes must hold with
    // textures and programs made anew.
    screen.loseContext();
    probes(draw("label-effects-again"));

    label->disableEffects();
    expect(draw("label-plain"), {{{ink.minX() - 4, ink.center().y}, kWhite, "no outline"},
                                 {{ink.maxX() + 18, ink.minY() - 10}, kWhite, "no shadow"}});
}

TEST_F(LabelDrawing, ANewTextStandsRightInItsFirstFrame) {
    Label* label = place(blocks("███"), {200, 150});
    const Rect wide = label->getBoundingBox();
    // Gives the wide text a frame of its own, so there is an old layout that could linger after
    // the change.
    draw("countdown-wide");
    label->setString(kBlock);
    expect(draw("countdown-narrow"),
           {{{wide.minX() + 10, 150}, kBlack, "it was wider"}, {label->getPosition(), kWhite, "and is centred anew"}});
}

TEST_F(LabelDrawing, DrawsLettersWhereTheirSpritesStand) {
    Label* label = place(blocks("████"), {200, 150});
    label->enableOutline(kRed, 2);
    // The centres are taken before anything moves, since they come from the same sprites that are
    // changed below.
    const Vec2 first = inkOf(label, 0).center();
    const Vec2 second = inkOf(label, 1).center();
    const Vec2 third = inkOf(label, 2).center();
    const Vec2 fourth = inkOf(label, 3).center();
    label->getLetter(0)->setPosition(label->getLetter(0)->getPosition() + Vec2(0, 90));
    label->getLetter(0)->setColor({0, 255, 0});
    label->getLetter(1)->setScale(0);
    label->getLetter(2)->removeFromParent();
    // The block is taller than it is wide. Lying on its side it no longer reaches the point 28
    // above its centre.
    label->getLetter(3)->setRotation(90);
    label->getLetter(3)->setOpacity(128);
    expect(draw("letters"), {
                                {first, kBlack, "it has left"},
                                {first + Vec2(0, 90), kGreen, "and stands higher"},
                                {second, kBlack, "nothing is left of it"},
                                {third, kBlack, "taken out"},
                                {fourth + Vec2(0, 28), kBlack, "lying"},
                                {fourth, {128, 128, 128}, "half faded"},
                            });
    // The changes live in the letters' sprites and go with them; the text is then drawn from its
    // layout again.
    label->removeAllChildren();
    expect(draw("letters-back"), {{first, kWhite, "back"}, {third, kWhite, "back"}});

    // The raised one covers its neighbour.
    label->getLetter(0)->setPosition(label->getLetter(1)->getPosition());
    label->getLetter(0)->setColor({0, 0, 255});
    // Letters are drawn in the order of the text, so the first lies below the second until its z
    // order lifts it.
    expect(draw("letter-below"), {{second, kWhite, "below"}});
    label->getLetter(0)->setZOrder(10);
    expect(draw("letter-above"), {{second, kBlue, "above"}});
}

TEST_F(LabelDrawing, ASubclassDrawsTheTextWithAProgramOfItsOwn) {
    auto* label = TwoColorLabel::create();
    // create() gives an empty label; the text and the font come with this call, whose result tells
    // whether the font could be read.
    ASSERT_TRUE(label->initWithTTF(kBlock, fonts::kWestern, 60));
    place(label, {100, 200});
    label->enableOutline(kGreen, 6);
    label->enableShadow(kYellow, {30, 0});
    // The scale counts for the effects too: the outline becomes 12 wide and the shadow moves by
    // 60, so the points 6 and 40 beyond the ink lie within them. The ink is measured only after
    // this.
    label->setScale(2);
    const Rect ink = inkOf(label, 0);
    expect(draw("label-program"), {
                                      {{ink.center().x, ink.center().y + 20}, kBlue, "the upper half"},
                                      {{ink.center().x, ink.center().y - 20}, kRed, "the lower half"},
                                      {{ink.minX() - 6, ink.center().y}, kGreen, "the outline"},
                                      {{ink.maxX() + 40, ink.center().y}, kYellow, "the shadow"},
                                  });
}

TEST_F(LabelDrawing, TextsOfOneScreenShareACallAndAnIdleFrameAllocatesNothing) {
    // Twenty sizes and three widths of outline, so a single call is possible only if different
    // glyphs share a page and labels need no change of state between them.
    for (int i = 0; i < 20; i++) {
        Label* label = place(blocks("Level " + std::to_string(i), 12 + i), {200, 14.0f * i});
        label->enableOutline(kRed, 1 + i % 3);
        label->enableShadow(kBlue, {1, -1});
    }
    // Glyphs are made and buffers grow in the first frames, which the count below must not
    // include.
    frames(2);
    EXPECT_EQ(director.getRenderer()->getStatistics().drawCalls, 1);
    const Allocations allocations;
    frames(5);
    EXPECT_EQ(allocations.count(), 0);
}

TEST_F(LabelDrawing, StaysSharpWhenTheScreenShowsItLarger) {
    constexpr float kTimes = 8;
    Label* label = place(blocks(kBlock, 8), {25, 18});
    // Makes the glyphs for the small size first; the larger view then has to replace them.
    frames(1);
    // The design size becomes 50 by 37.5 on a screen of 400 by 300, so each unit covers 8 pixels.
    director.getView()->setDesignSize(Size(400, 300) / kTimes);
    const Rect ink = inkOf(label, 0);
    const Vec2 left = Vec2(ink.minX(), ink.center().y) * kTimes;
    // Two pixels to either side of the edge have to be pure white and pure black. A glyph made for
    // size 8 and stretched eight times would blur across them.
    expect(draw("label-larger"), {{left + Vec2(2, 0), kWhite, "the text"}, {left - Vec2(2, 0), kBlack, "beside it"}});
}

// A long evening: texts of ever new sizes come and go, while one stays.
TEST_F(LabelDrawing, ATextStaysWhileThePagesOfOthersAreGivenBack) {
    Label* label = place(blocks(kBlock), {200, 150});
    for (int i = 0; i < 40; i++) {
        // Each round needs 26 large glyphs in a size not seen before.
        Label* passing = place(blocks("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 150 + i), {200, 150});
        passing->setOpacity(0);
        frames(1);
        passing->removeFromParent();
    }
    // Without giving pages back, forty sizes would pile up. The label that stayed must keep its
    // own glyph nonetheless, as the picture below shows.
    EXPECT_LT(GlyphPages::getCount(), 5);
    expect(draw("label-after-others"), {{label->getPosition(), kWhite, "the text"}, {{200, 250}, kBlack, "beside it"}});
}
