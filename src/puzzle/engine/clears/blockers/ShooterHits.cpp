/*
 * Plays the hits on gifts, key generators, pinatas, generators and pumpkins, which shoot at other
 * elements once they are opened. HitOnShooter joins a view to the rule that finds its targets, and
 * HitOnShootingBox adds what gifts and key generators share. In each class showOpened is the
 * common path of a fresh hit and of a retry: it leads to aimOrArm, which calls shoot for each
 * target or arms the view. The armed state is kept by the view, not by the hit, so another hit on
 * the same node sees it too.
 */
#include "puzzle/engine/clears/blockers/ShooterHit.h"
#include "puzzle/rules/MatchMatrixShooter.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/boxes/GiftNode.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/machines/GeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"

namespace {

// A shooter by its view, the rule that finds its targets, and the way its view leaves the armed pose.
template <class View, class Rule, void (View::*leavePose)()> class HitOnShooter : public HitOn<View, ShooterHit> {
public:
    using HitOn<View, ShooterHit>::HitOn;

protected:
    MatchingGroup* aim(bool& isEnough) override {
        Rule rule = makeRule();
        // isEnough can be asked only after this search, whose result it judges.
        MatchingGroup* group = rule.checkMatching(&this->page());
        isEnough = rule.isEnough();
        return group;
    }
    bool isArmed() const override { return this->view()->isReady(); }
    void arm() override { this->view()->playReadyAnimation(); }
    void disarm() override { (this->view()->*leavePose)(); }

private:
    // Gives the rule the node if it can be built from one, and the element otherwise. The choice
    // is made at compile time, so a rule needs only one of the two constructors.
    Rule makeRule() const {
        if constexpr (std::constructible_from<Rule, ElementNode*>) {
            return Rule(this->node);
        } else {
            return Rule(this->element);
        }
    }
};

// Gifts and key generators are boxes until they are open. An armed one has only its last layer left to break.
template <class View, class Rule, void (AnimationController::*single)(ElementNode*),
          void (AnimationController::*both)(ElementNode*, int)>
class HitOnShootingBox : public HitOnShooter<View, Rule, &View::clearWhenReady> {
public:
    using HitOnShooter<View, Rule, &View::clearWhenReady>::HitOnShooter;

protected:
    void lower() override {
        // Kept in the view because the effect for a special centre asks for it later, in
        // showOpened.
        this->view()->setFromLevel(this->levelBefore);
        this->view()->runMatchBoxAction();
    }

    void show() override {
        // Read before the view's clear, so that only a hit on a box still shown closed goes on to
        // open it. A further hit on an emptied box neither shoots nor plays the effect again.
        const bool wasClosed = !this->isEmptied();
        this->view()->runClearBoxAction();
        this->playVibrationEffect();
        if (wasClosed) showOpened();
    }

    void showOpened() override {
        // A box that still has layers only plays its effect; the shot waits for the hit that
        // empties it.
        if (this->isEmptied()) this->aimOrArm();
        if (!this->element->isSpecialCenter()) return (this->effects().*single)(this->node);
        (this->effects().*both)(this->node, this->view()->getFromLevel());
        // A retry comes through here again, and by then just the last layer is left to break.
        this->view()->setFromLevel(1);
    }

