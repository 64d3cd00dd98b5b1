/*
 * Carries collected things from the board to their goal icon, cart, weeder or treasure hole, and
 * coins to the coin counter. Most moves take the view itself out of the board and into this layer,
 * while the create moves fly a copy and leave the original where it stands. Either way a
 * GoalFlight is started, and the seconds it answers set when the landing is reported. Until then
 * what flies, or what it stands for, is listed in collectNodes or collectUnders, and stays alive
 * through the timer that will report it.
 */
#include "puzzle/effects/AnimationLayer.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "engine/scene/Director.h"
#include "puzzle/effects/GoalFlight.h"
#include "puzzle/effects/IGoalLayerDelegate.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/boxes/PearlBoxNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/containers/DoghouseNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"
#include "puzzle/view/elements/SwanNode.h"
#include "puzzle/view/machines/TreasureNode.h"
#include "puzzle/view/machines/WeederNode.h"
#include "puzzle/view/overlays/TileAboveCurtain.h"
#include "puzzle/view/overlays/TileAboveMinecart.h"
#include "ui/util/BezierUtil.h"
#include "ui/util/Fitted.h"
#include "ui/words/Placing.h"

namespace {
// These are drawn off their middle, so they aim beside their icon.
constexpr Vec2 kBookAim{0, -250};
constexpr Vec2 kDogAim{0, 23};
constexpr Vec2 kPearlAim{0, -132};
constexpr Vec2 kSwanAim{0, -175};

constexpr int kCurtainZOrder = 126;
constexpr UISpineAnimationID kLanternCollect{515};
constexpr float kLanternGlowTime = 1;
// Between the copies of the gems that merge into one bomb.
constexpr float kCopyInterval = 0.05f;

// The control points of a coin's path stay at least this far below the top of the window.
constexpr float kCoinHeadroom = 30;
constexpr float kCoinSpeed = 2500;
// The start's distance from the window's middle, as a share of this, changes a coin's time: 500 to
// the right takes off a quarter, 500 to the left adds one.
constexpr float kCoinReach = 2000;

// The board neither moves nor matches it any more.
void markAsCollected(ElementNode* node) {
    // This has to come before a flight is started, because it would stop the actions of the flight
    // as well.
    node->stopAllActions();
    node->getElement()->clearMoveInfo();
    node->getElement()->setStatus(MoveStatus::Collected);
}
}

// The delegate answers in world coordinates, which are converted to this layer's. Without a
// delegate the goal is the layer's own origin, so the flight still runs and ends.
template <class Thing> Vec2 AnimationLayer::goalOf(Thing* thing) const {
    return goalDelegate ? toNode(goalDelegate->getGoalItemPosition(thing)) : Vec2();
}

void AnimationLayer::takeOver(Node* view, int zOrder) {
    // Leaving the old parent can drop the last other reference to the view, so it is held until
    // addChild has taken it.
    const RefPtr held = view;
    // The place has to be read while the view still has its old parent, since it is worked out
    // from there.
    const Vec2 place = placeOf(view);
    view->removeFromParentAndCleanup(false);
    view->setAnchorPoint(At::Middle);
    view->setPosition(place);
    addChild(view, zOrder);
}

ElementNode* AnimationLayer::lift(ElementNode* node) {
    // A gem that a rainbow has lit shakes about a place in the layer it is about to leave.
    node->stopRainbowShineAction();
    takeOver(node);
    node->unselect();
    node->resetElementSpriteWhenCollect();
    return node;
}

// Expects a copy without a parent and a position in this layer's coordinates, as placeOf answers
// it.
ElementNode* AnimationLayer::addCopy(ElementNode* copy, const Vec2& position) {
    copy->resetElementSpriteWhenCollect();
    copy->setAnchorPoint(At::Middle);
    copy->setPosition(position);
    addChild(copy, kFlightZOrder);
    return copy;
}

