/*
 * Presents what the lucky wheel gives: a single reward, a jackpot box or a prize box. Each show
 * function goes through begin, which grants and saves the rewards before any animation, and then
 * runs its own sequence on the stage until the phase becomes Waiting. Only then does a claim
 * count; it fades the content and sends the rewards flying, and the layer hides when the longest
 * flight is over. notLanded holds the rewards that are granted but have not landed yet, and it
 * outlives a single display.
 */
#include "events/daily/spin/LuckyRewardLayer.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/daily/SpinCfg.h"
#include "data/daily/SpinData.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/render/ColorLayer.h"
#include "events/EventSkeletons.h"
#include "events/daily/DailyWords.h"
#include "events/daily/FaceButton.h"
#include "events/daily/spin/MinutesBadge.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinTrain.h"
#include "rewards/flights/FlightParts.h"
#include "rewards/nodes/RewardIcons.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr Button kClaim{.frame = "LuckySpinAlert/ButtonNormal.png",
                        .key = "Common.Button.Claim",
                        .style = greenCaption(Fit(100, Cjk(88), Tr(96), Vi(93))),
                        .captionAt = {Fit(0, Ja(6)), Fit(12, Tr(8), (Ja | Zht)(6), (Pt | Es)(16), Vi(10), Fr(14))}};
constexpr TextStyle kAmount{
    .color = {255, 246, 0}, .outline = {{154, 80, 0}, 6}, .shadow = {{95, 22, 0, 150}, {4, -4}}};

// How an amount stands on a wheel's reward, and on one that comes out of a box.
struct AmountLook {
    float size;
    Fit unitSize;
    // From the foot of the picture.
    float y;
    MinutesBadge badge;
    Vec2 badgeAt;
    float badgeScale;
};
constexpr AmountLook kOnStage{
    .size = 120,
    .unitSize = Fit(120, (Cjk | Vi)(110)),
    .y = -264,
    .badge = {Fit(62, Th(58), Es(52)), Fit(62, (Cjk | Vi | Es)(60), Th(58)), {3, 2}, {12, -5}},
    .badgeAt = {-12, -146},
    .badgeScale = 1.177f};
constexpr AmountLook kOnSprite{
    .size = 105,
    .unitSize = Fit(105, (Cjk | Vi)(97)),
    .y = -86,
    .badge = {Fit(76, Th(70), Es(63)), Fit(76, (Chinese | Ja)(66), (Ko | Vi)(68), Th(65), Es(63))},
    .badgeAt = {-6, -136},
    .badgeScale = 1};

constexpr UISpineAnimationID kLight{7};
constexpr UISpineAnimationID kOpen{8};
constexpr UISpineAnimationID kShow{9};
constexpr UISpineAnimationID kWait{10};

// The middle of the row of rewards.
constexpr Vec2 kRowAt(-20, 30);
constexpr float kRowStep = 400;
constexpr int kRewardZ = 10;
constexpr float kButtonAfterSlot = 1.2f;
// Matches the moment a box can be claimed: 0.6 seconds of entrance and 0.8 + 0.5 + 0.5 in openBox.
// Change them together.
constexpr float kButtonAfterBox = 2.4f;
constexpr float kFlightTime = 0.8f;
constexpr float kFadeTime = 0.3f;
// The dialog takes touches again so long after the tap.
constexpr float kDismissTime = 0.8f;

float alertScale() { return DeviceUtil::getAlertScaleForPad(); }
float stageScale() { return alertScale() * 0.8f; }

Vec2 placeInRow(int index, std::size_t count) {
    // The index is measured from the middle of the row: three rewards stand at x = -420, -20 and
    // 380, a single one at -20.
    return kRowAt + Vec2((index - (static_cast<float>(count) - 1) / 2) * kRowStep, 0);
}

void grant(const RefVector<Reward>& rewards) {
    int coins = 0;
    for (Reward* reward : rewards) {
        // The flag has to be set before the rewards are added below.
        reward->setIsLivesOverMax(true);
        if (reward->getID() == RewardID::Coin) coins += reward->getNum();
    }
    DataManager::currentUser()->addRewards(rewards, true);
    DataManager::saveUserData();
    // Coins are summed over all rewards and reported once; a win without coins reports nothing.
    if (coins <= 0) return;
    UmengManager::bonus(static_cast<float>(coins), UmengBonusType::LuckySpin);
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::LuckySpin, coins));
}

