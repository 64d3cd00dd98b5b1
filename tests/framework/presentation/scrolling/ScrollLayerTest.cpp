/*
 * Drives a scroller of 1000 by 600 over content of 3000 by 2000 and checks its offset, which
 * therefore rests between (-2000, -1400) and (0, 0). Drags move the offset one to one inside these
 * limits, a lift turns the finger's last speed into a fling, and what is left outside slides back
 * in. Flings and slides need frames to go on, so the tests let frames pass between two looks at
 * the offset. Many start at (-1000, -700), the middle, to stay clear of the edges.
 */
#include "engine/events/EventDispatcher.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "tests/support/Allocations.h"
#include "tests/support/Stage.h"

using namespace quarn2d;

class ScrollLayerTest : public Stage {
protected:
    ScrollLayerTest() { scene->addChild(layer); }

    void scrollTo(const Vec2& offset) { layer->setContentOffset(offset, false); }
    Vec2 offset() const { return layer->getContentOffset(); }

    // The finger moves evenly for 0.05 s.
    void flick(const Vec2& way) {
        press({500, 300});
        drag(Vec2(500, 300) + way * 0.5f);
        drag(Vec2(500, 300) + way);
        lift();
    }

    RefPtr<QNScrollLayer> layer = QNScrollLayer::create({1000, 600}, {3000, 2000});
};

TEST_F(ScrollLayerTest, FollowsTheFingerAndFliesOn) {
    scrollTo({-1000, -700});
    flick({-100, 50});
    EXPECT_EQ(offset(), Vec2(-1100, -650));
    frames(1);
    EXPECT_NEAR(offset().x, -1100 - 2000 / 60.0, 0.01);
    EXPECT_NEAR(offset().y, -650 + 1000 / 60.0, 0.01);
    // One frame has already gone by. The last one counted moves nothing, which is how the loop
    // finds the end.
    int moved = 1;
    Allocations allocations;
    for (Vec2 before; before != offset(); moved++) {
        before = offset();
        frames(1);
    }
    EXPECT_EQ(moved, 150);
    EXPECT_EQ(allocations.count(), 0u);
    // Each frame keeps 0.95 of the step before it, and 33.3 * (1 + 0.95 + ...) = 33.3 / 0.05 =
    // 667. The tolerance of 0.5 is for the rest that is cut off when the fling stops.
    EXPECT_NEAR(offset().x, -1100 - 2000 / 60.0 / 0.05, 0.5);
}

TEST_F(ScrollLayerTest, AFlingTakesTheSpeedThatTheFingerHadLast) {
    struct Case {
        const char* what;
        int framesAtRest;
        float lastStep;
        float speed;
    };
    // A finger that is slow for a second, then fast, and is lifted with its last step.
    for (const Case& each : {Case{"at once", 0, 20, 1200}, Case{"after a rest", 60, 0, 40 / (63 / 60.0f)}}) {
        scrollTo({-1000, -700});
        float x = 900;
        press({x, 300});
        for (int i = 0; i < 60; i++) drag({x -= 1, 300});
        for (int i = 0; i < 5; i++) drag({x -= 20, 300});
        frames(each.framesAtRest);
        director.getEventDispatcher()->touchEnded(0, {x - each.lastStep, 300});
        frames(1);
        Vec2 released = offset();
        frames(1);
        // The slow second has no weight in the first case: 20 in a frame are 1200 a second. In the
        // second case the rest does count, for 40 in 63 frames are about 38 a second.
        EXPECT_NEAR((released.x - offset().x) * 60, each.speed, 0.1) << each.what;
        frames(200);
    }
}

TEST_F(ScrollLayerTest, AFlingIsAsFarOnASlowPhone) {
    double now = 100;
    director.setClock([&now] { return now; });
    // With no fixed step the frames take their length from the clock, which pass() moves on.
    director.setFixedStep(0);
    auto pass = [&](double seconds) {
        now += seconds;
        frames(1);
    };
    auto flyAt = [&](double interval) {
        auto& events = *director.getEventDispatcher();
        scrollTo({-1000, -700});
        pass(interval);
        events.touchBegan(0, {800, 300});
        pass(interval);
        events.touchMoved(0, {800 - 2000 * static_cast<float>(interval), 300});
        pass(interval);
        events.touchEnded(0, {800 - 4000 * static_cast<float>(interval), 300});
        pass(interval);
        float released = offset().x;
        for (int i = 0; i < 200; i++) pass(interval);
        return released - offset().x;
    };
    // The finger goes 2000 a second both times, and the fling must be as long. Were 0.95 kept per
    // frame at any rate, 30 frames a second would start with 66.7 and add up to twice as much,
    // 1333.
    EXPECT_NEAR(flyAt(1 / 60.0), 2000 / 60.0 / 0.05, 1);
    EXPECT_NEAR(flyAt(1 / 30.0), 2000 / 60.0 / 0.05, 1);
}

