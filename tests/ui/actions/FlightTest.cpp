/*
 * Moves bare nodes with the flight actions and compares where they are after a given time or
 * number of frames. The fixture puts each node straight into the running scene, so actions advance
 * only when a test lets time pass. Further tests check the pure calculations behind the flights:
 * the time of a blast, the length of a curve and a point on it.
 */
#include "data/config/DataConfig.h"
#include "engine/actions/Actions.h"
#include "tests/support/Stage.h"
#include "ui/actions/ActionUtil.h"
#include "ui/actions/ArcByAction.h"
#include "ui/actions/AutoRotate.h"
#include "ui/actions/FollowNode.h"
#include "ui/util/BezierUtil.h"
#include "ui/util/Fitted.h"

#include <cmath>

namespace {

class Flight : public Stage {
protected:
    Node* addAt(const Vec2& position) {
        Node* node = add(Node::create());
        node->setPosition(position);
        return node;
    }
};

void expectNear(const Vec2& point, const Vec2& expected) {
    EXPECT_NEAR(point.x, expected.x, 0.05);
    EXPECT_NEAR(point.y, expected.y, 0.05);
}

}

TEST_F(Flight, AnArcLeadsClockwiseAroundItsCentre) {
    Node* node = addAt({100, 0});
    ArcByAction* quarter = ArcByAction::create(0.5f, {}, kPi / 2);
    // The parts end after 0.5, 0.6, 1.1 and 1.6 s. The first check therefore falls into the delay,
    // the second onto the end of the way back, and the last one after everything.
    node->runAction(sequence({quarter, delay(0.1f), quarter->reverse(), quarter->clone()}));
    seconds(0.55);
    // A positive angle leads from the right of the centre to below it, which is clockwise with y
    // pointing up.
    expectNear(node->getPosition(), {0, -100});
    seconds(0.55);
    expectNear(node->getPosition(), {100, 0});
    seconds(1);
    expectNear(node->getPosition(), {0, -100});
}

TEST_F(Flight, EveryWayEndsAtItsTargetInItsTime) {
    const float tile = DataConfig::sharedInstance()->getTileSize();
    ASSERT_GT(tile, 0);
    struct Case {
        IntervalAction* (*way)(const Vec2& from, const Vec2& to);
        double least;
        double most;
    };
    // The bounds are the shortest and longest time in seconds that each way may take, whatever the
    // distance.
    const Case ways[] = {{ActionUtil::singleFlyAction, 0.8, 1.5},
                         {ActionUtil::singleFlyAction2, 0.8, 1.5},
                         {ActionUtil::singleFlyAction3, 1.3, 2}};
    const Vec2 start(600, 300);
    // In tiles. The list holds no distance at all, steps to one side, and long ways in several
    // directions, since a way may divide by the distance or choose its bend by the side.
    const Vec2 distances[] = {{0, 0}, {1, 0}, {-1, 0}, {0.5f, 2}, {-3, -1}, {8, 4}, {-9, 6}, {0, -7}};
    for (const Case& each : ways) {
        for (const Vec2& tiles : distances) {
            SCOPED_TRACE(::testing::Message() << each.most << " s, " << tiles.x << " × " << tiles.y);
            const Vec2 target = start + tiles * tile;
            Node* node = addAt(start);
            IntervalAction* way = each.way(start, target);
            // The small margin allows for rounding, as durations are floats and the bounds are
            // doubles.
            EXPECT_GE(way->getDuration(), each.least - 0.001);
            EXPECT_LE(way->getDuration(), each.most + 0.001);
            node->runAction(way);

            // No step may leap: where one part of the way ends, the next one begins.
            Vec2 last = start;
            float longest = 0;
            // The frames have to outlast the slowest way, which may take 2 s, so that the last
            // position is the final one.
            for (int i = 0; i < 125; i++) {
                frames(1);
                longest = std::max(longest, node->getPosition().distance(last));
                last = node->getPosition();
            }
            EXPECT_LT(last.distance(target), 0.2f);
            // The way of 8 by 4 tiles is about 8.9 tiles long, so a jump from its start to its
            // target would exceed this limit by far.
            EXPECT_LT(longest, 2.2f * tile);
        }
    }
}

