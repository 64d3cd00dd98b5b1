/*
 * Builds small scenes, draws them and compares single pixels with expected colours. Each test
 * places nodes, calls draw with a name for the picture, and passes expect a list of probes, each
 * with a point, a colour and a remark. Points in the scene count from the lower left, while the
 * functions given to Painting count rows from the top. Sprites stand centred on their position,
 * whereas layers and drawn shapes begin there with their lower left corner. Colours are plain and
 * shapes large, so that a probe lies clear of the edges.
 */
#include "tests/support/pictures/Drawing.h"
#include "engine/controls/LoadingBar.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/ColorLayer.h"
#include "engine/render/DrawNode.h"
#include "engine/render/Graphics.h"
#include "engine/render/NineSliceSprite.h"
#include "engine/render/ProgramState.h"
#include "engine/render/ProgressTimer.h"
#include "engine/render/TextureCache.h"
#include "tests/support/Sandbox.h"
#include "tests/support/pictures/Painting.h"

namespace {

// Runs a function when the renderer reaches it.
class CommandNode : public Node {
public:
    explicit CommandNode(std::function<void()> function) : function(std::move(function)) {}

    // The renderer is given the command's address and runs it later, so the command is a member
    // and the node has to live until the frame is drawn. A local command would be gone by then.
    void draw(Renderer* renderer, const Affine&, std::uint32_t) override {
        command.init(0, function);
        renderer->addCommand(&command);
    }

private:
    std::function<void()> function;
    CustomCommand command;
};

// Red, green, blue and yellow quarters: upper left, upper right, lower left, lower right.
Texture* quarters(int side) {
    // Rows count from the top, so the small y values make the upper half. With a side of 40, pixel
    // (25, 5) is green.
    return Painting(side, side,
                    [side](int x, int y) {
                        bool right = x >= side / 2;
                        if (y < side / 2) return right ? kGreen : kRed;
                        return right ? kYellow : kBlue;
                    })
        .texture();
}

// White, and clear around.
Texture* disc(int side) {
    return Painting(side, side,
                    [side](int x, int y) {
                        float radius = side / 2.0f;
                        // Half a pixel is added to measure from the pixel's centre. With a side of
                        // 60 the radius is 30: pixel (0, 29) lies 29.5 away and is white, the
                        // corner pixel 41.7 away and is clear.
                        return Vec2(x + 0.5f, y + 0.5f).distance({radius, radius}) < radius ? kWhite : kClear;
                    })
        .texture();
}

}

TEST_F(Drawing, SpritesStandTurnAndMirror) {
    place(Sprite::createWithTexture(quarters(40)), {50, 50});
    place(Sprite::createWithTexture(quarters(40)), {150, 50})->setRotation(90);
    place(Sprite::createWithTexture(quarters(40)), {250, 50})->setScaleX(-1);
    // The size replaces the picture's own 40 by 40, so the sprite covers 310 to 390 across and 40
    // to 60 upwards. The probe at height 65 would be red or green if the height had stayed.
    place(Sprite::createWithTexture(quarters(40)), {350, 50})->setContentSize({80, 20});
    auto* scaled = place(Sprite::createWithTexture(quarters(40)), {100, 200});
    // A negative scale mirrors around the sprite's middle, so it still covers 60 to 140 and 180 to
    // 220. The red quarter moves to the lower left.
    scaled->setScale(2, -1);

    expect(draw("sprites"), {
                                {{40, 60}, kRed, "upper left"},
                                {{60, 40}, kYellow, "lower right"},
                                {{140, 60}, kBlue, "turned clockwise, the lower left comes up"},
                                {{160, 60}, kRed, "and the upper left goes to the right"},
                                {{240, 60}, kGreen, "mirrored"},
                                {{315, 55}, kRed, "stretched over its size"},
                                {{385, 45}, kYellow, "stretched over its size"},
                                {{350, 65}, kBlack, "above the lower box"},
                                {{65, 190}, kRed, "upside down, and twice as wide"},
                            });
}

