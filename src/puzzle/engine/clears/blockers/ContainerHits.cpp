/*
 * Plays and counts the hits on pearl boxes, jam jars, doghouses, toasters, potions and bookcases.
 * Each class fills in some of the steps of a hit for its container, such as deciding, lowering,
 * showing, waiting and leaving. What is displayed can lag behind the element's own state, so a
 * step that needs the old display level reads it before it tells the view to play. Contents reach
 * the goal through a delivery or are counted directly. The classes are local to this unit, and the
 * functions at the end hand them out as plain blocker hits.
 */
#include "framework/core/QNNumber.h"
#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/engine/clears/blockers/BlockerHit.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/elements/ElementDoghouse.h"
#include "puzzle/model/elements/ElementPotion.h"
#include "puzzle/view/boxes/PearlBoxNode.h"
#include "puzzle/view/containers/BookcaseNode.h"
#include "puzzle/view/containers/DoghouseNode.h"
#include "puzzle/view/containers/JamJarNode.h"
#include "puzzle/view/containers/PotionNode.h"
#include "puzzle/view/containers/ToasterNode.h"
#include "ui/words/Placing.h"

namespace {
// What comes out of a container waits on the animation layer for its flight.
void setOut(AnimationLayer& layer, ElementNode* item, const Vec2& place, int zOrder) {
    item->setAnchorPoint(At::Middle);
    // The place has to be in the layer's own coordinates, so callers convert it first, with
    // placeOf or toNode.
    item->setPosition(place);
    item->getElement()->setStatusOutOfTile(true);
    layer.addChild(item, zOrder);
}

// The pearl sets off in show, while the box is counted only in leave; the pearl field ties the two
// steps together.
class PearlBoxHit : public HitOn<PearlBoxNode> {
public:
    using HitOn::HitOn;

private:
    void show() override {
        playByLevel(&Effects::playAnimationPearlBoxClear, &Effects::playAnimationPearlBoxClearBoth);
        // Read before the view plays its clear. Only a hit that takes the box from above 0 to
        // emptied sends the pearl, so a later hit on the empty box sends no second one.
        const int shownBefore = element->getDisplayLevel();
        view()->runClearPearlBoxAction();
        playVibrationEffect();
        if (shownBefore > 0 && isEmptied() && element->getHoldType() == HoldType::Pearl) {
            // The flag holds only for a special centre that showed more than one layer: true when
            // the box goes from 3 to emptied, false from 1.
            pearl = flights().createGoalPearlAction(node, element->isSpecialCenter() && shownBefore != 1);
        }
    }

    // The pearl is on its way already, and reports itself. Beside a weeder that has far to drive, it may have landed
    // before its box is counted here.
    void leave() override {
        const bool hasLanded = pearl && !flights().isCollecting(pearl);
        // The delivery stands on the left so that it is made even when the pearl has landed; the
        // other way round, || would skip it.
        if (!deliver(Delivery::kGoal) || hasLanded) flights().didFinishCollectGoalElement(node);
        didClearElementButKeepNode(node);
    }

    // Stays null when this hit has sent no pearl, and then hasLanded is false.
    RefPtr<ElementNode> pearl;
};

class JamJarHit : public HitOn<JamJarNode> {
public:
    using HitOn::HitOn;

private:
    void lower() override {
        view()->runMatchJamJarAction();
        // Tested after the view's match action. A jar that has a colour by then is left as it is.
        if (element->getColor() == ElementColor::None) board().coloringJamJar(element, ElementColor::None);
    }

    void show() override {
        // Emptiness is asked before and after the view's clear. Only the hit that changes the
        // answer gets to the flight below, so the jar cannot fly twice.
        if (isEmptied()) return;
        view()->runClearJamJarAction();
        playVibrationEffect();
        if (isEmptied() && !flyTo(Delivery::kMinecart | Delivery::kGoal)) view()->runDisappearAction();
    }

    void leave() override { didClearElementButKeepNode(node); }
};

// The dog runs off to an empty house next door, and is caught only when there is none.
class DoghouseHit : public HitOn<DoghouseNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kCollectPause = 0.1f;

    void show() override {
        view()->runClearDoghouseAction();
        playVibrationEffect();
        // With the dog at home and one level left, the breaking is held back here and becomes a
        // step of matchDogAfterClear, after the dog's run. In the other cases it plays at once.
        // The two conditions are opposites, so it plays exactly once.
        if (!hasDog || levelBefore != 1) playBreaking();
    }

    void playBreaking() { playByLevel(&Effects::playAnimationDoghouseClear, &Effects::playAnimationDoghouseClearBoth); }

    FiniteAction* untilFinish() override { return hasDog ? matchDogAfterClear() : matchHouseAfterClear(); }

    FiniteAction* matchHouseAfterClear() {
        if (view()->canMatchDog()) view()->runHouseMatchAction();
        const float wait = match->getClearDelayTime();
        // A clear delay of 0 is replaced by kTimeExtraClearDelay.
        return delay(quarn2d::QNNumber::isFloatEqual(wait, 0) ? kTimeExtraClearDelay : wait);
    }

