/*
 * Launches a row of equal coins along one shared curve, each 0.05 seconds after the one before.
 * Every coin plays its sound and removes itself on landing, and some burst into stars as well.
 */
#include "rewards/flights/CoinTrain.h"

#include "app/sound/SoundManager.h"
#include "rewards/flights/FlightParts.h"
#include "ui/actions/Entrances.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {

// From the reward's picture to the coin in a counter.
constexpr float kCoinScale = 151.0f / 191;

void playCoinStarsExplodeAni(Node* coin, bool bursts) {
    if (bursts) showExplodeWhenCollected(coin);
    SoundManager::playEffect(SoundEffect::Coin, false, true);
    SoundManager::playMatchVibration();
}

}

float CoinTrain::fly(Node* parent, float flightTime) const {
    SoundManager::playEffect(SoundEffect::CoinFly);
    const Vec2 start = parent->toNode(from);
    const Vec2 end = parent->toNode(placeOf(Place::Coins));
    const auto [first, second] = rewardCurve(start, end);
    Sprite* coin = nullptr;
    for (int i = 0; i < coins; ++i) {
        coin =
            put(parent, frame(picture), {}, {.z = z - i, .scale = DeviceUtil::getMapButtonScaleForPad() * kCoinScale});
        coin->setPosition(start);
        if (fadeInTime > 0) fadeInAfter(coin, 0, fadeInTime);
        // With burstsEvery at 3, coins 0, 3 and 6 burst. Zero leaves just the first, and the check
        // before the remainder avoids a division by zero.
        const bool bursts = i == 0 || (burstsEvery > 0 && i % burstsEvery == 0);
        coin->runAction(sequence({delay(i * kGap), sineIn(bezierTo(flightTime, first, second, end)),
                                  call([=] { playCoinStarsExplodeAni(coin, bursts); }), removeSelf()}));
    }
    // After the loop this is the last coin, which the tail follows.
    addRewardTail(coin);
    // Five coins with a flight time of 0.8 give 4 * 0.05 + 0.8 = 1 second.
    return (coins - 1) * kGap + flightTime;
}