TEST_F(Drawing, BlendsPicturesByOpacityAndFactors) {
    Texture* half = Painting(20, 20, [](int, int) { return Color4(255, 0, 0, 128); }).texture();
    place(ColorLayer::create(kBlue, {400, 100}), {0, 0});
    // An alpha of 128 leaves 127 of the 255 parts of blue below it, which gives (128, 0, 127).
    place(Sprite::createWithTexture(half), {50, 50});
    // The two alphas multiply: 128 * 128 / 255 is about 64, and 191 of the blue remains.
    place(Sprite::createWithTexture(half), {100, 50})->setOpacity(128);
    // Adding keeps the whole blue of the ground, so 128 red joins 255 blue instead of replacing
    // half of it.
    place(Sprite::createWithTexture(half), {150, 50})->setBlend(Blend::Additive);
    place(Sprite::createWithTexture(quarters(20)), {200, 50})->setColor(Color3::Black);
    place(Sprite::createWithTexture(quarters(20)), {250, 50})->setOpacity(0);
    // Alpha 51 is a fifth: white adds 51 to each channel, and the blue ground keeps 204, which
    // together make 255 again.
    place(ColorLayer::create({255, 255, 255, 51}, {20, 20}), {290, 40});

    expect(draw("blending"), {
                                 {{50, 50}, {128, 0, 127}, "half transparent pixels"},
                                 {{100, 50}, {64, 0, 191}, "at half opacity"},
                                 {{150, 50}, {128, 0, 255}, "light is added"},
                                 {{195, 55}, kBlack, "a silhouette"},
                                 {{245, 55}, kBlue, "nothing at opacity 0"},
                                 {{300, 50}, {51, 51, 255}, "a layer's alpha"},
                             });
}

TEST_F(Drawing, OpacityAndColourReachEveryKindOfNodeBelow) {
    place(ColorLayer::create(kWhite), {0, 0});
    auto* parent = place(Node::create(), {0, 0});
    // Colour and opacity are handed down only where a node has these switches on. With both on,
    // white below the parent turns to cyan at 128, and over the white ground red falls to 127
    // while green and blue stay at 255.
    parent->setOpacityCascading(true);
    parent->setColorCascading(true);
    parent->setOpacity(128);
    parent->setColor({0, 255, 255});

    Texture* white = Painting(40, 40, [](int, int) { return kWhite; }).texture();
    place(Sprite::createWithTexture(white), {50, 50}, parent);
    place(NineSliceSprite::createWithSpriteFrame(SpriteFrame::create(white), {10, 10, 20, 20}), {100, 50}, parent);
    // This layer and the drawn rectangle start at their lower left corner, so they are placed 20
    // left of and below the centres at 150 and 200 that the probes expect.
    place(ColorLayer::create(kWhite, {40, 40}), {130, 30}, parent);
    place(DrawNode::create(), {180, 30}, parent)->drawSolidRect({0, 0}, {40, 40}, Color4F(kWhite));
    // The missing hundredth is a thin sector just left of the top. The probes at height 45 lie
    // below the centre and do not meet it.
    place(ProgressTimer::create(Sprite::createWithTexture(white)), {250, 50}, parent)->setPercent(99);
    auto* bar = place(LoadingBar::create(), {300, 50}, parent);
    bar->setTexture(white);
    bar->setPercent(100);
    auto* clipping = place(ClippingNode::create(Sprite::createWithTexture(white)), {350, 50}, parent);
    // The clipping node sits between the parent and the sprite and needs the switches itself, or
    // the tint would stop at it.
    clipping->setOpacityCascading(true);
    clipping->setColorCascading(true);
    place(Sprite::createWithTexture(white), {0, 0}, clipping);

    Picture picture = draw("cascade");
    for (float x = 50; x <= 350; x += 50) expect(picture, {{{x, 45}, {127, 255, 255}, "tinted and half transparent"}});
}

