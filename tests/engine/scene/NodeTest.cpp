/*
 * Checks the node tree: coordinates, cascading colour and opacity, drawing order, the order of
 * life cycle calls, clean-up and subclasses that redirect their children. Most tests use nodes
 * that write a letter and a sign into the story of the stage, or a letter into a shared string
 * when drawn, and compare the whole text. news() empties the story as it reads it, so an
 * expectation covers just what happened since the last one.
 */
#include "engine/scene/Node.h"

#include "engine/actions/Actions.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/ClippingNode.h"
#include "engine/scene/Layer.h"
#include "tests/support/Stage.h"

#include <functional>
#include <limits>
#include <string>
#include <utility>

namespace {

// What toNode() gives for an axis flattened by a scale of zero; it lies far outside the content of
// the nodes tested with it.
constexpr float kNowhere = -1000000;

void expectNear(const Vec2& actual, const Vec2& expected) {
    EXPECT_NEAR(actual.x, expected.x, 1e-3f);
    EXPECT_NEAR(actual.y, expected.y, 1e-3f);
}

// Tells what happens to it, with its own letter first: "+" entered, "!" entry transition finished, "-" left.
class Told : public Node {
public:
    static Told* create(char name, std::string& story) { return make<Told>(name, story); }
    using Node::init;
    bool init(char newName, std::string& newStory) {
        name = newName;
        story = &newStory;
        return true;
    }
    // The sign comes before the base call here and after it in the next two hooks, so a parent's
    // "+" precedes those of its children, while its "!" and "-" follow theirs.
    void onEnter() override {
        *story += {name, '+'};
        Node::onEnter();
        if (entered) entered();
    }
    void onEnterTransitionDidFinish() override {
        Node::onEnterTransitionDidFinish();
        *story += {name, '!'};
        if (finished) finished();
    }
    void onExit() override {
        Node::onExit();
        *story += {name, '-'};
        if (left) left();
    }
    void draw(Renderer*, const Affine&, std::uint32_t) override { drawn += name; }

    std::function<void()> entered;
    std::function<void()> finished;
    std::function<void()> left;
    // One string for all nodes, since the order between them is what counts; drawnInAFrame()
    // clears it before the frame.
    static inline std::string drawn;

private:
    char name = 0;
    std::string* story = nullptr;
};

class Nodes : public Stage {
protected:
    Told* told(char name) { return Told::create(name, story); }
    std::string news() { return std::exchange(story, ""); }
    std::string drawnInAFrame() {
        Told::drawn.clear();
        frames(1);
        return Told::drawn;
    }
};

// point is in the node's own units, inParent is where it must land in the parent. With only the
// vertical axis turned by 30 degrees, (3, 10) goes to (3 + 10 × 0.5, 10 × 0.86603) = (8, 8.6603).
struct Placement {
    const char* name;
    void (*place)(Node&);
    Vec2 point;
    Vec2 inParent;
};

// Of a node of 100 × 40.
const Placement kPlacements[] = {
    {"position", [](Node& node) { node.setPosition(5, 7); }, {1, 2}, {6, 9}},
    {"anchor",
     [](Node& node) {
         // A fraction of the content size that may exceed 1: here the anchor is at (50, 60). It is
         // the anchor that sits on the position, so the origin lands at (-50, -60).
         node.setAnchorPoint({0.5f, 1.5f});
     },
     {0, 0},
     {-50, -60}},
    {"anchor as a pivot only",
     [](Node& node) {
         // The pivot is (50, 20), and without the shift by the anchor it stays there. Doubling
         // moves the origin to 50 - 2 × 50 = -50 and 20 - 2 × 20 = -20.
         node.setAnchorPoint({0.5f, 0.5f});
         node.setAnchorIgnoredForPosition(true);
         node.setScale(2);
     },
     {0, 0},
     {-50, -20}},
    {"a quarter turn clockwise", [](Node& node) { node.setRotation(90); }, {10, 0}, {0, -10}},
    {"only the vertical axis turned", [](Node& node) { node.setRotation(30, 0); }, {3, 10}, {8, 8.6603f}},
    {"only the horizontal axis turned", [](Node& node) { node.setRotation(0, 30); }, {10, 3}, {8.6603f, -2}},
    {"skew of the vertical axis", [](Node& node) { node.setSkew(45, 0); }, {3, 10}, {13, 10}},
    {"scale, then skew, then rotation",
     [](Node& node) {
         // The order of these calls does not matter, that of applying them does: (1, 10) is scaled
         // to (2, 10), skewed to (12, 10) and turned to (10, -12).
         node.setScale(2, 1);
         node.setSkew(45, 0);
         node.setRotation(90);
     },
     {1, 10},
     {10, -12}},
    {"mirrored", [](Node& node) { node.setScaleX(-1); }, {10, 5}, {-10, 5}},
};

}

