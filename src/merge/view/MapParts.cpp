#include "merge/view/MapParts.h"

#include "data/player/rewards/Reward.h"
#include "framework/core/QNNumber.h"
#include "merge/view/MergeMapLayer.h"
#include "ui/animation/Figures.h"
#include "ui/effects/LightTrail.h"
#include "ui/merge/MergeItemSprite.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int kPressTag = 150;

void pressTo(Node* node, float scale, Action* motion) {
    if (!node) return;
    node->stopActionByTag(kPressTag);
    if (!quarn2d::QNNumber::isFloatEqual(node->getScaleX(), scale)) node->runAction(motion)->setTag(kPressTag);
}

}

void pressDown(Node* node, float rest, float share) {
    pressTo(node, rest * share, MainSpriteItem::zoomInAction(rest, share));
}

void letGo(Node* node, float rest, float peak) { pressTo(node, rest, MainSpriteItem::zoomOutAction(rest, peak)); }

FiniteAction* wobble(float rest) {
    return squashes(
        {{0.1f, 1.1f * rest}, {0.133f, 0.93f * rest}, {0.167f, 1.07f * rest}, {0.167f, 0.96f * rest}, {0.166f, rest}});
}

Action* shimmering() {
    const auto roll = [](float lastX, float lastY) {
        return squashes({{0.467f, 1.03f, 0.97f},
                         {0.366f, 0.97f, 1.03f},
                         {0.334f, 1.02f, 0.98f},
                         {0.333f, 0.99f, 1.01f},
                         {0.4f, 1.01f, 0.99f},
                         {0.43f, 1},
                         {0.837f, 1.03f, 0.97f},
                         {0.833f, lastX, lastY}});
    };
    return repeatForever(sequence({roll(0.98f, 1.02f), roll(1, 1)}));
}

FiniteAction* popUp() {
    return sequence(
        {show(), spawn({sineOut(scaleTo(0.134f, 1.1f)), fadeIn(0.134f)}), sineInOut(scaleTo(0.166f, 1.02f, 0.98f))});
}

FiniteAction* popAway() {
    return sequence({sineOut(scaleTo(0.134f, 1.1f)), spawn({sineInOut(scaleTo(0.166f, 0)), fadeOut(0.166f)}), hide()});
}

FiniteAction* fadeAway(float time) { return sequence({fadeOut(time), removeSelf()}); }

Action* bobbing(const Vec2& low, float rise, float riseTime, float sinkTime) {
    return repeatForever(
        sequence({sineInOut(moveTo(riseTime, low + fitted(0, rise))), sineInOut(moveTo(sinkTime, low))}));
}

void runAnew(Node* node, int tag, Action* action) {
    if (!node) return;
    node->stopActionByTag(tag);
    node->runAction(action)->setTag(tag);
}

Node* addTail(Node* flyer, Node* parent, const char* file, float fadeTime, float width, const Color3& color) {
    Node* tail = lightTrail(file, width, fadeTime, color);
    if (!parent) parent = flyer->getParent();
    if (!tail || !parent) return nullptr;
    tail->setPosition(flyer->getPosition());
    parent->addChild(tail, MergeMapLayer::ZOrder::Exp);
    return tail;
}

Node* rewardPicture(const Reward* reward) {
    if (reward->getID() != RewardID::MergeItem) return frame("RewardIcon/" + numeral(reward->getID()) + ".png");
    return reward->getMergeItem() ? MergeItemSprite::create(reward->getMergeItem()) : nullptr;
}

float scaleInto(const Size& size, const Size& room) {
    if (size.width <= 0 || size.height <= 0) return 1;
    return std::min({room.width / size.width, room.height / size.height, 1.0f});
}

bool countTowards(float& shown, float target, float step) {
    const bool arrives = std::abs(target - shown) <= step;
    shown = arrives ? target : shown + std::copysign(step, target - shown);
    return arrives;
}