TEST_F(Drawing, NineSlicesKeepTheirBorders) {
    // Ten pixels of border in four colours, a white middle.
    auto paint = [](int x, int y) {
        if (x >= 10 && x < 30 && y >= 10 && y < 30) return kWhite;
        // The upper and lower rows are decided before the sides, so red and green own the corners
        // and blue and yellow appear only in the 20 rows between.
        if (y < 10) return kRed;
        if (y >= 30) return kGreen;
        return x < 10 ? kBlue : kYellow;
    };
    SpriteFrame* frame = SpriteFrame::create(Painting(40, 40, paint).texture());
    const Rect middle(10, 10, 20, 20);
    place(NineSliceSprite::createWithSpriteFrame(frame, middle), {100, 100})->setContentSize({160, 100});
    // Given no middle, the whole picture is scaled. From 40 to 80 it doubles, so the red border
    // reaches from 140 down to 120, and the probes at 122 and 118 lie on either side of its end.
    place(NineSliceSprite::createWithSpriteFrame(frame), {250, 100})->setContentSize({80, 80});
    // Two borders of 10 do not fit a width of 10, so each gets 5: blue from 345 to 350 and yellow
    // from 350 to 355.
    place(NineSliceSprite::createWithSpriteFrame(frame, middle), {350, 100})->setContentSize({10, 100});
    // The middle is cut to the 30 pixels left in the picture, so no right or lower border remains.
    // Those 30 stretch over 90, and the yellow columns 30 to 40 land at 120 to 150. The left
    // border keeps its 10.
    place(NineSliceSprite::createWithSpriteFrame(frame, {10, 10, 500, 500}), {100, 220})->setContentSize({100, 100});

    expect(draw("nine-slice"), {
                                   {{100, 145}, kRed, "upper border"},
                                   {{100, 135}, kWhite, "below it"},
                                   {{22, 100}, kBlue, "left border"},
                                   {{40, 100}, kWhite, "beside it"},
                                   {{178, 100}, kYellow, "right border"},
                                   {{100, 52}, kGreen, "lower border"},
                                   {{250, 122}, kRed, "without a middle the borders stretch"},
                                   {{250, 118}, kWhite, "without a middle the borders stretch"},
                                   {{347, 100}, kBlue, "borders share a width below their sum"},
                                   {{352, 100}, kYellow, "borders share a width below their sum"},
                                   {{148, 245}, kYellow, "a middle beyond the picture is cut to it"},
                                   {{52, 245}, kBlue, "and the other borders stay"},
                               });
}

TEST_F(Drawing, TrimmedAndTurnedFramesLookLikeTheirPicture) {
    // The sheet holds the lower half of the quarters' picture, once upright and once turned clockwise.
    auto paint = [](int x, int y) {
        if (y < 10) return x < 10 ? kBlue : x < 20 ? kYellow : kClear;
        return x < 10 ? (y < 20 ? kBlue : kYellow) : kClear;
    };
    Texture* sheet = Painting(20, 30, paint).texture();
    // The offset tells how far the kept part's centre lies from the centre of the whole picture.
    // The lower 10 rows of 20 have their centre 5 below it, hence (0, -5).
    SpriteFrame* upright = SpriteFrame::create(sheet, {{0, 0, 20, 10}, false, {0, -5}, {20, 20}});
    // The rectangle's size is that of the upright part, 20 by 10, while in the sheet it takes 10
    // columns and 20 rows. Turned clockwise, the blue left side has come to the top.
    SpriteFrame* turned = SpriteFrame::create(sheet, {{0, 10, 20, 10}, true, {0, -5}, {20, 20}});
    float x = 50;
    for (SpriteFrame* frame : {upright, turned}) {
        auto* sprite = place(Sprite::createWithSpriteFrame(frame), {x, 50});
        EXPECT_EQ(sprite->getContentSize(), Size(20, 20));
        place(Sprite::createWithSpriteFrame(frame), {x, 100})->setScaleY(-1);
        // The middle is measured in the untrimmed picture of 20 by 20. Borders keep 5 and the
        // middle grows from 10 to 30, so half height stays at 150 and the trimmed upper half has
        // to remain clear there.
        auto* nineSlice = place(NineSliceSprite::createWithSpriteFrame(frame, {5, 5, 10, 10}), {x, 150});
        nineSlice->setContentSize({40, 40});
        // The sprite given to the timer already stands in the scene, and the probes around height
        // 50 still expect it there. The timer must draw its picture without moving it.
        place(ProgressTimer::create(sprite), {x, 200})->setPercent(99.9f);
        x += 100;
    }

    Picture picture = draw("frames");
    // Both columns face the same probes, as a frame's turn in the sheet must not show on the
    // screen.
    for (x = 50; x <= 150; x += 100) {
        expect(picture, {
                            {{x - 5, 45}, kBlue, "lower left"},
                            {{x + 5, 45}, kYellow, "lower right"},
                            {{x, 55}, kBlack, "what was trimmed is clear"},
                            {{x - 5, 105}, kBlue, "upside down it lies above"},
                            {{x, 95}, kBlack, "upside down it lies above"},
                            {{x - 15, 145}, kBlue, "sliced"},
                            {{x + 15, 135}, kYellow, "sliced"},
                            {{x, 155}, kBlack, "sliced"},
                            {{x - 5, 195}, kBlue, "in a timer"},
                            {{x + 5, 195}, kYellow, "in a timer"},
                            {{x, 205}, kBlack, "in a timer"},
                        });
    }
}

