/*
 * Loads the resources of levels through the shared GameResLoader and looks into the caches of
 * textures, sprite frames and skeletons to see what stays and what goes. The loader and the caches
 * outlive a call, so the order of the loads within a test matters.
 */
#include "puzzle/effects/GameResLoader.h"

#include "data/player/progress/ABTestData.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/render/TextureCache.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/play/Level.h"
#include "tests/support/board/LevelTest.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/home/MainSceneType.h"

namespace {

using GameResLoaderTest = LevelTest;

bool isLoaded(UISpineFileID file) { return UISpineLoader::sharedInstance()->isLoaded(file); }

TEST_F(GameResLoaderTest, ALevelSwitchKeepsWhatAllLevelsShare) {
    GameResLoader* loader = GameResLoader::sharedInstance();
    const auto load = [loader](int level) { loader->loadResources(Level::create(level, LevelScene::Main)); };
    load(3);
    const std::string hardPanel = loader->gameGoalBGTextureFile();
    const SpriteFrame* gem = SpriteFrameCache::find("Elements/Glint_1.png");
    EXPECT_EQ(hardPanel, "GameLayer/GoalBG/1.webp");
    EXPECT_TRUE(TextureCache::find(hardPanel));
    EXPECT_TRUE(isLoaded(BoardSkeletons::BoxAniNew));

    // Unloading one skeleton behind the loader's back shows whether the next load does anything.
    // It stays away, so asking again for the level that is already loaded is skipped.
    UISpineLoader::sharedInstance()->unload(BoardSkeletons::ColorBoxAniNew);
    load(3);
    EXPECT_FALSE(isLoaded(BoardSkeletons::ColorBoxAniNew));

    load(4);
    EXPECT_FALSE(TextureCache::find(hardPanel));
    EXPECT_FALSE(isLoaded(BoardSkeletons::BoxAniNew));
    EXPECT_TRUE(isLoaded(BoardSkeletons::VaseAniNew));
    // The same pointer as before: the shared frame was kept through the switch, not loaded afresh.
    EXPECT_EQ(SpriteFrameCache::find("Elements/Glint_1.png"), gem);

    loader->unloadResources();
    EXPECT_FALSE(SpriteFrameCache::find("Elements/Glint_1.png"));
    EXPECT_FALSE(isLoaded(BoardSkeletons::BombRowAni));
    // Level 4 was also the last one loaded. It loads again because unloadResources makes the
    // loader forget it.
    load(4);
    EXPECT_TRUE(isLoaded(BoardSkeletons::BombRowAni));
}

TEST_F(GameResLoaderTest, ALevelThatIsStartedFromTheSnowRoomHasItsBackground) {
    user()->setLastMainSceneType(MainSceneType::SnowRoom);
    EXPECT_EQ(GameResLoader::gameBGTextureFile(), "GameLayer/BG/BG2.webp");
    user()->setLastMainSceneType(MainSceneType::MainRoom);
    EXPECT_NE(GameResLoader::gameBGTextureFile(), "GameLayer/BG/BG2.webp");
}

TEST_F(GameResLoaderTest, TheHintHasItsParticles) {
    EXPECT_TRUE(GameResLoader::animationLoader()->getPartcile(AnimationParticle::MatchHint));
    // A value without particles gives null.
    EXPECT_FALSE(GameResLoader::animationLoader()->getPartcile(AnimationParticle{2}));
}

}