// Unlimited boosters get a badge with their minutes, unlimited lives a number with a minutes unit,
// and everything else its plain number text. badgeShift moves the badge only.
void putAmount(Node* parent, const Reward* reward, const AmountLook& look, const Vec2& badgeShift = {}) {
    const TextStyle style = kAmount.sized(look.size).inFont(kNumberFont);
    if (reward->isUnlimitedPropBooster()) {
        put(parent, look.badge.create(reward->getNum()), look.badgeAt + badgeShift, {.scale = look.badgeScale});
    } else if (reward->getID() == RewardID::UnlimitedLives) {
        Node* minutes = literal(std::to_string(reward->getNum()), style);
        const float unitWidth = appendMinutesUnit(minutes, reward->getNum(), kAmount.sized(look.unitSize));
        // The unit hangs on the right of the number, so the number moves left by half the unit's
        // width to centre both. A unit 60 wide gives -31.5.
        put(parent, minutes, {-unitWidth / 2 - 1.5f, look.y}, {.from = At::Bottom});
    } else {
        put(parent, literal(reward->getNumString(), style), {0, look.y}, {.from = At::Bottom});
    }
}

std::string skinOf(const Reward* reward) {
    // Unlimited lives keep their own id, while other rewards use the one they are displayed as.
    // The number behind the id is part of the skin's name, so both must stay in step.
    const RewardID id = reward->getID() == RewardID::UnlimitedLives ? reward->getID() : reward->getDisplayRewardID();
    return "Reward" + std::to_string(static_cast<int>(id));
}

}

LuckyRewardLayer::LuckyRewardLayer() = default;
LuckyRewardLayer::~LuckyRewardLayer() = default;

bool LuckyRewardLayer::init(std::function<void()> claimed) {
    if (!QNLayerBase::init()) return false;
    claimedCallback = std::move(claimed);
    shade = ColorLayer::create({0, 0, 0, 0});
    // The flying pictures and coins are children of the shade. Without this they would vanish with
    // it when it fades out on a claim.
    shade->setOpacityCascading(false);
    addChild(shade);
    content = put(this, group(), {}, {.scale = alertScale()});
    // The content is scaled by alertScale, so dividing by it keeps the button 704 below the middle
    // on every device.
    claimItem = putButton(putMenu(content), kClaim.movedTo({0, -704 / alertScale()}), [this] { claimAction(); });
    stage = animation = putSkeleton(content, EventSkeletons::LuckySpinRewardAni);
    // Without the skeleton a plain node takes its place, so the movements and the timing still
    // work; play then does nothing.
    if (!stage) stage = put(content, group());
    stage->setOpacityCascading(true);
    setVisible(false);
    return true;
}

void LuckyRewardLayer::showNormalReward(Reward* reward) {
    if (!reward || isShowing()) return;
    begin({reward}, skinOf(reward), kButtonAfterSlot);
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    putAmount(stage, reward, kOnStage);
    stage->runAction(sequence({toss(), delay(1.4f), call([this] { play(kWait, true); }), awaitClaim()}));
}

void LuckyRewardLayer::showJackpotReward() {
    if (isShowing()) return;
    const SpinCfg* config = DataConfig::sharedInstance()->getSpinCfg();
    RefVector<Reward> won;
    // Without a config or a reward the list stays empty, and the box still opens, with nothing in
    // it.
    if (Reward* reward = config ? config->getRandomJackpotReward() : nullptr) won.append(reward);
    begin(won, "Jackpot", kButtonAfterBox);
    // Divided by the content's scale, so that the sprite stands where placeInRow puts a single
    // reward in the layer, which is where its flight starts.
    for (const Reward* reward : rewards) putRewardSprite(reward, kRowAt / alertScale());
    stage->runAction(sequence({toss(), openBox()}));
}

void LuckyRewardLayer::showPrizeReward(const Vec2& start) {
    if (isShowing()) return;
    begin(DataManager::currentUser()->getSpinData()->getPrizeRewards(), "Prize", kButtonAfterBox);
    for (int i = 0; const Reward* reward : rewards) {
        const Vec2 at = placeInRow(i++, rewards.size()) / alertScale();
        putRewardSprite(reward, at - Vec2(0, reward->isUnlimitedPropBooster() ? 50 : 0));
    }
    stage->runAction(sequence({leapFrom(start), openBox()}));
}