    void leave() override {
        this->didClearNormalElement(this->node);
        if (!this->element->isSingleTile()) this->repairCellsOf(this->element);
    }
};

class GiftHit : public HitOnShootingBox<GiftNode, MatchMatrixGift, &AnimationController::playAnimationGiftClear,
                                        &AnimationController::playAnimationGiftClearBoth> {
public:
    using HitOnShootingBox::HitOnShootingBox;

private:
    void shoot(ElementNode* target, int index) override {
        // Once for the whole volley, with its first target.
        if (index == 0) page().clearHints();
        // The target is locked now, before the light has reached it.
        page().addLockedByGiftElement(target);
        // The distance in lengths of light, which sets how long the light travels. If a light were
        // 2 tiles long and a tile 50 wide, a target 300 away would be 3 beams off and be hit after
        // three times kTimeGiftLightMoveArrive.
        const float beams = node->getPosition().distance(target->getPosition()) / (kLengthGiftLight * tileSide());
        run({delay(kTimeGiftShoot), step(&Effects::playAnimationGiftLight, node, target),
             delay(beams * kTimeGiftLightMoveArrive), step(&Effects::playAnimationGift2, target)});
    }
};

class KeyGeneratorHit : public HitOnShootingBox<KeyGeneratorNode, MatchMatrixKeyGenerator,
                                                &AnimationController::playAnimationKeyGeneratorClear,
                                                &AnimationController::playAnimationKeyGeneratorClearBoth> {
public:
    using HitOnShootingBox::HitOnShootingBox;

private:
    // The index is not used: the keys of a volley all set out together.
    void shoot(ElementNode* target, int) override {
        SoundManager::playEffect(SoundEffect::GeneratorElement);
        effects().playAnimationKeyGenerate(node, target);
    }
};

// A box throws pinatas and a pinata candies, which the goal collects.
class PinataHit : public HitOnShooter<PinataNode, MatchMatrixPinata, &PinataNode::clearWhenReady> {
public:
    using HitOnShooter::HitOnShooter;

private:
    void show() override {
        // Something already shown as emptied is not opened again.
        if (!isEmptied()) showOpened();
    }

    void showOpened() override {
        // Taken before runClearAction, because the effects for a special centre need the level it
        // broke from.
        const int shownBefore = element->getDisplayLevel();
        view()->runClearAction();
        playVibrationEffect();
        if (isEmptied()) open();

        const bool isWhole = element->isSpecialCenter();
        if (element->isPinataBox()) {
            isWhole ? effects().playAnimationPinataBoxClearBoth(node, shownBefore)
                    : effects().playAnimationPinataBoxClear(node);
        } else if (element->isLoosePinata()) {
            isWhole ? effects().playAnimationPinataClearBoth(node, shownBefore)
                    : effects().playAnimationPinataClear(node);
        }
    }

    // The goal comes first: what it takes flies off and throws nothing. A candy that it does not
    // take disappears, and anything else shoots or is armed.
    void open() {
        if (flyTo(Delivery::kGoal)) return;
        if (element->isPinataCandy()) return view()->runPinataCandyDisappearAction();
        aimOrArm();
    }

    void shoot(ElementNode* target, int index) override {
        if (index == 0) view()->hideSubSprites();
        // A level may put fewer pinatas into a box than that shoots.
        if (!effects().playAnimationPinata(node, target)) return setFree(target->getElement());
        SoundManager::playEffect(SoundEffect::GeneratorElement);
    }

    // Leaving the armed pose is also the end of the pinata, so its clearing effect is played along
    // with it.
    void disarm() override {
        HitOnShooter::disarm();
        effects().playAnimationPinataClear(node);
    }

    void leave() override {
        removeClearedElement(node, !element->isPinataCandy());
        if (element->isPinataBox()) repairCellsOf(element);
    }
};

class GeneratorHit : public HitOnShooter<GeneratorNode, MatchMatrixGenerator, &GeneratorNode::backFromReady> {
public:
    using HitOnShooter::HitOnShooter;

private:
    // Once the level is won it begins no new cycle.
    bool canBeHit() const override {
        // An armed generator takes no hit until it has left that pose. After the win, a cycle
        // already begun may still be played out: with a cycle of 3, a hit at level 3 is refused
        // and one at level 2 is taken.
        return !isArmed() && !(goal().isCompleted() && levelBefore == Element::kCycleLength);
    }
    // A generator stays on the board: no hit is its last, and isEmptied below is false throughout.
    bool isLastHit() const override { return false; }
    void lower() override { view()->runMatchGeneratorAction(); }

    void show() override {
        view()->runClearGeneratorAction(true);
        showOpened();
    }