TEST_F(ScrollLayerTest, GivesWayBeyondAnEdge) {
    struct Case {
        const char* what;
        QNScrollLayer::Bounce bounce;
        float longest;
        float after100;
        float after2000;
    };
    // Within its limit a stiff edge gives limit / width of the finger's way. The limit is 300 for
    // a width of 1000, so 100 give 30, and an owner's limit of 100 makes that 10. A longest way of
    // -1 leaves the limit as it is, and so does 900.
    const Case cases[] = {
        {"not at all", QNScrollLayer::Bounce::None, -1, 0, 0},
        {"evenly up to its limit", QNScrollLayer::Bounce::Stiff, -1, 30, 300},
        {"less and less", QNScrollLayer::Bounce::Soft, -1, 25, 245.6f},
        {"no further than the owner allows", QNScrollLayer::Bounce::Stiff, 100, 10, 100},
        {"the owner cannot lengthen it", QNScrollLayer::Bounce::Stiff, 900, 30, 300},
    };
    for (const Case& each : cases) {
        layer->setBounce(each.bounce);
        layer->setMaxBounceDistanceX(each.longest);
        scrollTo({0, -700});
        press({500, 300});
        drag({600, 300});
        EXPECT_NEAR(offset().x, each.after100, 0.1) << each.what;
        for (int i = 2; i <= 20; i++) drag({500 + 100.0f * i, 300});
        EXPECT_NEAR(offset().x, each.after2000, 0.1) << each.what;
        // A second of rest takes the speed away, so that the lift starts no fling and just the
        // slide back is seen.
        frames(60);
        lift();
        seconds(1);
        EXPECT_EQ(offset().x, 0) << each.what;
    }
}

TEST_F(ScrollLayerTest, AFlingBrakesBeyondAnEdgeAndSlidesBack) {
    for (float way : {100.0f, 200.0f, 500.0f}) {
        scrollTo({-600, -1350});
        flick({way, -way / 4});
        Vec2 furthest = offset();
        for (int i = 0; i < 40; i++) {
            frames(1);
            furthest = {std::max(furthest.x, offset().x), std::min(furthest.y, offset().y)};
        }
        // The limit is 0.3 of the view, 300 of 1000 across and 180 of 600 in height, even for a
        // way of 500 in 0.05 s, which is 10000 a second.
        EXPECT_LE(furthest.x, 300) << way;
        EXPECT_GE(furthest.y, -1400 - 180) << way;
        EXPECT_LT(furthest.y, -1400 - 10) << way;
        EXPECT_GT(furthest.x, 10) << way;
        seconds(1);
        EXPECT_EQ(offset(), Vec2(0, -1400)) << way;
    }
}

TEST_F(ScrollLayerTest, SlidesBackIntoItsLimits) {
    scrollTo({90, -1500});
    // Half of the 0.8 s. The curve is fitted to end at zero exactly: (2^-5 - 2^-10) / (1 - 2^-10)
    // = 31 / 1023, so 90 leave about 2.7.
    seconds(0.4);
    // What an exponential way out leaves after half of its time.
    EXPECT_NEAR(offset().x, 90 * 31 / 1023.0, 0.01);
    EXPECT_NEAR(offset().y, -1400 - 100 * 31 / 1023.0, 0.01);
    seconds(0.4);
    EXPECT_EQ(offset(), Vec2(0, -1400));

    // A list that gets shorter on its way back.
    scrollTo({0, -1500});
    frames(5);
    layer->setScrollSize({3000, 1200});
    seconds(1.6);
    EXPECT_EQ(offset(), Vec2(0, -600));
    layer->setScrollSize({3000, 2000});

    scrollTo({-2000, -1400});
    // At rest, a limit that moves in takes the offset along at once, here to 1000 - 2500 and 600 -
    // 1800.
    layer->setScrollSize({2500, 1800});
    EXPECT_EQ(offset(), Vec2(-1500, -1200));
    layer->setContentSize({1200, 800});
    EXPECT_EQ(offset(), Vec2(-1300, -1000));
    EXPECT_EQ(layer->getBoundSize(), Size(1200, 800));
}

