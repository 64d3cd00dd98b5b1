/*
 * Launches, moves and drops the flowers and the balloon that drift over the map. Two checks, one
 * for each kind, run once a second while that kind is absent, and a timer on every frame moves
 * what is there. Whenever a flyer comes or goes, the check of its kind and the frame timer are set
 * anew from the members, so these alone decide what runs. The saved data hold what is flying, and
 * the nodes are made from them.
 */
#include "merge/view/MergeMapLayer.h"

#include "data/DateUtil.h"
#include "merge/model/MergeData.h"
#include "merge/model/flying/MergeBalloonData.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/view/MapParts.h"
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"

#include <cmath>

// The flowers and the balloon that drift across the map. While one kind is not in the air, the data are asked once a
// second whether it is due.

namespace {

// Their line crosses the screen's left and right edge at these shares of its height.
constexpr float kEntryHeight = 0.8f;
constexpr float kExitHeight = 0.45f;
constexpr float kFadeTime = 0.5f;
constexpr float kFirstFlowerCheck = 2;
constexpr float kFirstBalloonCheck = 3;

MergeFlyData* flyData() { return MergeData::current()->getFlyData(); }
MergeBalloonData* balloonData() { return flyData()->getBalloonData(); }

// A date of 0 means that nothing has flown yet. Each kind is tested against the other's last
// flight, which keeps flowers and balloon apart in time.
bool hasJustFlown(double date) { return date != 0 && std::abs(DateUtil::now() - date) < MergeFlyData::kFlyItemGapTime; }

bool isDrifting(const MergeFlyerNode* node) { return node && node->getStatus() == MergeFlyerNode::Status::Normal; }

}

// Brings back what was in the air when the map was last shown, moves it to where it would be by
// now, and drops what has left the map meanwhile. The first check of a missing kind comes after a
// delay and then starts the regular one.
void MergeMapLayer::initFlyItems() {
    if (flyData()->isFlyFlowerEnabled()) createFlyFlowers();
    for (MergeFlyFlowerNode* flower : flowers) flower->updatePositionByTime();
    dropFlowersOutOfMap();
    if (balloonData()->isBalloonEnabled()) createFlyBalloon();
    if (balloon) balloon->updatePositionByTime();
    dropBalloonOutOfMap();

    updateFlyTimer();
    if (flowers.empty()) runAfter(this, kFirstFlowerCheck, [this] { doCheckingFlyOutFlowers(0); });
    if (!balloon) runAfter(this, kFirstBalloonCheck, [this] { doCheckingFlyOutBalloon(0); });
}

// On a screen of 1000 by 2000 the line falls by 700 over its width, which gives about (0.82,
// -0.57).
Vec2 MergeMapLayer::getFlyItemMoveDirection() const {
    return Vec2(boundSize.width, (kExitHeight - kEntryHeight) * boundSize.height).normalized();
}

// One flyer's width left of the screen, so that it enters from outside. The point depends on how
// the map is scrolled at this moment, which is why launches wait until the map rests.
Vec2 MergeMapLayer::getLaunchPoint(float flyerWidth) const {
    return convertToContainerNodeSpace({-fitted(flyerWidth), kEntryHeight * boundSize.height});
}

// Makes a node for each flower in the data, so it may run only while the list is empty; otherwise
// flowers would appear twice.
void MergeMapLayer::createFlyFlowers() {
    for (MergeFlyFlower* flower : flyData()->getFlyingFlowers()) {
        flowers.append(MergeFlyFlowerNode::create(flower, getFlyItemMoveDirection()));
        addFlyer(flowers.back(), ZOrder::FlyFlower);
    }
}

void MergeMapLayer::createFlyBalloon() {
    balloon = MergeBalloonNode::create(balloonData()->getFlyingBalloon(), getFlyItemMoveDirection());
    if (balloon) addFlyer(balloon, ZOrder::Balloon);
}

void MergeMapLayer::addFlyer(MergeFlyerNode* node, int zOrder) {
    node->setOpacity(0);
    addChild(node, zOrder);
    node->runAction(fadeIn(kFadeTime));
    node->runFloatingAction();
}

