/*
 * Builds the clouds over one area from its configuration and passes touches, progress and
 * dismissal on to them, the lock and the balloon. Clouds and shadow are made in init, while lock
 * and balloon come later, on the first call that needs them. The lock normally hangs from this
 * layer's parent, so whatever happens to the layer has to be passed to it separately. Dismissal
 * starts all the exit animations together, and one timer then removes the layer and tells the
 * listener.
 */
#include "merge/view/clouds/MergeAreaCloudLayer.h"

#include "engine/app/Missing.h"
#include "engine/base/Tell.h"
#include "merge/model/map/MergeAreaCloudCfg.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MapParts.h"
#include "merge/view/clouds/MergeCloudLock.h"
#include "merge/view/clouds/MergeCloudSaleBalloon.h"
#include "merge/view/clouds/MergeCloudSprite.h"

#include <algorithm>

namespace {

constexpr ByDefinition kShadowScale{{2, 3, 4.5f, 6.75f}};
// Above the clouds of all areas.
constexpr int kZOrderLock = 2012;
// Shorter than kActionDurationDismissCloud, so shadow and lock have faded before the layer is
// removed.
constexpr float kFadeTime = 0.3f;

}

MergeAreaCloudLayer::MergeAreaCloudLayer() = default;
MergeAreaCloudLayer::~MergeAreaCloudLayer() = default;

bool MergeAreaCloudLayer::init(MergeLandTilePage* page, MergeArea* covered) {
    tilePage = page;
    area = covered;
    if (!Node::init() || !page || !area) return false;
    const MergeAreaCloudCfg* cover = area->getAreaCloudCfg();
    // An area without clouds still makes a valid layer. It cannot be tapped, because
    // isActiveForTap asks for at least one cloud.
    if (!cover || cover->getCloudCfgs().empty()) return true;

    Node* bank = put(this, Node::create());
    for (MergeCloudCfg* cfg : cover->getCloudCfgs()) {
        clouds.append(MergeCloudSprite::create(cfg));
        bank->addChild(clouds.back(), cfg->getZOrder());
    }
    // Not every area has one.
    const Probing probing;
    // Drawn below the clouds, as it shares their bank at z -1.
    shadow =
        put(bank, Sprite::createWithSpriteFrameName(getShadowFrameName()), {}, {.z = -1, .scale = kShadowScale.get()});
    if (shadow) shadow->setPosition(cover->getShadowPosition());
    return true;
}

int MergeAreaCloudLayer::getCfgZOrder() const {
    return area->getAreaCloudCfg() ? area->getAreaCloudCfg()->getZOrder() : 0;
}

std::string MergeAreaCloudLayer::getShadowFrameName() const {
    // Land 2 with area 5 gives "MergeUI-Low/AreaShadow2_5.png".
    return "MergeUI-Low/AreaShadow" + std::to_string(area->getLandID()) + "_" + std::to_string(area->getAreaID()) +
           ".png";
}

bool MergeAreaCloudLayer::containsPoint(const Vec2& worldPoint) const {
    return std::ranges::any_of(clouds,
                               [&](const MergeCloudSprite* cloud) { return cloud->containsPoint(worldPoint); }) ||
           (balloon && balloon->containsPoint(worldPoint));
}

void MergeAreaCloudLayer::addLock(MergeCloudLock* newLock, bool animated) {
    lock = newLock;
    // The lock's z order is weighed against the layers of other areas only if it is their sibling,
    // so this layer should have its parent before a lock is shown. Without a parent the lock
    // becomes a child of the layer itself.
    getParent() ? getParent()->addChild(lock, kZOrderLock) : addChild(lock);
    lock->show(animated);
}

void MergeAreaCloudLayer::showHealLockProgress(const RefVector<MergeArea>& healingAreas, bool animated) {
    // The first lock stays: later calls change neither its areas nor its look, and progress goes
    // through updateDisplayLock or synDisplayLock.
    if (!lock) addLock(MergeCloudLock::create(area, healingAreas), animated);
}

void MergeAreaCloudLayer::showLockRainbowAndBalloon() {
    if (!lock) addLock(MergeCloudLock::createRainbow(area), false);
    // A second call only makes the existing balloon visible again.
    if (balloon) return balloon->setVisible(true);
    balloon = put(this, MergeCloudSaleBalloon::create());
    if (const MergeAreaCloudCfg* cover = area->getAreaCloudCfg()) balloon->setPosition(cover->getBalloonPosition());
}

void MergeAreaCloudLayer::updateDisplayLock(int added) {
    if (lock) lock->updateProgress(added);
}

void MergeAreaCloudLayer::synDisplayLock() {
    if (lock) lock->synProgress();
}

// The lock stands there whether it has been made or not.
Vec2 MergeAreaCloudLayer::getLockWorldPosition() const {
    // Without a configuration this is the layer's own origin.
    return toWorld(area->getAreaCloudCfg() ? area->getAreaCloudCfg()->getLockPosition() : Vec2());
}

Vec2 MergeAreaCloudLayer::getProgressCenterWorldPosition() const {
    return lock ? lock->getProgressCenterWorldPosition() : getLockWorldPosition();
}

void MergeAreaCloudLayer::tapBegin() {
    // Only the clouds of a pay land give way under the finger, and tapCancelled checks the same
    // condition so that press and release stay paired.
    if (tilePage->isPayLand()) zoomIn();
}

void MergeAreaCloudLayer::tapCancelled() {
    if (tilePage->isPayLand()) zoomOut();
}

// What the finger has pressed down comes up again.
void MergeAreaCloudLayer::tapActive() {
    // Must come before the wobble: releasing a cloud stops its tap action, so the other order
    // would cut off the wobble just started.
    tapCancelled();
    for (MergeCloudSprite* cloud : clouds) cloud->runTapAction();
    if (balloon) balloon->runTapAction();
}

void MergeAreaCloudLayer::zoomIn() {
    for (MergeCloudSprite* cloud : clouds) cloud->runZoomInAction();
    if (lock) lock->runZoomInAction();
    if (balloon) balloon->runZoomInAction();
}

void MergeAreaCloudLayer::zoomOut() {
    for (MergeCloudSprite* cloud : clouds) cloud->runZoomOutAction();
    if (lock) lock->runZoomOutAction();
    if (balloon) balloon->runZoomOutAction();
}

void MergeAreaCloudLayer::dismiss() {
    // A repeated call does nothing, so the timer is set once and the callback is told once.
    if (std::exchange(dismissing, true)) return;
    for (MergeCloudSprite* cloud : clouds) cloud->playDismissAnimation();
    if (shadow) shadow->runAction(sequence({fadeOut(kFadeTime), hide()}));
    if (lock) lock->runAction(fadeAway(kFadeTime));
    if (balloon) balloon->playDismissAnimation();
    runAfter(this, kActionDurationDismissCloud, [this] { didDismiss(); });
}

void MergeAreaCloudLayer::didDismiss() {
    lock = nullptr;
    removeFromParent();
    tell(dismissedCallback, this);
}
