/*
 * Sends a shower of coins from scattered starts along reward curves to the coin counter, and shows
 * the amount rising meanwhile. All the actions are queued at once in fly, which notes when each
 * coin will land; the earliest landing sets off the caller's release and the latest is returned.
 * The helpers for the flight time and the rising amount can be used without a shower.
 */
#include "rewards/flights/CoinShower.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "rewards/Landing.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/flights/FlightParts.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/places/Places.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {
constexpr int kCoins = 10;
constexpr float kGap = 0.1f;
constexpr int kBurstsEvery = 3;
constexpr UISpineAnimationID kRotate{108};

constexpr float kDropTime = 0.24f;
constexpr float kBobTime = 0.5f;
// Design units a second.
constexpr float kSpeed = 480;
constexpr float kShortestFlight = 0.8f;
constexpr float kLongestFlight = 1.16f;

void land(Node* coin, bool bursts, bool hitsCounter) {
    // The burst vibrates by itself, so the other branch does it here and each landing is felt
    // once.
    bursts ? showExplodeWhenCollected(coin) : SoundManager::playMatchVibration();
    if (hitsCounter) MainCoinItem::notifyCoinsReceived();
    playCoinEffect();
}
}

// A length of 480 takes 1 second; anything under 384 takes 0.8 and anything over about 557 takes
// 1.16.
float flightTimeToCounter(float length) { return std::clamp(length / kSpeed, kShortestFlight, kLongestFlight); }

void showRisingAmount(Node* parent, const Vec2& place, int amount, int z, const char* prefix) {
    Node* label = put(parent, digits("+" + std::to_string(amount), {prefix}), {}, {.z = z, .scale = 0});
    label->setPosition(place);
    label->setOpacity(0);
    // Grows for 0.3 seconds, then rises for 1 second, in which the fades and the pause add up to
    // the same 1 second. The label removes itself after 1.3 seconds.
    label->runAction(sequence({
        spawn({scaleTo(0.3f, 1), fadeTo(0.3f, 180)}),
        spawn({moveBy(1, fitted(0, 200)), sequence({fadeIn(0.15f), delay(0.55f), fadeOut(0.3f)})}),
        removeSelf(),
    }));
}

float CoinShower::fly(Node* parent, std::function<void()> release) const {
    using quarn2d::QNRandom;
    if (jingles) SoundManager::playEffect(SoundEffect::CoinFly);
    const Vec2 to = parent->toNode(placeOf(Place::Coins));
    std::vector<float> landings;
    for (int index = 0; index < kCoins; ++index) {
        const Vec2 start = from + fitted(scatter.origin + Vec2(QNRandom::randomFloat(scatter.size.width),
                                                               QNRandom::randomFloat(scatter.size.height)));
        UISpineAnimation* coin = addSkeleton(parent, SharedSkeletons::CoinAni, start);
        // A coin that can't be made is left out of the landings too, so the times below cover just
        // the coins that fly.
        if (!coin) continue;
        playLoop(coin, kRotate);
        coin->setScale(DeviceUtil::getMapButtonScaleForPad());
        coin->setOpacity(0);

        const auto [first, second] = rewardCurve(start, to);
        const float time = flightTimeToCounter(rewardCurveLength(start, to));
        // The flag is copied into the callback, as the coin may land after this object is gone.
        // Coins 0, 3, 6 and 9 burst.
        coin->runAction(sequence({
            delay(index * kGap),
            sineInOut(spawn({moveBy(kDropTime, fitted(0, -47)), fadeIn(kDropTime)})),
            sineInOut(moveBy(kBobTime, fitted(0, 30))),
            sineIn(bezierTo(time, first, second, to)),
            call([=, hits = hitsCounter] { land(coin, index % kBurstsEvery == 0, hits); }),
            removeSelf(),
        }));
        landings.push_back(index * kGap + kDropTime + kBobTime + time);
    }
    // Without this the caller would wait for a release that no coin sets off.
    if (landings.empty()) {
        release();
        return 0;
    }
    showRisingAmount(parent, from + amountOffset, amount);
    // The first coin to start need not land first: flights differ by up to 0.36 seconds and starts
    // by 0.1, so the minimum is sought.
    runAfter(parent, std::ranges::min(landings), std::move(release));
    return std::ranges::max(landings);
}
