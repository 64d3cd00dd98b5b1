/*
 * Shows one bomb going off and takes it away, with a sequence of timed steps for each kind.
 * clearBomb picks the sequence; the delays come from the bomb's match info, and the last step
 * hands the view on to be finished. All kinds but the single bomb are entered in the registry
 * before their sequence starts, while the single bomb first looks for targets and is entered only
 * if it has flown. During the bonus each bomb also sends a coin to the goal, which is counted when
 * it arrives.
 */
#include "puzzle/engine/clears/BombClears.h"

#include "data/DataManager.h"
#include "data/events/collect/ElementCollectType.h"
#include "data/player/UserData.h"
#include "puzzle/engine/clears/GemClears.h"
#include "puzzle/engine/clears/NeighbourHits.h"
#include "puzzle/engine/clears/SingleFlights.h"
#include "puzzle/model/play/LevelRewards.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/words/Fit.h"

namespace {
// For each `kLengthBombRainbowLight` tiles.
constexpr float kTimeBombRainbowLightMoveArrive = 0.24f;
constexpr int kBombShake = 1;
// By kind, from the single bomb to the rainbow.
constexpr int kOldExtraCoins[] = {kExtraCoinSingle, kExtraCoinRowCol, kExtraCoinRowCol, kExtraCoinArea,
                                  kExtraCoinRainbow};
}

void BombClears::clearBomb(ElementNode* node) const {
    const Element* bomb = node->getElement();
    playVibrationEffect();
    if (!bomb->isStatusOutOfTile()) LayerClears(controller).clearTileCover(bomb->getTilePos(), false);
    // Relies on the order of BombType, in which the real bombs run from Single to Rainbow;
    // anything outside that range is cleared like a plain gem.
    if (bomb->getBombType() < BombType::Single || bomb->getBombType() > BombType::Rainbow) {
        return GemClears(controller).clearNormalElement(node);
    }

    playExtarCoinAction(node);
    // Returns before the status and the registry are touched, since clearBombSingle may still fall
    // back to a plain clear.
    if (bomb->isBomb(BombType::Single)) return clearBombSingle(node);
    node->getElement()->setStatus(MatchStatus::Clearing);
    registry().addClearingElement(node);
    bomb->isBomb(BombType::Rainbow) ? clearBombRainbow(node) : clearBombAreaRowCol(node);
}

void BombClears::playExtarCoinAction(ElementNode* node) const {
    if (play().getStatus() != GameStatus::Bonus) return;
    const float time = flights().moveToGoalCoinAction(node);
    SoundManager::playEffect(SoundEffect::Coin);
    // The kind is passed on rather than the view, so the coins do not depend on what has become of
    // the bomb when the flight ends.
    after(time, &BombClears::didCollectCoin, node->getElement()->getBombType());
}

void BombClears::didCollectCoin(BombType bomb) const {
    // Under the old logic a rainbow earns kExtraCoinRainbow, and a row and a column bomb earn the
    // same; otherwise each bomb earns 1.
    play().addRewardCoinsExtra(DataManager::currentUser()->getIsOldCoinRewardLogic() ? entryOf(kOldExtraCoins, bomb)
                                                                                     : 1);
    flights().didFinishCollectCoin();
}

void BombClears::clearBombAreaRowCol(ElementNode* node) const {
    const Element* bomb = node->getElement();
    const float wait = bomb->getMatchInfo()->getMatchDelayTime();
    const float clearDelay = bomb->getMatchInfo()->getClearDelayTime();
    if (board().canTileSpreadCover(bomb->getTilePos())) {
        LayerClears(controller).spreadAfter(wait, Covers::carriedBy(*bomb), bomb->getTilePos());
    }

    FiniteAction* shakePage = step([&page = page()] { page.runShakeAction(kBombShake); });
    FiniteAction* end = step(&ClearWork::didClearNormalElement, node);
    // An area bomb starts its own clear action now, before the wait, while a row or column bomb
    // stays as it is until the blast and then runs its hidden action. With a wait of 0.2 and a
    // clear delay of 0.1, the area bomb ends 0.3 plus kTimeBombAreaExplode from now.
    if (bomb->isBomb(BombType::Area)) {
        node->runClearAction();
        run({delay(wait), shakePage, step(&Effects::playAnimationBombArea, node),
             delay(clearDelay + kTimeBombAreaExplode), end});
    } else {
        run({delay(wait), shakePage, step(&Effects::playAnimationRowCol, node, bomb->isBomb(BombType::Row)),
             step(&ElementNode::runHiddenAction, node), delay(clearDelay + kTimeExtraClearDelay), end});
    }
}

