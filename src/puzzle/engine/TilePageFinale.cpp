/*
 * Plays the end of a level and clears what counts towards goals at a check point. Left moves turn
 * into bombs: movesChangeToBombAfterComplete chooses the targets, movesFlyToElement sends one move
 * after another, and addOneBombFromMoves changes each gem where one lands. clearBombAfterComplete
 * sets bombs off in rounds. Both chains call themselves through timers on this page, so stopping
 * its actions ends them, and their callbacks are taken out before the call, so that each is told
 * once.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/GemPicker.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/play/SubGoal.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/words/Timing.h"

namespace {
// From one bomb that goes off to the next, and from one move that leaves the counter to the next.
constexpr float kBombInterval = 0.36f;
constexpr float kMoveInterval = 0.2f;

// A move has landed on a gem: a light, and then the bomb, which swells once.
constexpr float kChangeTime = 0.16f;
constexpr UISpineAnimationID kLight{460};
constexpr float kLightTime = 0.7f;
constexpr int kLightZOrder = 5;
constexpr float kSwellTime = 0.1f;
constexpr float kSwellScale = 1.1f;

// What is left standing of these at a check point's end counts as collected.
struct Holder {
    GoalID goal;
    ElementType type;
};
constexpr Holder kHolders[] = {{GoalID::Doghouse, ElementType::Doghouse}, {GoalID::PearlBox, ElementType::PearlBox}};
}

void TilePageLayer::clearBombAfterComplete(bool fromTimer) {
    stopHints();
    // All single bombs go together in one round; otherwise one bomb goes, drawn from the rainbows
    // only when no others are left.
    const RefVector<Element> singles = tilePage->getAllUnlockBomb(BombType::Single);
    RefVector<Element> rainbows = tilePage->getAllUnlockBomb(BombType::Rainbow);
    RefVector<Element> others;
    for (BombType type : {BombType::Row, BombType::Column, BombType::Area}) {
        others.append(tilePage->getAllUnlockBomb(type));
    }
    if (singles.empty() && others.empty() && rainbows.empty()) {
        // A timed round that finds nothing stays silent; only a call from outside tells that all
        // bombs are gone.
        if (!fromTimer) tell(std::exchange(onBombsAfterCompleteCleared, nullptr));
        return;
    }

    RefVector<Element> going = singles;
    if (going.empty()) going.append(takeRandom(others.empty() ? rainbows : others));
    MatchingGroup* group = MatchingGroup::create();
    for (const Element* bomb : going) {
        group->addMatchingElement(elementLayer->getElementAt(bomb->getTilePos()), MatchType::Explosion, false);
    }
    clearController->clear(group);
    // The lists are those from before the clear, so the last bomb still starts a timer. One row
    // bomb and one rainbow take rounds at 0 and 0.36 seconds, and a third at 0.72 ends the chain
    // if no new bomb has come.
    if (!others.empty() || !rainbows.empty()) runAfter(this, kBombInterval, [this] { clearBombAfterComplete(true); });
}

void TilePageLayer::stopClearBombAfterComplete() {
    stopAllActions();
    animationLayer->stopAllActions();
    // The stage exists only once getStageOf has needed it, and its flyers run their own actions,
    // which stopping the page's does not reach.
    if (!clippedStage) return;
    for (Node* flyer : clippedStage->getChildren()) flyer->stopAllActions();
}

void TilePageLayer::movesChangeToBombAfterComplete() {
    if (gameData->isOutOfMoves()) return;
    GemPicker gems(*this, false);
    const auto moves = static_cast<std::size_t>(gameData->getMoves());
    // With 5 moves and 20 gems, 5 are taken; with as many moves as gems or more, the picker
    // chooses its preferred ones.
    bombTargetNodes = moves < gems.size() ? gems.take(moves) : gems.takePreferred();
    movesFlyToElement();
}

void TilePageLayer::movesFlyToElement() {
    // Comes one interval after the last move has left, whether or not that move has landed;
    // bombFlyingNodes still holds those on their way.
    if (bombTargetNodes.empty()) return tell(std::exchange(onMovesChangedToBombs, nullptr));
    RefPtr<ElementNode> target = bombTargetNodes.back();
    bombTargetNodes.removeLast();
    bombFlyingNodes.append(target);

    SoundManager::playEffect(SoundEffect::LastMoves);
    gameData->moveOneStep(isRehearsal());
    runAfter(this, animationLayer->movesChangeToBombAction(target), [this, target] { addOneBombFromMoves(target); });
    runAfter(this, kMoveInterval, [this] { movesFlyToElement(); });
}

void TilePageLayer::addOneBombFromMoves(ElementNode* node) {
    SoundManager::playMatchVibration();
    const Vec2 place = toNode(node->toWorld(middleOf(node)));
    playAndRemove(addSkeleton(this, BoardSkeletons::CompleteMovesAni, place, kLightZOrder), kLight, kLightTime);

    runAfter(this, kChangeTime, [this, node = RefPtr(node)] {
        changeElementToBomb(node, drawBombType());
        // Looked up again, because the change may have put another node in this cell.
        if (ElementNode* bomb = elementLayer->getElementAt(node->getTilePos())) {
            bomb->runAction(sequence({scaleTo(kSwellTime, kSwellScale), scaleTo(kSwellTime, 1)}));
        }
        bombFlyingNodes.remove(node);
    });
}

// Every three bombs are one of each kind, unless an event collects single ones.
BombType TilePageLayer::drawBombType() {
    const TreasureCollect* event = gameData->getLiveEventData()->getTreasureCollect();
    if (event && event->isOpen() && event->getCollectType() == ElementCollectType::Single) return BombType::Single;

    if (bombTypes.empty()) bombTypes = {BombType::Row, BombType::Column, BombType::Area};
    return takeRandom(bombTypes);
}

bool TilePageLayer::isCompleteSubGoal() const { return SubGoal(*gameData, *tilePage).isComplete(); }

bool TilePageLayer::isWindowFinished() const {
    // The last check point of the last page never counts as finished here, even with its sub goal
    // complete.
    return !(gameData->isLastPage(tilePage) && tilePage->isLastCheckPoint()) && isCompleteSubGoal();
}

// To be called before clearExtraGoalElement, which clears only the holders recorded here.
void TilePageLayer::findSurplus() {
    surplus.clear();
    for (const Holder& holder : kHolders) surplus.append(tilePage->getAllElement(holder.type));
}

bool TilePageLayer::clearExtraGoalElement() {
    const Goal* goal = gameData->getGoal();
    bool hasFound = false;
    for (const Holder& holder : kHolders) {
        if (!goal->getGoalItem(holder.goal)) continue;
        for (Element* element : tilePage->getAllElementInCurrentCheckPoint(holder.type)) {
            // An entry may bring new ones in their places for ever.
            if (!surplus.contains(element)) continue;
            // Set before the node is looked up, so an element without a node counts as found as
            // well.
            hasFound = true;
            ElementNode* node = elementLayer->getElementAt(element->getTilePos());
            if (!node) continue;
            element->getMatchInfo()->setIsCenterElement(true);
            clearAlone(node, MatchType::ExtraGoal);
        }
    }

    if (!goal->getGoalItem(GoalID::Toaster)) return hasFound;
    const RefVector<Element> toasters = tilePage->getAllElementOnlyInCurrentCheckPoint(ElementType::Toaster);
    elementLayer->closeToaster(toasters);
    return hasFound || !toasters.empty();
}
