/*
 * Holds the hits of box-like blockers, built on BoxHit, which breaks one layer as it lands and
 * calls didEmpty when the displayed level reaches zero. The derived kinds mostly change what
 * happens at that moment and who removes the node: an artwork keeps it for a flight or a fading
 * action, a quick box leaves before the third step, and a single box fires shots and puts off its
 * end through extraTime. Makers at the end of the file create each kind.
 */
#include "puzzle/effects/ElementEffects.h"
#include "puzzle/engine/clears/NeighbourHits.h"
#include "puzzle/engine/clears/SingleFlights.h"
#include "puzzle/engine/clears/blockers/BlockerHit.h"
#include "puzzle/model/elements/ElementPufferfish.h"
#include "puzzle/rules/MatchMatrixCarpetRolls.h"
#include "puzzle/view/boxes/BoxNode.h"

namespace {
// Loses a layer with each hit, and is counted where it breaks.
class BoxHit : public HitOn<BoxNode> {
public:
    using HitOn::HitOn;

protected:
    void lower() override {
        view()->setFromLevel(levelBefore);
        view()->runMatchBoxAction();
    }

    void show() override {
        // The displayed level is compared before and after the action. With two hits pending on a
        // box of level 2, the first lands on 1 and only breaks a layer, the second lands on 0 and
        // empties it.
        const bool wasStanding = !isEmptied();
        view()->runClearBoxAction();
        playVibrationEffect();
        if (wasStanding && isEmptied()) return didEmpty();
        playBreaking();
    }

    virtual void didEmpty() { playBreaking(); }

    virtual void playBreaking() {
        ElementEffects::of(element->getType()).breaking(effects(), node, levelBefore, isSpecialCenter);
    }

    FiniteAction* untilFinish() override { return delay(clearDelay + kTimeExtraClearDelay + extraTime); }

    void leave() override {
        deliver(Delivery::kMinecart | Delivery::kGoal).report(node);
        didClearNormalElement(node);
        // A large box has covered several cells, and each of them may now be open to falling
        // elements.
        if (!element->isSingleTile()) repairCellsOf(element);
    }

    // Asks the element as it is now, not the value noted when the hit was decided.
    void stay() override { element->isSpecialCenter() ? unregister() : HitOn::stay(); }

private:
    // Copied when the hit is made, since a later hit on the same box writes to the same match
    // info.
    const float clearDelay = match->getClearDelayTime();
};

class ArtworkHit : public BoxHit {
public:
    using BoxHit::BoxHit;

private:
    void didEmpty() override {
        playBreaking();
        // Either way the node is still needed after the hit, for the flight to the goal or for the
        // fading, so leave keeps it.
        if (!flyTo(Delivery::kGoal)) view()->runArtworkDisappearAction();
    }

    void leave() override { didClearElementButKeepNode(node); }
};

// Pocket watches and pufferfishes leave as their last hit lands.
class QuickBoxHit : public BoxHit {
public:
    using BoxHit::BoxHit;

private:
    static constexpr float kPocketWatchDelay = 0.05f;

    float getLandingDelay() const override {
        // A watch with a match delay of 0.2 lands at 0.25 seconds.
        return match->getMatchDelayTime() + (element->isPocketWatch() ? kPocketWatchDelay : 0);
    }

    void playBreaking() override {
        // A pufferfish plays no breaking effect here; it only remembers whether the player caused
        // the hit.
        if (auto* fish = dynamic_cast<ElementPufferfish*>(element.get())) {
            fish->setClearedByPlayer(page().isOperatedByPlayer());
        } else if (isSpecialCenter) {
            effects().playAnimationPocketWatchClearBoth(node, isWanted, levelBefore);
        } else {
            effects().playAnimationPocketWatchClear(node, isWanted);
        }
    }

    void didEmpty() override {
        playBreaking();
        // A taker needs the node for the flight, so only the element is cleared. Without one, both
        // go after half the usual extra delay.
        if (flyTo(Delivery::kMinecart | Delivery::kGoal)) return didClearElementButKeepNode(node);
        after(kTimeExtraClearDelay / 2, &ClearWork::didClearNormalElement, node);
    }

    // The box has already been cleared from didEmpty, so only the registration is left to end.
    void leave() override { unregister(); }

    // Asked when the hit is made, before the delivery can change what goal and minecarts still
    // want.
    const bool isWanted =
        goal().canCollect(element.get()) || board().isMinecartCanCollect(element) || board().isMinecartShortOf(element);
};

class FlowerHit : public BoxHit {
public:
    using BoxHit::BoxHit;

private:
    void didEmpty() override {
        playBreaking();
        LayerClears(controller).explodeFlowerAt(element->getTilePos());
    }
};

class CarpetRollsHit : public BoxHit {
public:
    using BoxHit::BoxHit;

private:
    // The rules note where the carpet stops, which the effect reads.
    void didEmpty() override {
        controller.clear(MatchMatrixCarpetRolls::checkMatching(&page(), element));
        playBreaking();
    }
};

class LanternHit : public BoxHit {
public:
    using BoxHit::BoxHit;

private:
    // A lantern that is already down to zero takes no hit; its status is reset so that it does not
    // look matched.
    void decide() override { levelBefore == 0 ? element->setStatus(MatchStatus::None) : BoxHit::decide(); }