void BombClears::clearBombRainbow(ElementNode* node) const {
    const MatchInfo* match = node->getElement()->getMatchInfo();
    // The rays go first because their number and length decide how long the rainbow has to show.
    const float time =
        sendRays(node, [this](ElementNode* target) { return step(&BombClears::onRainbowLightHit, target); });
    LayerClears(controller)
        .spreadAfter(match->getMatchDelayTime(), Covers::carriedBy(*node->getElement()), node->getTilePos());
    run({delay(match->getMatchDelayTime()), step(&Effects::playAnimationBombRainbow, node, time), delay(time),
         step(&NeighbourHits::clearOtherElementByNormalElement, node), delay(match->getClearDelayTime()),
         step(&ClearWork::didClearNormalElement, node)});
}

// The times are counted from the end of the match delay, which the caller waits for separately.
// With no targets the answer is just kTimeBombRainbowDisapear.
float BombClears::sendRays(ElementNode* rainbow, const RayHit& hitOf) const {
    const MatchInfo* match = rainbow->getElement()->getMatchInfo();
    float start = kTimeBombRainbowExplodePrepare;
    float lastEnd = 0;
    for (const Element* taken : match->getExplodedElements()) {
        ElementNode* target = views().getElementAt(taken->getTilePos());
        // A target without a view gets no ray and takes up no place in the stagger.
        if (!target) continue;
        const Vec2 aim = target->getPosition() - Vec2(0, fitted(kOffsetYBombRainbowAnim));
        // Measured in units of kLengthBombRainbowLight tiles, so a far ray takes longer: at a
        // length of 2 it arrives 0.48 after it starts.
        const float length = rainbow->getPosition().distance(aim) / (kLengthBombRainbowLight * tileSide());
        run({delay(match->getMatchDelayTime() + start), step(&Effects::playAnimationBombRainbowLight, rainbow, target),
             delay(length * kTimeBombRainbowLightMoveArrive), hitOf(target)});
        // The maximum is needed because a long ray sent early can end after a short one sent
        // later.
        lastEnd = std::max(lastEnd, start + length * kTimeBombRainbowLightMoveTotal);
        start += kTimeBombRainbowExplodeTileDelay;
    }
    return lastEnd + kTimeBombRainbowDisapear;
}

void BombClears::onRainbowLightHit(ElementNode* target) const {
    // Whatever lies over the tile takes the hit, and the element beneath is not lit.
    if (isOverlaid(target->getTilePos())) return LayerClears(controller).clearTileAbove(target->getTilePos(), false);
    // Its bush or its lock has taken the hit, and it would shine for ever.
    if (target->getElement()->getMatchStatus() == MatchStatus::None && !target->getElement()->isBomb()) return;
    playVibrationEffect();
    // While a gem is turning into a bomb, its copy is what the player sees being cleared, so the
    // copy has to shine.
    ElementNode* copy = registry().combineCopyNodes.get(target->getElement()->getPosKey());
    ElementNode* lit = copy ? copy : target;
    lit->runRainbowShineAction();
    GemClears(controller).collectOneEventElement(ElementCollectType::Red, lit);
}

void BombClears::clearBombSingle(ElementNode* node) const {
    // The view is about to fly or go, and a selection left on it would offer it for a swap.
    if (page().getSelectedNode() == node) page().unselect();
    const SingleFlights singles(controller);
    const MatchInfo* match = node->getElement()->getMatchInfo();
    MatchingGroup* group = singles.chooseTargets(node);
    if (group->isEmpty()) return GemClears(controller).clearNormalElement(node);

    effects().playAnimationBombSingleFire(node);
    const Covers covers = Covers::carriedBy(*node->getElement());
    LayerClears(controller).spreadAfter(match->getMatchDelayTime(), covers, node->getTilePos());
    const bool hasFlown = singles.launch(node, group, {.start = flights().placeOf(node), .covers = covers});
    // Entered before the targets are cleared, so the bomb's own hit is already pending when their
    // clears begin.
    if (hasFlown) registry().addClearingElement(node);
    controller.clear(group);

    // The targets are cleared even if nothing could fly; the bomb itself then goes like a plain
    // gem.
    if (!hasFlown) return GemClears(controller).clearNormalElement(node);
    after(match->getMatchDelayTime() + match->getClearDelayTime(), &ClearWork::didClearElementButKeepNode, node);
}
