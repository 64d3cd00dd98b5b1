/*
 * Slides a node between two resting places, with one tagged action for each direction. Starting
 * one way stops the other, whose callback then does not come, and sets off from wherever the node
 * stands. `showed` turns false as soon as the node sets off to leave.
 */
#include "ui/home/MainMenuBase.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Node.h"
#include "framework/core/QNNumber.h"
#include "framework/presentation/actions/QNMoveX.h"
#include "framework/presentation/actions/QNMoveY.h"
#include "ui/places/Places.h"

#include <utility>

using namespace quarn2d;

void MainMenuBase::show() {
    bringPlacesToFront(node);
    if (showing) return;
    if (std::exchange(dismissing, false)) node->stopActionByTag(kActionTagDismiss);
    // Asked before the place is checked: a menu that stands in place but was mute still goes
    // through the action and calls back.
    const bool wasMute = letAnswer(true);
    if (node->getPosition() == targetPosition && node->isVisible() && !wasMute) {
        showed = true;
        return;
    }
    showing = true;
    Action* way = sequence({::show(), sineOut(moveTowards(targetPosition)), call([this] { didShow(); })});
    way->setTag(kActionTagShow);
    node->runAction(way);
}

void MainMenuBase::dismiss() {
    if (dismissing) return;
    if (std::exchange(showing, false)) node->stopActionByTag(kActionTagShow);
    const bool hasAnswered = letAnswer(false);
    if (node->getPosition() == dismissPosition && !node->isVisible() && !hasAnswered) return;
    showed = false;
    dismissing = true;
    Action* way = sequence({sineIn(moveTowards(dismissPosition)), hide(), call([this] { didDismiss(); })});
    way->setTag(kActionTagDismiss);
    node->runAction(way);
}

// Takes half a second whatever the distance, so a way turned round early runs slower.
FiniteAction* MainMenuBase::moveTowards(const Vec2& end) const {
    if (QNNumber::isFloatEqual(end.x, node->getPositionX())) return QNMoveY::create(kActionDuration, end.y);
    if (QNNumber::isFloatEqual(end.y, node->getPositionY())) return QNMoveX::create(kActionDuration, end.x);
    return moveTo(kActionDuration, end);
}

void MainMenuBase::didShow() {
    showing = false;
    showed = true;
    if (showCallback) showCallback(this);
}

void MainMenuBase::didDismiss() {
    dismissing = false;
    if (dismissCallback) dismissCallback(this);
}

// Puts the old position back at the end, so a move that the function itself makes is lost.
void MainMenuBase::whileInPlace(const std::function<void()>& measure) {
    const Vec2 position = node->getPosition();
    node->setPosition(targetPosition);
    measure();
    node->setPosition(position);
}
