/*
 * Draws clip layers and a scrolling, zooming layer and compares the colours at chosen points with
 * what should be seen there. The content is mostly larger than its bounds, so colour outside them
 * shows that clipping failed, and black inside them that it cut too much. Points are in the
 * coordinates of the whole view, so they add up the positions of all parents.
 */
#include "engine/render/ColorLayer.h"
#include "framework/presentation/scrolling/QNScrollZoomLayer.h"
#include "tests/support/pictures/Drawing.h"

using namespace quarn2d;

class ClipLayerTest : public Drawing {
protected:
    // More than fills what it is in.
    void fill(Node* parent, const Color4& color) { place(ColorLayer::create(color, {600, 600}), {-100, -100}, parent); }
};

TEST_F(ClipLayerTest, ShowsChildrenInsideItsBoundsAlone) {
    QNClipLayer* outer = place(QNClipLayer::create({100, 100}), {50, 50});
    fill(outer, kRed);
    // Covers 100 to 200 across and 90 to 110 up, so it reaches 50 beyond the outer layer. Its
    // bounds replace the outer ones while it draws and are not cut down by them.
    QNClipLayer* inner = place(QNClipLayer::create({100, 20}), {50, 40}, outer);
    fill(inner, kGreen);
    // Drawn after the inner layer, to show that the outer bounds, which end at 150, have been put
    // back.
    place(ColorLayer::create(kBlue, {200, 10}), {0, 80}, outer);
    QNClipLayer* open = place(QNClipLayer::create({10, 10}), {300, 20});
    open->setClipToBounds(false);
    place(ColorLayer::create(kYellow, {50, 50}), {}, open);

    expect(draw("clip-layers"), {
                                    {{52, 52}, kRed, "inside"},
                                    {{48, 52}, kBlack, "left of it"},
                                    {{52, 152}, kBlack, "above it"},
                                    {{110, 100}, kGreen, "the inner layer"},
                                    {{190, 100}, kGreen, "takes the place of the outer bounds"},
                                    {{190, 112}, kBlack, "and has its own"},
                                    {{140, 135}, kBlue, "after it the outer bounds hold again"},
                                    {{160, 135}, kBlack, "after it the outer bounds hold again"},
                                    {{340, 60}, kYellow, "not clipped"},
                                });
    // A scissor left on would clip whatever is drawn next.
    EXPECT_FALSE(director.getView()->isScissorEnabled());
}

TEST_F(ClipLayerTest, ClipsWhereItStandsNow) {
    Node* parent = place(Node::create(), {0, 0});
    QNClipLayer* layer = place(QNClipLayer::create({100, 100}), {0, 0}, parent);
    fill(layer, kRed);
    // Draws once at the old place, so that bounds kept from that frame would be wrong after the
    // move.
    frames(1);
    layer->setPosition(200, 0);
    expect(draw("clip-moved"), {{{250, 50}, kRed, "moved by itself"}, {{50, 50}, kBlack, "where it was"}});

    layer->setVisible(false);
    parent->setPosition(0, 100);
    // Runs a frame while the layer is hidden, so it misses the move of its parent.
    frames(1);
    layer->setVisible(true);
    expect(draw("clip-shown-again"), {{{250, 150}, kRed, "moved while hidden"}, {{250, 50}, kBlack, "where it was"}});

    parent->setScale(2);
    layer->setScale(0.5f);
    // The layer shrinks about its middle, to 75 to 125 across and 25 to 75 up within the parent.
    // Doubled and raised by 100, that is 150 to 250 both ways, which the four points test from
    // just inside and just outside.
    layer->setPosition(50, 0);
    expect(draw("clip-scaled"), {
                                    {{152, 152}, kRed, "as large as its content"},
                                    {{248, 248}, kRed, "as large as its content"},
                                    {{148, 200}, kBlack, "beside it"},
                                    {{252, 200}, kBlack, "beside it"},
                                });
}

// A quilt of 100 × 100, in a frame that stays.
TEST_F(ClipLayerTest, DrawsScrolledAndZoomedContent) {
    auto* layer = place(QNScrollZoomLayer::create({300, 200}, {800, 600}), {50, 50});
    const Color4 patches[] = {kRed, kGreen, kBlue, kYellow};
    for (int x = 0; x < 8; x++) {
        for (int y = 0; y < 6; y++) {
            place(ColorLayer::create(patches[(x + 2 * y) % 4], {90, 90}), {x * 100.0f + 5, y * 100.0f + 5}, layer);
        }
    }
    ColorLayer* badge = ColorLayer::create(kWhite, {40, 20});
    // As part of the content, the badge would be scrolled out of view by the offset below.
    layer->addChildToBound(badge, 1);

    layer->setContentOffset({-250, -150}, false);
    // A point lies 200 further right and 100 further up in the content: {150, 150} is {350, 250},
    // in column 3 and row 2 from zero, where (3 + 4) % 4 picks yellow.
    expect(draw("scrolled"), {
                                 {{70, 60}, kWhite, "stays in the view"},
                                 {{70, 85}, kRed, "third column, second row"},
                                 {{100, 85}, kBlack, "the gap beside it"},
                                 {{150, 150}, kYellow, "fourth column, third row"},
                                 {{345, 245}, kYellow, "the view's upper right"},
                                 {{355, 245}, kBlack, "outside the view"},
                                 {{345, 255}, kBlack, "outside the view"},
                             });
    layer->setIsZoomEnabled(true);
    layer->setMaxZoomScale(2);
    layer->setZoomScale(2);
    // Zooming keeps the middle of the view, content point {400, 250}, in place. 20 pixels from it
    // are now 10 in the content, so {220, 170} shows {410, 260}, a red patch.
    expect(draw("zoomed"), {
                               {{70, 60}, kWhite, "stays in the view"},
                               {{200, 150}, kBlack, "the gap in the middle of the view has stayed there"},
                               {{220, 170}, kRed, "right of it, above it"},
                               {{355, 245}, kBlack, "outside the view"},
                           });
}
