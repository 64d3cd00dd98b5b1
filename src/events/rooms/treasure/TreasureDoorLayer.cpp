/*
 * Covers the room with a door, two hints and a button. A press is only passed on to the owner, who
 * then calls for the opening animation, so the door does not decide by itself whether the player
 * gets in.
 */
#include "events/rooms/treasure/TreasureDoorLayer.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "events/EventSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr UISpineAnimationID kDoorOpen{67};
constexpr UISpineAnimationID kIdle{68};
constexpr TextStyle kHint = edged(Fit(70, (Cjk | Vi)(67)), {116, 26, 11}, 4, {3, -3}).colored({255, 246, 203});
constexpr Button kEnter{.picture = "Alert/AlertBG/Button7.webp",
                        .at = {0, 206},
                        .key = "Common.Enter",
                        .style = edged(Fit(115, (Cjk | Vi)(108)), {0, 145, 0}, 4, {3, -3}),
                        .captionAt = {0, Fit(13, (Zht | Ja)(3), Vi(7))}};

}

bool TreasureDoorLayer::init() {
    if (!QNLayerBase::init()) return false;
    resources.load({.sheets = {"TreasureLayer/TreasureRoomLayer"},
                    .dropOnly = {kEnter.picture},
                    .spines = {EventSkeletons::TreasureRoomDoorAni}});
    door = putSkeleton(this, EventSkeletons::TreasureRoomDoorAni, {}, {.scale = DeviceUtil::getStoryBuildingScale()});
    if (door) {
        door->setAnimation(kIdle, false);
        // Applies the idle pose at once, without letting time pass, so that the door does not wait
        // for its first regular update.
        door->update(0);
    }

    // One parent for the hints and the button, so that they are hidden together.
    invitation = put(this, group(), {}, {.from = At::Bottom});
    put(invitation, text("TreasureChallenge.Hint.EnterGame1", kHint), {0, 529});
    put(invitation, text("TreasureChallenge.Hint.EnterGame2", kHint), {0, 431});
    putButton(putMenu(invitation), kEnter, [this] {
        playButtonSound();
        tell(enterCallback);
    });
    listenToTouches(true);
    return true;
}

void TreasureDoorLayer::playEnterAnimation() {
    // Hidden before the door moves, so the button cannot be pressed again during the opening.
    invitation->setVisible(false);
    playOnce(door, kDoorOpen);
}