    // Settles where the dog ends up: in an empty house next door, else in its own if that still
    // stands, else nowhere. With a home, the run comes first, then the breaking, then the dog's
    // return there. Without one, the house just breaks.
    FiniteAction* matchDogAfterClear() {
        // Null when show has already played the breaking. It goes into the sequences below as it
        // is, so sequence has to cope with a null entry.
        FiniteAction* breaking = levelBefore == 1 ? step(&DoghouseHit::playBreaking, this) : nullptr;
        if (!view()->canMatchDog()) return sequence({breaking});

        auto* house = static_cast<ElementDoghouse*>(element.get());
        DoghouseNode* nextDoor = chooseEmptyHouse();
        DoghouseNode* home = nextDoor ? nextDoor : isEmptied() ? nullptr : view();
        float runTime = 0;
        // At a special centre, or without a home, no run is played: the element is told directly
        // and runTime stays 0.
        if (home && !element->isSpecialCenter()) {
            runTime = view()->runDogMatchAction();
        } else {
            house->dogMatch();
        }
        if (!home) {
            house->dogBack();
            // It looks out of the breaking house until it leaves.
            view()->showDoghouseSpine();
            return sequence({breaking});
        }

        // Told at once, before the sequence starts; only the visible return waits for the run.
        home->dogReadyBack();
        // A house that still stands after its dog has moved next door waits out what is left of
        // the clear delay. With a delay of 0.5 and a run of 0.3 that is 0.2; a run longer than the
        // delay gives 0 and not a negative wait.
        const float rest = nextDoor && !isEmptied() ? std::max(0.0f, match->getClearDelayTime() - runTime) : 0;
        return sequence({delay(runTime), breaking, step(&LayerClears::breezeTileAbove, home->getTilePos()),
                         step(&DoghouseNode::runDogBackAction, home), delay(rest)});
    }

    // Gathers the neighbouring houses whose dog is out and draws one of them at random, or gives
    // null when there is none. A cell that is inactive, empty or holds something else drops out
    // through the null pointer.
    DoghouseNode* chooseEmptyHouse() const {
        std::vector<DoghouseNode*> houses;
        for (ExchangeDirection side : kExchangeDirections) {
            const TilePos cell = element->getTilePos().step(side);
            auto* house =
                board().isTileActive(cell) ? dynamic_cast<DoghouseNode*>(views().getElementAt(cell)) : nullptr;
            // This is the element's own level, not the displayed one, so a house that is already
            // broken but does not show it yet is not chosen.
            if (house && house->getElement()->getLevel() > 0 &&
                house->getElement()->getHoldType() == HoldType::DogOut) {
                houses.push_back(house);
            }
        }
        return houses.empty() ? nullptr : randomOf(houses);
    }

    void leave() override {
        if (element->getHoldType() == HoldType::DogAtHome) {
            const Delivery delivery = deliver(Delivery::kGoal);
            if (delivery) SoundManager::playEffect(SoundEffect::DogCollect);
            delivery.flyCopy(node);
            // The copy comes into sight in the next frame.
            after(0, &DoghouseNode::updateElementSprite, view());
        }
        after(kCollectPause, &ClearWork::didClearNormalElement, node);
        // Set at once, although the node is cleared only after kCollectPause, so that whoever asks
        // in between finds the element cleared.
        element->setStatus(MatchStatus::Cleared);
    }

    // Not while an earlier hit is still to be shown.
    const bool hasDog = element->getHoldType() == HoldType::DogAtHome && levelBefore == element->getDisplayLevel();
};

// Gives a slice for each hit until the goal has enough. It never keeps the page busy.
class ToasterHit : public HitOn<ToasterNode> {
public:
    using HitOn::HitOn;

private:
    // Counts the slice when the hit is decided, long before it flies. If one slice is missing and
    // two toasters are hit together, the first completes the goal and the second returns at the
    // check, with no status set and no landing planned.
    void decide() override {
        if (goal().isCompleted(GoalID::Toaster)) return;
        element->setStatus(MatchStatus::Hit);
        goal().collectItem(element.get());
        if (goal().isCompleted(GoalID::Toaster)) views().closeAllToaster();
        after(match->getMatchDelayTime(), &ToasterHit::land, this);
    }

    void show() override {
        popTime = view()->runClearAction();
        playVibrationEffect();
        ToasterNode* bread = view()->createBreadNode();
        if (goal().isCompleted(GoalID::Toaster)) views().updateAllToaster();
        SoundManager::playEffect(SoundEffect::SingleHit);
        setOut(flights(), bread, flights().placeOf(node), 0);
        bread->runCollectAction();
        // The slice rests on the layer for popTime, and untilFinish waits at least as long.
        after(popTime, &AnimationLayer::moveToGoalElementAction, &flights(), bread);
    }

