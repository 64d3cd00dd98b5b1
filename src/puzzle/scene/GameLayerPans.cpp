/*
 * Moves the view across a level's pages and check points by shifting the page containers. The
 * methods collect timed steps, runPan plays them with updates off, and the last step leads back to
 * play: through showTarget after the opening, through didPageMoveComplete otherwise. The step
 * sequence and the containers share moveSpeed, so a change must reach both; it goes back to 1
 * before a pan is built.
 */
#include "puzzle/scene/GameLayer.h"

#include "engine/actions/Actions.h"
#include "guide/LevelGuideLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "ui/animation/Figures.h"

namespace {
constexpr int kPanTag = 1001;
// The opening lingers so long on each window.
constexpr float kLookTime = 0.5f;
constexpr float kSpeedPerTap = 0.5f;
constexpr float kTopSpeed = 5;

int lastCheckPointOf(const TilePageLayer* page) { return page->getTilePage()->getTotalCheckPointCount() - 1; }
}

// A level opens on its last window and shows the way back to the first.
void GameLayer::panToFirstWindow() {
    std::vector<FiniteAction*> steps;
    if (pages.size() == 1) addCheckPointSteps(pages.front(), steps);
    // The cast comes before the subtraction: with one page the index starts at -1 and the loop is
    // skipped, where an unsigned size would wrap around. Three pages visit index 1, then 0.
    for (int index = static_cast<int>(pages.size()) - 2; index >= 0; --index) {
        steps.insert(steps.end(), {delay(kLookTime), call([this, index] { movePageLayerToCenter(index, false, true); }),
                                   delay(kPageMoveTime)});
        addCheckPointSteps(pages[index], steps);
    }
    if (steps.empty()) return showTarget();

    moveSpeed = 1;
    steps.push_back(call([this] {
        setOtherPagesVisible(false);
        showTarget();
    }));
    runPan(steps);
}

void GameLayer::addCheckPointSteps(const TilePageLayer* page, std::vector<FiniteAction*>& steps) {
    // A page with three check points goes from 2 to 1, then from 1 to 0. A page with a single one
    // adds no steps.
    for (int index = lastCheckPointOf(page); index > 0; --index) {
        const Vec2 way = page->getDistanceBetweenCheckPoints(index, index - 1);
        steps.insert(steps.end(), {delay(kLookTime), call([this, way] { moveAllPageBy(-way); }), delay(kPageMoveTime)});
    }
}

void GameLayer::onCheckPointComplete() {
    closeControls();
    // Its next step may be about the next window.
    if (levelGuide && !levelGuide->isBetweenSteps()) endTutorial();
    // The index already names the window to go to, so the way is measured from index - 1. At 0
    // there is no earlier window to leave.
    const int index = currentPage->getTilePage()->getCurrentCheckPointIndex();
    if (index < 1) return;
    setOtherPagesVisible(true);
    moveSpeed = 1;
    moveAllPageBy(-currentPage->getDistanceBetweenCheckPoints(index - 1, index));
    runPan({delay(kPageMoveTime), call([this] { didPageMoveComplete(); })});
}

void GameLayer::panToNextPage() {
    const int index = gameData->currentPageComplete();
    // Must change before the pan ends, because didPageMoveComplete hides the pages that are not
    // currentPage and starts this one.
    currentPage = pages[index];
    touchOnPage = false;
    setOtherPagesVisible(true);
    moveSpeed = 1;
    movePageLayerToCenter(index, false, false);
    runPan({delay(kPageMoveTime), call([this] { didPageMoveComplete(); })});
}

// The page waits for the end of the pan: a window that needs no play would otherwise be left before it was seen.
void GameLayer::runPan(const std::vector<FiniteAction*>& steps) {
    unscheduleUpdate();
    runAction(tagged(kPanTag, speed(sequence(steps), moveSpeed)));
}

void GameLayer::didPageMoveComplete() {
    setOtherPagesVisible(false);
    gameData->setStatus(GameStatus::Playing);
    scheduleUpdate();
    currentPage->startGame();
    placeBoughtBoosters();
    currentPage->onCheckPointComplete = [this] { onCheckPointComplete(); };
}

void GameLayer::speedUpPan() {
    // Eight taps go from 1 to the cap: 1 + 8 * 0.5 = 5.
    moveSpeed = std::min(moveSpeed + kSpeedPerTap, kTopSpeed);
    if (auto* pan = dynamic_cast<Speed*>(getActionByTag(kPanTag))) pan->setSpeed(moveSpeed);
    for (TilePageLayer* page : pages) page->updateMoveSpeed(moveSpeed);
}

// Pages lie on a grid of whole windows.
void GameLayer::movePageLayerToCenter(std::size_t index, bool immediately, bool toLastCheckPoint) {
    const TilePageLayer* target = pages[index];
    const int last = lastCheckPointOf(target);
    const Vec2 window = last > 0 ? target->getDistanceCheckPointToCenter(toLastCheckPoint ? last : 0) : Vec2();
    for (TilePageLayer* page : pages) {
        const int columns = page->getTilePage()->getPosCol() - target->getTilePage()->getPosCol();
        const int rows = page->getTilePage()->getPosRow() - target->getTilePage()->getPosRow();
        // Relative to the target: a page one column to its left gets x = -width, a page one row
        // further gets y = -height, and the target itself gets zero. Taking off the window's
        // distance then centres the chosen check point.
        const Vec2 place{getContentSize().width * columns, -getContentSize().height * rows};
        page->moveContainerTo(place - window, immediately, moveSpeed);
    }
}

void GameLayer::moveAllPageBy(const Vec2& offset) {
    for (TilePageLayer* page : pages) page->moveContainerBy(offset, false, moveSpeed);
}

void GameLayer::setOtherPagesVisible(bool visible) {
    for (TilePageLayer* page : pages) page->setVisible(visible || page == currentPage);
}
