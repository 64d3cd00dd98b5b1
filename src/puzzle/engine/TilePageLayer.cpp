/*
 * Builds the board's page, converts between world points and cells, and keeps the lists of nodes
 * in motion. init makes the three controllers, which are given this page, and stacks background,
 * elements and overlays in one container; the destructor tells the controllers that the page is
 * gone. The moving, entering and exiting lists are filled through the add methods, and
 * moveElements works through them. Hints, wind and the state of a level guide are handled here
 * too.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "data/config/DataConfig.h"
#include "engine/actions/Actions.h"
#include "engine/scene/Director.h"
#include "guide/BombSingleTapGuideLayer.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/MatchHintNode.h"
#include "puzzle/engine/RepairController.h"
#include "puzzle/engine/TileTouch.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "puzzle/view/tiles/TileBGLayer.h"

#include <cmath>
#include <unordered_set>

namespace {
constexpr int kTilesZOrder = 0;
constexpr int kElementsZOrder = 3;
constexpr int kOverlaysZOrder = 4;
constexpr int kClippedStageZOrder = 6;

// From one row of the wind to the next.
constexpr float kWindDeltaTime = 0.04f;

using Wave = RefVector<TileData>;

// The tiles downwind of a wave that the wind has not reached yet.
Wave waveAfter(const Wave& wave, const TilePage& page, std::unordered_set<int>& reached) {
    Wave next;
    for (const TileData* tile : wave) {
        for (TileDirection way : {TileDirection::Down, TileDirection::DownLeft, TileDirection::DownRight}) {
            TilePos pos = TileConvert::transformTilePos(tile->getTileGravity(), way, tile->getTilePos());
            // Two tiles of a wave can blow into the same cell; insert lets only the first add it.
            // As no cell comes twice, the waves run out even where gravity goes in a circle.
            if (page.getTileAt(pos) && reached.insert(pos.getKey()).second) next.append(page.getTileAt(pos));
        }
    }
    return next;
}
}

TilePageLayer::TilePageLayer() = default;

TilePageLayer::~TilePageLayer() {
    // The controllers are counted references and may outlive the page. They are missing if init
    // failed early, hence the tests.
    if (repairController) repairController->forgetPageLayer();
    if (clearController) clearController->forgetPageLayer();
    if (animationController) animationController->clearTilePageLayer();
}

bool TilePageLayer::init(GameData* data, TilePage* page, AnimationLayer* animations) {
    if (!QNClipLayer::init()) return false;
    gameData = data;
    tilePage = page;
    animationLayer = animations;
    repairController = makeRef<RepairController>(page, this);
    clearController = makeRef<ClearController>(page, this);
    animationController = makeRef<AnimationController>(page, this);

    const Size window = Director::sharedInstance()->getWindowSize();
    setAnchorIgnoredForPosition(false);
    setOpacityCascading(true);
    setScale(getPageScale(window));
    animationLayer->setScale(getScale());
    if (data->isOnlyOnePage()) setClipToBounds(false);

    container = Node::create();
    container->setContentSize(getPageContentSize(page));
    container->setOpacityCascading(true);
    container->setAnchorPoint({0.5f, 0.5f});
    addChild(container);
    container->addChild(tileBGLayer = TileBGLayer::create(page), kTilesZOrder);
    container->addChild(elementLayer = ElementLayer::create(page), kElementsZOrder);
    container->addChild(tileAboveLayer = TileAboveLayer::create(page), kOverlaysZOrder);

    expandContentSize(0, 0);
    // Pages lie a window apart: in a window of 640 by 960, column 1 and row 2 give (640, -1920).
    moveContainerTo({window.width * page->getPosCol(), -window.height * page->getPosRow()}, true, 1);
    return true;
}

std::optional<TilePos> TilePageLayer::getTilePos(const Vec2& worldPoint) const {
    const Vec2 point = container->toNode(worldPoint);
    const float border = DataConfig::sharedInstance()->getTileBorderSize();
    // Floor and not a plain cast: half a tile left of the board gives -1, before the page's first
    // column, where a cast would give 0 and hit that column.
    auto tilesIn = [](float length) { return static_cast<int>(std::floor(length / tileSide())); };
    // Rows count from the top while y grows upwards. With height 720, border 10 and tiles of 70, y
    // 600 gives 110 / 70, so row 1 from the first.
    TilePos pos = tilePage->getBounds().first +
                  TilePos{tilesIn(getPageSize().height - border - point.y), tilesIn(point.x - border)};
    return tilePage->isTileInPageRange(pos) ? std::optional(pos) : std::nullopt;
}

Vec2 TilePageLayer::positionOf(TilePos pos) const { return pos.getTilePosition(getPageSize().height); }

Vec2 TilePageLayer::getTileWorldPosition(TilePos pos) const { return elementLayer->toWorld(positionOf(pos)); }

Node* TilePageLayer::getStageOf(TilePos pos) {
    // The clipped stage is used only in the bonus and over a cell that is not active; as a child
    // of this page it shares the page's clipping.
    if (gameData->getStatus() != GameStatus::Bonus || tilePage->isTileActive(pos)) return animationLayer;
    if (!clippedStage) {
        addChild(clippedStage = Node::create(), kClippedStageZOrder);
        clippedStage->setOpacityCascading(true);
        // Puts its origin on that of animationLayer, so a position worked out for one stage holds
        // on the other.
        clippedStage->setPosition(toNode(animationLayer->toWorld(Vec2())));
    }
    return clippedStage;
}

void TilePageLayer::pause() {
    QNClipLayer::pause();
    stopHints();
}

void TilePageLayer::stopHints() {
    if (matchHintNode) matchHintNode->stopHints();
}

void TilePageLayer::clearHints() {
    tilePage->clearHints();
    if (matchHintNode) matchHintNode->clearHints();
}

void TilePageLayer::showWinds() {
    if (!tilePage->isShowGravityWind()) return;
    Wave wave = tilePage->getWindStartTiles();
    std::unordered_set<int> reached;
    for (const TileData* tile : wave) reached.insert(tile->getPosKey());

    std::vector<FiniteAction*> steps;
    for (; !wave.empty(); wave = waveAfter(wave, *tilePage, reached)) {
        steps.push_back(delay(kWindDeltaTime));
        // The wave is copied, as the loop replaces it before the step runs. The third row starts
        // after 3 * 0.04 = 0.12 seconds.
        steps.push_back(call([this, wave] {
            for (const TileData* tile : wave) {
                tileAboveLayer->showWindAt(tile->getTilePos());
                elementLayer->runWindActionAt(tile->getTilePos(), tile->getTileGravity());
            }
        }));
    }
    runAction(sequence(steps));
}

void TilePageLayer::clearAlone(ElementNode* node, MatchType type) {
    MatchingGroup* group = MatchingGroup::create();
    group->addMatchingElement(node, type, false);
    clearController->clear(group);
}

void TilePageLayer::setLevelGuide(LevelGuideLayer* guide) { levelGuide = guide; }

bool TilePageLayer::isRehearsal() const {
    return levelGuide && !dynamic_cast<BombSingleTapGuideLayer*>(levelGuide.get());
}

void TilePageLayer::guideComplete() {
    // Must be asked before levelGuide is cleared. Without a guide the cast gives null, and the
    // flags are set as well.
    if (!dynamic_cast<BombSingleTapGuideLayer*>(levelGuide.get())) {
        checkStreakWinPending = true;
        if (!gameData->getUsedBooster().empty()) locked = addBoostersPending = true;
    }
    levelGuide = nullptr;
}

void TilePageLayer::addMovingElementNode(ElementNode* node) { movingNodes.append(node); }
void TilePageLayer::removeMovingElementNode(ElementNode* node) { movingNodes.remove(node); }
bool TilePageLayer::isMovingElementNode(ElementNode* node) const { return movingNodes.contains(node); }
void TilePageLayer::addEnteringElementNode(ElementNode* node) { enteringNodes.append(node); }
void TilePageLayer::removeEnteringElementNode(ElementNode* node) { enteringNodes.remove(node); }
void TilePageLayer::addExitingElementNode(ElementNode* node) { exitingNodes.append(node); }
void TilePageLayer::removeExitingElementNode(ElementNode* node) { exitingNodes.remove(node); }

void TilePageLayer::addExchangingElementNode(ElementNode* node) {
    // Keyed by cell, so a second node in the same cell replaces the first.
    if (node) exchangingNodes.set(node->getTilePos().getKey(), node);
}

void TilePageLayer::removeExchangingElementNode(ElementNode* node) {
    // Erases whatever is kept under the node's present cell, so call it before the node's cell
    // changes.
    if (node) exchangingNodes.erase(node->getTilePos().getKey());
}