    // popTime is 0 until show has run, so show has to come first. A pop of 0.4 and a clear delay
    // of 0.25 give a wait of 0.4.
    FiniteAction* untilFinish() override { return delay(std::max(popTime, match->getClearDelayTime())); }
    // Frees the element for the next hit; nothing in this class takes the toaster off the board.
    void finish() override { setFree(element); }

    float popTime = 0;
};

// One box holds several potions, and each hit is after the one at its own place inside the box.
class PotionHit : public HitOn<PotionNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kPause = 0.04f;

    ElementPotion* potion() const { return static_cast<ElementPotion*>(element.get()); }

    void decide() override {
        if (view()->getRemainPotionNum() <= 0) return;
        potion()->checkClearInsidePos();
        // Has to be set before canBeHit is asked, which refuses a hit without it. The match info
        // is emptied again below, so the place does not stay behind for the next hit; show and
        // untilFinish work from this copy.
        quarter = match->getInsidePos();
        HitOn::decide();
        match->setInsidePos({});
    }

    bool canBeHit() const override {
        // A cause without a colour may take whatever potion is there; a coloured one has to pass
        // canClear.
        return quarter && (cause.color == ElementColor::None || potion()->canClear(cause.color));
    }
    bool isLastHit() const override { return view()->getRemainPotionNum() == 1; }
    void lower() override { potion()->clearRemainPotion(); }
    void show() override { view()->runClearPotionAction(quarter); }

    // Reading quarter without a check relies on canBeHit having let the hit through.
    FiniteAction* untilFinish() override {
        return sequence({delay(kPause), step(playVibrationEffect),
                         step(&Effects::playAnimationPotionClear, node, *quarter), delay(clearDelay)});
    }

    void finish() override {
        // Otherwise a hit that ends late would count a potion and take the box apart once more.
        if (element->isStatusCleared()) return;
        settle();
        goal().collectItem(element.get());
        flights().didFinishCollectGoalElement(node);
        potion()->updateClearingPotionNum();
        // Asked after updateClearingPotionNum, so that this hit's potion is reckoned in. Earlier
        // hits stop here, and only the one that completes the box goes on to remove it.
        if (!potion()->isCleared()) return;

        view()->runClearPotionBoxAction();
        // The box effect starts after 0.04 and the element is cleared after 0.08; its cells are
        // repaired last, once it is out of them.
        run({delay(kPause), step(&Effects::playAnimationPotionBoxClear, node), delay(kPause),
             step(&ClearWork::didClearNormalElement, node), step(&ClearWork::repairCellsOf, element)});
    }

    // Copied when the hit is made, so a later change to the match info does not alter its wait.
    const float clearDelay = match->getClearDelayTime();
    std::optional<TilePos> quarter;
};

class BookcaseHit : public HitOn<BookcaseNode> {
public:
    using HitOn::HitOn;

private:
    static constexpr float kBookInterval = 0.1f;
    static constexpr float kBookFlightDelay = 1;
    static constexpr int kBookZOrder = 10;

    // Spreads hits out so that the books leave one by one: with a match delay of 0.2 and two
    // earlier hits, this one lands after 0.4.
    float getLandingDelay() const override { return match->getMatchDelayTime() + kBookInterval * cause.earlierHits; }

    void show() override {
        playVibrationEffect();
        view()->runClearBookAction();
        if (deliver(Delivery::kGoal)) {
            BookcaseNode* book = view()->createBookNode();
            // The view has already played its clear, so the book that goes stood one level higher:
            // with 3 displayed now, it comes from the shelf of level 4.
            const Vec2 shelf = view()->getBookWorldPosByLevel(element->getDisplayLevel() + 1);
            setOut(flights(), book, flights().toNode(shelf), kBookZOrder);
            after(kBookFlightDelay, &AnimationLayer::moveToGoalElementAction, &flights(), book);
        }
        // A book is delivered for each hit, but the case itself goes only with the last.
        if (!isEmptied()) return;
        view()->runClearBookcaseAction();
        effects().playAnimationBookcaseClear(node);
    }

    void leave() override {
        didClearNormalElement(node);
        repairCellsOf(element);
    }
};
}

RefPtr<BlockerHit> BlockerHits::pearlBox(const BlockerHit::Target& target) { return makeRef<PearlBoxHit>(target); }
RefPtr<BlockerHit> BlockerHits::jamJar(const BlockerHit::Target& target) { return makeRef<JamJarHit>(target); }
RefPtr<BlockerHit> BlockerHits::doghouse(const BlockerHit::Target& target) { return makeRef<DoghouseHit>(target); }
RefPtr<BlockerHit> BlockerHits::toaster(const BlockerHit::Target& target) { return makeRef<ToasterHit>(target); }
RefPtr<BlockerHit> BlockerHits::potion(const BlockerHit::Target& target) { return makeRef<PotionHit>(target); }
RefPtr<BlockerHit> BlockerHits::bookcase(const BlockerHit::Target& target) { return makeRef<BookcaseHit>(target); }
