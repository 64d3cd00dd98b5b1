/*
 * Draws sprites and layers with the effect shaders and compares single pixels with colours worked
 * out by hand. A test makes a picture whose areas are easy to tell apart, gives it a program
 * state, draws the stage and probes places counted from the lower left. Later tests also throw the
 * graphics context away and draw again, and count the references to the programs to see that each
 * release reaches the right list.
 */
#include "engine/render/ColorLayer.h"
#include "engine/render/ProgramState.h"
#include "engine/render/Sprite.h"
#include "tests/support/LogLines.h"
#include "tests/support/Sandbox.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/Fonts.h"
#include "tests/support/pictures/Painting.h"
#include "ui/effects/GrayShader.h"
#include "ui/effects/QNShaderManager.h"
#include "ui/effects/QNShaders.h"
#include "ui/effects/RoundMaskShader.h"
#include "ui/effects/TiledShader.h"
#include "ui/effects/WaveLight.h"
#include "ui/effects/WaveLightShader.h"
#include "ui/effects/WhiteMaskShader.h"
#include "ui/labels/LabelExt.h"

#include <algorithm>
#include <cmath>

namespace {

// Three different channels, so that a mixed-up or wrongly weighted channel changes the result.
constexpr Color4 kCopper{200, 100, 50};

// Solid, half transparent and clear stripes of one colour, 20 wide.
Texture* stripes() {
    // The clear stripe has the copper colour too, with alpha 0; a shader that forgot alpha would
    // bring it to light.
    return Painting(60, 60,
                    [](int x, int) {
                        return Color4(kCopper.rgb(), std::uint8_t(x < 20 ? 255 : x < 40 ? 128 : 0));
                    })
        .texture();
}

// Red, green, blue and yellow quarters: upper left, upper right, lower left, lower right.
Texture* quarters(int side) {
    // Here y counts downwards from the upper edge, while the probes of the tests count upwards.
    return Painting(side, side,
                    [side](int x, int y) {
                        const bool right = x >= side / 2;
                        if (y < side / 2) return right ? kGreen : kRed;
                        return right ? kYellow : kBlue;
                    })
        .texture();
}

}

class Shaders : public Drawing {
protected:
    // The position is the middle: at {50, 50} a sprite 60 wide covers 20 to 80, so probes at 30,
    // 50 and 70 hit the middles of the three stripes.
    Sprite* show(Texture* texture, ProgramState* state, const Vec2& position, const Size& size) {
        auto* sprite = place(Sprite::createWithTexture(texture), position);
        sprite->setContentSize(size);
        sprite->setProgramState(state);
        return sprite;
    }
};

// The veil moves each channel 45 % of the way to white: 200 + 0.45 · 55 is about 225, and 50 +
// 0.45 · 205 about 142. The plain gray is 0.299 · 200 + 0.587 · 100 + 0.114 · 50, about 124. Over
// the black stage the stripe of alpha 128 shows about half of each.
TEST_F(Shaders, VeilsAndGraysKeepWhatIsClear) {
    show(stripes(), WhiteMaskShader::createWhiteMaskShader(), {50, 50}, {60, 60});
    show(stripes(), GrayShader::createNormalGrayShader(), {150, 50}, {60, 60});
    show(stripes(), GrayShader::createRoomCardGrayShader(), {250, 50}, {60, 60});
    expect(draw("grays"), {
                              {{30, 50}, {225, 170, 142}, "a veil of 45 %"},
                              {{50, 50}, {113, 85, 72}, "half of it"},
                              {{70, 50}, kBlack, "clear"},
                              {{130, 50}, {124, 124, 124}, "gray by the eye's weights"},
                              {{150, 50}, {62, 62, 62}, "half of it"},
                              {{170, 50}, kBlack, "clear"},
                              {{230, 50}, {123, 103, 96}, "pale and dark"},
                              {{250, 50}, {62, 52, 48}, "half of it"},
                              {{270, 50}, kBlack, "clear"},
                          });
}

