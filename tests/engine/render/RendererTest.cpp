/*
 * Draws small scenes through the real frame loop and judges the renderer by its statistics, by
 * captured pixels, by the order in which commands run and by the allocations of a frame. The
 * fixture draws a frame and hands back the statistics, which stay readable until the next one.
 */
#include "engine/render/ClippingNode.h"
#include "engine/render/ColorLayer.h"
#include "engine/render/CustomCommand.h"
#include "engine/render/DrawNode.h"
#include "engine/render/ProgressTimer.h"
#include "engine/render/Sprite.h"
#include "tests/support/Allocations.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"
#include "tests/support/pictures/Screen.h"

namespace {

// Each call gives a texture of its own, so two dots count as different materials though they look
// alike.
Texture* dot() {
    return Painting(4, 4, [](int, int) { return Color4(); }).texture();
}

// Writes its name when the renderer reaches it.
class Mark : public Node {
public:
    Mark(std::string& order, char name, float z) : order(order), name(name), z(z) {}

    void draw(Renderer* renderer, const Affine&, std::uint32_t) override {
        // The renderer gets a pointer and runs the function after draw has returned, so the
        // command is a member and not a local.
        command.init(z, [this] { order += name; });
        renderer->addCommand(&command);
    }

private:
    std::string& order;
    char name;
    float z;
    CustomCommand command;
};

class RendererTest : public Stage {
protected:
    const Renderer::Statistics& draw() {
        frames(1);
        return director.getRenderer()->getStatistics();
    }

    Screen screen{{200, 100}};
};

}

TEST_F(RendererTest, DrawsNeighboursOfOneMaterialInOneCall) {
    RefPtr<Texture> first = dot();
    RefPtr<Texture> second = dot();
    for (int i = 0; i < 50; i++) scene->addChild(Sprite::createWithTexture(i < 30 ? first : second));
    EXPECT_EQ(draw().drawCalls, 2);
    scene->getChildren()[10]->setVisible(false);
    static_cast<Sprite*>(scene->getChildren()[20])->setBlend(Blend::Additive);
    // The additive sprite splits the first run: 0 to 19, 20, 21 to 29, then 30 to 49 with the
    // other texture. The hidden sprite splits nothing and adds no vertices.
    EXPECT_EQ(draw().drawCalls, 4);
    EXPECT_EQ(director.getRenderer()->getStatistics().vertices, 4 * 49);
}

// 20000 sprites need 80000 vertices, while a 16-bit index reaches 65536, enough for 16384 sprites.
// The rest needs a second call.
TEST_F(RendererTest, DrawsMoreThanOneIndexReaches) {
    RefPtr<Texture> texture = dot();
    for (int i = 0; i < 20000; i++) scene->addChild(Sprite::createWithTexture(texture));
    // The last one lies in the second run.
    scene->getChildren()[19999]->setPosition(150, 50);
    EXPECT_EQ(draw().drawCalls, 2);
    Picture picture = screen.capture("many-sprites");
    EXPECT_EQ(picture.at(150, 50), Color4::White);
    // The other sprites are still at the origin, so nothing covers this point.
    EXPECT_EQ(picture.at(100, 50), Color4::Black);
}

TEST_F(RendererTest, RunsCommandsInTheirPlaceAndByGlobalZ) {
    std::string order;
    for (auto [name, z] : {std::pair('c', 0.0f), {'e', 1.0f}, {'a', -1.0f}, {'d', 0.0f}, {'b', -1.0f}}) {
        auto mark = makeRef<Mark>(order, name, z);
        scene->addChild(mark);
    }
    draw();
    // Lower z comes first, and equal z keeps the order of adding: a before b, c before d.
    EXPECT_EQ(order, "abcde");
}

TEST_F(RendererTest, ASteadyFrameAllocatesNothing) {
    RefPtr<Texture> texture = dot();
    for (int i = 0; i < 100; i++) scene->addChild(Sprite::createWithTexture(texture));
    DrawNode* shape = DrawNode::create();
    shape->drawSegment({0, 0}, {50, 50}, 3, Color4F());
    scene->addChild(shape);
    scene->addChild(ColorLayer::create({0, 0, 0, 100}));
    ClippingNode* clipping = ClippingNode::create(Sprite::createWithTexture(texture));
    clipping->setAlphaThreshold(0.5f);
    ProgressTimer* timer = ProgressTimer::create(Sprite::createWithTexture(texture));
    timer->setPercent(40);
    clipping->addChild(timer);
    scene->addChild(clipping);
    // Lets buffers grow to their lasting size before the counting starts.
    frames(3);

    Allocations allocations;
    for (int i = 0; i < 5; i++) {
        // Moving the nodes makes each frame compute new positions, so the count is not that of an
        // unchanged picture.
        for (const auto& child : scene->getChildren()) child->setPosition(i, i);
        frames(1);
    }
    EXPECT_EQ(allocations.count(), 0u);
}
