/*
 * Sends single bombs from a start point to the places that a matching group hits. targetsOf turns
 * the group into a flat list, launch gives each target a flyer and writes the flight time back as
 * the delay of its hit, and fly runs the motion and the tail. The group has to be cleared after
 * launch, or its hits would not wait for the flyers. carry uses the same flight for a pair, where
 * a copy of the single bomb brings the other bomb along.
 */
#include "puzzle/engine/clears/SingleFlights.h"

#include "engine/effects/MotionStreak.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/engine/clears/GroupClear.h"
#include "puzzle/rules/MatchMatrixBomb.h"
#include "puzzle/view/elements/BombNode.h"
#include "ui/actions/ActionUtil.h"
#include "ui/actions/FollowNode.h"
#include "ui/util/Fitted.h"
#include "ui/words/Placing.h"

namespace {
constexpr float kTailFadeTime = 0.36f;
constexpr float kTailWidth = 120;
constexpr Vec2 kTailSwing{40, 0};
// A flyer needs so long to face where it goes; before that its tail would begin with a jag.
constexpr float kTurnTime = 0.05f;
}

void SingleFlights::Target::setMatchDelay(float seconds) const {
    // Without an element, layerDelay must point to the delay of a layer's hit.
    if (element) return element->getMatchInfo()->setMatchDelayTime(seconds);
    *layerDelay = seconds;
}

MatchingGroup* SingleFlights::chooseTargets(ElementNode* bomb) const {
    MatchingGroup* group = MatchingGroup::create();
    MatchMatrixBomb::checkExplodingSingleTarget(group, &page(), bomb);
    return group;
}

// The order matters: launch gives the first target to the bomb itself. Targets without an element
// point into the group's own hits, so the group must outlive them and its lists must not change
// meanwhile.
std::vector<SingleFlights::Target> SingleFlights::targetsOf(MatchingGroup* group) const {
    std::vector<Target> targets;
    auto addViews = [&](const RefVector<ElementNode>& nodes) {
        for (const ElementNode* node : nodes) {
            Element* element = node->getElement();
            // An element of several cells can be hit away from its origin: origin (3, 4) with
            // inside position (1, 0) gives the landing cell (4, 4).
            const TilePos inside = element->getMatchInfo()->getInsidePos().value_or(TilePos());
            // An element whose cell has no view any more gets no flyer.
            if (views().getElementAt(node->getTilePos())) targets.push_back({node->getTilePos() + inside, element});
        }
    };

    addViews(group->getMatchedElements());
    for (auto& hit : group->getNoElementGrass()) targets.push_back({hit.pos, nullptr, &hit.matchDelay, true});
    for (auto& hit : group->getNoElementBush()) targets.push_back({hit.pos, nullptr, &hit.matchDelay});
    for (auto& hit : group->getMatchedCurtains()) {
        targets.push_back({hit.tileCurtain->getSingleTargetRandomPos(), nullptr, &hit.matchDelay});
    }
    addViews(group->getExplodingElements());
    return targets;
}

bool SingleFlights::launch(ElementNode* bomb, MatchingGroup* group, const Launch& from) const {
    const float wait = bomb->getElement()->getMatchInfo()->getMatchDelayTime();
    BombNode* itself = from.fliesItself ? dynamic_cast<BombNode*>(bomb) : nullptr;
    bool hasFlown = false;
    for (const Target& target : targetsOf(group)) {
        FiniteAction* path = ActionUtil::singleFlyAction(from.start, placeOf(target.cell));
        const auto time = static_cast<float>(path->getDuration());
        // The hit's delay leaves out the bomb's own wait, while the spreading on grass includes
        // it. With a wait of 0.2 and a flight of 0.5 seconds, the hit gets 0.5 and the cover
        // spreads at 0.7.
        target.setMatchDelay(time);
        if (target.isGrass) LayerClears(controller).spreadAfter(wait + time, from.covers, target.cell);

        BombNode* flyer = itself && !hasFlown ? itself : BombNode::create(bomb->getElement()->createCopy());
        fly(flyer, {from.start, wait, path, target.cell});
        hasFlown = itself != nullptr;
    }
    // With no targets nothing has flown, and the bomb keeps its status and its place.
    if (hasFlown) bomb->getElement()->setStatus(MatchStatus::Clearing);
    return hasFlown;
}

void SingleFlights::carry(const ElementNode* leading, const ElementNode* other, const Vec2& start, TilePos cell) const {
    const MatchInfo* match = leading->getElement()->getMatchInfo();
    const bool singleLeads = leading->getElement()->isBomb(BombType::Single);
    // Of two single bombs the leading one flies and the other is carried.
    const BombType carried = (singleLeads ? other : leading)->getElement()->getBombType();

    Element* single = (singleLeads ? leading : other)->getElement()->createCopy();
    // Set before the flight, because fly picks the stage by this position.
    single->setTilePos(cell);
    single->getMatchInfo()->setAttachedBomb(carried);
    single->getMatchInfo()->setHasWater(match->getHasWater());
    single->getMatchInfo()->setHasCarpet(match->getHasCarpet());
    FiniteAction* path = ActionUtil::singleFlyAction3(start, placeOf(cell));
    fly(BombNode::create(single), {start, match->getMatchDelayTime(), path, cell, carried, !singleLeads});
}

void SingleFlights::fly(BombNode* flyer, const Flight& flight) const {
    const auto time = static_cast<float>(flight.path->getDuration());
    // Listed from before the wait until the flyer lands, so the time before take-off counts as
    // well.
    registry().singleFlyElements.append(flyer);
    page().getStageOf(flyer->getElement()->getTilePos())->addChild(flyer, kFlyerZOrder);
    flyer->stopRainbowShineAction();
    flyer->setAnchorPoint(At::Middle);
    flyer->setPosition(flight.start);

    // The flyer's own steps must not hold it.
    auto land = [*this, flyer, isLoaded = flight.carried != BombType::None] {
        isLoaded ? GroupClear(controller).checkExplodingAttachedBomb(flyer) : didLand(flyer);
    };
    flyer->runAction(sequence({
        delay(flight.wait),
        call(std::bind_front(&BombNode::startFly, flyer, flight.carried, flight.carriedInFront, time)),
        flight.path,
        step(&Effects::playAnimationBombSingleHit, flight.cell),
        step(land),
        removeSelf(),
    }));
    // After the flyer's own steps, or it would always be a frame behind.
    addTail(flyer, flight.wait, time);
}

void SingleFlights::addTail(BombNode* flyer, float wait, float time) const {
    auto* tail = flights().addTail({GameResLoader::gameSingleFlyTailTextureFile(), kTailFadeTime, kTailWidth},
                                   flyer->getPosition(), kFlyerZOrder - 1);
    if (!tail) return;
    // Takes the flyer's parent, so the flyer must already be on its stage. One level lower keeps
    // the tail beneath it.
    flyer->getParent()->addChild(tail, kFlyerZOrder - 1);
    Node* hook = Node::create();
    flyer->addStreakFollowNode(hook);
    tail->runAction(FollowNode::create(hook, true, true, fitted(kTailSwing)));
    // It has no edge where it begins, since that has faded by the time the rest is bright.
    tail->setVisible(false);
    tail->setOpacity(0);
    // Without a wait and with a flight of 1 second, the tail appears at 0.05, is fully bright at
    // 0.41 and is removed at 1.36, when its last piece has had time to fade after the landing.
    tail->runAction(sequence({delay(wait + kTurnTime), show(), fadeIn(kTailFadeTime)}));
    tail->runAction(sequence({delay(wait + time + kTailFadeTime), removeSelf()}));
}