TEST_F(Flight, ABlastIsSlowAtBothEndsOfItsRow) {
    EXPECT_FLOAT_EQ(ActionUtil::flyTimeOfRowCol(0), 0);
    EXPECT_FLOAT_EQ(ActionUtil::flyTimeOfRowCol(fitted(1500)), 0.33f);
    EXPECT_FLOAT_EQ(ActionUtil::flyTimeOfRowCol(fitted(3000)), 0.66f);
    EXPECT_FLOAT_EQ(ActionUtil::flyTimeOfRowCol(fitted(5000)), 0.66f) << "a longer row takes no longer";
    // An even speed would give 0.66 * 300 / 3000 = 0.066 s here. More than 0.1 s shows that the
    // blast starts slowly.
    EXPECT_GT(ActionUtil::flyTimeOfRowCol(fitted(300)), 0.1f);
}

TEST_F(Flight, ATrailFollowsThroughOtherSpaces) {
    Node* moved = addAt({50, 20});
    moved->setScale(2);
    Node* item = Node::create();
    moved->addChild(item);
    Node* layer = addAt({-30, 0});
    Node* trail = Node::create();
    layer->addChild(trail);

    EXPECT_FALSE(FollowNode::create(nullptr, true, false, {}));
    // The item at (10, 10) in a parent of scale 2 at (50, 20) lies at (70, 40) in the scene. In
    // the layer at (-30, 0) that is (100, 40), and the offset makes it (101, 42).
    trail->runAction(FollowNode::create(item, true, false, {1, 2}));
    item->setPosition(10, 10);
    frames(2);
    expectNear(trail->getPosition(), {101, 42});
    // Once its item has left the scene, the action has to end by itself.
    item->removeFromParent();
    frames(2);
    EXPECT_EQ(trail->getRunningActionCount(), 0);
}

TEST_F(Flight, ATrailSwingsOutOnlyWhereTheWayBends) {
    Node* item = addAt({0, 0});
    Node* trail = addAt({0, 0});
    trail->runAction(FollowNode::create(item, true, true, {60, 0}));
    for (int i = 1; i <= 20; i++) {
        item->setPosition(4.0f * i, 0);
        frames(1);
    }
    // On a straight way the offset of 60 has no effect.
    expectNear(trail->getPosition(), item->getPosition());
    for (int i = 1; i <= 20; i++) {
        // The circle of radius 40 around (80, 40) begins at (80, 0), heading right, so the way
        // goes on without a kink. A turn of 0.1 per frame is again a step of about 4.
        item->setPosition(Vec2(80, 0).rotated({80, 40}, 0.1f * i));
        frames(1);
    }
    // The bend of 0.1 per frame brings out just 3.2 of the offset of 60.
    EXPECT_NEAR(trail->getPosition().distance(item->getPosition()), 60 * 1.6 / 30, 0.1);
}

TEST_F(Flight, AnItemFacesWhereItGoes) {
    Node* item = addAt({0, 0});
    item->runAction(AutoRotate::create(0));
    frames(2);
    EXPECT_EQ(item->getRotation(), 0) << "it has not moved";
    item->setPosition(10, 0);
    frames(1);
    // Rotation 0 faces up and grows clockwise, so moving right gives 90.
    EXPECT_NEAR(item->getRotation(), 90, 0.001);

    Node* shadow = addAt({0, 0});
    // The shadow itself stands still and takes its direction from the item. Moving down gives 180,
    // from which the 30 are subtracted.
    shadow->runAction(AutoRotate::create(30, item));
    frames(2);
    item->setPosition(10, -10);
    frames(1);
    EXPECT_NEAR(shadow->getRotation(), 150, 0.001);
}

TEST(BezierUtilTest, MeasuresACurve) {
    // Control points evenly spaced on a line make the curve as long as the line.
    EXPECT_NEAR(BezierUtil::getBezierLength({0, 0}, {100, 0}, {200, 0}, {300, 0}), 300, 0.01);
    // Nearly a quarter of a circle.
    EXPECT_NEAR(BezierUtil::getBezierLength({100, 0}, {100, 55.2f}, {55.2f, 100}, {0, 100}), 157.1, 0.1);
    // At the middle the four values weigh 1, 3, 3 and 1 eighths: (3 * 8 + 8) / 8 = 4.
    EXPECT_FLOAT_EQ(BezierUtil::getBezierCubicN(0.5f, 0, 0, 8, 8), 4);
}
