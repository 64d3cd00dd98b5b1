/*
 * Plays and counts the hits on fish boxes, bow knots, bomb boxes, can boxes and drink machines.
 * Several hits can be under way on one of these while its view is still busy, so each class
 * answers isEmptied from its own record or from what the view has displayed. Where lower claims a
 * part or notes that the hit is the last, it keeps this in a field, and the later steps work from
 * that field. Leaving can set off more: a drink machine fills up again and a bomb box clears what
 * its blast reaches, while an emptied knot starts hits on its neighbours as early as show.
 */
#include "puzzle/engine/clears/blockers/BlockerHit.h"
#include "puzzle/model/elements/ElementDrinkMachine.h"
#include "puzzle/rules/MatchMatrixBombBox.h"
#include "puzzle/view/containers/BombBoxNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/elements/BowKnotNode.h"
#include "puzzle/view/tiles/TileBGLayer.h"

namespace {
class FishBoxHit : public HitOn<FishBoxNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kDismissPause = 0.3f;

    // A box that is not clearable turns the hit down and has its match status reset, so that the
    // hit leaves no mark on it.
    void decide() override { element->isClearable() ? HitOn::decide() : element->setStatus(MatchStatus::None); }

    void show() override {
        // Another hit has emptied the box already. hasEmptied stays false for this one, so it will
        // not take the box away a second time.
        if (element->getDisplayLevel() == 0) return;
        view()->runClearFishBoxAction();
        playVibrationEffect();
        if (element->isBigFishBox()) page().runFishFlyAction(view());
        hasEmptied = element->getDisplayLevel() == 0;
        if (!hasEmptied) return;

        // An emptied box ends in one of three ways: collected by the goal, hidden after a pause if
        // it is a big one, or cleared on the spot.
        if (flyTo(Delivery::kGoal)) {
            view()->playCollectAnim();
            view()->collect();
        } else if (element->isBigFishBox()) {
            run({delay(kDismissPause), step(&Effects::playAnimationBigFishBoxDismiss, node),
                 step(&ElementNode::runHiddenAction, node)});
            extraTime = kDismissPause;
        } else {
            view()->runClearAction();
        }
        // Done for all three endings, but only by the hit that emptied the box; the element itself
        // goes in leave.
        views().removeFishBoxNode(element);
    }

    // Only the hit that has emptied it takes it away, so that its last fish is seen to leave.
    bool isEmptied() const override { return hasEmptied; }

    void leave() override {
        removeClearedElement(node, !view()->isCollecting());
        if (element->isBigFishBox()) repairCellsOf(element);
    }

    bool hasEmptied = false;
};

// An emptied knot takes along all that are tied to it.
class BowKnotHit : public HitOn<BowKnotNode> {
public:
    using HitOn::HitOn;

private:
    // One that leaves with another may have been hit by the same blast.
    bool isLastHit() const override { return HitOn::isLastHit() || element->isStatusClearing(); }

    void lower() override {
        view()->runMatchBowKnotAction();
        // Taken from the element's own level right after the match action. Later steps use this
        // field and do not ask the display.
        isLast = element->getLevel() == 0;
        // The tied knots are locked now, while the lines can still be followed; show wipes them
        // later.
        if (!isLast) return;
        // The walk along the lines ends at a knot that is going, as this one is by now.
        for (TilePos other : getTiedCells()) board().lockAllBowKnot(other);
    }

    void show() override {
        view()->runClearBowKnotAction();
        if (isLast) effects().playAnimationBowKnotClear(node, shownBefore);
        playVibrationEffect();

        const TilePos cell = element->getTilePos();
        TileUnion* lines = board().getTileUnion(cell);
        // A knot without lines has only its own effect to show.
        if (!lines) return;
        // Fetched before clearUnion, because getTiedCells reads the same union that is wiped
        // there.
        const std::vector<TilePos> tied = getTiedCells();
        if (isEmptied()) {
            lines->clearUnion();
            for (TilePos other : tied) untie(other);
        } else {
            if (TileBGUnion* line = ground().getTileBGUnionAt(cell)) line->runBowKnotLineShakeAction();
            for (TilePos other : tied) page().bowKnotShake(cell, other);
        }
    }

