/*
 * Plays the joint blast of two bombs. clearMixBomb marks and registers both, settles which one
 * leads and picks a course by their types: a fixed show described by a SetPiece, a rainbow that
 * turns its targets into bombs, or flights of single bombs. Each course is a timed sequence built
 * from a match delay and a clear delay. It hits the covers under the two bombs on the way and ends
 * in one of the didClear methods, so the statuses and registrations made at the start have to come
 * first.
 */
#include "puzzle/engine/clears/PairClears.h"

#include "engine/base/Random.h"
#include "puzzle/engine/clears/BombClears.h"
#include "puzzle/engine/clears/GemClears.h"
#include "puzzle/engine/clears/GroupClear.h"
#include "puzzle/engine/clears/SingleFlights.h"
#include "puzzle/rules/MatchMatrixBomb.h"

// The show of a pair that stays where it is. The rules have timed its hits to this.
struct SetPiece {
    using Effect = void (AnimationController::*)(ElementNode*);

    // May be null, but its time is waited out all the same.
    Effect windUp = nullptr;
    float windUpTime = 0;
    // The strength of the shake, where 0 stands for none.
    int shake = 0;
    Effect blast = nullptr;
    // Added to the clear delay.
    float endDelay = 0;
};

namespace {
constexpr SetPiece kTwoLines{.windUpTime = kTimeBombMixRowColPrepare,
                             .shake = 2,
                             .blast = &AnimationController::playAnimationCross,
                             .endDelay = kTimeExtraClearDelay};
constexpr SetPiece kLineAndArea{.windUp = &AnimationController::playAnimationBombAreaRowColMix,
                                .windUpTime = kTimeBombMixAreaRowColPrepare,
                                .blast = &AnimationController::playAnimationCross3,
                                .endDelay = kTimeBombRowColExplodePrepare + kTimeExtraClearDelay};
constexpr SetPiece kTwoAreas{.windUp = &AnimationController::playAnimationBombAreaAreaMix,
                             .windUpTime = kTimeBombMixAreaPrepare,
                             .shake = 3,
                             .blast = &AnimationController::playAnimationBombArea,
                             .endDelay = kTimeBombAreaExplode};
// The negative end delay takes the wind-up off the clear delay. Wind-up and blast together then
// last as long as the clear delay, provided that it is the longer of the two.
constexpr SetPiece kTwoRainbows{.windUp = &AnimationController::playAnimationBombRainbowRainbowMix,
                                .windUpTime = kTimeBombMixRainbowPrepare,
                                .blast = &AnimationController::playAnimationBombRainbowRainbowWave,
                                .endDelay = -kTimeBombMixRainbowPrepare};

constexpr float kTintedBombInterval = 0.07f;
constexpr int kVolleysOfTwoSingles = 3;
}

void PairClears::clearMixBomb(ElementNode* node) const {
    Element* bomb = node->getElement();
    // Held by reference, because the partner is still copied after removeClearedElement has taken
    // it off the board.
    const RefPtr partner = bomb->getMatchInfo()->getMixBomb();
    // Both bombs get the status Clearing below, so a later call for either of them returns here.
    if (bomb->isStatusClearing() || bomb->isStatusCleared() || !partner->isBomb()) return;

    playVibrationEffect();
    bomb->setStatus(MatchStatus::Clearing);
    partner->setStatus(MatchStatus::Clearing);
    ElementNode* main = node;
    ElementNode* other = views().getElementAt(partner->getTilePos());
    if (!other) {
        // The pair is played all the same, with a view that nobody sees.
        removeClearedElement(partner.get());
        other = ElementNode::create(partner->createCopy());
        other->getElement()->setStatusOutOfTile(true);
    } else if (!bomb->getMatchInfo()->getIsMainMixBomb() && partner->getMatchInfo()->getIsMainMixBomb()) {
        std::swap(main, other);
    }
    registry().addClearingElement(main);
    registry().addClearingElement(other);

    // Adds two booleans and so gives 0, 1 or 2. Rainbows are asked about before single bombs, so a
    // rainbow with a single goes the rainbow's way.
    auto countOf = [&](BombType type) { return bomb->isBomb(type) + partner->isBomb(type); };
    if (countOf(BombType::Rainbow) == 2) return playSetPiece(kTwoRainbows, main, other);
    if (countOf(BombType::Rainbow) == 1) return clearMixBombRainbowBomb(main, other);

    // A pair with a rainbow has returned by now; in the others the second view slides onto the
    // first while the match delay runs.
    other->runAction(moveTo(main->getElement()->getMatchInfo()->getMatchDelayTime(), main->getPosition()));
    if (countOf(BombType::Single) == 2) return clearMixBombSingleSingle(main, other);
    if (countOf(BombType::Single) == 1) return clearMixBombSingleBomb(main, other);
    // With rainbows and singles ruled out, the number of area bombs is the index: 0 for two lines,
    // 1 for a line and an area, 2 for two areas.
    constexpr const SetPiece* kByAreaBombs[] = {&kTwoLines, &kLineAndArea, &kTwoAreas};
    playSetPiece(*kByAreaBombs[countOf(BombType::Area)], main, other);
}

