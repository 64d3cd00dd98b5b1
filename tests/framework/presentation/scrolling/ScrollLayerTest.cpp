#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "tests/support/Stage.h"

using namespace quarn2d;

class ScrollLayerTest : public Stage {
protected:
    ScrollLayerTest() {
        scene->addChild(layer);
        layer->setContentOffset({-1000, -700}, false);
    }

    // The finger moves evenly for 0.05 s.
    void flick(const Vec2& from, const Vec2& way) {
        press(from);
        drag(from + way * 0.5f);
        drag(from + way);
        lift();
    }

    RefPtr<QNScrollLayer> layer = QNScrollLayer::create({1000, 600}, {3000, 2000});
};

TEST_F(ScrollLayerTest, FollowsTheFingerAndFliesOn) {
    int moved = 0;
    flick({500, 300}, {-100, 50});
    EXPECT_EQ(layer->getContentOffset(), Vec2(-1100, -650));
    frames(1);
    EXPECT_NEAR(layer->getContentOffset().x, -1100 - 2000 / 60.0, 0.01);
    for (Vec2 before; before != layer->getContentOffset(); moved++) {
        before = layer->getContentOffset();
        frames(1);
    }
    EXPECT_EQ(moved, 149);
    EXPECT_NEAR(layer->getContentOffset().x, -1100 - 2000 / 60.0 / 0.05, 0.5);
}