TEST_F(Nodes, PlaceTheirPointsInTheirParent) {
    for (const Placement& placement : kPlacements) {
        SCOPED_TRACE(placement.name);
        Node* parent = Node::create();
        Node* node = Node::create();
        parent->addChild(node);
        parent->setPosition(1000, 0);
        parent->setScale(2);
        node->setContentSize({100, 40});
        placement.place(*node);
        // The parent has a placement of its own, so that both levels count: (6, 9) in the first
        // row becomes (1012, 18).
        Vec2 world = Vec2(1000, 0) + placement.inParent * 2;
        expectNear(node->toWorld(placement.point), world);
        expectNear(node->toNode(world), placement.point);
        Vec2 anchor(node->getAnchorPoint().x * 100, node->getAnchorPoint().y * 40);
        expectNear(node->toWorldFromAnchor(placement.point - anchor), world);
        expectNear(node->toNodeFromAnchor(world), placement.point - anchor);
    }
}

TEST_F(Nodes, FlattenedByAScaleOfZeroContainNoPoint) {
    Node* parent = Node::create();
    Node* node = Node::create();
    parent->addChild(node);
    node->setContentSize({100, 40});
    node->setScaleX(0);
    // Only the flattened axis is lost; the other one still gives its coordinate.
    EXPECT_EQ(node->toNode({0, 10}), Vec2(kNowhere, 10));
    parent->setScale(0);
    EXPECT_EQ(node->toNode({0, 0}), Vec2(kNowhere, kNowhere));
    EXPECT_FALSE(node->containsWorldPoint({0, 0}));
    // After the turn neither axis of the node has shrunk to nothing, but both fall on one line, so
    // there is still no way back from the world.
    parent->setScale(1, 0);
    node->setScaleX(1);
    node->setRotation(45);
    EXPECT_FALSE(node->containsWorldPoint({0, 0}));
}

TEST_F(Nodes, CascadeOpacityAndColourOnlyWhereSwitchedOn) {
    Node* parent = Node::create();
    Node* child = Node::create();
    parent->setOpacity(100);
    parent->setColor({100, 200, 0});
    child->setOpacity(51);
    parent->addChild(child);
    EXPECT_EQ(child->getDisplayedOpacity(), 51);

    // Switched on after the child was added, so the switch itself has to reach existing children:
    // 51 × 100 / 255 = 20.
    parent->setOpacityCascading(true);
    parent->setColorCascading(true);
    EXPECT_EQ(child->getDisplayedOpacity(), 20);
    EXPECT_EQ(child->getDisplayedColor(), (Color3{100, 200, 0}));
    EXPECT_EQ(child->getOpacity(), 51) << "its own value stays";
    Node* late = Node::create();
    child->setOpacityCascading(true);
    child->addChild(late);
    EXPECT_EQ(late->getDisplayedOpacity(), 20);

    parent->setOpacityCascading(false);
    parent->setColorCascading(false);
    // late is two levels down and now shows what child shows by itself, 51.
    EXPECT_EQ(late->getDisplayedOpacity(), 51);
    EXPECT_EQ(child->getDisplayedColor(), Color3::White);
    parent->setOpacityCascading(true);
    child->removeFromParent();
    EXPECT_EQ(child->getDisplayedOpacity(), 51);
}

TEST_F(Nodes, AreDrawnByZThenInTheOrderOfAdding) {
    constexpr int kLowest = std::numeric_limits<int>::min();
    constexpr int kHighest = std::numeric_limits<int>::max();
    Told* parent = add(told('P'));
    // The extreme values of int would overflow in a comparison that subtracts one z from another.
    parent->addChild(told('d'), kHighest);
    parent->addChild(told('b'));
    parent->addChild(told('a'), kLowest);
    parent->addChild(told('c'));
    parent->getChildren()[1]->addChild(told('z'), -1);
    // A negative z puts a child before its own parent, as a before P and z before b, but z stays
    // within the turn of b.
    EXPECT_EQ(drawnInAFrame(), "aPzbcd");

    Node* hidden = parent->getChildren()[1];
    hidden->setVisible(false);
    // By now the drawing has sorted the children, so the last one is d. Hiding b has also hidden
    // its child z.
    parent->getChildren().back()->setZOrder(-1);
    EXPECT_EQ(drawnInAFrame(), "adPc");
    parent->addChild(parent->getChildren().front(), 7, 70);
    EXPECT_EQ(drawnInAFrame(), "dPca") << "adding a child again only takes its new z and tag";
    EXPECT_EQ(parent->getChildrenCount(), 4);
    EXPECT_EQ(parent->getChildByTag(70), parent->getChildren().back());
    EXPECT_EQ(parent->getChildByName("nobody"), nullptr);
}

