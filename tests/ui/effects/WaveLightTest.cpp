/*
 * Checks the shimmering light on a sprite, from borrowing the sprite's program to giving it back,
 * and the ring of a single wave by its numbers alone. The light has no end of its own and is
 * stopped from outside; a ring does end and can be reset for another use.
 */
#include "ui/effects/WaveLight.h"

#include "engine/render/Sprite.h"
#include "tests/support/LogLines.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"

#include <cmath>

using WaveLightTest = Stage;

TEST_F(WaveLightTest, ShimmersUntilItIsStopped) {
    const Sandbox sandbox;
    const Color4 white;
    sandbox.addResource("Shader/WaveLight.png", Painting(64, 64, [&](int, int) { return white; }).png());
    Sprite* sprite = Sprite::createWithTexture(Painting(8, 8, [&](int, int) { return white; }).texture());
    scene->addChild(sprite);
    const Program* own = sprite->getProgram();
    RefPtr<WaveLight> light = WaveLight::create();
    sprite->runAction(light);
    EXPECT_NE(sprite->getProgram(), own);
    frames(11);
    EXPECT_NEAR(light->getLightOffset().x, 0.001f, 0.00011f);
    for (int ring = 0; ring < 5; ring++) light->generateWaveAt({4, 4});
    EXPECT_FALSE(light->isDone());
    sprite->stopAllActions();
    EXPECT_EQ(sprite->getProgram(), own);

    // On a node that is no sprite the action is done at once instead of running on without effect.
    RefPtr<WaveLight> onNode = WaveLight::create();
    scene->runAction(onNode);
    EXPECT_TRUE(onNode->isDone()) << "only sprites have pictures";
}

TEST(WaveDataTest, ARingSpreadsAndGetsThin) {
    WaveData wave({0.5f, 0.5f}, 0, 0.2f, 0.3f);
    // 84 steps are 1.4 seconds, with the ring still alive; 40 more make about 2.07, by which time
    // it is done.
    for (int i = 0; i < 84; i++) wave.update(1.0f / 60);
    EXPECT_NEAR(wave.getPhase(), 0.5f, 0.01f);
    EXPECT_NEAR(wave.getCycle(), 0.09f, 0.001f);
    EXPECT_FALSE(wave.isDone());
    for (int i = 0; i < 40; i++) wave.update(1.0f / 60);
    EXPECT_TRUE(wave.isDone());
    wave.reset({0, 0}, 0, 0.2f, 0.3f);
    EXPECT_FALSE(wave.isDone());
}
