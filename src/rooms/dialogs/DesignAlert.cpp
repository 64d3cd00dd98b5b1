/*
 * Uncovers a room's picture behind a moving brush and covers it again on leaving. An enlarged copy
 * of the picture serves as an inverted stencil, so the picture is seen only where the stencil is
 * not; `sweep` moves stencil and brush together.
 */
#include "rooms/dialogs/DesignAlert.h"

#include "app/sound/SoundManager.h"
#include "engine/render/ClippingNode.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kSweepTime = 1.3f;
constexpr Frame kFrame{.silent = true, .ownEntrance = {.time = 1.6f}, .ownExit = {.time = kSweepTime}};
// How far outside the window the brush turns.
constexpr float kBrushMargin = 300;
constexpr float kStencilScale = 1.2f;
constexpr UISpineAnimationID kBrushing{31};

}

bool DesignAlert::init(RoomData* room) {
    resources.load({.spines = {RoomSkeletons::DesignAni}});
    if (!initDesign(room, kFrame)) return false;
    stencil = createDesign(kStencilScale);
    // With its anchor at the left, the stencil covers what lies to the right of its position,
    // where the brush is.
    stencil->setAnchorPoint(At::Left);
    ClippingNode* clipping = put(this, ClippingNode::create(stencil));
    clipping->setInverted(true);
    clipping->setOpacityCascading(true);
    put(clipping, createDesign(DeviceUtil::getStoryBuildingScale()));
    brush = putSkeleton(this, RoomSkeletons::DesignAni);
    addBanner();
    return true;
}

void DesignAlert::playEntrance() {
    sweep(1);
    showBanner(1.2f);
}

void DesignAlert::playExit() {
    banner->runAction(fadeOut(0.2f));
    sweep(-1);
    runAction(fadeOut(kSweepTime));
}

// With 1 both nodes go from `middle - half` to `middle + half`; -1 turns `half` round and so the
// way. Stopping their actions first lets the exit take over from an entrance still running. The
// stencil is placed from the centre, the brush in the dialog's coordinates, hence two middles.
void DesignAlert::sweep(float direction) {
    SoundManager::playEffect(SoundEffect::OpenDesign);
    const Vec2 half = fitted(direction * (layoutWindow().width / 2 + kBrushMargin), 0);
    const auto cross = [&](Node* node, const Vec2& middle) {
        node->stopAllActions();
        node->setPosition(middle - half);
        node->runAction(sineInOut(moveTo(kSweepTime, middle + half)));
    };
    cross(stencil, {});
    if (!brush) return;
    brush->setAnimation(kBrushing, true);
    cross(brush, pointIn(this, {}));
}