TEST_F(Shaders, TilesRepeatThePictureStraightOrAslant) {
    // The sprite covers 20 to 100 across and 20 to 180 upwards, with tiles of 40 × 80 that begin
    // at its upper left. The probe at {65, 90} is 45 to the right and 90 down, so 5 and 10 into
    // the second tile of the second row: red.
    show(quarters(40), TiledShader::createTiledShader({40, 80}, {80, 160}), {60, 100}, {80, 160});
    // Cells of half a picture, two along each edge; places count from the upper left.
    show(quarters(40), TiledShader::createTiledSlopeShader({0, 0}, {40, 10}, {10, 40}, {50, 50}, {100, 100}),
         {200, 100}, {100, 100});
    // Turns a place counted from the sprite's upper left corner, which is at {150, 150}, into one
    // on the stage. In the lattice of {40, 10} and {10, 40}, the place (52, 22) is one whole first
    // edge plus (12, 12), which is 0.24 of both edges and so in the red quarter. For (60, 5) the
    // share of the second edge is negative, about -0.27, so nothing is drawn there.
    auto slope = [](float x, float y) { return Vec2(150 + x, 150 - y); };
    expect(draw("tiles"), {
                              {{25, 170}, kRed, "first tile"},
                              {{45, 170}, kGreen, "first tile"},
                              {{65, 170}, kRed, "second tile"},
                              {{65, 90}, kRed, "lower tile"},
                              {{95, 30}, kYellow, "last tile"},
                              {slope(12, 12), kRed, "first cell"},
                              {slope(37, 37), kYellow, "first cell"},
                              {slope(52, 22), kRed, "next cell along x"},
                              {slope(22, 52), kRed, "next cell along y"},
                              {slope(87, 87), kYellow, "last cell"},
                              {slope(60, 5), kBlack, "above the lattice"},
                              {slope(5, 60), kBlack, "left of the lattice"},
                          });
}

TEST_F(Shaders, MasksLeaveASoftHole) {
    place(ColorLayer::create(kWhite), {0, 0});
    // On a layer of 200 the last two numbers come to 40.5 and 20: the darkness begins 40.5 from
    // the shape's core and is full at 60.5. Half-way is 50.5, which is the middle of pixel 150
    // and, on the other side, of pixel 49.
    auto mask = [&](int kind, float length) {
        auto* layer = place(ColorLayer::create(kBlack, {200, 200}), {0, 0});
        layer->setProgramState(RoundMaskShader::createRoundMaskShader(kind, length, 0.2025f, 0.1f));
        return layer;
    };
    // Half-way through the soft edge a quarter of the darkness is there.
    constexpr Color4 kSoft{191, 191, 191};
    // The core is the single point in the middle, so the distance is taken from {100, 100}.
    Node* layer = mask(0, 0.3f);
    expect(draw("mask-circle"), {
                                    {{100, 138}, kWhite, "in the circle"},
                                    {{100, 150}, kSoft, "its edge"},
                                    {{49, 100}, kSoft, "its edge"},
                                    {{100, 162}, kBlack, "outside"},
                                });
    layer->removeFromParent();
    // The core is a line of 0.3 · 200 = 60, from 70 to 130. The right end is soft at 130 + 50.5 =
    // 180.5. The place {165, 150} is about 62 from the line's end, just beyond 60.5 and so black,
    // where square ends would not be.
    layer = mask(1, 0.3f);
    expect(draw("mask-capsule"), {
                                     {{130, 138}, kWhite, "in the capsule"},
                                     {{130, 150}, kSoft, "its upper edge"},
                                     {{180, 100}, kSoft, "its right end"},
                                     {{19, 100}, kSoft, "its left end"},
                                     {{165, 150}, kBlack, "its ends are round"},
                                 });
    layer->removeFromParent();
    // The core is a triangle with equal sides of 0.2598 · 200, about 52. Its tip lies 30 to the
    // right of the middle and its left side 15 to the left, so the soft edge is met at 130 + 50.5
    // = 180.5 and at 85 - 50.5 = 34.5.
    mask(2, 0.2598f);
    expect(draw("mask-triangle"), {
                                      {{180, 100}, kSoft, "the tip"},
                                      {{34, 100}, kSoft, "the left side"},
                                      {{126, 145}, kWhite, "in the upper side"},
                                      {{126, 55}, kWhite, "in the lower side"},
                                      {{140, 169}, kBlack, "beyond the upper side"},
                                      {{140, 31}, kBlack, "beyond the lower side"},
                                      {{66, 158}, kWhite, "before the upper corner, which lies at 85, 126"},
                                  });
    // Only the kinds 0 to 2 exist; a number on either side of them gives null.
    EXPECT_EQ(RoundMaskShader::createRoundMaskShader(3, 0, 0, 0), nullptr);
    EXPECT_EQ(RoundMaskShader::createRoundMaskShader(-1, 0, 0, 0), nullptr);
}

