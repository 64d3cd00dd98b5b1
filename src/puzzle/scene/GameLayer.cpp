/*
 * Builds the scene of a level and connects its parts. The panels and pages report back through
 * callbacks that are set here, while touches, the back key and the frame updates are passed on to
 * the current page or to whatever lies over it. Building happens in init, but touches and the
 * opening pan start only once the transition to the scene has finished. Pausing, the tool mask and
 * the settings each act on several of the parts at once, so a new part may need a place in each of
 * them.
 */
#include "puzzle/scene/GameLayer.h"

#include "app/LoadingTransitionScene.h"
#include "app/SceneParam.h"
#include "app/sound/SoundManager.h"
#include "engine/controls/Menu.h"
#include "engine/events/Touch.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "guide/LevelGuideLayer.h"
#include "level/loss/PlayOnAlert.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/scene/GoalLayer.h"
#include "puzzle/scene/SettingLayer.h"
#include "puzzle/scene/TapToContinue.h"
#include "puzzle/scene/ToolLayer.h"
#include "puzzle/view/PageGeometry.h"
#include "rewards/Landing.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {
// While a hammer is chosen, the tool bar's mask covers all but the board and its effects.
namespace ZOrder {
constexpr int kBackground = -1;
constexpr int kPages = 0;
constexpr int kGoals = 1;
constexpr int kTools = 2;
constexpr int kEffects = 3;
constexpr int kSettingButton = 4;
// With the mask up the tools go from 2 to 5, above the setting button at 4, and the page and
// effects follow to 6 and 7, which keeps the effects over the page.
constexpr int kToolsWithMask = 5;
constexpr int kPageOverMask = 6;
constexpr int kEffectsOverMask = 7;
constexpr int kSettings = 8;
}
constexpr int kSettingsTag = 1005;

// From the sides of the window to the panels; less where the board had to shrink.
constexpr float kMargin = 24;
constexpr float kNarrowMargin = 10;
}

Scene* GameLayer::scene(GameData* data) {
    Scene* scene = Scene::create();
    scene->addChild(create(data));
    return scene;
}

GameLayer::GameLayer() = default;
GameLayer::~GameLayer() = default;

bool GameLayer::init(GameData* data) {
    if (!data || !QNLayerBase::init()) return false;
    gameData = data;
    // Has to come before addBackground, which asks the same loader for its picture.
    GameResLoader::sharedInstance()->loadResources(data->getLevel());

    addBackground();
    // The panels come before the pages, as addPages hands goalLayer to the animation layer. The
    // controls can be switched off only after both the tool layer and the setting button exist.
    addPanels();
    addPages();
    addSettingButton();

    setControlsEnabled(false);
    enableKeyboard();
    SoundManager::playGameBGM();
    return true;
}

void GameLayer::addBackground() {
    Sprite* background = picture(GameResLoader::sharedInstance()->gameBGTextureFile());
    put(this, background, {}, {.z = ZOrder::kBackground})->setName("bgSprite");
    const Size size = background->getContentSize();
    // Without a size the division below would have no usable result.
    if (size.width <= 0 || size.height <= 0) return;
    // The larger ratio makes the picture cover the window: one of 1000 x 1000 in a window of 2000
    // x 1000 is scaled by 2 and runs over at top and bottom.
    background->setScale(std::max(getContentSize().width / size.width, getContentSize().height / size.height));
}

void GameLayer::addPanels() {
    const float scale = getPageScale(getContentSize());
    const float margin = scale < 1 ? kNarrowMargin : kMargin;
    goalLayer = put(this, GoalLayer::create(gameData), {margin, 0},
                    {.from = At::Left, .safe = true, .anchor = At::Left, .z = ZOrder::kGoals, .scale = scale});
    toolLayer = put(this, ToolLayer::create(gameData), {-margin, 0},
                    {.from = At::Right, .safe = true, .anchor = At::Right, .z = ZOrder::kTools, .scale = scale});
    toolLayer->showToolMaskCallback = [this] { setToolMaskShown(true); };
    toolLayer->hideToolMaskCallback = [this] { setToolMaskShown(false); };
    toolLayer->shopShownCallback = [this] { pauseGame(); };
    toolLayer->shopClosedCallback = [this] { resumeGame(); };
}

void GameLayer::addPages() {
    // Made before the pages because each of them is given it on creation.
    animationLayer = put(this, AnimationLayer::create(), {}, {.z = ZOrder::kEffects});
    animationLayer->setAnchorIgnoredForPosition(false);
    animationLayer->setGoalDelegate(goalLayer);

    for (TilePage* tiles : gameData->getTilePages()) {
        TilePageLayer* page =
            put(this, TilePageLayer::create(gameData, tiles, animationLayer), {}, {.z = ZOrder::kPages});
        page->onMovesDidChange = [this] { goalLayer->updateGoalMoves(); };
        page->onMovesDidRunOut = [this] { onMovesDidRunOut(); };
        page->onPlayersTurn = [this] { onPlayersTurn(); };
        page->onLevelComplete = [this] { onLevelComplete(); };
        page->onRefreshElementsNoAnswer = [this] { onRefreshElementsNoAnswer(); };
        page->onCheckPointComplete = [this] { onCheckPointComplete(); };
        // A plain pointer; the pages list holds the reference that keeps it alive.
        if (tiles == gameData->currentTilePage()) currentPage = page;
        pages.append(page);
    }
    // The view starts at the last page, without a movement, and panToFirstWindow takes it from
    // there. An empty list has no last index to pass.
    if (!pages.empty()) movePageLayerToCenter(pages.size() - 1, true, true);
}

