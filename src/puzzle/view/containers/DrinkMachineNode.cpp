/*
 * Draws the machine and its cup as two nodes on one element, each with its own skeleton, idle loop
 * and busy flag. A clear that starts from the empty cup plays the pour on both. For the next cup,
 * getAndRemoveCupNode hands the old one over, createNewCup puts another in its place and
 * runFullDrinkMachineAction plays the refill. While busy is set or the element is Changing,
 * playIdleAnimtion leaves the current animation alone, so pour and refill clear busy before they
 * redraw.
 */
#include "puzzle/view/containers/DrinkMachineNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementDrinkMachine.h"
#include "ui/util/Fitted.h"

namespace {
using Animation = UISpineAnimationID;

constexpr int kEmptyCupLevel = ElementDrinkMachine::kEmptyCupLevel;
constexpr int kFullCupLevel = ElementDrinkMachine::kFullCupLevel;

// These go by the cup that the machine serves: the first, the second and the last.
constexpr Animation kIdleWithEmptyCup[] = {Animation{729}, Animation{728}, Animation{727}};
constexpr Animation kIdleWithFullCup[] = {Animation{726}, Animation{725}, Animation{724}};
constexpr Animation kHitWithEmptyCup[] = {Animation{722}, Animation{721}, Animation{720}};
constexpr Animation kHitWithFullCup[] = {Animation{719}, Animation{718}, Animation{717}};
constexpr Animation kPour[] = {Animation{711}, Animation{710}, Animation{709}};
constexpr Animation kOneLightLess[] = {Animation{725}, Animation{724}, Animation{723}};
// The first cup needs none.
constexpr Animation kRefill[] = {Animation{}, Animation{714}, Animation{713}};
constexpr Animation kSwitchedOff{723};

constexpr Animation kCupAppear{703};
constexpr Animation kCupEmpty{704};
constexpr Animation kCupEmptyHit{705};
constexpr Animation kCupFills{706};
constexpr Animation kCupFullHit{707};
constexpr Animation kCupFull{708};

constexpr float kCupY = -88;
constexpr float kAppearTime = 0.7f;
constexpr float kPourTime = 1.5f;
constexpr float kDrinkDownTime = 0.6f;
constexpr float kRefillTime = 1;
constexpr float kHitTime = 1.5f;
constexpr int kBackToIdleTag = 201;
constexpr int kPourTag = 202;

Animation ofCup(const Animation (&byCup)[3], const Element* machine) { return entryOf(byCup, machine->getStage()); }
}

bool DrinkMachineNode::init(Element* machine) {
    if (!ElementNode::init(machine)) return false;
    createNewCup();
    return true;
}

bool DrinkMachineNode::initCup(Element* machine) {
    isCup = true;
    // Goes past this class's init, which would give the cup a cup of its own.
    return ElementNode::init(machine);
}

void DrinkMachineNode::updateElementSprite() {
    if (element->getDisplayLevel() != 0) showBody(drinkSpine, BoardSkeletons::DrinkMachineAni, 0);
    // With this gone, getDrinkDownRemainTime answers 0 again.
    drinkDownTime = nullptr;
    updateSkin();
    playIdleAnimtion();
}

void DrinkMachineNode::updateSkin() {
    if (!drinkSpine) return;
    drinkSpine->setSkin(element->getColor() == ElementColor::None ? "default" : "Skin" + numeral(element->getColor()));
}

void DrinkMachineNode::playIdleAnimtion() {
    if (busy || element->getMatchStatus() == MatchStatus::Changing) return;
    int level = element->getLevel();
    if (isCup) {
        playLoop(drinkSpine, level == kEmptyCupLevel ? kCupEmpty : kCupFull);
    } else if (level == kEmptyCupLevel || level == kFullCupLevel) {
        playLoop(drinkSpine, ofCup(level == kEmptyCupLevel ? kIdleWithEmptyCup : kIdleWithFullCup, element));
    } else {
        playLoop(drinkSpine, kSwitchedOff);
    }
}

