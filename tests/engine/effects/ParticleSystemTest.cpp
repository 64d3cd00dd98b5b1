/*
 * Runs particle systems on the stage and checks how many particles live and what they look like on
 * the screen. The fixture writes a white picture into a sandbox, and its add() completes a
 * description with defaults that make one plain, resting particle. Each test names just the values
 * it is about. Expected counts follow from rate times time, and pixels are read after one more
 * frame, so a look also ages the particles.
 */
#include "engine/effects/ParticleSystem.h"

#include "tests/support/Allocations.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"
#include "tests/support/pictures/Screen.h"

namespace {

class Particles : public Stage {
protected:
    Particles() {
        sandbox.addResource("spark/Spark.png", Painting(8, 8, [](int, int) { return Color4::White; }).png());
    }

    // One particle, 20 × 20, that stays for a second where it is born, unless told otherwise.
    ParticleSystem* add(ValueMap changes = {}, Node* parent = nullptr) {
        // insert() leaves keys that are already there alone, so the changes win over these
        // defaults.
        changes.insert({{"texture", Value("spark/Spark.png")},
                        {"limit", Value(1)},
                        {"rate", Value(60)},
                        {"life", Value(1)},
                        {"size", Value(20)}});
        auto* particles = ParticleSystem::create(changes);
        (parent ? parent : scene.get())->addChild(particles);
        return particles;
    }

    Color4 see(const Screen& screen, int x, int y) {
        frames(1);
        return screen.capture(testing::UnitTest::GetInstance()->current_test_info()->name()).at(x, y);
    }

    Sandbox sandbox;
};

}

TEST_F(Particles, CanBeClearedAwayAtOnce) {
    ParticleSystem* particles = add({{"rate", Value(20)}, {"life", Value(5)}});
    seconds(0.5);
    particles->clearSystem();
    seconds(0.5);
    // Ten particles were alive at 20 a second. None half a second later means that clearing also
    // stops the emission.
    EXPECT_EQ(particles->getParticleCount(), 0);
}

TEST_F(Particles, AreBornAtARateUpToALimitAndLiveTheirLife) {
    ParticleSystem* particles = add({{"rate", Value(20)}, {"limit", Value(15)}, {"life", Value(0.5)}});
    seconds(0.4);
    // 20 a second for 0.4 seconds.
    EXPECT_EQ(particles->getParticleCount(), 8);
    seconds(2);
    // Births and deaths balance at 20 * 0.5 = 10, below the limit.
    EXPECT_NEAR(particles->getParticleCount(), 10, 1);
    particles->stopSystem();
    particles->stopSystem();
    seconds(0.3);
    // Those born in the last 0.2 seconds before the stop are still alive: 20 * 0.2 = 4. A second
    // stop must change nothing.
    EXPECT_NEAR(particles->getParticleCount(), 4, 1);
    seconds(0.3);
    EXPECT_EQ(particles->getParticleCount(), 0);
    EXPECT_EQ(particles->getParent(), scene);

    particles = add({{"limit", Value(15)}, {"duration", Value(0.1)}});
    seconds(0.9);
    // Emission lasted 0.1 seconds at the default rate of 60, which makes 6, and with a life of one
    // second all are still there.
    EXPECT_EQ(particles->getParticleCount(), 6);
    EXPECT_FALSE(particles->isEmitting());
}

TEST_F(Particles, StartAfreshUnderANewParent) {
    RefPtr<ParticleSystem> particles = add({{"limit", Value(100)}});
    seconds(0.5);
    particles->removeFromParent();
    seconds(0.5);
    particles->resetSystem();
    particles->resetSystem();
    EXPECT_EQ(particles->getParticleCount(), 0);
    Node* parent = Node::create();
    scene->addChild(parent);
    parent->addChild(particles);
    seconds(0.5);
    // 60 * 0.5 = 30 births since the new parent. Particles or time carried over from before would
    // raise the count.
    EXPECT_NEAR(particles->getParticleCount(), 30, 1);
}

