/*
 * Draws a reward at random and then turns the disc to an angle worked out from its slot, so the
 * animation only plays out a result already fixed. spin makes the draw in calcTargetReward, starts
 * two timers for the pointer and the bulbs and runs the rotation; its end calls stopRotate, which
 * halts both timers and hands the reward to the callback. Without a configuration the disc stays
 * bare and nothing can be won.
 */
#include "events/daily/spin/LuckySpinWheel.h"

#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/daily/SpinCfg.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/render/SpriteFrameCache.h"
#include "events/daily/spin/MinutesBadge.h"
#include "framework/core/QNRandom.h"
#include "ui/words/Words.h"

#include <cmath>
#include <numbers>

using quarn2d::QNRandom;

namespace {

constexpr int kSlots = 8;
constexpr int kSlotAngle = 360 / kSlots;
// A slot comes to rest anywhere within so many degrees about the pointer, after ten turns.
constexpr int kRestSpread = 40;
// Eleven turns less half the spread, 3960 - 20 = 3940, so that adding 0 to 40 gives a rest within
// 20 degrees on either side of a slot's centre.
constexpr int kLeastAngle = 11 * 360 - kRestSpread / 2;
constexpr float kDegreesPerSecond = 600;
constexpr float kPointerSwing = 8;
constexpr float kPointerInterval = 0.01f;
constexpr float kBlinkInterval = 0.16f;

constexpr const char* kLitBulb = "LuckySpinAlert/BulbLight.png";
constexpr const char* kDarkBulb = "LuckySpinAlert/BulbDark.png";
constexpr float kIconScale = 0.53f;
constexpr DigitStyle kAmount{"LuckySpinAlert/WheelNum/"};

const SpinCfg* config() { return DataConfig::sharedInstance()->getSpinCfg(); }

// A timed booster whose prop is not found counts as locked too, and so stays out of the draw.
bool isLockedBooster(const Reward* reward) {
    if (!reward->isUnlimitedPropBooster()) return false;
    Prop* prop = DataManager::currentUser()->getProp(Reward::getPropID(reward->getID()));
    return !prop || !prop->isUnlock();
}

void putReward(Node* holder, const Reward* reward) {
    Sprite* icon = frame("RewardIcon/" + std::to_string(static_cast<int>(reward->getDisplayRewardID())) + ".png");
    if (!reward->isUnlimitedPropBooster()) {
        put(holder, icon, {0, 390}, {.scale = kIconScale});
        put(icon, digits("x" + std::to_string(reward->getNum()), kAmount), {0, -76},
            {.from = At::Bottom, .scale = 1.9f});
        return;
    }
    put(holder, icon, Vec2(0, 360) + offCentreOf(reward), {.scale = kIconScale});
    // The badge is a child of the scaled icon, so the shift is divided by the scale: 10 / 0.53 is
    // about 18.9 in the icon's lengths and cancels the 10 outside.
    put(icon, MinutesBadge().create(reward->getNum()), Vec2(0, -136.8f) - offCentreOf(reward) / kIconScale,
        {.anchor = {0.46f, 0.5f}, .scale = 0.95f});
}

}

LuckySpinWheel::LuckySpinWheel() = default;
LuckySpinWheel::~LuckySpinWheel() = default;

bool LuckySpinWheel::init(Callback finished) {
    if (!Node::init()) return false;
    finishedCallback = std::move(finished);
    setOpacityCascading(true);
    Sprite* board = frame("LuckySpinAlert/SpinBG.png");
    setContentSize(board->getContentSize());
    put(this, board);
    disc = put(this, frame("LuckySpinAlert/Spin.png"));
    pointer = put(this, frame("LuckySpinAlert/Point.png"));
    addBulbs();
    addSlots();
    return true;
}

void LuckySpinWheel::addBulbs() {
    litBulb = SpriteFrameCache::find(kLitBulb);
    darkBulb = SpriteFrameCache::find(kDarkBulb);
    for (std::size_t i = 0; i < bulbs.size(); ++i) {
        Node* holder = put(this, group(), {}, {.rotation = i * 360.0f / bulbs.size()});
        bulbs[i] = put(holder, frame(kDarkBulb), {0, 560});
    }
    lightBulbs();
}

