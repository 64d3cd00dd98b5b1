#include "engine/actions/Actions.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "framework/presentation/actions/QNCallFuncO.h"
#include "framework/presentation/actions/QNMoveTo.h"
#include "framework/presentation/actions/QNMoveX.h"
#include "framework/presentation/actions/QNMoveY.h"
#include "tests/support/Stage.h"

using namespace quarn2d;

class MoveActionTest : public Stage {
protected:
    MoveActionTest() { scene->addChild(node); }

    RefPtr<Node> node = Node::create();
};

TEST_F(MoveActionTest, AMoveAlongOneAxisAddsUpWithOthers) {
    node->setPosition(10, 0);
    node->runAction(QNMoveY::create(1, 100));
    node->runAction(sineOut(QNMoveX::create(0.5f, 50)));
    seconds(0.5);
    EXPECT_NEAR(node->getPositionX(), 50, 0.001);
    node->setPosition(node->getPosition() + Vec2(3, 10));
    seconds(0.6);
    EXPECT_NEAR(node->getPositionX(), 53, 0.001);
    EXPECT_NEAR(node->getPositionY(), 110, 0.001);
}

TEST_F(MoveActionTest, APathMayBeReplacedWhileItRuns) {
    QNMoveTo* move = QNMoveTo::create(1, {100, 0});
    node->runAction(sequence({sineInOut(move)}));
    seconds(0.5);
    EXPECT_NEAR(node->getPositionX(), 50, 0.1);
    move->set({0, 200}, {0, 400});
    EXPECT_EQ(move->getEndPosition(), Vec2(0, 400));
    node->setPosition(-7, -7);
    frames(1);
    EXPECT_EQ(node->getPositionX(), 0);
    EXPECT_NEAR(node->getPositionY(), 300, 6);
    seconds(0.6);
    EXPECT_EQ(node->getPosition(), Vec2(0, 400));
}

TEST_F(MoveActionTest, ACallKeepsItsObjectsAsLongAsItself) {
    auto gift = makeRef<Ref>();
    Ref* received = nullptr;
    RefPtr<FiniteAction> call = QNCallFuncO2::create([&](Ref* first, Ref*) { received = first; }, gift, nullptr);
    RefPtr<FiniteAction> copy = call->clone();
    EXPECT_EQ(gift->getReferenceCount(), 3u);
    node->runAction(sequence({delay(0.1f), copy, QNCallFuncO::create(nullptr, gift)}));
    call = nullptr;
    seconds(0.2);
    EXPECT_EQ(received, gift);
}

TEST_F(MoveActionTest, PopsUpToItsScale) {
    node->setScale(0);
    node->runAction(QNActionCommon::scaleUp(2));
    seconds(0.2);
    EXPECT_NEAR(node->getScale(), 2.2f, 0.001);
    seconds(0.2);
    EXPECT_NEAR(node->getScale(), 2, 0.001);
    EXPECT_NEAR(QNActionCommon::popUp(1)->getDuration(), 0.5, 0.001);
}