void PairClears::playSetPiece(const SetPiece& piece, ElementNode* main, ElementNode* other) const {
    const MatchInfo* match = main->getElement()->getMatchInfo();
    // A null entry stands for a step that this piece lacks. The last wait is kept from going below
    // zero: a clear delay of 1 second with an end delay of -1.5 gives 0.
    run({
        delay(match->getMatchDelayTime()),
        // Not before their effect is there, or the cell would be empty for a frame.
        step(&ElementNode::runHiddenAction, main),
        step(&ElementNode::runHiddenAction, other),
        piece.windUp ? step(piece.windUp, main) : nullptr,
        delay(piece.windUpTime),
        piece.shake ? step([&page = page(), strength = piece.shake] { page.runShakeAction(strength); }) : nullptr,
        step(&PairClears::hitCovers, main, other),
        step(piece.blast, main),
        delay(std::max(0.0f, match->getClearDelayTime() + piece.endDelay)),
        step(&PairClears::didClearMixBomb, main, other),
    });
}

void PairClears::hitCovers(const ElementNode* main, const ElementNode* other) const {
    for (const ElementNode* bomb : {main, other}) LayerClears(controller).clearTileCover(bomb->getTilePos(), false);
}

void PairClears::didClearMixBomb(ElementNode* main, ElementNode* other) const {
    didClearNormalElement(main);
    didClearNormalElement(other);
}

void PairClears::clearMixBombRainbowBomb(ElementNode* main, ElementNode* other) const {
    ElementNode* rainbow = main->getElement()->isBomb(BombType::Rainbow) ? main : other;
    RefVector<ElementNode> unlocked;
    RefVector<ElementNode> locked;
    // The lambda sorts each target by its lock and refers to the local lists, so sendRays must be
    // done with it before this method returns. The lists are then handed to the last step of the
    // sequence below.
    const float time = BombClears(controller).sendRays(rainbow, [&](ElementNode* target) {
        (target->getElement()->isLocked() ? locked : unlocked).append(target);
        target->getElement()->setStatus(MatchStatus::Changing);
        return step(&GemClears::didClearTintBomb, target);
    });

    const MatchInfo* match = rainbow->getElement()->getMatchInfo();
    run({delay(match->getMatchDelayTime()), step(&PairClears::hitCovers, main, other),
         step(&Effects::playAnimationBombRainbow, rainbow, time), delay(match->getClearDelayTime()),
         step(&PairClears::didClearMixRainbowBomb, rainbow, unlocked, locked)});
}