TEST_F(ScrollLayerTest, ScrollsToAnOffsetAndTellsItsOwner) {
    std::vector<Vec2> told;
    layer->didScrollCallback = [&told](QNScrollLayer* scrolled) { told.push_back(scrolled->getContentOffset()); };
    layer->setContentOffset({-800, -200}, true);
    seconds(1);
    EXPECT_NEAR(offset().x, -400, 0.1);
    EXPECT_NEAR(offset().y, -100, 0.1);
    seconds(1);
    EXPECT_EQ(offset(), Vec2(-800, -200));
    frames(1);
    EXPECT_EQ(told.size(), 121u);
    EXPECT_EQ(told.back(), Vec2(-800, -200));

    Allocations allocations;
    frames(10);
    EXPECT_EQ(told.size(), 121u);
    EXPECT_EQ(allocations.count(), 0u);

    // To bring (1500, 1900) to the middle, (500, 300), the offset would have to be (-1000, -1600),
    // but in height it ends at -1400.
    layer->scrollContainerPositionToCenter({1500, 1900}, false);
    EXPECT_EQ(offset(), Vec2(-1000, -1400));
    EXPECT_EQ(told.size(), 122u);
}

TEST_F(ScrollLayerTest, TellsTapsFromDrags) {
    std::string told;
    layer->beginDraggingCallback = [&](QNScrollLayer*) { told += "begin "; };
    layer->endDraggingCallback = [&](QNScrollLayer*, bool flung) { told += flung ? "flung " : "end "; };
    // Gone in its own call.
    layer->didScrollCallback = [&](QNScrollLayer* scrolled) {
        told += "scroll ";
        // The callback drops itself while it runs, so the call must survive the loss of its own
        // function. Later scrolling is no longer told, which is why one "scroll" is expected.
        scrolled->didScrollCallback = nullptr;
    };
    tap({500, 300});
    EXPECT_EQ(told, "");
    flick({100, 0});
    EXPECT_EQ(told, "begin scroll flung ");
}

TEST_F(ScrollLayerTest, GoesWhereItsOwnerSendsItAfterADrag) {
    scrollTo({-1000, -700});
    // The order is given inside the call that ends the drag, and the fling of that very drag must
    // not override it.
    layer->endDraggingCallback = [](QNScrollLayer* dragged, bool) { dragged->setContentOffset({-500, -700}, true); };
    flick({-100, 0});
    seconds(5);
    EXPECT_EQ(offset(), Vec2(-500, -700));
}

TEST_F(ScrollLayerTest, KeepsToItsDirection) {
    for (auto direction : {QNScrollLayer::Direction::Horizontal, QNScrollLayer::Direction::Vertical}) {
        layer->setDirection(direction);
        scrollTo({-1000, -700});
        flick({100, 100});
        seconds(1);
        bool isHorizontal = direction == QNScrollLayer::Direction::Horizontal;
        EXPECT_EQ(offset().x > -1000, isHorizontal);
        EXPECT_EQ(offset().y > -700, !isHorizontal);
        frames(200);
    }
}

TEST_F(ScrollLayerTest, ContentThatFitsTheViewStays) {
    for (auto bounce : {QNScrollLayer::Bounce::None, QNScrollLayer::Bounce::Stiff}) {
        layer->setBounce(bounce);
        layer->setScrollSize({400, 2000});
        scrollTo({0, -700});
        flick({-100, 100});
        // The content is narrower than the view, so it has no way to go across and does not give
        // way there even with a bounce.
        EXPECT_EQ(offset(), Vec2(0, -600));
        frames(10);
        EXPECT_EQ(offset().x, 0);
        frames(200);
        layer->scrollContainerPositionToCenter({200, 1000}, false);
        EXPECT_EQ(offset(), Vec2(0, -700));
    }
    scrollTo({50, -700});
    seconds(0.8);
    EXPECT_EQ(offset().x, 0);
}

TEST_F(ScrollLayerTest, ATouchCatchesWhatMoves) {
    scrollTo({-1000, -700});
    flick({100, 0});
    frames(5);
    Vec2 caught = offset();
    press({500, 300});
    frames(5);
    EXPECT_NEAR(offset().x, caught.x, 2000 / 60.0);
    caught = offset();
    lift();
    layer->setContentOffset({0, 0}, 1.0f);
    frames(30);
    press({500, 300});
    EXPECT_NE(offset(), caught);
    caught = offset();
    seconds(1);
    EXPECT_EQ(offset(), caught);
}