TEST_F(Drawing, ProgressTimersShowASectorOrABar) {
    Texture* white = Painting(80, 80, [](int, int) { return kWhite; }).texture();
    auto timer = [&](float percent, const Vec2& position) {
        auto* node = place(ProgressTimer::create(Sprite::createWithTexture(white)), position);
        node->setPercent(percent);
        return node;
    };
    // The sector runs clockwise from the top, and 30 % is 108 degrees, 18 past the right. The
    // probe at (85, 45) lies at about 98 degrees and is covered; the one at (85, 20) lies at about
    // 131 and is not.
    timer(30, {50, 50});
    // 80 % is 288 degrees, 18 beyond the left. The probe at (115, 60) lies at about 286 degrees,
    // just within it.
    timer(80, {150, 50});
    timer(0, {250, 50});
    // Values above 100 count as full. The probe lies at 315 degrees and would be black if 130 were
    // taken as 30.
    timer(130, {350, 50});
    auto* bar = timer(25, {50, 200});
    bar->setType(ProgressTimer::Type::Bar);
    // The midpoint at the lower edge is where the bar grows from, and the change rate lets just
    // the height follow the percent. A quarter of 80 is 20, so the bar ends at 160 + 20 = 180,
    // between the last two probes.
    bar->setMidpoint({0.5f, 0});
    bar->setBarChangeRate({0, 1});

    expect(draw("timers"), {
                               {{55, 85}, kWhite, "30 %: after the top"},
                               {{45, 85}, kBlack, "30 %: before the top"},
                               {{85, 45}, kWhite, "30 %: a little past the right"},
                               {{85, 20}, kBlack, "30 %: not yet the lower corner"},
                               {{115, 40}, kWhite, "80 %: past the left"},
                               {{115, 60}, kWhite, "80 %: a little above the left"},
                               {{145, 85}, kBlack, "80 %: not the rest"},
                               {{250, 50}, kBlack, "0 %"},
                               {{320, 80}, kWhite, "above 100 %"},
                               {{50, 178}, kWhite, "a bar from the bottom"},
                               {{50, 182}, kBlack, "up to a quarter"},
                           });
}

