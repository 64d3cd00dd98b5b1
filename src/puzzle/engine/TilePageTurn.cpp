/*
 * Runs the page frame by frame: elements move first, and only when nothing moves, clears or
 * animates do the steps at the end of a turn follow, in a fixed order. The effects of the player's
 * move, the rings, pending boosters and ready clears each end the frame if they stir the board,
 * which leaves the later steps to a frame in which it has settled again. checkStatus comes last;
 * it sets the game's status or, through idle, hands the turn to the player. From there checkHints
 * also finds a board without moves and starts a reshuffle.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/app/AppSettings.h"
#include "engine/base/Tell.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/MatchHintNode.h"
#include "puzzle/engine/RepairController.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementRing.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/elements/RingNode.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "ui/words/Timing.h"

namespace {
constexpr float kWindWaitTime = 12;
// In tiles: how far gems swing out during a reshuffle.
constexpr float kRefreshRoom = 2;
constexpr float kNoAnswerDelay = 1;
}

void TilePageLayer::update(float delta) {
    if (gameData->hasReadyUseProp()) clearHints();
    checkMinecarts();
    checkWeeders();
    checkTreasures();
    if (!checkEndMovingElements(moveElements(delta))) return;
    if (isRepairingOrActioning() || clearController->isSingleFlying()) return;
    // A belt must not carry off a gem that a gift's shot is on its way to.
    if (operatedByPlayer && !lockedByGiftNodes.empty()) return;

    // The board has settled. Whatever stirs it again puts off the steps after it.
    const bool turnHasEnded = checkPlayerMoveEffects();
    // checkRings stands first so that it runs even when the turn has just ended: the rings set off
    // in the same frame as the belts, and either one ends the frame.
    if (checkRings() || turnHasEnded) return;
    // While no match is known these wait, and checkHints first looks for a move or reshuffles.
    if (tilePage->hasMatchHints() && (checkUnaddedBooster() || checkUnaddedStreakWinRewards())) return;
    if (clearController->clearReadyElementNode()) return;
    checkStatus(delta);
}

// Whatever goes on for longer than a frame has to show up here, or update would take the board for
// settled and run the end of the turn in the middle of it.
bool TilePageLayer::isRepairingOrActioning() const {
    return !movingNodes.empty() || !exchangingNodes.empty() || !enteringNodes.empty() || !exitingNodes.empty() ||
           !bombTargetNodes.empty() || !bombFlyingNodes.empty() || clearController->isClearing() ||
           elementLayer->isRefreshingElements() || elementLayer->hasWeederIsDone() ||
           !animationLayer->isAnimationDone() || !animationController->isAnimationDone();
}

// True means that the board is busy, not that it is done. The question is asked again after the
// repair, because that may have set elements moving.
bool TilePageLayer::checkDidRepairFinish() {
    if (!isRepairingOrActioning()) repairController->repairAllElements();
    return isRepairingOrActioning();
}

bool TilePageLayer::checkPlayerMoveEffects() {
    // Reading the flag also takes it down, so one move has its effects once, however many settled
    // frames follow.
    if (!std::exchange(operatedByPlayer, false)) return false;
    conveyorElements();
    checkLevelBackElements();
    return true;
}

void TilePageLayer::conveyorElements() {
    if (!tilePage->conveyorElements()) return;
    // Set before the views start, so that it is in place whenever they finish. The hints go last,
    // since they may name cells whose gems the belt has carried on.
    elementLayer->onConveyorElementsDone = [this] {
        repairController->repairAllElements();
        checkMatchingAllElements();
        clearHints();
    };
    elementLayer->conveyorElements();
}

void TilePageLayer::checkLevelBackElements() { elementLayer->checkLevelBackElements(); }

bool TilePageLayer::checkRings() {
    // Rings stand still in the bonus, so steps that they have left cannot hold it up.
    if (gameData->getStatus() == GameStatus::Bonus) return false;
    for (ElementNode* node : elementLayer->getAllRingElements()) {
        const auto* ring = dynamic_cast<ElementRing*>(node->getElement());
        if (!ring || ring->getMoveSteps() < 1) continue;
        clearController->moveRingElement(static_cast<RingNode*>(node));
    }
    // At the end of its ribbon a ring keeps its steps for ever.
    return clearController->isRingMoving();
}

// Work that isRepairingOrActioning does not count. It may still change the board or the goal, so
// both the loss for want of moves and the reshuffle wait for it.
bool TilePageLayer::hasMoreToCome() const {
    return getActionByTag(kHitActionTag) || !lockedByGiftNodes.empty() || tileAboveLayer->isUncovering();
}

// One branch runs in each call, so a change of status has its consequence in a later frame. If the
// goal is open again with no moves left, one frame puts Completed back to Playing, and a later one
// turns that into Failed.
void TilePageLayer::checkStatus(float delta) {
    const GameStatus status = gameData->getStatus();
    const Goal* goal = gameData->getGoal();
    // Then only the player's answer goes on.
    const bool isLost = status == GameStatus::Failed;

    if (status == GameStatus::Bonus) {
        if (gameData->getLevelScene() != LevelScene::TreasureChallenge) clearBombAfterComplete(false);
    } else if (gameData->isOutOfMoves() && status == GameStatus::Playing && !goal->isCompleted()) {
        if (!goal->isDisplayDone() || hasMoreToCome()) return;
        gameData->setStatus(GameStatus::Failed);
        tell(onMovesDidRunOut);
    } else if (!isLost && isWindowFinished()) {
        // Asked before the status is set, so the frames that wait for the goal's display do not
        // look for the surplus again.
        if (status != GameStatus::Completed) findSurplus();
        gameData->setStatus(GameStatus::Completed);
        if (goal->isDisplayDone() && !clearExtraGoalElement()) finishCheckPoint();
    } else if (!isLost && goal->isCompleted()) {
        gameData->setStatus(GameStatus::Completed);
        // The callback is taken out as it is told, because this branch is reached again in the
        // frames that follow.
        if (goal->isDisplayCompleted()) tell(std::exchange(onLevelComplete, nullptr));
    } else if (status == GameStatus::Completed) {
        // The last matches, or those in the places of cleared shells, have brought out more that the goal wants.
        gameData->setStatus(GameStatus::Playing);
    } else if (comboCount > 0) {
        if (!levelGuide) animationLayer->playComboAni(comboCount);
        comboCount = 0;
    } else if (status == GameStatus::Playing) {
        idle(delta);
    }
}

void TilePageLayer::finishCheckPoint() {
    if (tilePage->isLastCheckPoint()) return tell(std::exchange(onLevelComplete, nullptr));
    clearHints();
    // Without a listener the page stays at its check point. As the callback is used up below, a
    // window that stays finished cannot skip several check points in a row.
    if (!onCheckPointComplete) return;
    tilePage->nextCheckPoint();
    elementLayer->checkTreasureBoxLight();
    tell(std::exchange(onCheckPointComplete, nullptr));
}

// It is the player's turn.
void TilePageLayer::idle(float delta) {
    if (levelGuide) {
        tell(onPlayersTurn);
    } else if (std::exchange(addBoostersPending, false)) {
        addPendingBoosters();
    } else if (checkStreakWinPending) {
        addStreakWinRewardsAfterStartGame();
        checkStreakWinPending = false;
    } else {
        if (!gameData->hasReadyUseProp() && lockedByGiftNodes.empty() && !getActionByTag(kBoosterAddActionTag)) {
            tell(onPlayersTurn);
            // Asked again because onPlayersTurn may have brought up a guide.
            if (!levelGuide) checkHints(delta);
        }
        checkWinds(delta);
    }
}

void TilePageLayer::checkHints(float delta) {
    // The search runs only while no hints are known. If there are still none after it, the board
    // has no move left, and it is reshuffled even for a player who has switched hints off, as that
    // setting is read further down.
    if (!tilePage->hasMatchHints()) tilePage->checkMovable();
    if (!tilePage->hasMatchHints()) {
        if (hasMoreToCome()) return;
        refreshElements();
        return clearHints();
    }
    if (!DataManager::sharedAppSettings()->getIsHintsOn()) return;

    if (!matchHintNode) matchHintNode = MatchHintNode::create(tilePage->getMatchHints(), elementLayer);
    matchHintNode->updateMatchHintGroup(tilePage->getMatchHints());
    if (matchHintNode->hasHint()) matchHintNode->checkHints(delta);
}

void TilePageLayer::checkWinds(float delta) {
    // Time adds up only in idle frames of a page that shows the wind; a total of exactly 12 still
    // waits.
    if (!tilePage->isShowGravityWind() || (windElapsed += delta) <= kWindWaitTime) return;
    windElapsed = 0;
    showWinds();
}

void TilePageLayer::refreshElements() {
    lock();
    // Makes room for the swing: with tiles 100 wide, the extra is 200. didRefreshElements takes it
    // back and also gives back the lock.
    expandContentSize(tilePage->getSurroundingCoef(), kRefreshRoom * tileSide());
    if (tilePage->refreshElements()) {
        elementLayer->onRefreshElementsDone = [this] { didRefreshElements(); };
        elementLayer->refreshElements();
    } else {
        // No arrangement with a move was found, so the level is lost at once, and the listener
        // hears of it after the delay.
        gameData->setStatus(GameStatus::Failed);
        runAfter(this, kNoAnswerDelay, [this] { tell(onRefreshElementsNoAnswer); });
    }
}

void TilePageLayer::didRefreshElements() {
    expandContentSize(0, 0);
    repairController->repairAllElements();
    // A shuffle that has run out of passes leaves matches standing.
    checkMatchingAllElements();
    gameData->addRefreshNum(1);
    unlock();
}