void DrinkMachineNode::createNewCup() {
    if (isCup) return;
    // A cup that was not handed over leaves here; one taken by getAndRemoveCupNode is no longer
    // held and stays untouched.
    removeAndForget(cupNode);
    cupNode = makeWith<DrinkMachineNode>(&DrinkMachineNode::initCup, element.get());
    cupNode->setAnchorPoint({0.5f, 0.5f});
    cupNode->setPosition(getMiddle() + fitted(0, kCupY));
    contentNode->addChild(cupNode);
    if (element->getStage() != ElementStage::FirstCup) cupNode->playAppearAnimation();
}

void DrinkMachineNode::playAppearAnimation() {
    if (!drinkSpine) return;
    playOnce(drinkSpine, kCupAppear);
    runAfter(drinkSpine, kAppearTime, [this] { playIdleAnimtion(); });
}

DrinkMachineNode* DrinkMachineNode::getAndRemoveCupNode() {
    // The element is about to have the colour of the next cup, which this one must not take.
    if (cupNode) cupNode->stopActionByTag(kPourTag);
    // The member is emptied without a removal from the parent, and autoreleased keeps the cup
    // alive until the caller has taken it. Null if there is no cup.
    return autoreleased(std::exchange(cupNode, nullptr));
}

void DrinkMachineNode::offOneLightWhenCupFly() { playLoop(drinkSpine, ofCup(kOneLightLess, element)); }

void DrinkMachineNode::runMatchDrinkMachineAction() {
    // Tested before clearLevel changes the level, so that only the hit that fills the cup sets the
    // time.
    if (element->getLevel() == kEmptyCupLevel) {
        drinkDownTime = quarn2d::QNDateTimer::createWithSecondsSinceNow(element->getMatchInfo()->getMatchDelayTime());
    }
    clearLevel();
}

float DrinkMachineNode::getDrinkDownRemainTime() const {
    // With a match delay of 0.2 seconds, a call half a second after the match gets 0.2 + 0.6 − 0.5
    // = 0.3. Later the result falls below zero, until updateElementSprite drops the time.
    return drinkDownTime ? static_cast<float>(*drinkDownTime + kDrinkDownTime - quarn2d::QNDateTimer()) : 0;
}

void DrinkMachineNode::runClearDrinkMachineAction() {
    // Kept because clearDisplayLevel changes it: only the step away from the empty cup pours.
    int before = element->getDisplayLevel();
    clearDisplayLevel();
    if (before != kEmptyCupLevel || !drinkSpine) return;
    if (cupNode && cupNode->drinkSpine) cupNode->pour(kCupFills);
    pour(ofCup(kPour, element));
}

void DrinkMachineNode::pour(Animation animation) {
    playOnce(drinkSpine, animation);
    busy = true;
    // The tag lets getAndRemoveCupNode cancel this redraw on a cup that leaves.
    tagged(kPourTag, runAfter(this, kPourTime, [this] {
               busy = false;
               updateElementSprite();
           }));
}

void DrinkMachineNode::runFullDrinkMachineAction() {
    if (element->getDisplayLevel() != kEmptyCupLevel) return;
    // The next drink's colour shows from the start of the refill, not only after it.
    updateSkin();
    playOnce(drinkSpine, ofCup(kRefill, element));
    busy = true;
    runAfter(this, kRefillTime, [this] {
        busy = false;
        // Comes before the redraw, because playIdleAnimtion does nothing while the status is
        // Changing.
        element->setStatus(MatchStatus::None);
        updateElementSprite();
    });
}

void DrinkMachineNode::playHitAnimation() {
    if (!drinkSpine || busy) return;
    int level = element->getLevel();
    if (isCup) {
        playOnce(drinkSpine, level == kEmptyCupLevel ? kCupEmptyHit : kCupFullHit);
    } else if (level == kEmptyCupLevel || level == kFullCupLevel) {
        playOnce(drinkSpine, ofCup(level == kEmptyCupLevel ? kHitWithEmptyCup : kHitWithFullCup, element));
    } else {
        playLoop(drinkSpine, kSwitchedOff);
    }
    // A cup has no cup of its own, so this goes one step deep.
    if (cupNode) cupNode->playHitAnimation();

    // A new hit restarts the wait: after hits at 0 and 1 seconds the idle loop returns at 2.5, not
    // at 1.5.
    drinkSpine->stopActionByTag(kBackToIdleTag);
    tagged(kBackToIdleTag, runAfter(drinkSpine, kHitTime, [this] { playIdleAnimtion(); }));
}