TEST_F(Drawing, LoadingBarsAreCutOrStretchedToTheirPercent) {
    // A border of 10 on either side.
    auto paint = [](int x, int) { return x < 10 ? kRed : x < 90 ? kWhite : kGreen; };
    RefPtr<Texture> texture = Painting(100, 20, paint).texture();
    auto bar = [&](LoadingBar::Direction direction, float percent, const Vec2& position) {
        auto* node = place(LoadingBar::create(), position);
        node->setTexture(texture);
        node->setDirection(direction);
        node->setPercent(percent);
        return node;
    };
    using enum LoadingBar::Direction;
    // The bar spans 50 to 150 and is cut at 100. The picture is not squeezed, so its green right
    // border is missing from the half that shows.
    bar(FromLeft, 50, {100, 30});
    bar(FromRight, 50, {300, 30});
    for (auto [direction, x] : {std::pair(FromLeft, 100.0f), std::pair(FromRight, 300.0f)}) {
        auto* sliced = bar(direction, 50, {x, 80});
        // A sliced bar is made narrower instead of being cut. At 50 % of 160 it is 80 wide, from
        // 20 to 100, and keeps both borders, so green stands at 90 to 100. From the right, red
        // starts at 300 in the same way.
        sliced->setNineSlice(true);
        sliced->setMiddle({10, 0, 80, 20});
        sliced->setContentSize({160, 20});
        // Setting the texture again must not bring back the picture's own size of 100 by 20.
        sliced->setTexture(texture);
        EXPECT_EQ(sliced->getContentSize(), Size(160, 20));
    }
    bar(FromLeft, 0, {100, 130});

    expect(draw("loading-bars"), {
                                     {{55, 30}, kRed, "cut: the left border"},
                                     {{98, 30}, kWhite, "cut: up to the middle"},
                                     {{102, 30}, kBlack, "cut: no more"},
                                     {{298, 30}, kBlack, "from the right"},
                                     {{345, 30}, kGreen, "from the right"},
                                     {{25, 80}, kRed, "sliced: the left border"},
                                     {{95, 80}, kGreen, "sliced: the right border at the percent"},
                                     {{102, 80}, kBlack, "sliced: no more"},
                                     {{298, 80}, kBlack, "sliced, from the right"},
                                     {{305, 80}, kRed, "sliced, from the right"},
                                     {{375, 80}, kGreen, "sliced, from the right"},
                                     {{100, 130}, kBlack, "nothing at 0"},
                                 });
}

TEST_F(Drawing, ClippingShowsContentInsideOrOutsideTheStencil) {
    Texture* stencilPicture = disc(60);
    // The content reaches 40 from the centre, the stencil's picture 30, and its disc 30 at most. A
    // probe 26 off on both axes is about 37 away: within the square picture but outside the disc,
    // which tells the two kinds of clipping apart.
    auto clipped = [&](const Vec2& position, float threshold, bool inverted) {
        auto* clipping = place(ClippingNode::create(Sprite::createWithTexture(stencilPicture)), position);
        clipping->setAlphaThreshold(threshold);
        clipping->setInverted(inverted);
        place(Sprite::createWithTexture(quarters(80)), {0, 0}, clipping);
        return clipping;
    };
    clipped({50, 50}, 0.5f, false);
    clipped({150, 50}, 0.5f, true);
    // At a threshold of 1 the stencil's alpha is not asked, and the full square of 60 by 60 lets
    // the content through.
    clipped({250, 50}, 1, false);
    // The fade reaches the content alone.
    auto* faded = clipped({350, 50}, 0.5f, false);
    faded->setOpacityCascading(true);
    faded->setOpacity(128);
    // No stencil and an empty stencil must not be confused with no clipping: the content vanishes,
    // and only inverting an empty stencil shows it whole.
    clipped({50, 150}, 0.5f, false)->setStencil(nullptr);
    clipped({150, 150}, 0.5f, true)->setStencil(Node::create());
    clipped({250, 150}, 0.5f, false)->setStencil(Node::create());
    // Drawn last and outside every clip, this sprite would suffer if a clipping node left its
    // state behind.
    place(Sprite::createWithTexture(quarters(20)), {350, 150});

    expect(draw("clipping"), {
                                 {{40, 60}, kRed, "inside the disc"},
                                 {{24, 76}, kBlack, "the picture's clear corner does not count"},
                                 {{85, 50}, kBlack, "outside the stencil"},
                                 {{140, 60}, kBlack, "inverted: inside"},
                                 {{124, 76}, kRed, "inverted: the clear corner"},
                                 {{115, 60}, kRed, "inverted: outside"},
                                 {{224, 76}, kRed, "without a threshold the whole picture counts"},
                                 {{215, 60}, kBlack, "without a threshold the whole picture counts"},
                                 {{340, 60}, {128, 0, 0}, "faded"},
                                 {{40, 160}, kBlack, "no stencil shows nothing"},
                                 {{140, 160}, kRed, "an empty one, inverted, everything"},
                                 {{240, 160}, kBlack, "an empty one nothing"},
                                 {{345, 155}, kRed, "what follows is not clipped"},
                             });
}

