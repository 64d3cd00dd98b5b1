/*
 * Plays fingers and frames on a paged scroller and checks where its content comes to rest and what
 * it tells its owner. The fixture hangs a plain node into the content, so that the node's place in
 * the world shows how far the pages have moved. The four callbacks write into one list of strings,
 * which keeps their order across kinds. A test presses, drags and lifts, lets frames pass, then
 * compares the place and takes the list, which empties it.
 */
#include "framework/presentation/scrolling/QNScrollPageLayer.h"
#include "tests/support/Stage.h"

#include <cmath>
#include <string>
#include <utility>
#include <vector>

using namespace quarn2d;
using Lines = std::vector<std::string>;

// Four pages of 800 in a view of 1000, so that page 0 rests at 100 and each further one 800 to the left.
class PageLayerTest : public Stage {
protected:
    PageLayerTest() {
        scene->addChild(layer);
        layer->beginDraggingCallback = [this](auto*) { told.push_back("begin"); };
        layer->endDraggingCallback = [this](auto*) { told.push_back("end"); };
        layer->willScrollToPageCallback = [this](auto*, int page) { told.push_back("to " + std::to_string(page)); };
        layer->didScrollToPageCallback = [this](auto*, int page) { told.push_back("at " + std::to_string(page)); };
        layer->addChild(pages);
    }

    float x() { return pages->toWorld(Vec2()).x; }
    Lines take() { return std::exchange(told, {}); }

    RefPtr<QNScrollPageLayer> layer = QNScrollPageLayer::create({1000, 600}, {800, 600}, 4);
    RefPtr<Node> pages = Node::create();
    Lines told;
};

TEST_F(PageLayerTest, TurnsAPageWithAFlick) {
    press({500, 300});
    drag({486, 300});
    drag({472, 300});
    EXPECT_EQ(x(), 72);
    // 14 in two frames are 420 a second.
    lift();
    EXPECT_EQ(take(), (Lines{"begin", "end", "to 1"}));
    // The content is at 72 and page 1 rests at 100 - 800 = -700, so 772 are left to go.
    float way = 72 + 700;
    frames(1);
    // The turn takes 42 frames, 0.7 s, and leaves 2^(-10t) of its way at the part t of that time.
    // At frame 41 that is still about 0.9, and frame 42 must land on -700 exactly.
    for (int frame = 2; frame < 42; frame++) {
        frames(1);
        EXPECT_NEAR(x(), 72 - way * (1 - std::pow(2, -10 * frame / 42.0)), 1) << frame;
    }
    EXPECT_TRUE(told.empty());
    frames(1);
    EXPECT_EQ(x(), -700);
    EXPECT_EQ(take(), Lines{"at 1"});
}

TEST_F(PageLayerTest, ComesToRestAtTheNearestPage) {
    struct Case {
        const char* what;
        float step;
        int steps;
        int held;
        int page;
    };
    for (const Case& each : {
             Case{"a slow flick", -11, 2, 0, 1},
             {"a flick", -14, 2, 0, 2},
             {"a flick that is held", -14, 2, 10, 1},
             {"a flick back", 14, 2, 0, 0},
             {"less than half a page", -32, 10, 10, 1},
             {"more than half a page", -48, 10, 10, 2},
             {"a flick back from the next page", 14, 1, 0, 0},
         }) {
        SCOPED_TRACE(each.what);
        layer->setCurrentPage(1);
        Vec2 finger(500, 300);
        press(finger);
        // The 40 in height must not count, since the pages lie side by side. Ten steps of -32 make
        // 320, less than the 400 of half a page, and ten of -48 make 480.
        for (int i = 0; i < each.steps; i++) drag(finger += Vec2(each.step, 40));
        // After ten frames at rest the finger has no speed left, so the nearest page decides
        // instead of the flick.
        frames(each.held);
        lift();
        EXPECT_EQ(layer->getCurrentPage(), each.page);
        seconds(0.7);
        EXPECT_EQ(x(), 100 - 800 * each.page);
    }
}

