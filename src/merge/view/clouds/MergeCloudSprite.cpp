/*
 * Draws one cloud from its configuration and animates it for presses, taps and dismissal. Position
 * and z order belong to the node, while scale and motion are applied to the image inside, so each
 * animation has to start from or return to the configured scale.
 */
#include "merge/view/clouds/MergeCloudSprite.h"

#include "merge/model/map/MergeCloudIDCfg.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"

namespace {

constexpr Button::Press kPress{0.95f, 1.05f};
constexpr float kFadeTime = 0.3f;
constexpr int kTapTag = 100;

struct Dissolving {
    UISpineFileID file;
    UISpineAnimationID animation;
};

Dissolving dissolvingOf(int cloudID) {
    constexpr int kWideCloud = 2, kPaidLandCloud = 3;
    // Cloud 3 has a skeleton file of its own, and the others share one: cloud 2 plays 745 and any
    // other id 744.
    if (cloudID == kPaidLandCloud) return {MergeSkeletons::MergeCloudLockAni2, UISpineAnimationID{746}};
    return {MergeSkeletons::MergeCloudLockAni, UISpineAnimationID{cloudID == kWideCloud ? 745 : 744}};
}

}

bool MergeCloudSprite::init(MergeCloudCfg* cloudCfg) {
    cfg = cloudCfg;
    if (!Node::init() || !cfg) return false;
    setOpacityCascading(true);
    setAnchorPoint(At::Middle);
    cloud = frame(getCloudFrameName());
    // Only the inner image is scaled, so the node's size is multiplied here: 200 by 100 at scale
    // 1.5 becomes 300 by 150.
    setContentSize(cloud->getContentSize() * cfg->getScale());
    put(this, cloud, {}, {.scale = cfg->getScale()});
    setPosition(cfg->getPosition());
    setZOrder(cfg->getZOrder());
    return true;
}

std::string MergeCloudSprite::getCloudFrameName() const {
    return "MergeUI/BaseCloud" + std::to_string(cfg->getCloudID()) + ".png";
}

bool MergeCloudSprite::containsPoint(const Vec2& worldPoint) const {
    const MergeCloudIDCfg* shape = cfg->getCloudIDCfg();
    // The point is taken into the image's own space, which leaves scale out of the test. A cloud
    // without a shape is never hit.
    return shape && shape->containsPoint(cloud->toNode(worldPoint));
}

void MergeCloudSprite::runTapAction() { runAnew(cloud, kTapTag, wobble(cfg->getScale())); }

void MergeCloudSprite::runZoomInAction() {
    // A wobble still running would work on the same image as the press.
    cloud->stopActionByTag(kTapTag);
    pressDown(cloud, cfg->getScale(), kPress.down);
}

void MergeCloudSprite::runZoomOutAction() {
    cloud->stopActionByTag(kTapTag);
    letGo(cloud, cfg->getScale(), kPress.up);
}

void MergeCloudSprite::playDismissAnimation() {
    if (std::exchange(dismissing, true)) return;
    cloud->runAction(fadeOut(kFadeTime));
    const Dissolving dissolving = dissolvingOf(cfg->getCloudID());
    UISpineAnimation* wisps = putSkeleton(this, dissolving.file, {}, {.scale = cloud->getScaleX()});
    // Without the skeleton the cloud still fades.
    if (!wisps) return;
    wisps->setAnimation(dissolving.animation, false);
    wisps->runAction(sequence({delay(MergeAreaCloudLayer::kActionDurationDismissCloud), removeSelf()}));
}