void LuckyRewardLayer::begin(const RefVector<Reward>& won, const std::string& skin, float buttonWait) {
    // What an earlier display has not sent flying would hold its counter for ever.
    if (phase == Phase::Waiting) landAll();
    clearDisplay();
    rewards = won;
    grant(rewards);
    // Added to the list rather than replacing it, so that rewards still in the air from the
    // display before can land.
    for (Reward* reward : rewards) notLanded.append(reward);

    phase = Phase::Entering;
    setVisible(true);
    listenToTouches(true);
    // An earlier claim may still be fading the content out.
    content->stopAllActions();
    content->setOpacity(255);
    showBGLayer(buttonWait);
    if (animation) animation->setSkin(skin);
    play(kShow, false);
}

void LuckyRewardLayer::showBGLayer(float buttonWait) {
    // The end of a claim waits as an action on the shade. Stopping it here keeps a late didClaimed
    // from clearing and hiding the new display.
    shade->stopAllActions();
    shade->setOpacity(0);
    shade->runAction(fadeTo(kFadeTime, 178));
    claimItem->stopAllActions();
    fadeInAfter(claimItem, buttonWait, 0.2f);
    claimItem->runAction(sequence({delay(buttonWait), scaleTo(0.2f, 1.1f), scaleTo(0.1f, 1)}));
}

void LuckyRewardLayer::play(UISpineAnimationID id, bool loop) {
    if (animation) animation->setAnimation(id, loop);
}

// Out of the wheel's upper half, and down into the middle.
IntervalAction* LuckyRewardLayer::toss() {
    stage->setPosition(fitted(0, 200));
    stage->setScale(0);
    // Both legs together take 0.27 + 0.33 = 0.6 seconds, as long as leapFrom, so a box opens at
    // the same moment after either entrance.
    return sequence({spawn({sineInOut(scaleTo(0.27f, 0.7f * stageScale())), sineIn(moveTo(0.27f, fitted(0, 520)))}),
                     spawn({sineInOut(scaleTo(0.33f, stageScale())), sineIn(moveTo(0.33f, {}))})});
}

IntervalAction* LuckyRewardLayer::leapFrom(const Vec2& start) {
    // The start point is converted into the content's space, in which the stage is placed.
    stage->setPosition(content->toNode(start));
    stage->setScale(0.45f * stageScale());
    return spawn({jumpTo(0.6f, {}, fitted(200), 1), scaleTo(0.6f, stageScale())});
}

// Counted from the end of the entrance, the box opens at 0.8 seconds, the rewards appear at 1.3, a
// claim counts from 1.8, and the light loop follows at 2.8.
IntervalAction* LuckyRewardLayer::openBox() {
    const auto open = [this] {
        play(kOpen, false);
        SoundManager::playEffect(SoundEffect::UnlockRoom);
    };
    const auto reveal = [this] {
        putParticles(stage, UIAnimationParticle::SpinRewardLight);
        for (Node* sprite : rewardSprites)
            sprite->runAction(spawn({backOut(scaleTo(0.5f, alertScale() * 0.96f)), fadeIn(kFadeTime)}));
    };
    return sequence({delay(0.8f), call(open), delay(0.5f), call(reveal), delay(0.5f), awaitClaim(), delay(1),
                     call([this] { play(kLight, true); })});
}

FiniteAction* LuckyRewardLayer::awaitClaim() {
    // The phase changes when the sequence reaches this action, not when the sequence is built.
    return call([this] { phase = Phase::Waiting; });
}

void LuckyRewardLayer::putRewardSprite(const Reward* reward, const Vec2& at) {
    Sprite* sprite = frame(rewardIconFrame(reward));
    putAmount(sprite, reward, kOnSprite, -offCentreOf(reward));
    // Starts at scale 0 and stays unseen until the reveal in openBox enlarges it. The sprite
    // belongs to the content, not to the stage.
    rewardSprites.push_back(put(content, sprite, at, {.z = kRewardZ, .scale = 0}));
}

