/*
 * Grants the rewards of a won round while the dialog is being made, and then only plays the show
 * for them. The box flies in shut, a first tap opens it and spreads the rewards, and a second
 * sends them home. The state moves from Closed through Opening to Open and gates the taps. As the
 * grant is saved before anything is shown, an interrupted show costs the player nothing.
 */
#include "events/competitive/race/RaceRewardsAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventRace.h"
#include "app/sound/SoundManager.h"
#include "data/events/race/RaceRoundCfg.h"
#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "events/competitive/race/RaceWords.h"
#include "rewards/RewardHint.h"
#include "rewards/flights/RewardFlight.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The exit's time is kByHand, so playExit has to call didDismiss itself when its flights are over.
constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .shadow = 0.8f,
                       .silent = true,
                       .ownEntrance = {.time = 1, .shadowTime = 0.23f, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f}};

constexpr UISpineAnimationID kCloseIdle{174};
constexpr UISpineAnimationID kDisappear{175};
constexpr UISpineAnimationID kFly{176};
constexpr UISpineAnimationID kIdle{177};
constexpr UISpineAnimationID kOpen{178};

constexpr float kRewardsComeAfter = 1;
constexpr float kOpeningTime = 1.7f;
// The least wait before the claim is announced, even if the flights report a shorter time or none.
constexpr float kShortestCollect = 0.5f;
constexpr float kLeavesAfterCollect = 0.8f;

void reportWin(const RaceRound* round, int place) {
    TAEventRace event;
    event.setRaceType(round->getType());
    event.setRoundID(round->getRoundID());
    event.setRanking(place);
    event.setRaceStatus(TARaceStatus::Finished);
    TAManager::raceEnd(&event);
}

}

// All that can fail is checked before the first reward is added, so a dialog that isn't made has
// granted nothing.
bool RaceRewardsAlert::init(RaceRound* round) {
    if (!round || !round->getRacePlayerYou() || !round->getRaceRoundCfg()) return false;
    const int place = round->getRacePlayerYou()->getRanking();
    const RaceBoxCfg* contents = round->getRaceRoundCfg()->getRewardBox(place);
    if (!contents || !initFrame(kFrame)) return false;
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"},
                    .spines = {EventSkeletons::RaceRewardAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    container->setContentSize(getContentSize());
    addBox(place);
    tapLabel = putRewardHint(this);

    for (Reward* reward : contents->getRewards()) {
        fan.add(container, reward);
        DataManager::currentUser()->addReward(reward, true);
    }
    // Comes before the save, so that the rewards and the claim are stored together. A save between
    // the two could keep the rewards with the round still unclaimed.
    round->rewardClaimed();
    DataManager::saveUserData();
    reportWin(round, place);
    return true;
}

void RaceRewardsAlert::addBox(int place) {
    // At scale 0 the box can't be seen until playEntrance makes it grow.
    box = putSkeleton(container, EventSkeletons::RaceRewardAni, {0, -270}, {.scale = 0});
    if (box) box->setSkin(raceBoxSkin(place));
}

void RaceRewardsAlert::playEntrance() {
    fadeInAfter(tapLabel, 1.3f, 0.3f);
    runAfter(this, 0.23f, HomeBar::notifyHideItems);
    if (!box) return;
    playOnce(box, kFly);
    // The resting place is read before the box is lowered by 300. It then overshoots to 350 above
    // and settles, in 0.23 + 0.2 = 0.43 seconds, just as long as it grows. The final scale undoes
    // that of the container: at 0.8 it is 1.25.
    const Vec2 place = box->getPosition();
    box->setPosition(place - fitted(0, 300));
    box->runAction(sineInOut(scaleTo(0.43f, 1 / alertContainerScale())));
    box->runAction(sequence({sineOut(moveTo(0.23f, place + fitted(0, 350))), sineIn(moveTo(0.2f, place))}));
}

void RaceRewardsAlert::didShow() {
    playLoop(box, kCloseIdle);
    Dialog::didShow();
}

// Closing and touching both lead here, so a request to close a shut box opens it first. While it
// is opening neither condition holds and the tap is dropped.
void RaceRewardsAlert::openBoxWhenTouch() {
    if (isMoving()) return;
    if (state == State::Open) dismiss();
    if (state == State::Closed) openReward();
}

// The sound comes at 0.65 seconds, the rewards from 1, and at 1.7 idleGift sets the state to Open,
// from when a tap can dismiss.
void RaceRewardsAlert::openReward() {
    state = State::Opening;
    playOnce(box, kOpen);
    fan.spread({.angle = RewardFan::kNarrow}, kRewardsComeAfter);
    runAfter(this, 0.65f, [] { SoundManager::playEffect(SoundEffect::UnlockRoom); });
    runAfter(this, kOpeningTime, [this] { idleGift(); });
}

void RaceRewardsAlert::idleGift() {
    if (isMoving()) return;
    state = State::Open;
    playLoop(box, kIdle);
    runAfter(this, 0.2f, [this] { fan.bob(); });
}

void RaceRewardsAlert::playExit() {
    playOnce(box, kDisappear);
    if (box) fadeOutAfter(box, 0, 0.32f);
    const float flights = std::max(fan.fly(this, kFromBox), kShortestCollect);
    HomeBar::notifyShowItems();
    // Stops what the label is still doing, such as a late fade in, which would work against the
    // fade out.
    tapLabel->stopAllActions();
    fadeOutAfter(tapLabel, 0, 0.1f);
    // With flights of 0.3 seconds the wait is raised to 0.5; the claim is told then, and the
    // dialog goes 0.8 later, at 1.3.
    runAction(sequence({delay(flights), call([this] { tell(didClaimAllCallback, this); }), delay(kLeavesAfterCollect),
                        call([this] { didDismiss(); })}));
}
