/*
 * Moves an element's view along its fall path frame by frame, and plays the short motions on top
 * of that: the rebound of a landing, the sway in the wind, the hints and the push of a blast.
 * update moves the node itself, while the others run as tagged actions on the figure and, for
 * some, on its locks. Rebound, wind and blast each hold a flag from their start until they end or
 * are stopped, and do not start again while it is set. Each step of a fall first stops a rebound
 * or blast that is still running.
 */
#include "puzzle/view/elements/ElementNode.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNNumber.h"
#include "puzzle/view/BoardTimes.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/util/Fitted.h"

namespace {
// A stopped motion takes this long to come back to rest.
constexpr float kSettleTime = 0.1f;

constexpr float kReboundHeight = 25;
constexpr float kReboundTime = 0.075f;
// From this part of the greatest speed on, an element bounces three times.
constexpr float kHardLanding = 0.8f;

constexpr float kHintLean = 10;
constexpr float kHintPause = 0.5f;
// The swell lasts 0.2 + 0.8 + 0.2 = 1.2 seconds, just as long as the four 0.3 second moves that
// runHintMovingAction plays beside it, so both reach the pause together.
constexpr KeyFrame kHintSwell[] = {
    {.time = 0.2f, .ease = Ease::Out, .scale = 1.05f}, {.time = 0.8f}, {.time = 0.2f, .ease = Ease::In, .scale = 1}};
constexpr KeyFrame kHintBreath[] = {{.time = 0.6f, .ease = Ease::Out, .scale = 1.05f},
                                    {.time = 0.6f, .ease = Ease::In, .scale = 1}};
constexpr KeyFrame kHintRocking[] = {
    {.time = 0.2f, .ease = Ease::InOut, .turn = 6},
    {.time = 0.4f, .ease = Ease::InOut, .turn = -6},
    {.time = 0.4f, .ease = Ease::InOut, .turn = 6},
    {.time = 0.2f, .ease = Ease::InOut, .turn = 0},
};

constexpr float kBlastTime = 0.12f;

// The lean is the sign given to the angles in swayIn. No entry of the table has 0, so a lean of 0
// marks a gravity without an entry.
struct Gust {
    Vec2 direction;
    float lean;
};
// By gravity.
constexpr Gust kGusts[] = {{{0, -1}, 1}, {{-1, 0}, -1}, {{1, 0}, 1}, {{0, 1}, -1}};

// An overshoot of less than a step is left as it is.
void approach(float& value, float target, float step, bool& isDone) {
    // A finished axis is not touched again. With value 98, target 100 and step 5 it ends at 103,
    // and another call would otherwise send it back and forth around the target.
    if (isDone) return;
    if (quarn2d::QNNumber::isFloatEqual(value, target)) {
        isDone = true;
    } else if (target > value) {
        value += step;
        isDone = value >= target;
    } else {
        value -= step;
        isDone = value <= target;
    }
}

FiniteAction* thereAndBack(float time, const Vec2& offset) {
    return sequence({sineOut(moveBy(time, offset)), sineIn(moveBy(time, -offset))});
}

FiniteAction* reboundOf(const MoveInfo& fall) {
    float force =
        (fall.getMoveSpeed() - MoveInfo::kMoveSpeedStart) / (MoveInfo::kMoveSpeedMax - MoveInfo::kMoveSpeedStart);
    Vec2 back = -screenOffset(TilePos().step(fall.getMoveDirection())) * fitted(kReboundHeight);
    if (force < kHardLanding) return thereAndBack(kReboundTime, back * (0.5f * force * force));

    back *= force * force * force;
    return sequence({thereAndBack(kReboundTime, back), thereAndBack(kReboundTime, back * 0.3f),
                     thereAndBack(kReboundTime, back * 0.09f)});
}

// The parts of the time add up to 1 and the moves to 0.06 - 0.1 + 0.04 = 0, so the figure ends
// upright where it started, after kWindActionTime.
FiniteAction* swayIn(const Gust& gust) {
    auto step = [&gust](float time, float tiles, float angle) {
        time *= kWindActionTime;
        return sineInOut(
            spawn({moveBy(time, gust.direction * (tiles * tileSide())), rotateTo(time, angle * gust.lean)}));
    };
    return sequence({step(0.3f, 0.06f, 10), step(0.5f, -0.1f, -6), step(0.2f, 0.04f, 0)});
}

Action* hintOf(FiniteAction* scaling, FiniteAction* motion) {
    return repeat(sequence({spawn({scaling, motion}), delay(kHintPause)}), 2);
}

// The flag is set at once, before the action has run its first frame. A motion that is stopped
// halfway never reaches the closing call, so whoever stops it must clear the flag. The flag is
// held by reference and has to outlive the action.
Action* endingWith(FiniteAction* motion, bool& isRunning) {
    isRunning = true;
    return sequence({motion, call([&isRunning] { isRunning = false; })});
}
}

void ElementNode::update(float delta) {
    MoveInfo* fall = element->getMoveInfo();
    if (!fall || fall->isEmpty()) return;
    fall->updateVelocity(delta);

    if (MoveTilePos* next = fall->getNextMoveTilePos()) {
        stopReboundAction();
        stopBlastAction();
        Vec2 place = getPosition();
        approach(place.x, next->position.x, fall->getMoveSpeed() * delta, next->isMoveXDone);
        approach(place.y, next->position.y, fall->getMoveSpeed() * delta, next->isMoveYDone);
        setPosition(place);
        // A tile stays at the front of the path until both axes have arrived, since they advance
        // separately and may finish in different frames.
        if (!next->isMoveDone()) return;
    }
    fall->removeFrontMovePath();
    fall->moveToNextTilePos();
}