void GameLayer::addSettingButton() {
    Sprite* face = frame("GameLayer/Settings/BGOff.png");
    put(face, frame("GameLayer/Settings/Settings.png"), {-1, 1});
    settingButton = putButton(putMenu(this, ZOrder::kSettingButton), face, {}, [this] { settingsAction(); });
    settingButton->setPosition(settingButtonPosition(this));
    markPlace(settingButton, Place::Pause);
}

void GameLayer::onEnterTransitionDidFinish() {
    QNLayerBase::onEnterTransitionDidFinish();
    // Until now no touch gets through. From here on a tap during the pan speeds it up, as the
    // level is not yet being played.
    listenToTouches(true);
    panToFirstWindow();
}

void GameLayer::onExit() {
    showAllRewards();
    QNLayerBase::onExit();
}

// A paused page would go on falling, and could offer moves over the dialog for which it waits.
void GameLayer::update(float delta) {
    if (currentPage && !currentPage->isPaused()) currentPage->update(delta);
}

void GameLayer::pauseGame() {
    goalLayer->pause();
    toolLayer->pause();
    for (TilePageLayer* page : pages) page->pause();
    animationLayer->pause();
}

// Has to name the same parts as pauseGame, or one of them would stay still.
void GameLayer::resumeGame() {
    goalLayer->resume();
    toolLayer->resume();
    for (TilePageLayer* page : pages) page->resume();
    animationLayer->resume();
}

bool GameLayer::onTouchBegan(Touch* touch, Event*) {
    // The order of the tests matters: the skip of a won level's bombs is asked before the status,
    // which would otherwise turn the tap into a faster pan.
    if (levelCompleteSkip) {
        onLevelSuccess();
        return false;
    }
    if (gameData->getStatus() != GameStatus::Playing) {
        speedUpPan();
        return false;
    }
    if (!touch || !currentPage || currentPage->isLock()) return false;

    touchOnPage = currentPage->onTouchBegan(touch->getLocation());
    // The page claims neither the touch that uses a hammer nor one that misses.
    if (!touchOnPage && gameData->hasReadyUseProp()) toolLayer->hideBlackMask();
    toolLayer->hideUnlockHint();
    return touchOnPage;
}

void GameLayer::onTouchMoved(Touch* touch, Event*) {
    // Here touchOnPage is set only from the current page's own answer, which is why no test for a
    // null page is needed.
    if (touch && touchOnPage) currentPage->onTouchMoved(touch->getLocation());
}

void GameLayer::onTouchEnded(Touch* touch, Event*) {
    // The flag is cleared even when the touch is null, so the page hears of one end at most for
    // each touch that it claimed.
    if (std::exchange(touchOnPage, false) && touch) currentPage->onTouchEnded(touch->getLocation());
}

// A dialog that comes, or the system, takes the finger away. Taken for a tap, this would set off the bomb below it.
void GameLayer::onTouchCancelled(Touch*, Event*) {
    if (std::exchange(touchOnPage, false)) currentPage->clearTouchesAndSelects();
}

bool GameLayer::onKeyBackAction() {
    // A tutorial or the offer to play on swallows the key. Otherwise one press undoes one thing:
    // open settings first, then a chosen hammer, and only then does it ask to leave.
    if (levelGuide || isShowing<PlayOnAlert>()) return true;
    if (SettingLayer* settings = getSettingLayer(); settings && settings->isOpen()) {
        settings->closeMenuAction();
    } else if (gameData->hasReadyUseProp()) {
        toolLayer->hideBlackMask();
    } else {
        exitButtonAction();
    }
    return true;
}

void GameLayer::setControlsEnabled(bool enabled) {
    settingButton->setEnabled(enabled);
    toolLayer->setEnabled(enabled);
}

void GameLayer::setToolMaskShown(bool shown) {
    if (currentPage) {
        currentPage->setZOrder(shown ? ZOrder::kPageOverMask : ZOrder::kPages);
        // A selection begun before the hammer was chosen would otherwise still be there for the
        // next touch.
        if (shown) currentPage->clearTouchesAndSelects();
    }
    toolLayer->setZOrder(shown ? ZOrder::kToolsWithMask : ZOrder::kTools);
    animationLayer->setZOrder(shown ? ZOrder::kEffectsOverMask : ZOrder::kEffects);
    setControlsEnabled(!shown);
}

void GameLayer::settingsAction() {
    playButtonSound();
    // While the settings unfold their own button takes no taps, which would come through to this one.
    if (gameData->getGoal()->isCompleted() || getSettingLayer()) return;
    SettingLayer* settings = SettingLayer::create();
    settings->exitCallback = [this] { exitButtonAction(); };
    addChild(settings, ZOrder::kSettings, kSettingsTag);
}

// No pointer to the settings is kept. Once the layer is removed, the search by tag gives null and
// the button can open a new one.
SettingLayer* GameLayer::getSettingLayer() const { return dynamic_cast<SettingLayer*>(getChildByTag(kSettingsTag)); }

void GameLayer::closeControls() {
    toolLayer->hideBlackMask();
    if (SettingLayer* settings = getSettingLayer()) settings->closeMenuAction();
}

// When the dialog is null, dismissed is not run, so a caller that has to go on must do so itself
// on false, as showLoss does.
bool GameLayer::show(quarn2d::QNAlertBase* dialog, std::function<void()> dismissed) {
    if (!dialog) return false;
    dialog->didDismissCallback = [dismissed = std::move(dismissed)](quarn2d::QNAlertBase*) { dismissed(); };
    dialog->showInNode(this);
    return true;
}

void GameLayer::backToMap(MainSource source) {
    Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(SceneParamMain::create(source, gameData)));
}