// The timer holds the node until the report has run, which lets a report capture it as a bare
// pointer. Nothing here takes the node out of collectNodes again: the reports of the curtain and
// the treasure do it themselves, so a new report has to see to it too.
void AnimationLayer::collect(Node* listed, float time, std::function<void()> report) {
    collectNodes.append(listed);
    runAfter(this, time, [held = RefPtr(listed), report = std::move(report)] { report(); });
}

void AnimationLayer::collectForGoal(ElementNode* listed, float time) {
    collect(listed, time, [this, listed] { didFinishCollectGoalElement(listed); });
}

void AnimationLayer::moveToGoalElementAction(ElementNode* node) {
    if (!node) return;
    Element* element = node->getElement();
    // A bookcase is not lifted: it flies under the parent that it already has.
    if (element->isBookcase()) return doCollectGoalElement(node, goalOf(element) + fitted(kBookAim));

    lift(node);
    if (element->isLantern()) {
        // The glow takes its place from the node, which is in this layer's coordinates only after
        // lift.
        playAndRemove(addSkeleton(this, BoardSkeletons::LanternAni, node->getPosition(), kFlightZOrder),
                      kLanternCollect, kLanternGlowTime);
    }
    doCollectGoalElement(node, goalOf(element));
}

// The target is in this layer's coordinates. The node has to be ready to fly, in its place and
// with its anchor set, because the flight goes from where it stands.
void AnimationLayer::doCollectGoalElement(ElementNode* node, const Vec2& target) {
    markAsCollected(node);
    const Element* element = node->getElement();
    collectForGoal(node, GoalFlight::toGoal(element).start(node, target, getElementShadow(element)));
}

void AnimationLayer::createGoalElementAction(ElementNode* node) {
    if (!node) return;
    Element* element = node->getElement();
    const MatchInfo* match = element->getMatchInfo();
    // The combine position is in the coordinates of the node's parent, so it goes through the
    // world to get into this layer's. Without it, or without a parent, the copy starts where the
    // node stands.
    const Vec2 start = match->getCombinePos() && node->getParent()
                           ? toNode(node->getParent()->toWorld(match->getCombinePos()->position))
                           : placeOf(node);

    // A doghouse is built anew from a copy of its element, because runDogCollectAction needs a
    // DoghouseNode.
    DoghouseNode* dog = element->isDoghouse() ? DoghouseNode::create(element->createCopy()) : nullptr;
    ElementNode* copy = addCopy(dog ? dog : node->createCopy(), start);
    if (dog) dog->runDogCollectAction();
    const Vec2 target = goalOf(element) + (dog ? fitted(kDogAim) : Vec2());
    copy->setVisible(false);
    // Copies leave one after another: combine index 3 waits 3 * 0.05 = 0.15 seconds, hidden until
    // then. The call must stay the last step, because doCollectGoalElement stops all actions of
    // the copy, this sequence among them.
    copy->runAction(sequence({delay(kCopyInterval * match->getCombineIndex()), show(),
                              call([this, copy, target] { doCollectGoalElement(copy, target); })}));
}

// Answers the pearl that flies, a new node with a copy of the element, or null when there is no
// box. The box itself stays as it is.
ElementNode* AnimationLayer::createGoalPearlAction(ElementNode* pearlBox, bool isSlow) {
    if (!pearlBox) return nullptr;
    PearlBoxNode* pearl = PearlBoxNode::create(pearlBox->getElement()->createCopy());
    pearl->playPearlBoxCollectAnim(isSlow);
    pearl->setAnchorPoint(At::Middle);
    pearl->setPosition(placeOf(pearlBox));
    addChild(pearl, kFlightZOrder);
    collectForGoal(pearl, GoalFlight::ofPearl(isSlow).start(pearl, goalOf(pearlBox->getElement()) + fitted(kPearlAim)));
    return pearl;
}

void AnimationLayer::moveToGoalSwanAction(ElementNode* node) {
    auto* swan = dynamic_cast<SwanNode*>(node);
    if (!swan) return;
    // From here the swan has its place in this layer, and kSwan flies it from there.
    takeOver(swan);
    swan->playSwanCollectAnim();
    swan->stopReboundAction();
    Node* shadow = getElementShadow(swan->getElement());
    shadow->setOpacity(0);
    collectForGoal(swan, GoalFlight::kSwan.start(swan, goalOf(swan->getElement()) + fitted(kSwanAim), shadow));
}