TEST_F(PageLayerTest, GivesWayBeyondItsEnds) {
    Vec2 finger(100, 300);
    press(finger);
    // 200 of the finger's way move the content by 100. With 1000 more it comes near 400, half of
    // the page's 800, instead of following on.
    for (int i = 0; i < 10; i++) drag(finger += Vec2(20, 0));
    EXPECT_EQ(x(), 100 + 100) << "half the finger's way";
    for (int i = 0; i < 50; i++) drag(finger += Vec2(20, 0));
    EXPECT_NEAR(x(), 100 + 400, 20) << "half a page at most";
    lift();
    seconds(0.7);
    EXPECT_EQ(x(), 100);

    layer->setBounceRate(-1);
    EXPECT_EQ(layer->getBounceRate(), 0);
    press({100, 300});
    drag({200, 300});
    EXPECT_EQ(x(), 100);
    layer->setBounceRate(1.7f);
    EXPECT_EQ(layer->getBounceRate(), 1);
}

TEST_F(PageLayerTest, TellsOfEveryFrameInWhichItMoves) {
    int moves = 0;
    layer->didScrollCallback = [&moves](auto*) { moves++; };
    tap({500, 300});
    EXPECT_EQ(take(), Lines{"to 0"}) << "a tap drags nothing";
    seconds(1);
    EXPECT_EQ(take(), Lines{"at 0"});
    // Page 0 is already in place, yet the move runs its course: 43 calls, one more than the 42
    // frames of a turn. Setting a page directly adds a single call and tells of no page.
    EXPECT_EQ(moves, 43);
    layer->setCurrentPage(2);
    EXPECT_EQ(moves, 44);
    EXPECT_TRUE(told.empty());
}

TEST_F(PageLayerTest, FollowsTheFingerOutOfAMove) {
    layer->scrollToPage(3, true);
    frames(6);
    press({500, 300});
    drag({510, 300});
    float caught = x();
    EXPECT_GT(caught, 100 - 2400 + 50);
    frames(5);
    drag({520, 300});
    EXPECT_EQ(x(), caught + 10);

    // What is asked for meanwhile goes before the finger.
    layer->scrollToPage(0, true);
    drag({400, 300});
    lift();
    seconds(0.7);
    EXPECT_EQ(x(), 100);
    // There is no "at 3", because the finger broke that move off, and no new target after the
    // "end", because the owner's call had already chosen page 0.
    EXPECT_EQ(take(), (Lines{"to 3", "begin", "to 0", "end", "at 0"}));
}

TEST_F(PageLayerTest, FollowsTheFingerThatWasPutDownLast) {
    press({200, 300}, 0);
    drag({190, 300}, 0);
    press({700, 300}, 1);
    drag({180, 300}, 0);
    EXPECT_EQ(x(), 90);
    drag({690, 300}, 1);
    EXPECT_EQ(x(), 80);
    lift(0);
    // The drag lasts as long as the finger that leads it, so lifting the other one tells nothing.
    EXPECT_EQ(take(), Lines{"begin"});
    lift(1);
    EXPECT_EQ(take(), (Lines{"end", "to 0"}));
}

// A finger is still down from before, and no longer counts.
TEST_F(PageLayerTest, GoesWhereItIsSentInTheMiddleOfADrag) {
    press({500, 300}, 0);
    drag({490, 300}, 0);
    layer->scrollToPage(3, true);
    layer->setNumberOfPage(3);
    // With three pages left the last is page 2, at 100 - 1600. The content is put there at once,
    // and the move to page 3 is dropped.
    EXPECT_EQ(x(), -1500);

    layer->scrollToPage(0, true);
    frames(6);
    take();
    press({700, 300}, 1);
    drag({690, 300}, 1);
    EXPECT_EQ(take(), (Lines{"end", "begin"}));
    float caught = x();
    frames(10);
    EXPECT_EQ(x(), caught);
}

