/*
 * Shows the finished room's picture for a moment together with an animated title, then waits for
 * its owner. `init` builds picture, banner and title, and `playEntrance` starts them.
 * `tapToContinue` brings up the banner and sets the flag without which `dismiss` does nothing.
 */
#include "rooms/dialogs/DecoratingCompleteAlert.h"

#include "app/sound/SoundManager.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = 0.8f},
                       .ownExit = {.time = 0.1f},
                       .backKey = Frame::BackKey::Off};
constexpr UISpineAnimationID kTitleShow{30};
constexpr Spot kTitleAt{0, 172};
constexpr int kTitleZOrder = 9;

}

bool DecoratingCompleteAlert::init(RoomData* room) {
    if (!initDesign(room, kFrame)) return false;
    design = put(this, createDesign(DeviceUtil::getStoryBuildingScale()));
    addBanner();
    const UISpineFileID title =
        LocalizeUtil::getLocalizedDecoratingCompleteTitleSpineFileID(SharedSkeletons::DecoratingCompleteTitleShowAniEn);
    resources.load({.spines = {title}});
    titleAnimation = putSkeleton(container, title, kTitleAt);
    container->setZOrder(kTitleZOrder);
    return true;
}

void DecoratingCompleteAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::DecoratingComplete);
    design->setOpacity(0);
    // The picture goes by itself after 0.3 + 1 + 0.3 = 1.6 s, twice the 0.8 s of the entrance.
    design->runAction(sequence({fadeIn(0.3f), delay(1), fadeOut(0.3f)}));
    playOnce(titleAnimation, kTitleShow);
}

void DecoratingCompleteAlert::tapToContinue() {
    canContinue = true;
    showBanner(0);
}

// An early call is dropped, not remembered: it has to be made again after `tapToContinue`.
void DecoratingCompleteAlert::dismiss(Animation style) {
    if (canContinue) DesignDialog::dismiss(style);
}

// Fades the whole dialog at once, which works because `initDesign` lets the opacity cascade.
void DecoratingCompleteAlert::playExit() { runAction(fadeOut(kFrame.ownExit.time)); }