// Flyers move right and down, so just these two sides are tested. With a scroll width of 3000, a
// flyer 100 wide is out beyond 3100.
bool MergeMapLayer::isFlyItemOutOfMap(const Node* node) const {
    const Size& size = node->getContentSize();
    return node->getPositionX() > getScrollSize().width + size.width || node->getPositionY() < -size.height;
}

void MergeMapLayer::dropFlowersOutOfMap() {
    // Goes backwards, as removing one shifts those behind it. Flowers that no longer drift are
    // left to whoever took them.
    for (std::size_t i = flowers.size(); i-- > 0;) {
        MergeFlyFlowerNode* flower = flowers[i];
        if (!isDrifting(flower) || !isFlyItemOutOfMap(flower)) continue;
        flower->stopFloatingAction();
        flower->runAction(fadeAway(kFadeTime));
        flyData()->flyFlowerOutOfMap(flower->getFlyFlower());
        flowers.removeAt(i);
    }
}

void MergeMapLayer::dropBalloonOutOfMap() {
    if (!isDrifting(balloon) || !isFlyItemOutOfMap(balloon)) return;
    balloon->stopFloatingAction();
    std::exchange(balloon, nullptr)->runAction(fadeAway(kFadeTime));
    balloonData()->flyingBalloonOutOfMap();
}

bool MergeMapLayer::isMoving() const {
    return scrollActionRunning || decelerating || dragStarted || zooming || zoomActionRunning || dragScrolling;
}

void MergeMapLayer::doCheckingFlyOutFlowers(float) {
    if (flowers.empty() && !isMoving() && !hasJustFlown(balloonData()->getLastFlyingDate())) {
        flyData()->checkAndFlyOutFlyFlowers(getLaunchPoint(MergeFlyFlower::kFlyFlowerWidth1620));
        createFlyFlowers();
    }
    // Runs whether or not anything was launched: the check stops itself once flowers are there,
    // and goes on if none came.
    updateFlowerCheck();
    updateFlyTimer();
}

void MergeMapLayer::doCheckingFlyOutBalloon(float) {
    if (!balloon && !isMoving() && !hasJustFlown(flyData()->getLastFlyingFlowerDate())) {
        balloonData()->checkAndFlyOutBalloon(getLaunchPoint(MergeBalloon::kFlyBalloonWidth1620));
        createFlyBalloon();
    }
    updateBalloonCheck();
    updateFlyTimer();
}

// Moving comes before dropping, and the timers are set last, when it is known what is left. If the
// last flyer is gone, this timer stops itself.
void MergeMapLayer::doUpdateFlyItemsPosition(float delta) {
    for (MergeFlyFlowerNode* flower : flowers) {
        if (isDrifting(flower)) flower->updatePosition(delta);
    }
    dropFlowersOutOfMap();
    updateFlowerCheck();
    if (isDrifting(balloon)) balloon->updatePosition(delta);
    dropBalloonOutOfMap();
    updateBalloonCheck();
    updateFlyTimer();
}

void MergeMapLayer::removeFlyFlower(MergeFlyFlowerNode* node) {
    flowers.remove(node);
    updateFlowerCheck();
    updateFlyTimer();
}

void MergeMapLayer::removeFlyBalloon(MergeBalloonNode* node) {
    // A second call for the same balloon finds the member cleared and changes nothing.
    if (!node || node != balloon) return;
    std::exchange(balloon, nullptr)->runAction(fadeAway(kFadeTime));
    updateBalloonCheck();
    updateFlyTimer();
}

void MergeMapLayer::tileHealed() {
    if (MergeFlyFlowerCfg::isEnabled()) updateFlowerCheck();
    if (balloonData()->isBalloonEnabled()) updateBalloonCheck();
}

void MergeMapLayer::updateFlowerCheck() {
    keepScheduled(this, flowers.empty(), &MergeMapLayer::doCheckingFlyOutFlowers, 1);
}

void MergeMapLayer::updateBalloonCheck() { keepScheduled(this, !balloon, &MergeMapLayer::doCheckingFlyOutBalloon, 1); }

// One timer serves both kinds, so it stops only when neither is there.
void MergeMapLayer::updateFlyTimer() {
    keepScheduled(this, balloon || !flowers.empty(), &MergeMapLayer::doUpdateFlyItemsPosition);
}