void AnimationLayer::moveToGoalUnderAction(Node* statue, TileUnder* under) {
    if (!statue || !under) return;
    statue->setZOrder(kFlightZOrder);
    // The statue keeps its parent and is only raised. What is listed and reported is the tile's
    // under, which the timer holds, and it leaves the list before the delegate hears of it.
    collectUnders.append(under);
    runAfter(this, GoalFlight::kStatue.start(statue, goalOf(under)), [this, under = RefPtr(under)] {
        collectUnders.remove(under);
        if (goalDelegate) goalDelegate->didCollectUnder(under);
    });
}

void AnimationLayer::moveToGoalCurtainAction(TileAboveCurtain* view, TileCurtain* curtain) {
    if (!view || !curtain) return;
    takeOver(view, kCurtainZOrder);
    collect(view, GoalFlight::kCurtain.start(view, goalOf(curtain)), [this, view, curtain = RefPtr(curtain)] {
        collectNodes.remove(view);
        if (goalDelegate) goalDelegate->didCollectCurtain(curtain);
    });
}

void AnimationLayer::moveToGoalCanAction(CanBoxNode* box, int slot) {
    Sprite* can = box ? box->getClearingCan(slot) : nullptr;
    if (!can) return;
    // A can is a bare sprite without an element, so its box is listed and reported in its place,
    // and the goal is looked up by the box's element.
    hopAndFly(can, box, GoalFlight::kCan);
    // The box gives up the can only after hopAndFly has moved it to this layer and its timer holds
    // it.
    box->removeClearingCan(slot);
}

void AnimationLayer::moveToGoalDrinkCupAction(DrinkMachineNode* machine) {
    DrinkMachineNode* cup = machine ? machine->getAndRemoveCupNode() : nullptr;
    // A ring's hits do not wait for the next cup. What has been counted must be shown all the same.
    if (!cup) return didFinishCollectGoalElement(machine);
    cup->stopAllActions();
    machine->offOneLightWhenCupFly();
    hopAndFly(cup, cup, GoalFlight::kCup);
}

// The arc of a drink is laid from where its hops have ended.
void AnimationLayer::hopAndFly(Node* drink, ElementNode* reported, const GoalFlight& flight) {
    takeOver(drink);
    // The hops are run here, so the copy of the flight goes without them. Otherwise start would
    // play them a second time.
    GoalFlight arc = flight;
    arc.leadIn = {};
    FiniteAction* hops = flight.hops();
    drink->runAction(hops);
    runAfter(this, static_cast<float>(hops->getDuration()),
             [this, arc, drink = RefPtr(drink), reported = RefPtr(reported)] {
                 // The goal is asked for only now, after the hops, and the arc starts from the
                 // place that they have left the drink in. Their actions are stopped first so that
                 // nothing else moves it.
                 drink->stopAllActions();
                 collectForGoal(reported, arc.start(drink, goalOf(reported->getElement())));
             });
}

void AnimationLayer::moveToGoalMinecartAction(ElementNode* node, TileAboveMinecart* minecart) {
    if (node && minecart) doCollectGoalMinecart(lift(node), minecart);
}

void AnimationLayer::createGoalMinecartAction(ElementNode* node, TileAboveMinecart* minecart) {
    if (node && minecart) doCollectGoalMinecart(addCopy(node->createCopy(), placeOf(node)), minecart);
}

void AnimationLayer::moveToGoalWeederAction(ElementNode* node, WeederNode* weeder) {
    if (node && weeder) doCollectGoalWeeder(lift(node), weeder);
}

void AnimationLayer::createGoalWeederAction(ElementNode* node, WeederNode* weeder) {
    if (node && weeder) doCollectGoalWeeder(addCopy(node->createCopy(), placeOf(node)), weeder);
}