TEST_F(Shaders, WaterFlickersAroundItsLights) {
    const Sandbox sandbox;
    // The shader's picture has to be there before the state is created. Being all white, it adds
    // no pattern of its own to the expected brightness.
    sandbox.addResource("Shader/WaveLight.png", Painting(64, 64, [](int, int) { return kWhite; }).png());
    RefPtr<ProgramState> state = WaveLightShader::createWaveLightShader();
    ASSERT_TRUE(state);
    show(Painting(4, 4, [](int, int) { return kBlack; }).texture(), state, {100, 100}, {200, 200});
    // One light in the middle, whose rings of brightness stand still.
    state->setVec4("u_lightSource1", {0.5f, 0.5f, 1, 0});
    // The other two lights are put out, so that the formula below needs only one distance.
    for (const char* other : {"u_lightSource2", "u_lightSource3"}) state->setVec4(other, {0, 0, 0, 0});
    // The distance is a share of the sprite's width, measured to the middle of a pixel: 10.5 / 200
    // · 30 = 1.575, where the sine is about 1 and the light full. At 31.5 the sine is about -1,
    // and the sum of -0.2 is cut to 0.
    auto strengthAt = [](float distance) {
        const float strength = std::max(std::sin(distance * 30) + 0.8f, 0.0f) / 1.8f;
        const auto level = static_cast<std::uint8_t>(std::lround(strength * 255));
        return Color4(level, level, level);
    };
    const std::initializer_list<Probe> probes = {
        {{110, 100}, strengthAt(10.5f / 200), "the first crest"},
        {{120, 100}, strengthAt(20.5f / 200), "beyond it"},
        {{131, 100}, kBlack, "a trough"},
        {{100, 152}, strengthAt(52.5f / 200), "the second crest"},
    };
    expect(draw("water"), probes);
    // The same probes must hold again, so the values set on the state have to survive along with
    // the program.
    screen.loseContext();
    expect(draw("water-again"), probes);

    // A ring changes the light around the place that was touched, and nowhere else.
    auto* touched =
        place(Sprite::createWithTexture(Painting(200, 200, [](int, int) { return kBlack; }).texture()), {100, 100});
    WaveLight* light = WaveLight::create();
    touched->runAction(light);
    for (const char* source : {"u_lightSource1", "u_lightSource2", "u_lightSource3"}) {
        state->setVec4(source, {0.5f, 0.5f, 1, 0});
    }
    const Picture still = draw("water-still");
    // The sprite covers the stage from 0 to 200, so both count alike. The first probe is 20 below
    // the touched place; {50, 40} is its mirror image and would change if the ring were drawn
    // upside down.
    light->generateWaveAt({50, 160});
    const Picture ringed = draw("water-ring");
    EXPECT_NE(ringed.at(50, 140), still.at(50, 140));
    EXPECT_EQ(ringed.at(50, 40), still.at(50, 40));
    EXPECT_EQ(ringed.at(180, 160), still.at(180, 160));
}