TEST_F(Nodes, EnterOnceAndHearOnceThatTheTransitionHasFinished) {
    Told* parent = told('P');
    parent->addChild(told('a'));
    // P is already running when this adds b, so b enters at once, but its "!" has to wait for that
    // of the transition and must come only once.
    parent->entered = [&] { parent->addChild(told('b')); };
    Scene* next = Scene::create();
    next->addChild(parent);
    director.replaceScene(next);
    frames(1);
    EXPECT_EQ(news(), "P+a+b+a!b!P!");
    parent->addChild(told('c'));
    EXPECT_EQ(news(), "c+c!");

    Node* other = Node::create();
    next->addChild(other);
    other->addChild(parent);
    // The hook is still set and adds another b on this second entry, which is why b enters twice.
    EXPECT_EQ(news(), "a-b-c-P-P+a+b+c+b+a!b!c!b!P!") << "a change of parent";

    Told* first = told('x');
    Told* second = told('y');
    // Moves a sibling while the parent is walking its children: y must still enter only once
    // during the entry, and must get its "!" after being moved again by the "!" of x.
    first->entered = first->finished = [&] {
        second->removeFromParent();
        parent->addChild(second);
    };
    // Otherwise the next entry would add one more b to the story.
    parent->entered = nullptr;
    parent->removeAllChildren();
    parent->removeFromParent();
    parent->addChild(first);
    parent->addChild(second);
    // Throws away what the removals above have told.
    news();
    next->addChild(parent);
    EXPECT_EQ(news(), "P+x+y+x!y-y+y!P!");
}

TEST_F(Nodes, LiveAsStencilsWithWhatTheyClip) {
    RefPtr<Told> first = told('a');
    RefPtr<Told> second = told('b');
    ClippingNode* clipping = ClippingNode::create(first);
    add(clipping);
    EXPECT_EQ(news(), "a+a!");
    // A stencil is not among the children, yet a swap in a running node must make the old one
    // leave and the new one enter.
    clipping->setStencil(second);
    EXPECT_EQ(news(), "a-b+b!");

    second->runAction(delay(1));
    // Without clean-up the stencil leaves but keeps its action; the plain removal further down
    // ends it.
    clipping->removeFromParentAndCleanup(false);
    EXPECT_EQ(news(), "b-");
    EXPECT_EQ(second->getRunningActionCount(), 1);
    add(clipping);
    clipping->removeFromParent();
    EXPECT_EQ(second->getRunningActionCount(), 0);
}

TEST_F(Nodes, StayWhereTheirOwnExitPutsThem) {
    Told* node = add(told('a'));
    Node* refuge = add(Node::create());
    node->left = [&] {
        node->left = nullptr;
        refuge->addChild(node);
    };
    node->removeFromParent();
    EXPECT_EQ(node->getParent(), refuge);
    EXPECT_TRUE(node->isRunning());
    EXPECT_EQ(news(), "a+a!a-a+a!");

    node->left = [&] {
        node->left = nullptr;
        refuge->addChild(node);
    };
    // The hook puts the node back into the very parent that it is leaving, which must end up with
    // it exactly once.
    node->removeFromParent();
    EXPECT_EQ(refuge->getChildrenCount(), 1);
    EXPECT_TRUE(node->isRunning());
}

TEST_F(Nodes, EndTheWorkOfTheirSubtreeWithCleanUpButNotItsListeners) {
    struct Counter : Node {
        void update(float) override { count++; }
        int count = 0;
    };
    RefPtr<Node> row = add(Node::create());
    auto* cell = autoreleased(makeRef<Counter>());
    row->addChild(cell);
    cell->scheduleUpdate();
    cell->runAction(sequence({delay(0.1f), call(note('a'))}));
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch*, Event*) {
        story += 't';
        return true;
    };
    director.getEventDispatcher()->addListener(listener, cell);
    // Two frames are less than the 0.1 seconds of the delay, so the action is still pending when
    // the row is removed.
    frames(2);
    EXPECT_EQ(cell->count, 2);

    row->removeFromParent();
    // Out of the scene the cell must not hear this tap. The one after its return is heard, which
    // gives the single "t" and shows that the listener has outlived the clean-up.
    tap({1, 1});
    scene->addChild(row);
    tap({1, 1});
    seconds(1);
    EXPECT_EQ(cell->count, 2);
    EXPECT_EQ(story, "t");
}

