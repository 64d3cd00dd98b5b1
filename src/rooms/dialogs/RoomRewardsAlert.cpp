/*
 * Plays the gift of a main room on top of the shared gift dialog. The gift lands after 0.5 seconds
 * and opens at 1, a light shines from 1.5 to 2, and the rewards come out at 1.6, while it is lit.
 * The exit waits for the last reward to land and a moment more before it reports the dialog as
 * dismissed.
 */
#include "rooms/dialogs/RoomRewardsAlert.h"

#include "app/sound/SoundManager.h"
#include "rewards/flights/RewardFlight.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {

constexpr UISpineAnimationID kFly{24}, kOpen{26};
constexpr float kOpensAt = 1, kLightComesAt = 1.5f, kLightGoesAt = 2;

}

bool RoomRewardsAlert::init(RoomData* room) {
    return initGift(room, {.file = RoomSkeletons::RoomRewardsAni,
                           .flying = kFly,
                           .start = placeOf(Place::RoomGift),
                           .lift = 146,
                           .scale = 1,
                           .fanDelay = 1.6f});
}

void RoomRewardsAlert::playEntrance() {
    playOnce(giftAnimation, kFly);
    RoomGiftDialog::playEntrance();
    runAfter(this, kOpensAt, [this] { openReward(); });
    runAfter(this, kLightComesAt, [this] { showLight(); });
}

void RoomRewardsAlert::openReward() {
    playOnce(giftAnimation, kOpen);
    SoundManager::playEffect(SoundEffect::UnlockRoom);
}

// The light lives for the difference of the two times, 2 - 1.5 = 0.5 seconds, and then removes
// itself. The action is started only if the node was really put in place.
void RoomRewardsAlert::showLight() {
    Node* light = UIAnimationLoader::sharedInstance()->getPartcile(UIAnimationParticle::GiftLight);
    if (put(container, light, {}, {.scale = 0.5f}))
        light->runAction(sequence({delay(kLightGoesAt - kLightComesAt), removeSelf()}));
}

void RoomRewardsAlert::playExit() {
    runAfter(this, collectRewards(false) + kLingerTime, [this] { didDismiss(); });
}
