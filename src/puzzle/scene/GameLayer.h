#pragma once

#include "engine/base/RefVector.h"
#include "framework/presentation/dialogs/QNLayerBase.h"

#include <functional>
#include <optional>
#include <vector>

class AnimationLayer;
class Booster;
class FiniteAction;
class GameData;
class GoalLayer;
class LevelGuideData;
class LevelGuideLayer;
class MainSpriteItem;
class PlayOnItem;
class Scene;
class SettingLayer;
class TapToContinue;
class TilePageLayer;
class ToolLayer;
enum class MainSource : int;
enum class TALevelEndStatus;
namespace quarn2d {
class QNAlertBase;
}

// The scene of one play of a level: the background, the two panels and the pages, and all that happens around the
// turns, from the opening pan to the way home.
//
// The private steps stand in one source file for each of their paragraphs.
class GameLayer : public quarn2d::QNLayerBase {
public:
    static Scene* scene(GameData* data);
    static GameLayer* create(GameData* data) { return make<GameLayer>(data); }
    GameLayer();
    ~GameLayer() override;
    using QNLayerBase::init;
    bool init(GameData* data);

    GameData* getGameData() const { return gameData; }
    TilePageLayer* getCurrentPage() const { return currentPage; }
    GoalLayer* getGoalLayer() const { return goalLayer; }
    ToolLayer* getToolLayer() const { return toolLayer; }
    AnimationLayer* getAnimationLayer() const { return animationLayer; }
    // Null unless a tutorial runs.
    LevelGuideLayer* getLevelGuide() const { return levelGuide; }

    void pauseGame();
    void resumeGame();
    // Asks first, once leaving would cost a life.
    void exitButtonAction();
    void backToMap(MainSource source);

    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void update(float delta) override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;
    bool onKeyBackAction() override;

private:
    static constexpr int kDialogTag = 2000;

    template <class Dialog> bool isShowing() const { return dynamic_cast<Dialog*>(getChildByTag(kDialogTag)); }
    // False when the dialog could not be made.
    bool show(quarn2d::QNAlertBase* dialog, std::function<void()> dismissed);

    void addBackground();
    void addPanels();
    void addPages();
    void addSettingButton();
    void setControlsEnabled(bool enabled);
    void setToolMaskShown(bool shown);
    void settingsAction();
    SettingLayer* getSettingLayer() const;
    // Puts a chosen hammer back, and folds the settings.
    void closeControls();

    // GameLayerPans.cpp. A pan is a list of steps on the layer and a move of each page, which taps speed up together.
    void panToFirstWindow();
    void addCheckPointSteps(const TilePageLayer* page, std::vector<FiniteAction*>& steps);
    void panToNextPage();
    void onCheckPointComplete();
    void runPan(const std::vector<FiniteAction*>& steps);
    void speedUpPan();
    void movePageLayerToCenter(std::size_t index, bool immediately, bool toLastCheckPoint);
    void moveAllPageBy(const Vec2& offset);
    void setOtherPagesVisible(bool visible);
    void didPageMoveComplete();

    // GameLayerOpening.cpp.
    void showTarget();
    void showTargetFinished();
    void checkStreakWinChallenge();
    void startGame();

    // GameLayerTutorials.cpp. Here alone a tutorial of the level is shown, woken and ended.
    bool startTutorial(LevelGuideData* progress);
    void tellAboutBombs();
    void attachTutorial(LevelGuideLayer* guide);
    void onPlayersTurn();
    // With the window that its step is about, with the page, or with the level.
    void endTutorial();

    // GameLayerWinning.cpp.
    void onLevelComplete();
    void showLevelCompleteAlert();
    void onGainLevelCoin(int percent);
    void startBonus();
    void enableLevelCompleteSkip();
    void clearBombAfterComplete();
    void movesChangeToBombAfterComplete();
    void onLevelSuccess();
    void clearTheStage();
    bool checkShowPiggyBankCollectAlert();
    void showLevelSuccessAlert();
    void grantExtraRewards();
    void showUnlockedProp();

    // GameLayerLosing.cpp.
    void onMovesDidRunOut();
    void playOn(const PlayOnItem* item, bool byOffer, int movesForCoins);
    void placeBoughtBoosters();
    void giveUp();
    void quitLevel();
    void onRefreshElementsNoAnswer();
    void showLoss();
    void checkLevelFailAlert();
    void showLevelFailAlert();
    void reportExit();
    void reportEnd(TALevelEndStatus status);
    void reportLevel(const char* event, const char* key);
    // When one is due. The key says at which end of a level.
    void showInterstitial(const char* key);

    RefPtr<GameData> gameData;
    RefPtr<GoalLayer> goalLayer;
    RefPtr<ToolLayer> toolLayer;
    RefPtr<AnimationLayer> animationLayer;
    RefPtr<LevelGuideLayer> levelGuide;
    RefPtr<MainSpriteItem> settingButton;
    RefPtr<TapToContinue> tapHint;
    RefVector<TilePageLayer> pages;
    // With the moves to play on. They wait for a window that needs play.
    RefVector<Booster> boughtBoosters;
    // Null for a level without pages.
    TilePageLayer* currentPage = nullptr;

    float moveSpeed = 1;
    bool touchOnPage = false;
    // A tap ends the bombs of a won level.
    bool levelCompleteSkip = false;
    bool levelSuccessStarted = false;
    // The moves that were left when they were last turned into bombs.
    std::optional<int> lastBombMoves;
};