void PairClears::didClearMixRainbowBomb(ElementNode* rainbow, const RefVector<ElementNode>& unlocked,
                                        const RefVector<ElementNode>& locked) const {
    std::vector<ElementNode*> bombs;
    for (const ElementNode* tinted : unlocked) {
        // The tinted node is not the bomb, which has a view of its own. It is therefore fetched
        // from the cell, and a cell without a bomb is passed over.
        ElementNode* bomb = views().getElementAt(tinted->getTilePos());
        if (bomb && bomb->getElement()->isBomb()) bombs.push_back(bomb);
    }
    std::ranges::shuffle(bombs, randomEngine());
    // In their shuffled order the bombs go off 0.07 seconds apart, the first at 0 and the fourth
    // at 0.21.
    for (std::size_t i = 0; i < bombs.size(); ++i)
        after(i * kTintedBombInterval, &GroupClear::checkExploding, bombs[i]);

    for (ElementNode* node : locked) GemClears(controller).didClearCombineToBomb(node);
    didClearNormalElement(rainbow);
}

void PairClears::clearMixBombSingleSingle(ElementNode* main, ElementNode* other) const {
    effects().playAnimationBombSingleSingleFire(main);
    const Covers ofOther = Covers::carriedBy(*other->getElement());
    // The covers of both bombs are joined, so each volley is launched with what either of them
    // carries.
    SingleFlights::Launch from{flights().placeOf(main), Covers::carriedBy(*main->getElement()) | ofOther};

    const SingleFlights singles(controller);
    for (int volley = 0; volley < kVolleysOfTwoSingles; ++volley) {
        MatchingGroup* group = singles.chooseTargets(main);
        // The flag is dropped after the first volley that launches something. If the first finds
        // no target, the second still has it set.
        if (singles.launch(main, group, from)) from.fliesItself = false;
        controller.clear(group);
    }

    const float wait = main->getElement()->getMatchInfo()->getMatchDelayTime();
    const float clearDelay = main->getElement()->getMatchInfo()->getClearDelayTime();
    // If the flag is still set, no volley was launched, and the main bomb is cleared with its node
    // like an ordinary element. Otherwise only the element is cleared, since its node is in
    // flight.
    const bool hasFlown = !from.fliesItself;
    run({delay(wait), step(&LayerClears::clearTileCover, main->getTilePos(), false), delay(clearDelay),
         step(hasFlown ? &ClearWork::didClearElementButKeepNode : &ClearWork::didClearNormalElement, main)});
    // The slide has moved only the view, so the covers still spread from the second bomb's own
    // cell.
    run({delay(wait), step(&ElementNode::runHiddenAction, other),
         step(&LayerClears::spread, ofOther, other->getTilePos()),
         step(&LayerClears::clearTileCover, other->getTilePos(), false), delay(clearDelay),
         step(&ClearWork::didClearNormalElement, other)});
}

void PairClears::clearMixBombSingleBomb(ElementNode* main, ElementNode* other) const {
    effects().playAnimationBombSingleFire(main);
    // Measured before anything is hidden or moved to another parent, as the flights and the
    // repositioning below both start from it.
    const Vec2 start = flights().placeOf(main);
    const SingleFlights singles(controller);
    // This group is not cleared: the carried bomb's blast hits its cells.
    if (MatchingGroup* landing = MatchMatrixBomb(main, other).checkMatchingSingleBombTarget(&page())) {
        for (const auto& target : singles.targetsOf(landing)) singles.carry(main, other, start, target.cell);
    }

    // The single's place is taken by its flying copy at once; the other bomb is seen until the flight begins.
    const bool singleLeads = main->getElement()->isBomb(BombType::Single);
    (singleLeads ? main : other)->runHiddenAction();
    // The leading bomb is lifted into the flight layer. Its position counts from its parent, so it
    // has to be set again after the change.
    if (!singleLeads) {
        flights().addChild(main, SingleFlights::kFlyerZOrder);
        main->setPosition(start);
    }
    const MatchInfo* match = main->getElement()->getMatchInfo();
    run({delay(match->getMatchDelayTime()), step(&ElementNode::runHiddenAction, singleLeads ? other : main),
         step(&PairClears::hitCovers, main, other), delay(match->getClearDelayTime()),
         step(&PairClears::didClearMixBomb, main, other)});
}