    void leave() override {
        // The controller decides whether the lanterns of this color can go; until then this one
        // comes to rest in its place.
        if (!controller.checkAllLanternCleard(element->getColor())) stay();
    }
};

// Matches like a gem, and with its last level fires single bombs.
class SingleBoxHit : public BoxHit {
public:
    using BoxHit::BoxHit;

private:
    static constexpr float kShotInterval = 0.3f;
    static constexpr float kDisappearDelay = 0.6f;
    static constexpr float kDisappearTime = 0.2f;

    // A match marks the box as clearing at any level, while other hits do so only with the last
    // level.
    bool isLastHit() const override { return match->getMatchType() == MatchType::Match || BoxHit::isLastHit(); }

    void playBreaking() override {
        NeighbourHits(controller).clearOtherElementByNormalElement(node);
        LayerClears(controller).clearTileCover(element->getTilePos(), false);
        BoxHit::playBreaking();
    }

    void didEmpty() override {
        playBreaking();
        node->stopRainbowShineAction();
        effects().playAnimationSingleBoxFire(node);
        const TilePos cell = element->getTilePos();
        // Joins what the box itself carries with what lies on its cell, so that the shots bring
        // both along.
        const Covers covers = Covers::carriedBy(*element) | Covers::at(board(), cell);
        LayerClears(controller).spread(covers, cell);

        const SingleFlights singles(controller);
        for (int shot = 0; shot < view()->getShootCount(); ++shot) {
            MatchingGroup* group = singles.chooseTargets(node);
            // The delays must be written before the group is cleared, and the group is cleared
            // before the next shot chooses its targets.
            for (const auto& target : singles.targetsOf(group)) shootAt(target, covers);
            controller.clear(group);
        }
        // Three targets fire at 0, 0.3 and 0.6 seconds and leave extraTime at 0.9. The box then
        // begins to disappear at 1.5, and extraTime becomes 1.7, so the third step waits until it
        // is gone.
        after(extraTime + kDisappearDelay, &BoxNode::runSingleBoxDisappearAction, view());
        extraTime += kDisappearDelay + kDisappearTime;
    }

    void shootAt(const SingleFlights::Target& target, Covers covers) {
        // Goes in as the moment of firing and is read back as the moment of landing, which times
        // the hit, the effect and the end of the shot's registration.
        float arrival = extraTime;
        Node* shot = flights().runSingleBoxShootSingleAction(view(), page().getTileWorldPosition(target.cell), arrival);
        target.setMatchDelay(arrival);
        if (target.element) {
            target.element->getMatchInfo()->setHasWater(covers.water);
            target.element->getMatchInfo()->setHasCarpet(covers.carpet);
        }
        registry().singleFlyElements.append(shot);
        run({delay(arrival), step(&Effects::playAnimationSingleBoxHit, target.cell),
             target.isGrass ? step(&LayerClears::spread, covers, target.cell) : nullptr,
             step(&SingleFlights::didLand, shot)});
        extraTime += kShotInterval;
    }

    // An earlier hit may end while the last one still fires.
    void leave() override { view()->isShooting() || extraTime == 0 ? unregister() : didClearElementButKeepNode(node); }

    void stay() override {
        node->stopRainbowShineAction();
        settle();
        // A box that stays matches like a gem, so if nothing needs repair it is checked for a new
        // match after a pause.
        if (element->isFallable() && !repair(element->getTilePos())) {
            after(kMatchAgainDelay, &ClearWork::checkElementAfterClear, node);
        }
    }
};
}

RefPtr<BlockerHit> BlockerHits::box(const BlockerHit::Target& target) { return makeRef<BoxHit>(target); }
RefPtr<BlockerHit> BlockerHits::artwork(const BlockerHit::Target& target) { return makeRef<ArtworkHit>(target); }
RefPtr<BlockerHit> BlockerHits::quickBox(const BlockerHit::Target& target) { return makeRef<QuickBoxHit>(target); }
RefPtr<BlockerHit> BlockerHits::flower(const BlockerHit::Target& target) { return makeRef<FlowerHit>(target); }
RefPtr<BlockerHit> BlockerHits::carpetRolls(const BlockerHit::Target& target) {
    return makeRef<CarpetRollsHit>(target);
}
RefPtr<BlockerHit> BlockerHits::lantern(const BlockerHit::Target& target) { return makeRef<LanternHit>(target); }
RefPtr<BlockerHit> BlockerHits::singleBox(const BlockerHit::Target& target) { return makeRef<SingleBoxHit>(target); }