    void showOpened() override {
        playVibrationEffect();
        // Displaying the full length after a hit means that the cycle has come round, and that is
        // when it shoots. A retry finds it in the same state.
        if (element->getDisplayLevel() == Element::kCycleLength) aimOrArm();
    }

    void shoot(ElementNode* target, int) override {
        SoundManager::playEffect(SoundEffect::GeneratorElement);
        effects().playAnimationGenerator(node, target);
    }

    bool isEmptied() const override { return false; }
};

// The box shoots for as long as the level has pumpkins to give; a pumpkin is collected.
class PumpkinHit : public HitOnShooter<PumpkinNode, MatchMatrixPumpkin, &PumpkinNode::backFromReady> {
public:
    using HitOnShooter::HitOnShooter;

private:
    static constexpr float kShotInterval = 0.034f;

    // A level of 0 leaves nothing to hit, and an armed box waits for its shot.
    bool canBeHit() const override { return !isArmed() && levelBefore > 0; }
    bool isLastHit() const override { return false; }
    void lower() override { view()->runMatchPumpkinAction(); }

    void show() override {
        // Together with the check after the view's clear, this picks out the one hit that empties
        // a pumpkin, so that it flies or disappears only once.
        const bool wasStanding = !isEmptied();
        view()->runClearPumpkinAction(true);
        showOpened();
        if (element->isPumpkinBox()) {
            // Plays for the hit that found the box at its full length, the first one of a cycle.
            if (shownBefore == Element::kCycleLength) effects().playAnimationPumpkinBoxClear(node);
            return;
        }
        if (wasStanding && isEmptied() && !flyTo(Delivery::kMinecart | Delivery::kGoal)) view()->runDisappearAction();
        isSpecialCenter ? effects().playAnimationPumpkinClearBoth(node, shownBefore)
                        : effects().playAnimationPumpkinClear(node);
    }

    void showOpened() override {
        playVibrationEffect();
        // A pumpkin never shoots, and a box does so only when its cycle has come round to the full
        // length.
        if (!element->isPumpkinBox() || element->getDisplayLevel() != Element::kCycleLength) return;
        aimOrArm();
        // Asked after the volley. Once no pumpkins are left to give, all boxes are closed, not
        // just this one.
        if (play().getPumpkinNum() > 0) return;
        views().closeAllPumpkin();
        views().updateAllPumpkinBoxWithClear();
        // The boxes still armed would wait for pumpkins that no longer come. The type is checked
        // because other kinds of shooters wait in the same list.
        for (ShooterHit* waiting : registry().readyShooters) waiting->standDownIf(ElementType::Pumpkin);
    }

    void shoot(ElementNode* target, int index) override {
        SoundManager::playEffect(SoundEffect::GeneratorElement);
        // Pumpkins leave one after another: the first at once, the fourth, with index 3, after
        // 0.102.
        effects().playAnimationPumpkin(node, target, kShotInterval * index);
    }

    // A box does not count as emptied even at 0, since its cycle starts anew; only a pumpkin does.
    bool isEmptied() const override { return !element->isPumpkinBox() && element->getDisplayLevel() == 0; }
    void leave() override { didClearElementButKeepNode(node); }

    // Read when the hit is made, before the view's clear changes the display.
    const int shownBefore = element->getDisplayLevel();
};
}

RefPtr<BlockerHit> BlockerHits::gift(const BlockerHit::Target& target) { return makeRef<GiftHit>(target); }
RefPtr<BlockerHit> BlockerHits::keyGenerator(const BlockerHit::Target& target) {
    return makeRef<KeyGeneratorHit>(target);
}
RefPtr<BlockerHit> BlockerHits::pinata(const BlockerHit::Target& target) { return makeRef<PinataHit>(target); }
RefPtr<BlockerHit> BlockerHits::generator(const BlockerHit::Target& target) { return makeRef<GeneratorHit>(target); }
RefPtr<BlockerHit> BlockerHits::pumpkin(const BlockerHit::Target& target) { return makeRef<PumpkinHit>(target); }