TEST_F(Shaders, AllComeBackAfterALostContext) {
    const LogLines log;
    QNShaderManager* manager = QNShaderManager::getInstance();
    place(ColorLayer::create(kWhite), {0, 0});
    show(stripes(), WhiteMaskShader::createWhiteMaskShader(), {40, 40}, {60, 60});
    show(stripes(), GrayShader::createNormalGrayShader(), {110, 40}, {60, 60});
    show(stripes(), GrayShader::createRoomCardGrayShader(), {180, 40}, {60, 60});
    for (int kind = 0; kind < 3; kind++) {
        auto* layer = place(ColorLayer::create(kBlack, {60, 60}), {10 + 70.0f * float(kind), 80});
        layer->setProgramState(RoundMaskShader::createRoundMaskShader(kind, 0.2f, 0.2f, 0.1f));
    }
    // Held here, since their reference counts are read after the scene has been emptied.
    RefPtr<ProgramState> tiled = TiledShader::createTiledShader({20, 20}, {60, 60});
    RefPtr<ProgramState> slope = TiledShader::createTiledSlopeShader({0, 0}, {20, 5}, {5, 20}, {30, 30}, {60, 60});
    show(quarters(40), tiled, {260, 40}, {60, 60});
    show(quarters(40), slope, {260, 110}, {60, 60});
    RefPtr<Program> shine = QNShaders::createShineShader();
    manager->addShinePrograme(shine);
    show(quarters(40), ProgramState::of(shine), {340, 40}, {60, 60});
    // The axis runs from the upper left to the lower right corner of the sprite, which covers 310
    // to 370 and 10 to 70, and the light stands half-way along it.
    QNShaders::updateShine(60, {310, 70}, {370, 10}, kClear, kWhite, kClear, {0.2f, 0.5f, 0.8f}, 0.5f, false, shine);
    LabelExt* label = place(LabelExt::createWithTTF("Gradient", fonts::kWestern, 50), {200, 220});
    label->enableOutline(kBlue, 3);
    label->enableVerticalGradient(kYellow, kRed);

    const Picture before = draw("shaders-before-the-loss");
    screen.loseContext();
    const Picture after = draw("shaders-after-the-loss");
    int changed = 0;
    for (int y = 0; y < before.getHeight(); y++) {
        // Each differing pixel adds one; the picture after the loss has to be the same to the last
        // pixel.
        for (int x = 0; x < before.getWidth(); x++) changed += before.at(x, y) != after.at(x, y);
    }
    EXPECT_EQ(changed, 0);

    // A released program is nobody's but the caller's.
    scene->removeAllChildren();
    // The nodes are removed and a frame is run before counting, so that references held for
    // drawing do not blur the numbers.
    director.frame();
    // Releasing through the wrong method changes nothing: one reference is the state's and one the
    // list's. Only the matching release brings it down to 1; null is accepted.
    TiledShader::releaseTiledShader(slope);
    EXPECT_EQ(slope->getProgram()->getReferenceCount(), 2) << "it stands in the other list";
    TiledShader::releaseTiledSlopeShader(slope);
    TiledShader::releaseTiledShader(tiled);
    TiledShader::releaseTiledShader(nullptr);
    manager->eraseShinePrograme(shine);
    EXPECT_EQ(slope->getProgram()->getReferenceCount(), 1);
    EXPECT_EQ(tiled->getProgram()->getReferenceCount(), 1);
    EXPECT_EQ(shine->getReferenceCount(), 1);
    // A first edge without any width gives null, though it is not parallel to the second: 0 · 5 -
    // 5 · 5 is not zero.
    EXPECT_EQ(TiledShader::createTiledSlopeShader({0, 0}, {0, 5}, {5, 5}, {30, 30}, {60, 60}), nullptr);
}
