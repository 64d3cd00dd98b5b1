/*
 * Checks how a view fits the design area into its surface, how it turns pixels into design units
 * and when it forgets its scissor.
 */
#include "engine/scene/View.h"
#include "engine/base/RefPtr.h"

#include <gtest/gtest.h>

TEST(View, ShowsTheWholeDesignAreaWithBarsBesideIt) {
    struct Case {
        Size frame;
        Size design;
        Rect viewport;
        float scale;
    };
    // The smaller ratio decides the scale: 2400 / 640 = 3.75 but 1080 / 360 = 3, so the area is
    // 1920 wide and each bar (2400 - 1920) / 2 = 240.
    const Case cases[] = {
        {{1280, 720}, {1280, 720}, {0, 0, 1280, 720}, 1},
        {{2400, 1080}, {640, 360}, {240, 0, 1920, 1080}, 3},
        {{1000, 1000}, {500, 250}, {0, 250, 1000, 500}, 2},
    };
    for (const Case& each : cases) {
        RefPtr<View> view = View::create("Test", each.frame);
        view->setDesignSize(each.design);
        EXPECT_EQ(view->getViewport(), each.viewport);
        EXPECT_EQ(view->getScaleX(), each.scale);
        EXPECT_EQ(view->getVisibleRect(), Rect(Vec2(), each.design));

        // Pixels count from the top left of the surface, design units from the lower left of the design area.
        Vec2 corner(each.viewport.minX(), each.frame.height - each.viewport.minY());
        EXPECT_EQ(view->pointFromPixels(corner), Vec2());
        // Points on the bars are not clamped. Two units further up and left give x = -2 and y = 2,
        // as y is flipped.
        EXPECT_EQ(view->pointFromPixels(corner + Vec2(-2, -2) * each.scale), Vec2(-2, 2));
    }
}

TEST(View, ForgetsItsScissorWithTheSurface) {
    RefPtr<View> view = View::create("Test", Size(1280, 720));
    // Fractions that a trip through whole pixels would not give back exactly.
    const Rect rect(0.1f, 10.3f, 33.33f, 7);
    view->setScissorRect(rect);
    EXPECT_EQ(view->getScissorRect(), rect);
    view->setFrameSize({720, 1280});
    EXPECT_EQ(view->getScissorRect(), Rect());

    view->setScissorEnabled(true);
    view->setScissorRect(rect);
    view->contextRecreated();
    EXPECT_FALSE(view->isScissorEnabled());
    EXPECT_EQ(view->getScissorRect(), Rect());
}