void ElementNode::runReboundAction() {
    const MoveInfo* fall = element->getMoveInfo();
    Node* body = elementSprite ? elementSprite : getReboundingSkeleton();
    if (isRebounding || isWinding || !fall || !body) return;

    body->runAction(tagged(kReboundActionTag, endingWith(reboundOf(*fall), isRebounding)));
    // The locks bounce along only with a sprite. Each gets a rebound of its own, without the flag,
    // which the body's motion alone clears.
    if (!elementSprite) return;
    for (ElementLock* lock : {lockNode.get(), lockBehindNode.get()}) {
        if (lock) lock->runAction(tagged(kReboundActionTag, reboundOf(*fall)));
    }
}

void ElementNode::stopReboundAction() {
    // update calls this on every step of a fall, so the flag makes it cheap when nothing bounces.
    // Stopping leaves the parts in mid-bounce, hence each is put back by hand, except a lifted
    // picture.
    if (!std::exchange(isRebounding, false)) return;
    if (elementSprite) {
        elementSprite->stopActionByTag(kReboundActionTag);
        if (!isPictureLifted()) elementSprite->setPosition(getCenteredPosition(elementSprite));
    }
    if (Node* skeleton = getReboundingSkeleton()) {
        skeleton->stopActionByTag(kReboundActionTag);
        skeleton->setPosition(getMiddle());
    }
    settleLock(lockNode);
    settleLock(lockBehindNode);
}

void ElementNode::settleLock(ElementLock* lock) {
    if (!lock) return;
    lock->stopActionByTag(kReboundActionTag);
    // The parent decides whose coordinates count: the middle of the content for a lock inside it,
    // this node's own position for one elsewhere.
    lock->setPosition(lock->getParent() == contentNode ? getMiddle() : getPosition());
}

void ElementNode::runWindAction(TileGravity gravity) {
    Gust gust = entryOf(kGusts, gravity, 0);
    if (!element->isWindable() || isWinding || gust.lean == 0 || !getFigure()) return;
    getFigure()->runAction(tagged(kWindActionTag, endingWith(swayIn(gust), isWinding)));
    if (lockNode) lockNode->runAction(tagged(kWindActionTag, swayIn(gust)));
}

void ElementNode::stopWindAction() {
    if (!isWinding || !getFigure()) return;
    isWinding = false;
    getFigure()->stopActionByTag(kWindActionTag);
    getFigure()->runAction(spawn({moveTo(kSettleTime, getFigureRestPosition()), rotateTo(kSettleTime, 0)}));
}

void ElementNode::runHintMovingAction(ExchangeDirection direction, bool reverse) {
    if (!getFigure() || isWinding) return;
    Vec2 lean = screenOffset(TilePos().step(direction)) * (reverse ? -kHintLean : kHintLean);
    const KeyFrame forth{.time = 0.3f, .ease = Ease::InOut, .move = lean};
    const KeyFrame back{.time = 0.3f, .ease = Ease::InOut};
    const KeyFrame wobble[] = {forth, back, forth, back};
    getFigure()->runAction(tagged(
        kHintMoveActionTag, hintOf(keyFrames(kHintSwell), keyFrames(wobble, {.around = getFigure()->getPosition()}))));
}

void ElementNode::stopHintMovingAction() {
    if (!getFigure()) return;
    getFigure()->stopActionByTag(kHintMoveActionTag);
    // Hints have no flag, so the way back to rest runs even if no hint was playing.
    getFigure()->runAction(spawn({scaleTo(kSettleTime, 1), moveTo(kSettleTime, getFigureRestPosition())}));
}

void ElementNode::runHintToMatchAction() {
    if (!elementSprite || element->isLockedByIce() || isWinding) return;
    elementSprite->runAction(tagged(kHintRotateActionTag, hintOf(keyFrames(kHintBreath), keyFrames(kHintRocking))));
}

void ElementNode::stopHintToMatchAction() {
    if (!elementSprite) return;
    elementSprite->stopActionByTag(kHintRotateActionTag);
    elementSprite->runAction(spawn({scaleTo(kSettleTime, 1), rotateTo(kSettleTime, 0)}));
}

void ElementNode::runBlastAction(float dx, float dy) {
    bool isFalling = element->getMoveInfo() && !element->getMoveInfo()->isEmpty();
    if (!element->isBlastable() || isBlasting || isFalling) return;

    // Under a lock other than ice the element stays put and the lock reacts instead. The delay of
    // 2 * 0.12 = 0.24 seconds equals the push there and back, so isBlasting holds off the next
    // blast just as long.
    bool isChained = element->isLockedDisplay() && element->getLockType() != LockType::Ice;
    if (isChained) runLockTouchAnim();
    if (!getFigure()) return;
    FiniteAction* push = isChained ? delay(2 * kBlastTime) : thereAndBack(kBlastTime, {dx, dy});
    getFigure()->runAction(tagged(kBlastActionTag, endingWith(push, isBlasting)));
}

void ElementNode::stopBlastAction() {
    if (!isBlasting || !getFigure()) return;
    isBlasting = false;
    getFigure()->stopActionByTag(kBlastActionTag);
    getFigure()->setPosition(getFigureRestPosition());
}
