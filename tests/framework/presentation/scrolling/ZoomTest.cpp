/*
 * Checks zooming and dragging of a QNScrollZoomLayer, by touches sent through the Stage fixture
 * and by direct calls. The fixture gives each test a view of 1000 by 600 on a container of 3000 by
 * 2000, with scales from 0.5 to 2. At scale s the offset may run from 0 down to the view's size
 * less s times the container's, so each change of scale can also move the offset. Most
 * expectations compare where a container point is seen before and after.
 */
#include "framework/presentation/scrolling/QNScrollZoomLayer.h"
#include "tests/support/Stage.h"

using namespace quarn2d;

class ZoomTest : public Stage {
protected:
    ZoomTest() {
        scene->addChild(map);
        map->setIsZoomEnabled(true);
        map->setMinZoomScale(0.5f);
        map->setMaxZoomScale(2);
        map->setContentOffset({-1000, -700}, false);
    }

    // Allows half a point of error on either axis, since zooming multiplies and adds floats.
    void expectAt(const Vec2& worldPoint, const Vec2& containerPoint) const {
        Vec2 seen = map->convertContainerToWorldSpace(containerPoint);
        EXPECT_NEAR(seen.x, worldPoint.x, 0.5);
        EXPECT_NEAR(seen.y, worldPoint.y, 0.5);
    }

    RefPtr<QNScrollZoomLayer> map = QNScrollZoomLayer::create({1000, 600}, {3000, 2000});
};

TEST_F(ZoomTest, TwoFingersZoomAroundTheirMiddle) {
    int zooms = 0;
    map->didZoomCallback = [&zooms](QNScrollZoomLayer*) { zooms++; };
    press({400, 300}, 0);
    press({600, 300}, 1);
    Vec2 middle = map->convertToContainerNodeSpace({500, 300});
    // The fingers go from 200 apart to 300, so the scale is 300 / 200 = 1.5. The container point
    // that was midway between them at the press has to stay where it was.
    drag({700, 300}, 1);
    EXPECT_TRUE(map->isZooming());
    EXPECT_FLOAT_EQ(map->getZoomScale(), 1.5f);
    expectAt({500, 300}, middle);
    // 500 / 200 would be 2.5, which the upper limit cuts to 2. The next move leaves 10 points
    // between the fingers and ends at the lower limit.
    drag({900, 300}, 1);
    EXPECT_FLOAT_EQ(map->getZoomScale(), 2);
    drag({410, 300}, 1);
    EXPECT_FLOAT_EQ(map->getZoomScale(), 0.5f);
    EXPECT_EQ(zooms, 3);

    map->setIsZoomEnabled(false);
    lift(1);
    lift(0);
    press({400, 300}, 0);
    press({600, 300}, 1);
    drag({900, 300}, 1);
    EXPECT_FLOAT_EQ(map->getZoomScale(), 0.5f);
}

TEST_F(ZoomTest, AFingerLeftOfAPinchDrags) {
    press({400, 300}, 0);
    press({600, 300}, 1);
    lift(1);
    Vec2 before = map->getContentOffset();
    // The first move after the pinch only tells the layer where the remaining finger is. Dragging
    // counts from there, so the next move adds (20, 20) and not the 50 points before it.
    drag({450, 300}, 0);
    EXPECT_EQ(map->getContentOffset(), before);
    drag({470, 320}, 0);
    EXPECT_EQ(map->getContentOffset(), before + Vec2(20, 20));
    EXPECT_FALSE(map->isZooming());
}

TEST_F(ZoomTest, AThirdFingerDragsUntilItIsLifted) {
    press({400, 300}, 0);
    press({600, 300}, 1);
    press({500, 500}, 2);
    Vec2 before = map->getContentOffset();
    drag({500, 450}, 2);
    // While the third finger drags, a move of a pinching finger neither scrolls nor zooms.
    drag({300, 300}, 0);
    EXPECT_EQ(map->getContentOffset(), before + Vec2(0, -50));
    EXPECT_EQ(map->getZoomScale(), 1);
    lift(2);
    // Finger 0 is now 100 from finger 1, half of the 200 they began with.
    drag({500, 300}, 0);
    EXPECT_NEAR(map->getZoomScale(), 0.5, 0.17);
}

TEST_F(ZoomTest, AnEdgeInViewStaysThere) {
    map->setContentOffset({0, 0}, false);
    map->setZoomScale(2);
    expectAt({500, 300}, {500, 300});
    map->setZoomScale(1);
    EXPECT_EQ(map->getContentOffset(), Vec2());
    // Zooming to 0.6 around the middle alone would give (-940, -660). The container is then 1800
    // by 1200, so its far edges would come into view, and the offset is held at (-800, -600).
    map->setContentOffset({-1900, -1300}, false);
    map->setZoomScale(0.6f);
    EXPECT_NEAR(map->getContentOffset().x, 1000 - 1800, 0.01);
    EXPECT_NEAR(map->getContentOffset().y, 600 - 1200, 0.01);
}

TEST_F(ZoomTest, LeadsAPointToTheMiddle) {
    struct Case {
        const char* what;
        Vec2 point;
        float from;
        float to;
        float duration;
        Vec2 arrives;
    };
    const Case cases[] = {
        {"at once", {2000, 1300}, 1, 2, 0, {500, 300}},
        {"in a second", {2000, 1300}, 1, 2, 1, {500, 300}},
        {"near the corner, as far as the map goes", {2900, 1990}, 1, 2, 1, {800, 580}},
        {"from near", {1500, 800}, 2, 0.6f, 1, {500, 300}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        map->setZoomScale(each.from);
        // Set after the scale, because zooming moves the offset. It is within the range at both
        // starting scales.
        map->setContentOffset({-1900, -1300}, false);
        map->scrollAndZoomContainerPositionToCenter(each.point, each.to, each.duration);
        seconds(each.duration / 2);
        EXPECT_NEAR(map->getZoomScale(), each.duration > 0 ? (each.from + each.to) / 2 : each.to, 0.01);
        seconds(each.duration / 2);
        EXPECT_EQ(map->getZoomScale(), each.to);
        // For the corner case, 500 - 2 * 2900 = -5300 is past the limit of 1000 - 6000 = -5000, so
        // the point stops at 5800 - 5000 = 800.
        expectAt(each.arrives, each.point);
        Vec2 arrived = map->getContentOffset();
        seconds(1);
        EXPECT_EQ(map->getContentOffset(), arrived);
    }
}

TEST_F(ZoomTest, ANewLimitZoomsAtOnce) {
    map->setMinZoomScale(1.5f);
    EXPECT_EQ(map->getZoomScale(), 1.5f);
    expectAt({500, 300}, {1500, 1000});
    map->setMinZoomScale(-1);
    EXPECT_EQ(map->getMinZoomScale(), 0);
    map->setContentOffset({-3500, -2400}, false);
    // At 1.5 the offset was at its far limit. Going back to 1 around the middle would give about
    // (-2167, -1500), which is cut to the new limit.
    map->setMaxZoomScale(1);
    EXPECT_EQ(map->getContentOffset(), Vec2(-2000, -1400));
}
