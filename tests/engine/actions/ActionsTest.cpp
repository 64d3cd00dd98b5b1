#include "engine/actions/Actions.h"

#include "tests/support/Stage.h"

namespace {

class Actions : public Stage {
protected:
    Actions() {
        node = Node::create();
        scene->addChild(node);
    }

    RefPtr<Node> node;
};

}

TEST_F(Actions, ShowTheirStartAndThenLoseNoTime) {
    node->runAction(moveTo(1, {60, 0}));
    frames(1);
    EXPECT_FLOAT_EQ(node->getPositionX(), 0);
    frames(1);
    EXPECT_FLOAT_EQ(node->getPositionX(), 2);
    frames(58);
    EXPECT_FLOAT_EQ(node->getPositionX(), 60);
    EXPECT_EQ(node->getRunningActionCount(), 0);
}

TEST_F(Actions, OfASequenceRunInOrderWithinOneStep) {
    std::string order;
    auto step = [&order](char name) { return call([&order, name] { order += name; }); };
    node->runAction(
        sequence({step('a'), delay(0.01f), step('b'), delay(0.01f), step('c'), nullptr, delay(1), step('d')}));
    frames(1);
    EXPECT_EQ(order, "a");
    frames(1);
    EXPECT_EQ(order, "abc");
    seconds(1);
    EXPECT_EQ(order, "abcd");
}