TEST_F(ScrollLayerTest, LeavesTouchesToOthers) {
    auto claims = [this](const Vec2& point) {
        RefPtr<Touch> touch = Touch::create(0, point);
        bool claimed = layer->onTouchBegan(touch, nullptr);
        // Taken back at once, so that a tested touch does not stay as a finger and change the next
        // answer.
        layer->onTouchCancelled(touch, nullptr);
        return claimed;
    };
    EXPECT_TRUE(claims({500, 300}));
    EXPECT_FALSE(claims({1100, 300}));
    layer->setClipToBounds(false);
    EXPECT_TRUE(claims({1100, 300}));
    layer->setDirection(QNScrollLayer::Direction::None);
    EXPECT_FALSE(claims({500, 300}));
    layer->setDirection(QNScrollLayer::Direction::Both);
    scene->setVisible(false);
    EXPECT_FALSE(claims({500, 300}));
    scene->setVisible(true);
    for (int finger = 0; finger < 5; finger++) {
        EXPECT_EQ(layer->onTouchBegan(Touch::create(finger, {500, 300}), nullptr), finger < 4);
    }
}

TEST_F(ScrollLayerTest, ARenewedListenerDropsTheDrag) {
    scrollTo({-1000, -700});
    press({500, 300});
    drag({600, 300});
    // Changing this setting renews the listener, and the finger that is down is forgotten: its
    // next 100 do not count and its lift starts no fling.
    layer->setSwallowTouch(false);
    drag({700, 300});
    lift();
    frames(10);
    EXPECT_EQ(offset(), Vec2(-900, -700));
    flick({-100, 0});
    EXPECT_EQ(offset(), Vec2(-1000, -700));
}

TEST_F(ScrollLayerTest, ForgetsFingersThatWereLiftedUnheard) {
    scrollTo({-1000, -700});
    press({500, 300});
    drag({600, 300});
    director.getEventDispatcher()->setEnabled(false);
    lift();
    director.getEventDispatcher()->setEnabled(true);
    press({500, 300});
    drag({600, 300});
    // Both drags add their full 100, so the first press is not taken for another finger that is
    // still down.
    EXPECT_EQ(offset(), Vec2(-800, -700));
    lift();

    // The refused finger of a tap is no partner for a pinch later on.
    layer->setDirection(QNScrollLayer::Direction::None);
    layer->setIsZoomEnabled(true);
    layer->setMaxZoomScale(2);
    tap({400, 300});
    press({600, 300}, 1);
    drag({700, 300}, 1);
    EXPECT_EQ(layer->getZoomScale(), 1);
    press({400, 300}, 0);
    // Now two fingers are down, and they go from 300 to 400 apart.
    drag({300, 300}, 0);
    EXPECT_GT(layer->getZoomScale(), 1);
}

TEST_F(ScrollLayerTest, HoldsChildrenInItsContentOrInItsView) {
    Node* row = Node::create();
    Node* frame = Node::create();
    layer->addChild(nullptr);
    layer->addChild(row, 3, "row");
    layer->addChildToBound(frame, 1, 7);
    EXPECT_EQ(layer->getChildrenCount(), 1);
    EXPECT_EQ(layer->getChildByName("row"), row);
    EXPECT_EQ(layer->getChildByTag(7), nullptr);
    scrollTo({-100, -50});
    EXPECT_EQ(row->toWorld({}), Vec2(-100, -50));
    EXPECT_EQ(frame->toWorld({}), Vec2());
    layer->removeAllChildren();
    EXPECT_EQ(row->getParent(), nullptr);
    EXPECT_EQ(frame->getParent(), layer);
    layer->removeChildFromBound(frame);
    EXPECT_EQ(frame->getParent(), nullptr);
}

TEST_F(ScrollLayerTest, ScrollsAgainAfterItWasRemovedInMotion) {
    scrollTo({-1000, -700});
    flick({100, 0});
    layer->removeFromParent();
    scene->addChild(layer);
    flick({100, 0});
    // 100 from each flick and nothing from the first fling, which ended with the removal.
    EXPECT_EQ(offset().x, -800);
    frames(5);
    EXPECT_GT(offset().x, -700);

    scrollTo({100, -700});
    layer->removeFromParent();
    scene->addChild(layer);
    // The offset was 100 outside when the layer left, and it comes back already inside its limits,
    // without a slide.
    EXPECT_EQ(offset(), Vec2(0, -700));
}