TEST_F(Nodes, MayTakeTheirChildrenOutInTheirDestructor) {
    struct Tidy : Node {
        // Uses the calls that change the tree at a time when the last reference to the node has
        // already gone.
        ~Tidy() override {
            removeAllChildren();
            stopAllActions();
            removeFromParent();
        }
    };
    RefPtr<Node> survivor = Node::create();
    auto tidy = makeRef<Tidy>();
    tidy->addChild(Node::create());
    tidy->addChild(survivor);
    scene->addChild(tidy);
    tidy->removeFromParent();
    tidy = nullptr;
    frames(1);
    EXPECT_EQ(survivor->getParent(), nullptr);

    Node local;
    local.addChild(survivor);
    local.removeAllChildren();
    // local is destroyed before survivor, so it goes while it still has a child that others hold.
    local.addChild(survivor);
}

// A layer whose children are those of the container that it scrolls.
class Scroller : public Layer {
public:
    static Scroller* create() { return make<Scroller>(); }
    bool init() override {
        // Has to exist before anything can call the overrides below, as they all go through it.
        container = Node::create();
        container->setContentSize({2000, 2000});
        if (!Layer::init()) return false;
        addChild(container);
        return true;
    }

    void addChild(Node* child) override { addChild(child, child->getZOrder(), child->getTag()); }
    void addChild(Node* child, int z) override { addChild(child, z, child->getTag()); }
    void addChild(Node* child, int z, int tag) override {
        // The container is the one child that must go into the layer itself; sent on like the
        // others it would become its own child.
        if (child == container) {
            Layer::addChild(child, z, tag);
        } else {
            container->addChild(child, z, tag);
        }
    }
    void addChild(Node* child, int z, const std::string& name) override { container->addChild(child, z, name); }
    void removeChild(Node* child, bool cleanup) override { container->removeChild(child, cleanup); }
    void removeAllChildren() override { container->removeAllChildren(); }
    void removeAllChildrenWithCleanup(bool cleanup) override { container->removeAllChildrenWithCleanup(cleanup); }
    Node* getChildByTag(int tag) const override { return container->getChildByTag(tag); }
    Node* getChildByName(const std::string& name) const override { return container->getChildByName(name); }
    RefVector<Node>& getChildren() override { return container->getChildren(); }
    const RefVector<Node>& getChildren() const override { return container->getChildren(); }
    int getChildrenCount() const override { return container->getChildrenCount(); }

    RefPtr<Node> container;
};

TEST_F(Nodes, WhoseChildOperationsAreRedirectedAreWalkedByTheirRealChildren) {
    Scroller* scroller = Scroller::create();
    scroller->setOpacityCascading(true);
    scroller->container->setOpacityCascading(true);
    scroller->addChild(told('a'), 2, 20);
    scroller->addChild(told('b'), 1, "b");
    // Goes past the override, so X is a real child of the layer and a sibling of the container.
    scroller->Layer::addChild(told('X'), 5);
    add(scroller);
    // Entering follows the order of adding, as nothing has been sorted yet; the drawing then
    // follows z, with b at 1 before a at 2.
    EXPECT_EQ(news(), "a+b+X+a!b!X!");
    EXPECT_EQ(drawnInAFrame(), "baX");
    EXPECT_EQ(scroller->getChildrenCount(), 2);

    Node* row = scroller->getChildByTag(20);
    scroller->container->setPosition(0, -300);
    EXPECT_EQ(row->toWorld({0, 0}), Vec2(0, -300));
    scroller->setOpacity(0);
    EXPECT_EQ(row->getDisplayedOpacity(), 0);

    row->runAction(call(note('r')));
    // Must reach the row through the container, although getChildren() hides that level; otherwise
    // the action would tell "r".
    scroller->cleanup();
    frames(2);
    EXPECT_EQ(news(), "");
    row->removeFromParent();
    // Empties only the container, which stays in the scroller together with X.
    scroller->removeAllChildren();
    EXPECT_EQ(news(), "a-b-");
    EXPECT_EQ(scroller->container->getParent(), scroller);
    scroller->removeFromParent();
    EXPECT_EQ(news(), "X-");
}