void LuckyRewardLayer::claimAction() {
    // Taps before the display is ready are dropped, and so is a second tap, as the phase is
    // Leaving by then.
    if (phase != Phase::Waiting) return;
    phase = Phase::Leaving;
    content->runAction(fadeOut(kFadeTime));
    const float flightsLast = playRewardFlyAnim();
    shade->stopAllActions();
    // A picture flies for 1.4 seconds: touches pass through again at 0.8, and the layer is cleared
    // after the remaining 0.6. If the flights are shorter than 0.8, the second wait is zero.
    shade->runAction(sequence({fadeOut(kFadeTime), delay(kDismissTime - kFadeTime), call([this] { ignoreTouches(); }),
                               delay(std::max(flightsLast - kDismissTime, 0.0f)), call([this] { didClaimed(); })}));
    // The listener hears of the claim at once, while the rewards are still flying.
    tell(claimedCallback);
}

float LuckyRewardLayer::playRewardFlyAnim() {
    float longest = 0;
    for (int i = 0; Reward * reward : rewards) {
        // Uses the same order and spacing as showPrizeReward, so each flight starts from that
        // reward's place in the row.
        const Vec2 from = pointIn(this, placeInRow(i++, rewards.size()));
        longest =
            std::max(longest, reward->getID() == RewardID::Coin ? flyCoins(reward, from) : flyPicture(reward, from));
    }
    return longest;
}

float LuckyRewardLayer::flyCoins(Reward* reward, const Vec2& from) {
    // The landing is timed on the layer, apart from the coin train. The held reference keeps the
    // reward alive even if clearDisplay empties the list first.
    runAfter(this, kFlightTime, [this, coins = RefPtr(reward)] { land(coins); });
    const CoinTrain train{.from = from,
                          .coins = 5,
                          .z = kRewardZ,
                          .fadeInTime = kFadeTime,
                          .picture = "LuckySpinAlert/RewardIcon/30.png"};
    return train.fly(shade, kFlightTime);
}

float LuckyRewardLayer::flyPicture(Reward* reward, const Vec2& from) {
    Node* icon = put(shade, flyingPicture(reward, "LuckySpinAlert/RewardIcon/", "LuckySpinAlert/RewardUnlimited.png"),
                     {}, {.z = kRewardZ});
    icon->setPosition(from);
    addRewardTail(icon);
    fadeInAfter(icon, 0, kFadeTime);

    const float endScale =
        reward->isLives() ? DeviceUtil::getMapButtonScaleForPad() * 0.7f : alertScale() * alertScale() * 0.66f;
    const Vec2 to = landingPoint(reward);
    const auto [first, second] = rewardCurve(from, to);
    // The picture reaches its goal at 0.8 seconds, bursts and shrinks, and counts as landed at
    // 1.0. The last 0.4 come before it removes itself and are part of the duration returned below.
    IntervalAction* flight = sequence({
        spawn({sineIn(bezierTo(kFlightTime, first, second, to)), scaleTo(kFlightTime, endScale)}),
        call([icon] { showExplodeWhenCollected(icon); }),
        spawn({fadeOut(0.2f), scaleTo(0.2f, endScale / 2)}),
        call([this, landing = RefPtr(reward)] { land(landing); }),
        delay(0.4f),
        removeSelf(),
    });
    icon->runAction(flight);
    return flight->getDuration();
}

void LuckyRewardLayer::land(Reward* reward) {
    // Taking the reward off the list first lets each one land only once, even if landAll was
    // quicker than its flight.
    if (!notLanded.remove(reward)) return;
    hitPlace(landingPlace(reward));
    landReward(reward);
}

// The list is emptied before the landings run. They skip the hit on the target, since nothing has
// flown there.
void LuckyRewardLayer::landAll() { std::ranges::for_each(std::exchange(notLanded, {}), landReward); }

void LuckyRewardLayer::clearDisplay() {
    for (Node* sprite : rewardSprites) sprite->removeFromParent();
    rewardSprites.clear();
    rewards.clear();
    // The sequence on the stage must stop, or its pending calls would go on changing the phase and
    // the animation. Removing the children takes away the amount put up by showNormalReward.
    // notLanded is left alone on purpose of the flights that still need it.
    stage->stopAllActions();
    stage->removeAllChildren();
}

void LuckyRewardLayer::didClaimed() {
    clearDisplay();
    phase = Phase::Hidden;
    setVisible(false);
}