TEST_F(Drawing, ClippingNests) {
    auto rect = [](const Vec2& from, const Vec2& to) {
        DrawNode* node = DrawNode::create();
        node->drawSolidRect(from, to, Color4F());
        return node;
    };
    // The left half, in it all but the lower half; beside it the same within a stencil.
    auto build = [&](Node* content) {
        // The outer stencil keeps the left 50 of 100, and the inner one, being inverted, takes
        // away the lower 50. What remains of the content is the upper left quarter.
        ClippingNode* outer = ClippingNode::create(rect({0, 0}, {50, 100}));
        ClippingNode* inner = ClippingNode::create(rect({0, 0}, {100, 50}));
        inner->setInverted(true);
        outer->addChild(inner);
        inner->addChild(content);
        // This square hangs on the outer node alone, so the inner stencil must not hide it
        // although it lies in the lower half. Had the outer clip not been restored after the inner
        // one, it would be missing.
        outer->addChild(rect({0, 0}, {10, 10}));
        return outer;
    };
    // At 1.5 times the size, the visible quarter covers 20 to 95 across and 95 to 170 upwards, and
    // the small square ends at 35. The stencils have to follow the scale along with the content.
    place(build(ColorLayer::create(kRed, {100, 100})), {20, 20})->setScale(1.5f);
    // Here the clipped tree is itself the stencil, so its red never shows. Green appears where the
    // tree would have drawn: 220 to 270 by 70 to 120, and in the small square at the corner.
    ClippingNode* byTree = place(ClippingNode::create(build(ColorLayer::create(kRed, {100, 100}))), {220, 20});
    byTree->addChild(ColorLayer::create(kGreen, {100, 100}));

    expect(draw("nested-clipping"), {
                                        {{50, 150}, kRed, "inside both"},
                                        {{130, 150}, kBlack, "outside the outer"},
                                        {{50, 60}, kBlack, "hidden by the inner"},
                                        {{30, 30}, kWhite, "beside the inner"},
                                        {{240, 100}, kGreen, "marked by a clipped stencil"},
                                        {{300, 100}, kBlack, "not marked"},
                                        {{240, 50}, kBlack, "not marked"},
                                        {{225, 25}, kGreen, "marked by a clipped stencil"},
                                    });
}

TEST_F(Drawing, ASegmentHasRoundEnds) {
    // The 20 is a radius, so the band reaches from 30 to 70 upwards. Beyond the end at x 50, (33,
    // 50) is 17 away and inside, while (33, 66) is about 23 away and outside, though a square end
    // would cover it.
    place(DrawNode::create(), {0, 0})->drawSegment({50, 50}, {150, 50}, 20, Color4F(kRed));
    expect(draw("segment"), {
                                {{100, 67}, kRed, "as thick as its radius tells"},
                                {{100, 73}, kBlack, "no thicker"},
                                {{33, 50}, kRed, "the end reaches on"},
                                {{33, 66}, kBlack, "and is round"},
                            });
}

