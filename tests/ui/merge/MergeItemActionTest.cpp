/*
 * Checks the actions that move merge items, by their durations and by where a node stands while
 * they run. The first test covers the way to a target, the second the swing that hints at a merge.
 * Both work from tables whose rows lie at the points where the rule changes.
 */
#include "ui/merge/MergeItemAction.h"

#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "tests/support/Stage.h"

#include <cmath>

using MergeItemActions = Stage;

TEST_F(MergeItemActions, TakeTheirTimeByTheDistanceAndBrakeHardWhenItIsShort) {
    struct Case {
        float distance, moving, remaining, halfWay;
    };
    // At 299 the time is 299 / 600 = 0.4983, while 60 gets a longer time than that rule gives and
    // 900 a shorter one. Between 299 and 300 the easing changes: a short move has done 97 percent
    // of its way at half time, a longer one 71.
    const Case cases[] = {
        {60, 0.4f, 0.3f, 0.97f}, {299, 0.4983f, 0.4983f, 0.97f}, {300, 0.5f, 0.5f, 0.71f}, {900, 0.8f, 0.8f, 0.71f}};
    for (const auto& [distance, moving, remaining, halfWay] : cases) {
        IntervalAction* move = MergeItemAction::getMoveAction({}, {0, distance});
        EXPECT_NEAR(move->getDuration(), moving, 0.001);
        EXPECT_NEAR(MergeItemAction::getMoveToRemainAction({}, {0, distance})->getDuration(), remaining, 0.001);
        Node* node = add(Node::create());
        node->runAction(move);
        seconds(moving / 2);
        EXPECT_NEAR(node->getPositionY() / distance, halfWay, 0.02);
    }
}

TEST_F(MergeItemActions, LeanFurtherWhenNearAndAcrossTheGrid) {
    // Its axes rise by 30 degrees to the right and to the left.
    quarn2d::QNDictionary entry;
    for (const auto& [key, value] :
         {std::pair{"UnitXX", 173.205f}, {"UnitXY", 100}, {"UnitYX", -173.205f}, {"UnitYY", 100}}) {
        entry.set(quarn2d::QNNumber::create(value), key);
    }
    const MergeLandCoordCfg land(&entry);
    struct Case {
        int tiles;
        float degrees, lean;
    };
    // Only the rows for one tile depend on the direction. Opposite directions, such as 170 and
    // -10, lean equally far.
    const Case cases[] = {
        {1, 30, 15},      {2, 151, 10},      {3, 0, 6},         {4, 210, 3},       {0, 30, 3},
        {1, 45, 16.306f}, {1, 100, 16.761f}, {1, 170, 24.503f}, {1, -10, 24.503f}, {1, 5, 27.459f},
    };
    for (const auto& [tiles, angle, lean] : cases) {
        const Vec2 direction(std::cos(radians(angle)), std::sin(radians(angle)));
        EXPECT_NEAR(MergeItemAction::getHintMergingMoveDistance(tiles, direction, &land), lean, 0.01) << angle;
    }

    Node* node = add(Node::create());
    node->runAction(MergeItemAction::getHintMergingRepeatAction(2, {1, 0}, nullptr));
    // Steps of 0.4 seconds meet the swing at its turning points. It first goes back by 8.5, then
    // forward by the 10 that two tiles give. No land is needed here.
    for (float x : {-8.5f, 10.0f, -8.5f}) {
        seconds(0.4);
        EXPECT_NEAR(node->getPositionX(), x, 0.1);
    }
}