void AnimationLayer::moveToGoalTreasureAction(ElementNode* node, TreasureNode* treasure) {
    if (node && treasure) doCollectGoalTreasure(lift(node), treasure);
}

void AnimationLayer::createGoalTreasureAction(ElementNode* node, TreasureNode* treasure) {
    // The cargo is a TreasureNode made from a copy of the node's element, whatever kind of node
    // came in.
    if (!node || !treasure) return;
    doCollectGoalTreasure(addCopy(TreasureNode::create(node->getElement()->createCopy()), placeOf(node)), treasure);
}

// Takes the target in world coordinates, unlike doCollectGoalElement. The report runs when the
// flight's seconds are over.
void AnimationLayer::flyCargo(ElementNode* node, const GoalFlight& flight, const Vec2& worldTarget,
                              std::function<void()> report) {
    markAsCollected(node);
    collect(node, flight.start(node, toNode(worldTarget), getElementShadow(node->getElement())), std::move(report));
}

// The timer of collect holds the node, but the minecart has to be held by the report itself, as it
// could leave the board during the flight. The weeder and the treasure are held in the same way.
void AnimationLayer::doCollectGoalMinecart(ElementNode* node, TileAboveMinecart* minecart) {
    flyCargo(node, GoalFlight::asCargo(node->getElement()), minecart->getCarGoalWorldPos(node->getElement()),
             [this, node, minecart = RefPtr(minecart)] { didFinishCollectGoalMinecart(node, minecart); });
}

void AnimationLayer::doCollectGoalWeeder(ElementNode* node, WeederNode* weeder) {
    flyCargo(node, GoalFlight::asCargo(node->getElement()), weeder->getWorldPosEnergy(),
             [this, node, weeder = RefPtr(weeder)] { didFinishCollectGoalWeeder(node, weeder); });
}

void AnimationLayer::doCollectGoalTreasure(ElementNode* node, TreasureNode* treasure) {
    flyCargo(node, GoalFlight::kTreasure, treasure->getWorldPosHole(), [this, node, treasure = RefPtr(treasure)] {
        SoundManager::playMatchVibration();
        treasure->didCollectGoal(node->getElement());
        collectNodes.remove(node);
    });
}

// Answers the seconds until the coin arrives, or 0 without a node. A new coin sprite flies and
// removes itself, while the node only gives the starting place.
float AnimationLayer::moveToGoalCoinAction(ElementNode* node) {
    if (!node) return 0;
    const Size window = Director::sharedInstance()->getWindowSize();
    const Vec2 from = placeOf(node);
    const Vec2 to = goalDelegate ? toNode(goalDelegate->getCoinIconPosition()) : Vec2();
    // The path rises above the higher end by the height between the two. From 300 to 900 that is
    // 900 + 600 = 1500, which a window of 1000 cuts to 970 when fitted changes nothing.
    const float height =
        std::min(std::max(from.y, to.y) + std::abs(to.y - from.y), window.height - fitted(kCoinHeadroom));
    const Vec2 first{from.lerp(to, 0.33f).x, height};
    const Vec2 second{from.lerp(to, 0.67f).x, height};
    // The length at a fixed speed, corrected for the side it starts from. A path of 2000 takes
    // 2000 / 2500 = 0.8 seconds from the middle, 0.64 from 400 to the right and 0.96 from 400 to
    // the left, in unfitted lengths.
    const float time = BezierUtil::getBezierLength(from, first, second, to) / fitted(kCoinSpeed) *
                       (1 - (from.x - window.width / 2) / fitted(kCoinReach));

    const float scale = getPageScale(window);
    Sprite* coin = addSprite(this, "GameLayer/Coin.png", from);
    coin->setOpacity(0);
    coin->setScale(0.6f * scale);
    coin->runAction(fadeIn(0.3f));
    coin->runAction(sequence({spawn({sineIn(bezierTo(time, first, second, to)), scaleTo(time, scale)}), removeSelf()}));
    return time;
}