TEST_F(Drawing, AnOwnProgramLightsUpATransparentSpriteInsideAClip) {
    auto* clipping = place(ClippingNode::create(Sprite::createWithTexture(disc(60))), {50, 50});
    clipping->setAlphaThreshold(0.5f);
    auto* sprite = place(Sprite::createWithTexture(quarters(80)), {0, 0}, clipping);
    // A sprite with opacity 0 must still reach the renderer when it has an own program. The shader
    // writes red 1 with alpha 0, which adds light only if blending does not multiply the colour by
    // alpha.
    sprite->setOpacity(0);
    // The reference keeps the first program alive while the sprite uses the other, so that it can
    // be given back below.
    RefPtr<Program> own = sprite->getProgram();
    // Light that depends on the place in the window, whatever the sprite's opacity.
    sprite->setProgram(Program::create(
        "varying vec4 v_place; void main() { gl_Position = u_projection * a_position; v_place = a_position; }",
        "varying vec4 v_place; void main() { gl_FragColor = vec4(v_place.x < 50.0 ? 1.0 : 0.0, 0.0, 0.0, 0.0); }"));
    expect(draw("light"), {{{40, 50}, kRed, "lit"}, {{60, 50}, kBlack, "not lit"}, {{12, 85}, kBlack, "clipped"}});

    sprite->setProgram(own);
    sprite->setOpacity(255);
    expect(draw("no-light"), {{{60, 60}, kGreen, "its own program again"}});
}

TEST_F(Drawing, CommandsCutWhatLiesBetweenThemToAScissor) {
    View* view = director.getView();
    auto command = [&](std::function<void()> function) {
        auto node = makeRef<CommandNode>(std::move(function));
        scene->addChild(node);
    };
    scene->addChild(ColorLayer::create(kRed));
    // The scissor is switched when the renderer arrives at this command, between the red and the
    // green layer. Called directly, it would be on and off again before anything is drawn. The
    // view is captured by value because the function runs after this statement has ended.
    command([view] {
        view->setScissorEnabled(true);
        view->setScissorRect({100, 100, 50, 50});
    });
    scene->addChild(ColorLayer::create(kGreen));
    command([view] { view->setScissorEnabled(false); });
    // The blue layer covers 0 to 120 both ways. Its probe at (50, 50) lies outside the scissor and
    // would stay red if the switch-off came too late.
    scene->addChild(ColorLayer::create(kBlue, {120, 120}));
    expect(draw("scissor"), {
                                {{99, 140}, kRed, "outside"},
                                {{101, 149}, kGreen, "inside"},
                                {{151, 140}, kRed, "outside"},
                                {{110, 110}, kBlue, "drawn later"},
                                {{50, 50}, kBlue, "no longer cut"},
                            });
}

TEST_F(Drawing, ComesBackAfterALostContext) {
    Sandbox sandbox;
    std::string file = sandbox.addResource("Red.png", Painting(40, 40, [](int, int) { return kRed; }).png());
    place(Sprite::create(file), {50, 150});
    // The sprite still holds its texture after this, so bringing pictures back must not depend on
    // finding them in the cache.
    TextureCache::clear();
    place(Sprite::createWithTexture(quarters(40)), {50, 50});

    const std::string vertexSource =
        "varying vec2 v_place; void main() { gl_Position = u_projection * a_position; v_place = a_texCoord; }";
    const std::string fragmentSource = "uniform vec4 u_light; varying vec2 v_place;"
                                       "void main() { gl_FragColor = texture2D(u_texture, v_place) * u_light; }";
    RefPtr<Program> program = Program::create(vertexSource, fragmentSource);
    auto* layer = place(ColorLayer::create(kWhite, {40, 40}), {100, 30});
    layer->setProgram(program);
    // The value lives in the layer's program state and is set just once. White times this light
    // gives green, and the second drawing needs it handed to the rebuilt program again.
    layer->getProgramState()->setVec4("u_light", {0, 1, 0, 1});

    // The same probes serve both drawings, since the loss must leave no visible trace.
    const std::initializer_list<Probe> probes = {{{50, 150}, kRed, "a picture from a file that the cache has dropped"},
                                                 {{40, 60}, kRed, "a picture made of pixels"},
                                                 {{120, 50}, kGreen, "an own program"}};
    expect(draw("before-the-loss"), probes);
    // The hook builds the same Program object anew from its sources, so the layer's reference to
    // it stays good. It captures local variables by reference and has to be replaced by the former
    // hook before they go out of scope.
    auto formerHook = Graphics::setProgramHook([&] { program->build(vertexSource, fragmentSource); });
    screen.loseContext();
    Graphics::setProgramHook(formerHook);
    expect(draw("after-the-loss"), probes);
}