TEST_F(PageLayerTest, KeepsToThePagesThereAre) {
    struct Case {
        int asked;
        int page;
    };
    for (const Case& each : {Case{2, 2}, {9, 3}, {-1, 0}}) {
        layer->setCurrentPage(each.asked);
        EXPECT_EQ(layer->getCurrentPage(), each.page);
        EXPECT_EQ(x(), 100 - 800 * each.page);
    }
    layer->setCurrentPage(3);
    layer->setNumberOfPage(2);
    EXPECT_EQ(x(), -700);
    layer->setNumberOfPage(-3);
    EXPECT_EQ(layer->getNumberOfPage(), 0);
    EXPECT_EQ(layer->getCurrentPage(), 0);
    tap({500, 300});
    EXPECT_EQ(x(), 100);
}

TEST_F(PageLayerTest, StaysOnItsPageWhenItsShapeChanges) {
    layer->scrollToPage(2, true);
    frames(10);
    layer->setContentSize({800, 500});
    EXPECT_EQ(x(), -1600) << "also in the middle of a move";
    layer->setPageSize({400, 250});
    // The place of page 2 is reckoned anew from the new sizes: (800 - 400) / 2 - 2 * 400 = -600.
    EXPECT_EQ(x(), -600);
    seconds(1);
    EXPECT_EQ(x(), -600);
    layer->setDirection(QNScrollPageLayer::Direction::Vertical);
    // Upright, the same sum runs over the heights, (500 - 250) / 2 - 2 * 250 = -375, and the drag
    // below counts just its 20 in height.
    EXPECT_EQ(pages->toWorld(Vec2()), Vec2(0, -375));
    press({100, 300});
    drag({50, 280});
    EXPECT_EQ(pages->toWorld(Vec2()), Vec2(0, -395));
}

// Subclasses build their pages only then.
TEST_F(PageLayerTest, TellsOfNoScrollingBeforeItIsBuilt) {
    struct Cards : QNScrollPageLayer {
        void containerDidScroll() override { scrolls++; }
        int scrolls = 0;
    };
    RefPtr<Cards> cards = make<Cards>(Size(1000, 600), Size(800, 600), 4);
    EXPECT_EQ(cards->scrolls, 0);
    cards->setCurrentPage(1);
    EXPECT_EQ(cards->scrolls, 1);
}

// The finger's end is not told to what has left the scene.
TEST_F(PageLayerTest, IsFoundAtRestWhenItComesBack) {
    press({500, 300});
    drag({100, 300});
    layer->removeFromParent();
    lift();
    EXPECT_EQ(take(), Lines{"begin"});
    scene->addChild(layer);
    // 400 of 800 were dragged, exactly half, and that counts as the next page.
    EXPECT_EQ(x(), -700);
    tap({500, 300});
    seconds(0.7);
    EXPECT_EQ(take(), (Lines{"to 1", "at 1"}));

    // The owner may take the layer out of the scene inside its own callback. The drag that had
    // just begun then leaves the layer on page 1.
    layer->beginDraggingCallback = [](QNScrollPageLayer* dragged) { dragged->removeFromParent(); };
    press({500, 300});
    drag({400, 300});
    scene->addChild(layer);
    EXPECT_EQ(x(), -700);
}

TEST_F(PageLayerTest, ScrollsItsChildrenButNotItsDecorations) {
    Node* frame = Node::create();
    layer->addChildToBound(frame, 3);
    layer->setCurrentPage(1);
    EXPECT_EQ(frame->toWorld(Vec2()), Vec2());
    EXPECT_EQ(frame->getZOrder(), 3);
    EXPECT_EQ(layer->getChildrenCount(), 1);
    layer->removeAllChildren();
    EXPECT_FALSE(pages->getParent());
    EXPECT_EQ(frame->getParent(), layer);
}

TEST_F(PageLayerTest, LeavesTouchesToOthersOutsideItsView) {
    tap({1001, 300});
    layer->setScrollEnabled(false);
    tap({500, 300});
    EXPECT_TRUE(told.empty());
    layer->setScrollEnabled(true);
    layer->setClipToBounds(false);
    tap({1001, 300});
    EXPECT_EQ(take(), Lines{"to 0"});
}
