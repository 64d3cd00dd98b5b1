#pragma once

#include "engine/base/RefPtr.h"
#include "puzzle/effects/AnimationLoader.h"

#include <string>

namespace quarn2d {
class QNSpriteFrameLoader;
}
class Level;

// Keeps loaded what the level scene shows and sounds: what all levels share from the first level on, and what one
// level needs for as long as it is the current one.
class GameResLoader : public Ref {
public:
    static GameResLoader* sharedInstance();
    static AnimationLoader* animationLoader() { return &sharedInstance()->animations; }

    GameResLoader();
    ~GameResLoader() override;

    // Null gives everything back.
    void loadResources(Level* level);
    void unloadResources() { loadResources(nullptr); }

    static std::string gameBGTextureFile();
    static std::string gameMovesLightTextureFile() { return "GameLayer/CompleteMovesAniLight.webp"; }
    static std::string gameSingleFlyTailTextureFile() { return "GameLayer/SingleFlyTail.webp"; }
    static std::string gameStreakWinRainbowTextureFile() { return "GameLayer/StreakWinRainbow.webp"; }
    static std::string gameStreakWinElementTextureFile() { return "GameLayer/StreakWinElement.webp"; }
    // In the colours of the current level's difficulty.
    std::string gameGoalBGTextureFile() const { return fileByDifficulty("GameLayer/GoalBG/"); }
    std::string gameToolBGTextureFile() const { return fileByDifficulty("GameLayer/ToolBG/"); }

private:
    std::string fileByDifficulty(const std::string& folder) const;
    void loadCommonResources();
    void unloadCommonResources();
    void loadLevelResources();
    void unloadLevelResources();

    RefPtr<Level> currentLevel;
    AnimationLoader animations;
    RefPtr<quarn2d::QNSpriteFrameLoader> sheets;
};