void LuckySpinWheel::addSlots() {
    for (int slot = 0; config() && slot < kSlots; ++slot) {
        const Reward* reward = config()->getRewardByIndex(slot);
        if (!reward) break;
        // Slots are laid out against the turn of the disc: slot 3 sits at -135 degrees, so a disc
        // turned by 135 brings it to the top.
        Node* holder = put(disc, group(), {}, {.rotation = static_cast<float>(-slot * kSlotAngle)});
        if (slot == config()->getJackpotIndex()) {
            put(holder, frame("LuckySpinAlert/IconJackpot.png"), {0, 356});
        } else {
            putReward(holder, reward);
        }
    }
}

std::vector<int> LuckySpinWheel::getSlotsToWin() const {
    std::vector<int> slots;
    for (int slot = 0; config() && slot < kSlots; ++slot) {
        const Reward* reward = config()->getRewardByIndex(slot);
        if (reward && !isLockedBooster(reward)) slots.push_back(slot);
    }
    return slots;
}

void LuckySpinWheel::spin() {
    if (spinning || !canSpin()) return;
    spinning = true;
    // After a spin the disc stands at several thousand degrees; the same position within one turn
    // is taken as the start, so 3735 becomes 135.
    startRotation = static_cast<float>(static_cast<int>(disc->getRotation()) % 360);
    disc->setRotation(startRotation);
    calcTargetReward();
    schedule(&LuckySpinWheel::rotatePoint, kPointerInterval);
    schedule(&LuckySpinWheel::rotateBulbs, kBlinkInterval);
    // The action takes one full turn off so long a way.
    disc->runAction(
        sequence({sineInOut(rotateTo(targetAngle / kDegreesPerSecond, targetAngle)), call([this] { stopRotate(); })}));
}

void LuckySpinWheel::calcTargetReward() {
    // Not empty here, since spin has asked canSpin before.
    const std::vector<int> slots = getSlotsToWin();
    const int slot = slots[QNRandom::randomInt(static_cast<int>(slots.size()) - 1)];
    drawnReward = config()->getRewardByIndex(slot);
    jackpot = slot == config()->getJackpotIndex();
    // For slot 3 this gives 135 + 3940 + 0 to 40, so 4075 to 4115 about the centre 4095, which is
    // 11 * 360 + 135.
    targetAngle = slot * kSlotAngle + kLeastAngle + QNRandom::randomInt(kRestSpread);
}

// A whole number of half swings, so that the pointer ends upright.
void LuckySpinWheel::rotatePoint(float) {
    const int halfSwings = targetAngle % 2 == 0 ? 12 : 13;
    // The disc ends at targetAngle - 360, so progress runs from 0 to 1; with a target of 4095 and
    // a start of 0 the way is 3735 degrees, and the odd target gives 13 half swings.
    const double progress = (disc->getRotation() - startRotation) / (targetAngle - startRotation - 360.0);
    pointer->setRotation(static_cast<float>(kPointerSwing * std::sin(halfSwings * std::numbers::pi * progress)));
}

void LuckySpinWheel::rotateBulbs(float) {
    evenBulbsAreLit = !evenBulbsAreLit;
    lightBulbs();
}

void LuckySpinWheel::lightBulbs() {
    for (std::size_t i = 0; i < bulbs.size(); ++i) {
        if (SpriteFrame* look = (i % 2 == 0) == evenBulbsAreLit ? litBulb : darkBulb) bulbs[i]->setSpriteFrame(look);
    }
}

void LuckySpinWheel::stopRotate() {
    // Cleared before the callback, so that the callback can start another spin.
    spinning = false;
    unschedule(&LuckySpinWheel::rotatePoint);
    unschedule(&LuckySpinWheel::rotateBulbs);
    pointer->setRotation(0);
    tell(finishedCallback, drawnReward);
}
