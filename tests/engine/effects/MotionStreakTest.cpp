/*
 * Moves a streak across a small screen and checks single pixels and the number of its points. The
 * fixture makes a red streak that fades within half a second, and its moveTo() runs a short action
 * to the end. Looking at a pixel runs a frame first, so checks also let time pass and the trail
 * age.
 */
#include "engine/effects/MotionStreak.h"

#include "engine/actions/Actions.h"
#include "tests/support/Allocations.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"
#include "tests/support/pictures/Screen.h"

namespace {

class Streak : public Stage {
protected:
    Streak() {
        texture = Painting(4, 4, [](int, int) { return Color4::White; }).texture();
        streak = MotionStreak::create(0.5f, 10, 20, {255, 0, 0}, texture);
        scene->addChild(streak);
    }

    bool isDrawnAt(int x, int y) {
        frames(1);
        // Just red is compared, as the streak is red on a black ground.
        return screen.capture(testing::UnitTest::GetInstance()->current_test_info()->name()).at(x, y).r > 0;
    }
    void moveTo(const Vec2& end) {
        // The qualification reaches the action of the same name, which this method hides. The wait
        // is a little longer than the action, so the move is over on return.
        streak->runAction(::moveTo(0.2f, end));
        seconds(0.25);
    }

    Screen screen{{400, 200}};
    RefPtr<Texture> texture;
    MotionStreak* streak;
};

}

TEST_F(Streak, LiesBehindTheNodeAndFades) {
    streak->setPosition(100, 100);
    // Lets the streak see its starting place before it moves.
    frames(1);
    moveTo({300, 100});
    EXPECT_TRUE(isDrawnAt(150, 100));
    EXPECT_TRUE(isDrawnAt(298, 100));
    // A stroke of 20 reaches 10 to each side of the path, so 108 is covered and 112 is not.
    EXPECT_TRUE(isDrawnAt(200, 108));
    EXPECT_FALSE(isDrawnAt(200, 112));
    EXPECT_FALSE(isDrawnAt(98, 100));

    seconds(0.15);
    int points = streak->getPointCount();
    seconds(0.1);
    // By now the first points are older than the half second they last, while later ones still
    // live.
    EXPECT_LT(streak->getPointCount(), points);
    seconds(0.5);
    EXPECT_EQ(streak->getPointCount(), 0);
    EXPECT_FALSE(isDrawnAt(299, 100));
}

TEST_F(Streak, BeginsWhereItIsFoundVisible) {
    // Each leaves the node at (50, 50), to go on at (200, 150).
    const std::pair<const char*, std::function<void()>> rests[] = {
        {"just made", [this] { streak->setPosition(50, 50); }},
        {"rested hidden",
         [this] {
             moveTo({50, 50});
             streak->setVisible(false);
             frames(1);
             streak->setVisible(true);
         }},
        {"rested until all had faded",
         [this] {
             moveTo({50, 50});
             seconds(1);
         }},
        {"rested while a parent was hidden",
         [this] {
             moveTo({50, 50});
             scene->setVisible(false);
             frames(1);
             scene->setVisible(true);
         }},
        {"was out of the scene",
         [this] {
             moveTo({50, 50});
             // Keeps the streak alive while it has no parent.
             RefPtr<MotionStreak> kept = streak;
             kept->removeFromParent();
             scene->addChild(kept);
         }},
        {"reset",
         [this] {
             moveTo({50, 50});
             streak->reset();
         }},
    };
    for (const auto& [name, rest] : rests) {
        SCOPED_TRACE(name);
        rest();
        // A jump, not a move: a streak that still remembered (50, 50) would draw a line from there
        // through (125, 100).
        streak->setPosition(200, 150);
        frames(1);
        moveTo({350, 150});
        EXPECT_TRUE(isDrawnAt(250, 150));
        // Half of the way between.
        EXPECT_FALSE(isDrawnAt(125, 100));
        // Longer than the fading time, so the trail of one row cannot show up in the next.
        seconds(1);
    }
}

TEST_F(Streak, StaysInTheParentsSpace) {
    Node* parent = Node::create();
    scene->addChild(parent);
    RefPtr<MotionStreak> moved = streak;
    moved->removeFromParent();
    parent->addChild(moved);
    frames(1);
    moveTo({100, 0});
    // The trail ran from 0 to 100 in the parent's space. With the parent moved it shows from 200
    // to 300 at a height of 100, and nothing stays at the old place.
    parent->setPosition(200, 100);
    EXPECT_TRUE(isDrawnAt(250, 100));
    EXPECT_FALSE(isDrawnAt(50, 0));

    parent->setOpacityCascading(true);
    parent->setOpacity(0);
    EXPECT_FALSE(isDrawnAt(250, 100));
}

TEST_F(Streak, KeepsAsManyPointsAsItsTimeAndRateAllow) {
    struct Case {
        float minSegment;
        float rate;
        int points;
    };
    // Twenty units a frame, a stroke of 150.
    for (const Case& row : std::initializer_list<Case>{{1, 60, 30}, {-1, 60, 15}, {1, 10, 7}}) {
        auto node = makeRef<MotionStreak>();
        ASSERT_TRUE(node->init(0.5f, row.minSegment, 150, Color3::White, texture, row.rate));
        scene->addChild(node);
        node->runAction(moveBy(5, {6000, 0}));
        seconds(2);
        EXPECT_NEAR(node->getPointCount(), row.points, 1) << row.minSegment << ", " << row.rate;
        // After two seconds points come and go at an even pace, and the move lasts five, so the
        // measured second is still full of both.
        Allocations allocations;
        seconds(1);
        EXPECT_EQ(allocations.count(), 0u);
        node->removeFromParent();
    }
    EXPECT_FALSE(MotionStreak::create(0.5f, 1, 10, Color3::White, "Missing.png"));
}