    // Lines have a direction: the union knows the cells that this knot leads to, and the board
    // those that lead to it. With B and C ahead and A behind, the result is B, C, A. Without a
    // union it is empty.
    std::vector<TilePos> getTiedCells() const {
        const TileUnion* lines = board().getTileUnion(element->getTilePos());
        if (!lines) return {};
        std::vector<TilePos> tied = lines->getAllNextPos();
        std::ranges::copy(board().getPreBowKnotLinePos(element->getTilePos()), std::back_inserter(tied));
        return tied;
    }

    // Clears the drawn line at both ends and then starts a hit on the knot at the other end. If
    // that hit empties its knot, its own show unties the next ones, so the release runs along the
    // chain knot by knot.
    void untie(TilePos other) {
        for (TilePos end : {element->getTilePos(), other}) {
            if (TileBGUnion* line = ground().getTileBGUnionAt(end))
                line->runBowKnotLineClearAction(element->getTilePos());
        }
        auto* knot = dynamic_cast<BowKnotNode*>(views().getElementAt(other));
        // The cell may no longer hold a knot; its line is cleared all the same, but no hit is
        // started.
        if (!knot) return;
        knot->getElement()->getMatchInfo()->setIsCenterElement(true);
        // The match info has to be filled in before start, since a hit takes its delays from
        // there.
        knot->getElement()->getMatchInfo()->setMatchDelayTime(kTimeExtraClearDelay / 2);
        start(controller, knot);
    }

    // The view holds back a hit that lands while it plays another, so its level may be behind.
    bool isEmptied() const override { return isLast; }

    void leave() override {
        deliver(Delivery::kGoal).report(node);
        didClearNormalElement(node);
    }

    // Read when the hit is made, because the effect needs the level displayed before the view's
    // clear.
    const int shownBefore = element->getDisplayLevel();
    bool isLast = false;
};

// Each hit takes a piece of its colour. Without pieces the box blasts the whole window, and takes no touch till then.
class BombBoxHit : public HitOn<BombBoxNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kTimeBombBoxRotatePoint = 0.3f;

    // The view is asked and not the element: the box must have a piece of this colour left to
    // claim.
    bool canBeHit() const override { return !view()->isCleared() && view()->canClearColor(cause.color); }
    bool isLastHit() const override { return view()->remainColorCount() == 1; }
    // The view picks the piece here and show breaks that same one, even if other hits have claimed
    // pieces in between.
    void lower() override { piece = view()->runMatchBombBoxAction(color); }

    void show() override {
        view()->runClearBombBoxAction(piece);
        view()->playBombBoxPieceClearAnim(piece, color);
        effects().playAnimationBombBoxPieceClear(node, piece);
        playVibrationEffect();
        // Undone by unlock in leave, so the page stays locked while untilFinish waits.
        if (view()->isCleared()) page().lock();
    }

    // The rotation is added on top of the clear delay: 0.2 becomes 0.5.
    FiniteAction* untilFinish() override { return delay(match->getClearDelayTime() + kTimeBombBoxRotatePoint); }
    bool isEmptied() const override { return view()->isClearedDisplay(); }

    void leave() override {
        page().unlock();
        effects().playAnimationBombBoxClear(node);
        // The rule works out what the blast reaches and the controller clears it like a match.
        // This happens before the box itself is cleared.
        controller.clear(MatchMatrixBombBox(element).checkMatching(&page()));
        didClearNormalElement(node);
        // The cells stay unrepaired until the preparation of the blast and the rotation are over.
        after(kTimeBombBoxExplodePrepare + kTimeBombBoxRotatePoint, &ClearWork::repairCellsOf, element);
    }

    ElementColor color = cause.color;
    int piece = -1;
};

