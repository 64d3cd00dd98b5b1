/*
 * Plays the gift of a snow room, which jumps up from its place at the room's bar and grows on the
 * way. It lands after 0.5 seconds, opens at 0.6, and the rewards come out at 0.9. On the way out
 * the callback is told when the last reward has landed, and the dismissal follows after the linger
 * time.
 */
#include "rooms/dialogs/SnowRoomRewardsAlert.h"

#include "app/sound/SoundManager.h"
#include "engine/base/Tell.h"
#include "rewards/flights/RewardFlight.h"
#include "rooms/appearance/SkinPieces.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr UISpineFileID kGift = RoomSkeletons::StoryBuildRewardAni;
constexpr UISpineAnimationID kFly{271}, kLight{272}, kOpen{273}, kOpenIdle{274};
// As it stands at the end of the room's bar.
constexpr float kScaleOnBar = 0.4f;
constexpr float kOpensAt = 0.6f;

}

bool SnowRoomRewardsAlert::init(RoomData* room) {
    return initGift(room, {.file = kGift,
                           .flying = kFly,
                           .start = placeOf(Place::SnowRoomGift),
                           .lift = 0,
                           .scale = kScaleOnBar * DeviceUtil::getMapButtonScaleForPad(),
                           .fanDelay = 0.9f});
}

void SnowRoomRewardsAlert::playEntrance() {
    RoomGiftDialog::playEntrance();
    // `initGift` started the skeleton at 0.4 of this scale, so it grows two and a half times while
    // it jumps.
    const float fullScale = DeviceUtil::getMapButtonScaleForPad() / container->getScale();
    if (giftAnimation) giftAnimation->runAction(sineOut(scaleTo(kJumpTime, fullScale)));
    runAfter(this, kOpensAt, [this] { openReward(); });
}

void SnowRoomRewardsAlert::openReward() {
    // Played before the null check, so the opening is heard even if the skeleton is missing.
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    if (!giftAnimation) return;
    giftAnimation->setAnimation(kOpen, false);
    giftAnimation->addAnimation(kOpenIdle, true);

    // A second skeleton from the same file plays the light while the first one opens. The gift
    // landed 0.1 seconds earlier, so its position can be copied. If the animation has no known
    // length, the light is removed without a wait.
    UISpineAnimation* light = putSkeleton(container, kGift);
    if (!light) return;
    light->setPosition(giftAnimation->getPosition());
    light->runAction(sequence({delay(pose(light, kLight).value_or(0)), removeSelf()}));
}

void SnowRoomRewardsAlert::playExit() {
    HomeBar::notifyShowItemsNormal();
    runAction(sequence({
        delay(collectRewards(true)),
        call([this] { tell(claimAllRewardsCallback, this); }),
        delay(kLingerTime),
        call([this] { didDismiss(); }),
    }));
}
