#pragma once

#include "engine/base/RefVector.h"
#include "framework/presentation/dialogs/QNLayerBase.h"

class AnimationLayer;
class GameData;
class GoalLayer;
class LevelGuideLayer;
class MainSpriteItem;
class Scene;
class TilePageLayer;
class ToolLayer;
enum class MainSource : int;

// The scene of one play of a level: the background, the two panels and the pages, and all that happens around the
// turns, from the opening pan to the way home.
class GameLayer : public quarn2d::QNLayerBase {
public:
    static Scene* scene(GameData* data);
    static GameLayer* create(GameData* data) { return make<GameLayer>(data); }
    GameLayer();
    ~GameLayer() override;
    using QNLayerBase::init;
    bool init(GameData* data);

    // Where what is bought during a level flies to.
    static Vec2 getSettingWorldPosition();
    static Vec2 getHammerWorldPosition();
    static Vec2 getHammerCrossWorldPosition();
    static Vec2 getHammerColorWorldPosition();

    GameData* getGameData() const { return gameData; }
    TilePageLayer* getCurrentPage() const { return currentPage; }
    GoalLayer* getGoalLayer() const { return goalLayer; }
    ToolLayer* getToolLayer() const { return toolLayer; }
    AnimationLayer* getAnimationLayer() const { return animationLayer; }
    // Null unless a tutorial runs.
    LevelGuideLayer* getLevelGuide() const { return levelGuide; }

    void pauseGame();
    void resumeGame();
    void exitButtonAction();
    void backToMap(MainSource source);

private:
    RefPtr<GameData> gameData;
    RefPtr<GoalLayer> goalLayer;
    RefPtr<ToolLayer> toolLayer;
    RefPtr<AnimationLayer> animationLayer;
    RefPtr<LevelGuideLayer> levelGuide;
    RefPtr<MainSpriteItem> settingButton;
    RefVector<TilePageLayer> pages;
    TilePageLayer* currentPage = nullptr;
};