class CanBoxHit : public HitOn<CanBoxNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kLingerTime = 1;

    bool canBeHit() const override { return !view()->isCleared() && view()->canClearColor(cause.color); }
    bool isLastHit() const override { return view()->remainCanCount() == 1; }
    // Colour and place inside the box choose the can. The slot that comes back decides every later
    // step.
    void lower() override { can = view()->runMatchCanBoxAction(cause.color, match->getInsidePos()); }

    void show() override {
        // Without a can there is nothing to show, so the hit is settled here and untilFinish gives
        // it no wait.
        if (can < 0) return settle();
        view()->runClearCanBoxAction();
        playVibrationEffect();
        // A can that the goal does not take vanishes in its place.
        deliver(Delivery::kGoal) ? flights().moveToGoalCanAction(view(), can) : view()->runCanDisappearAction(can);
        if (!isEmptied()) return;
        view()->runRoadHideAction();
        effects().playAnimationCanBoxClear(node);
    }

    FiniteAction* untilFinish() override { return can < 0 ? nullptr : HitOn::untilFinish(); }
    bool isEmptied() const override { return view()->isClearedDisplay(); }

    void leave() override {
        // The hit that has claimed the last can may still be on its way.
        unregister();
        // The hit has to unregister first, or it would find itself here and the box would never
        // leave. With two hits under way, the first to end returns and the second clears the box.
        if (registry().isClearingAt(element->getTilePos())) return;
        didClearElementButKeepNode(node);
        // The node lingers for kLingerTime and then removes itself, while the cells below are
        // repaired without waiting for it.
        node->runAction(sequence({delay(kLingerTime), removeSelf()}));
        repairCellsOf(element);
    }

    // Its slot; −1 when the hit has found none.
    int can = -1;
};

// One hit pours and the next sends the cup off. The machine fills up again until it has served its last cup.
class DrinkMachineHit : public HitOn<DrinkMachineNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kPourTime = 0.6f;
    static constexpr float kTimeDrinkMachineDismissPrepare = 0.6f;

    bool isLastHit() const override { return !element->canClearAgain(); }
    float getLandingDelay() const override {
        // A hit does not land while the last drink is still going down: a match delay of 0.2 with
        // 0.5 remaining gives 0.5.
        return std::max(match->getMatchDelayTime(), view()->getDrinkDownRemainTime());
    }

    void lower() override {
        view()->runMatchDrinkMachineAction();
        playVibrationEffect();
        // Kept in a field because refill resets the level, after which it no longer tells which
        // hit took the cup.
        takesCup = element->getLevel() == 0;
    }

    void show() override { view()->runClearDrinkMachineAction(); }

    FiniteAction* untilFinish() override {
        // A hit that takes the cup straight from the empty level has to pour as well, so serve
        // waits 0.6. Otherwise serve comes at once, and does nothing unless this hit takes the
        // cup.
        const bool poursFirst = takesCup && levelBefore == ElementDrinkMachine::kEmptyCupLevel;
        return sequence({delay(poursFirst ? kPourTime : 0), step(&DrinkMachineHit::serve, this), HitOn::untilFinish()});
    }

    void serve() {
        if (!takesCup) return;
        goal().collectItem(element.get());
        flights().moveToGoalDrinkCupAction(view());
    }

    // The hit that poured may end after the one that has taken the cup.
    bool isEmptied() const override { return takesCup; }

    void leave() override {
        settle();
        if (element->getStage() != ElementStage::LastCup) return refill();
        didClearNormalElement(node);
        effects().playAnimationDrinkMachineDismiss(node);
        node->runHiddenAction();
        after(kTimeDrinkMachineDismissPrepare, &ClearWork::repairCellsOf, element);
    }

    // While the machine is filling up, a hit that ends only unregisters and leaves the Changing
    // status alone.
    void stay() override { element->getMatchStatus() == MatchStatus::Changing ? unregister() : settle(); }

    // The view frees the machine when it has shown it full.
    void refill() {
        // The element is full again at once, but the new cup is created only 0.6 later. The status
        // set below covers that gap.
        static_cast<ElementDrinkMachine*>(element.get())->resetLevel();
        element->setStatus(MatchStatus::Changing);
        board().randomDrinkMachineColor(element);
        run({delay(kTimeDrinkMachineDismissPrepare), step(&DrinkMachineNode::createNewCup, view()),
             step(&DrinkMachineNode::runFullDrinkMachineAction, view())});
    }

    bool takesCup = false;
};
}

RefPtr<BlockerHit> BlockerHits::fishBox(const BlockerHit::Target& target) { return makeRef<FishBoxHit>(target); }
RefPtr<BlockerHit> BlockerHits::bowKnot(const BlockerHit::Target& target) { return makeRef<BowKnotHit>(target); }
RefPtr<BlockerHit> BlockerHits::bombBox(const BlockerHit::Target& target) { return makeRef<BombBoxHit>(target); }
RefPtr<BlockerHit> BlockerHits::canBox(const BlockerHit::Target& target) { return makeRef<CanBoxHit>(target); }
RefPtr<BlockerHit> BlockerHits::drinkMachine(const BlockerHit::Target& target) {
    return makeRef<DrinkMachineHit>(target);
}