TEST_F(Particles, StayInTheWorldOrMoveWithTheNode) {
    Screen screen({200, 100});
    for (bool follows : {false, true}) {
        Node* parent = Node::create();
        scene->addChild(parent);
        parent->setPosition(20, 50);
        ParticleSystem* particles = add({{"follows", Value(follows)}}, parent);
        frames(3);
        parent->setPosition(150, 50);
        // A particle of the world stays at 20 when the parent jumps to 150; one that follows goes
        // along.
        EXPECT_EQ(see(screen, 20, 50) == Color4::White, !follows);
        EXPECT_EQ(see(screen, 150, 50) == Color4::White, follows);

        // Scale and visibility reach the living ones.
        int x = follows ? 150 : 20;
        // The particle reaches 10 from its centre, so 15 is outside. Doubled by the parent it
        // reaches 20 and covers the point, even if its place is in the world.
        EXPECT_EQ(see(screen, x + 15, 50), Color4::Black);
        parent->setScale(2);
        EXPECT_EQ(see(screen, x + 15, 50), Color4::White);
        particles->setVisible(false);
        EXPECT_EQ(see(screen, x, 50), Color4::Black);
        parent->removeFromParent();
    }
}

TEST_F(Particles, FlyTurnGrowAndFade) {
    Screen screen({200, 200});
    // Clockwise from upwards: to the right; then down.
    ParticleSystem* particles = add({{"life", Value(2)},
                                     {"angle", Value(90)},
                                     {"speed", Value(50)},
                                     {"gravityY", Value(-100)},
                                     {"endSize", Value(60)},
                                     {"rotation", Value(0)},
                                     {"endRotation", Value(90)},
                                     {"red", Value(0)},
                                     {"endAlpha", Value(0)}});
    particles->setPosition(50, 150);
    seconds(1);
    // Half of its life is over: 40 × 40, turned by 45 degrees, at half of its opacity.
    Color4 color = see(screen, 100, 97);
    EXPECT_EQ(color.r, 0);
    EXPECT_NEAR(color.g, 128, 3);
    Picture picture = screen.capture("FlyTurnGrowAndFade");
    // Turned by 45 degrees, the square has its corners about 28 from the centre, straight up and
    // to the side, so points 21 and 22 away on the axes are covered. The point 18 along both axes
    // would lie in the unturned square but is outside the turned one.
    EXPECT_GT(picture.at(101, 118).g, 0);
    EXPECT_GT(picture.at(122, 97).g, 0);
    EXPECT_EQ(picture.at(118, 115).g, 0);

    particles->setOpacity(128);
    // The opacity of the node multiplies that of the particle: about half of a half, or 64, less
    // what has faded meanwhile.
    EXPECT_NEAR(see(screen, 100, 97).g, 62, 4);
}

TEST_F(Particles, AddTheirLight) {
    Screen screen({100, 100});
    for (int i = 0; i < 2; i++) {
        add({{"additive", Value(true)}, {"red", Value(i ? 0 : 255)}, {"green", Value(i ? 255 : 0)}, {"blue", Value(0)}})
            ->setPosition(50, 50);
    }
    frames(3);
    // Red and green add up to yellow; plain blending would show the upper one alone. Both systems
    // share a texture and go out in one draw call.
    EXPECT_EQ(see(screen, 50, 50), Color4(255, 255, 0));
    EXPECT_EQ(director.getRenderer()->getStatistics().drawCalls, 1);
}

TEST_F(Particles, DescriptionsMayBeDamaged) {
    EXPECT_FALSE(ParticleSystem::create(ValueMap()));
    EXPECT_FALSE(ParticleSystem::create("Missing.plist"));
    EXPECT_FALSE(ParticleSystem::create({{"texture", Value("spark/Missing.png")}, {"rate", Value(10)}}));

    // Values without a usable size, number or range must still give a system that runs.
    ParticleSystem* particles = add({{"limit", Value(1e30)},
                                     {"rate", Value("inf")},
                                     {"life", Value("nan")},
                                     {"lifeSpread", Value(-5)},
                                     {"size", Value(ValueList())},
                                     {"duration", Value(-7)}});
    frames(10);
    EXPECT_GE(particles->getParticleCount(), 0);
}

TEST_F(Particles, AllocateNothingInAFrame) {
    ParticleSystem* particles = add({{"limit", Value(500)}, {"rate", Value(600)}, {"lifeSpread", Value(0.5)}});
    // At 600 births a second the limit of 500 is reached well before the measurement, and the
    // spread of lives keeps particles dying and being replaced during it.
    seconds(2);
    Allocations allocations;
    seconds(1);
    EXPECT_EQ(allocations.count(), 0u);
    EXPECT_GT(particles->getParticleCount(), 400);
}
