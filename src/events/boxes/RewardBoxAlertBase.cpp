/*
 * Runs the whole show of a reward box, from its flight in to the departure of its rewards. A
 * subclass first calls `init`, then adds one of the two kinds of box, which also fills the fan.
 * The entrance asks `showBox` to move the box and spreads the fan after the time it returns; the
 * exit sends the same fan off. The box may be null throughout, and the rewards then appear without
 * it.
 */
#include "events/boxes/RewardBoxAlertBase.h"

#include "app/analytics/UmengManager.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/challenge/TCBoxData.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "events/rooms/treasure/TreasureBoxContents.h"
#include "events/rooms/treasure/TreasureRoomLayer.h"
#include "rewards/RewardHint.h"
#include "rewards/flights/RewardFlight.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .shadow = 0.8f,
                       .silent = true,
                       .ownEntrance = {.time = Frame::kByHand, .shadowTime = 0.23f, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f}};

constexpr UISpineAnimationID kDisappear{71};
constexpr UISpineAnimationID kFly{72};
constexpr UISpineAnimationID kIdle{73};
constexpr UISpineAnimationID kOpen{74};
constexpr Spot kBoxAt{0, -270};
constexpr float kStageBoxScale = 0.54f;
// The steps of `playEntrance` add up to this: 0.23 + 0.2 + 1.7 + 0.2 seconds. Change them
// together.
constexpr float kOpeningTime = 2.33f;

// The skeleton numbers its boxes in an order of its own.
std::string skinOf(TCBoxSkinID skin) {
    // Skin 1 becomes index 0 and so "3". A value of 0 wraps round to a huge index and, like one
    // above 4, gives "", on which `addBox` leaves the skin unset.
    constexpr const char* kSkins[] = {"3", "1", "2", "4"};
    const auto index = static_cast<std::size_t>(skin) - 1;
    return index < std::size(kSkins) ? kSkins[index] : "";
}

}

// Defined here because the header only declares FiniteAction, which the RefPtr member must know in
// full to release it.
RewardBoxAlertBase::RewardBoxAlertBase() = default;
RewardBoxAlertBase::~RewardBoxAlertBase() = default;

bool RewardBoxAlertBase::init() {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"}});
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    tapLabel = putRewardHint(this);
    return true;
}

void RewardBoxAlertBase::setOnCollectAction(FiniteAction* action) { onCollectAction = action; }

// The rewards join the user's data in the loop and are saved once after it, before the entrance
// plays, so quitting during the show does not depend on the exit. The data must not be null,
// unlike the stage below.
void RewardBoxAlertBase::addTreasureBox(TCBoxData* data) {
    addBox(EventSkeletons::TreasureChallengeRewardAni, placeOf(Place::TreasureBox), 1 / alertContainerScale(),
           skinOf(data->getSkinID()));
    for (Reward* reward : contentsOf(data)) {
        fan.add(container, reward);
        DataManager::currentUser()->addReward(reward, true);
    }
    DataManager::saveUserData();
    reportTreasureChallenge("OpenBox" + std::to_string(data->getBoxID()));
}

// Without a stage the box still appears, as "Box1", but the fan stays empty. Nothing is granted
// here.
void RewardBoxAlertBase::addStageBox(const TreasureCollectItemCfg* stage) {
    addBox(EventSkeletons::CollectRewardAni, placeOf(Place::CollectGift),
           DeviceUtil::getMapButtonScaleForPad() * kStageBoxScale,
           "Box" + std::to_string(stage ? stage->getBoxID() : 1));
    if (!stage) return;
    for (Reward* reward : stage->getRewards()) fan.add(container, reward);
}

// The place comes in world coordinates and is converted to those of the container, so the box
// starts exactly over its counterpart on the screen behind.
void RewardBoxAlertBase::addBox(UISpineFileID file, const Vec2& world, float scale, const std::string& skin) {
    resources.load({.spines = {file}});
    box = putSkeleton(container, file, {}, {.scale = scale});
    if (!box) return;
    box->setPosition(container->toNode(world));
    if (!skin.empty()) box->setSkin(skin);
    box->setAnimation(kFly, false);
    // Applies the first pose at once, without waiting for the next frame.
    box->update(0);
}

Vec2 RewardBoxAlertBase::getBoxPlace() const { return pointIn(container, kBoxAt); }

void RewardBoxAlertBase::raiseTreasureBox() {
    if (!box) return;
    box->setScale(0.9f / alertContainerScale());
    raiseBox(250, moveTo(0.2f, getBoxPlace()));
}

void RewardBoxAlertBase::raiseStageBox(FiniteAction* way) {
    if (box) raiseBox(50, way);
}

// Lifts the box first, then moves, scales and tilts it together, and sets it straight at the end.
// The middle step lasts as long as its longest part: a way of 0.43 seconds makes 0.66 in all.
// Callers check that there is a box.
void RewardBoxAlertBase::raiseBox(float height, FiniteAction* way) {
    box->setAnimation(kFly, false);
    box->runAction(sequence({sineOut(moveBy(0.23f, fitted(0, height))),
                             sineIn(spawn({scaleTo(0.2f, 1 / alertContainerScale()), rotateTo(0.2f, 2.4f), way})),
                             rotateTo(0, 0)}));
}

// The box opens after 0.43 seconds, idles from 2.13 and the fan bobs from 2.33. `didShow` waits
// for the later of the fan and the opening.
void RewardBoxAlertBase::playEntrance() {
    const float fanTime = fan.spread({.angle = getRewardAngle()}, showBox());
    runAction(sequence({delay(0.23f), call(HomeBar::notifyHideItems), delay(0.2f), call([this] { openReward(); }),
                        delay(1.7f), call([this] { idleGift(); }), delay(0.2f), call([this] { fan.bob(); })}));
    fadeInAfter(tapLabel, 1.3f, 0.3f);
    runAfter(this, std::max(fanTime, kOpeningTime), [this] { didShow(); });
}

void RewardBoxAlertBase::openReward() {
    playOnce(box, kOpen);
    runAfter(this, 0.65f, [] { SoundManager::playEffect(SoundEffect::UnlockRoom); });
}

void RewardBoxAlertBase::idleGift() { playLoop(box, kIdle); }

// The flights set the pace: with 1.5 seconds of them and an instant collect action, `didDismiss`
// comes after 2.5.
void RewardBoxAlertBase::playExit() {
    dismissBox();
    const float flights = fan.fly(this, getFlight());
    HomeBar::notifyShowItems();
    // Ends a fade-in that may still be running, which would work against the fade-out.
    tapLabel->stopAllActions();
    tapLabel->runAction(fadeOut(0.1f));
    runAction(sequence({delay(flights), onCollectAction, delay(1), call([this] { didDismiss(); })}));
}

void RewardBoxAlertBase::dismissBox() {
    if (!box) return;
    box->setAnimation(kDisappear, false);
    box->runAction(fadeOut(0.32f));
}

const RewardFlight& RewardBoxAlertBase::getFlight() const { return kFromBox; }
