/*
 * Checks the picture of a fade at five moments, from a red scene to a blue one.
 */
#include "engine/render/ColorLayer.h"
#include "engine/scene/FadeTransition.h"
#include "tests/support/pictures/Drawing.h"

namespace {

Scene* filled(const Color4& color) {
    Scene* scene = Scene::create();
    scene->addChild(ColorLayer::create(color));
    return scene;
}

}

TEST_F(Drawing, FadesThroughBlack) {
    director.replaceScene(filled(kRed));
    frames(1);
    director.replaceScene(FadeTransition::create(1, filled(kBlue)));
    struct Moment {
        int frames;
        Color4 color;
        const char* what;
    };
    // The frame counts add up. A quarter into the fade the red is down to about half, 128 of 255;
    // the middle is black, and the blue rises in the same way.
    for (const Moment& moment : {
             Moment{0, kRed, "the old scene"},
             Moment{14, {128, 0, 0}, "darker"},
             Moment{14, kBlack, "halfway"},
             Moment{14, {0, 0, 128}, "the new scene"},
             Moment{14, kBlue, "over"},
         }) {
        frames(moment.frames);
        // The corner shows that the darkening covers the whole picture, not just its middle.
        expect(draw("FadeTransition"), {{{200, 150}, moment.color, moment.what}, {{1, 298}, moment.color, "a corner"}});
    }
}
