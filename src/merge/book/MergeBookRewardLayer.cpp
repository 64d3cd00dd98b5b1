/*
 * Flies the coins of a claimed box from its card to a counter at the left edge.
 * playCoinCollectAnimation slides the counter in, starts a timed sequence for each coin, and lands
 * the reward with the first arrival. Each arrival lowers flyingCoins, and the last one sends the
 * counter out. Claims that overlap share this count and the counter. The layer leaves once
 * dismissal has been requested and the counter's state is Out, whichever comes last.
 */
#include "merge/book/MergeBookRewardLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DateUtil.h"
#include "data/player/rewards/Reward.h"
#include "framework/core/QNRandom.h"
#include "framework/presentation/actions/QNMoveX.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "merge/view/MapParts.h"
#include "rewards/Landing.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/FlightParts.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/places/Places.h"
#include "ui/util/BezierUtil.h"

#include <algorithm>
#include <cmath>

using quarn2d::QNMoveX;
using quarn2d::QNRandom;

namespace {

constexpr float kCounterDown = 98;
constexpr float kCounterMargin = 40;
constexpr float kCounterBeyondEdge = 100;
constexpr float kSlideTime = 0.35f;

constexpr UISpineAnimationID kRotate{108};
constexpr int kFirstCoinZOrder = 100, kAmountZOrder = 101, kExplosionZOrder = 102;
constexpr float kBurstScale = 0.7f;
constexpr float kBurstTime = 0.4f;
constexpr float kCoinGap = 0.067f;
constexpr double kExplosionGap = 0.02;
// A coin swings this far down, and a little beyond its counter, before it rises.
constexpr Vec2 kSwing{20, -500};

// Amounts differ a little in their number of coins, and no more.
int coinsFor(int amount) {
    constexpr int kBase = MergeBookRewardLayer::kFlyingCoinBase;
    // 11 gives 10 + 1 = 11 coins, 12 gives 12, and 13 starts over at 10. Below 10 the remainder is
    // held at zero, and the amount itself is the number: 4 gives 4 coins.
    return std::min(amount, kBase + std::max(0, (amount - kBase) % 3));
}

// Each quarter of the coins bursts into a quadrant of its own.
Vec2 burstOffset(int index, int coins) {
    constexpr Vec2 kQuadrants[] = {{-1, -1}, {-1, 1}, {1, -1}, {1, 1}};
    // With 10 coins, 0 to 2 take the first quadrant, 3 and 4 the second, 5 to 7 the third, 8 and 9
    // the last. An index below the number of coins keeps the result below 4.
    const Vec2& quadrant = kQuadrants[4 * index / coins];
    const float radius = QNRandom::randomFloatBetween(120, 160);
    const float x = QNRandom::randomFloatBetween(0, radius);
    // The point lies on the circle of the drawn radius: a radius of 150 and an x of 90 give 120.
    // The lower bound keeps a rounding error from reaching the root as a negative number.
    return fitted(quadrant.x * x, quadrant.y * std::sqrt(std::max(0.0f, radius * radius - x * x)));
}

}

bool MergeBookRewardLayer::init() {
    resources.load({.sheets = {"MainLayer/MainTopInfo", "Common/TreasureRewardNum"},
                    .spines = {SharedSkeletons::CoinAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    if (!Node::init()) return false;
    setContentSize(fitted(layoutWindow()));
    coinItem =
        put(this, MainCoinItem::create(nullptr, true), {0, -kCounterDown}, {.from = At::TopLeft, .anchor = At::Left});
    coinItem->setPositionX(getShownX());
    coinItem->setEnabled(false);
    coinItem->setVisible(false);
    return true;
}

void MergeBookRewardLayer::onEnter() {
    Node::onEnter();
    // The places are settled while the counter still stands where init put it, at its shown
    // position. Only then is it moved out of sight.
    settlePlaces(this);
    coinItem->setPositionX(getOutX());
}

float MergeBookRewardLayer::playCoinCollectAnimation(Reward* reward, const Vec2& worldStart, float wait) {
    // Anything but a reward of at least one coin is turned away, and is neither flown nor landed.
    if (!reward || reward->getID() != RewardID::Coin || reward->getNum() < 1) return 0;
    showCoinItem();
    SoundManager::playEffect(SoundEffect::CoinFly);
    const Vec2 start = toNode(worldStart);
    const int coins = coinsFor(reward->getNum());
    std::vector<float> landings;
    for (int i = 0; i < coins; ++i) {
        // Earlier coins lie above later ones, and all of them below the amount and the explosions.
        Node* coin =
            putLooping(this, SharedSkeletons::CoinAni, kRotate, {},
                       {.z = kFirstCoinZOrder - i, .scale = DeviceUtil::getMapButtonScaleForPad() * kBurstScale});
        if (!coin) continue;
        coin->setPosition(start);
        landings.push_back(wait + flyCoin(coin, i, start + burstOffset(i, coins), wait));
    }
    // Holding the reward keeps it alive until the timer fires. It lands even if no coin could be
    // made, then without delay.
    runAfter(this, landings.empty() ? 0 : std::ranges::min(landings), [held = RefPtr(reward)] { landReward(held); });
    // No coin will arrive to send the counter out, so it is done here.
    if (landings.empty()) {
        dismissCoinItem();
        return 0;
    }
    runAfter(this, wait,
             [this, start, amount = reward->getNum()] { showRisingAmount(this, start, amount, kAmountZOrder); });
    // Flight times differ with the distance, so the coin that started last need not be the last to
    // land.
    return std::ranges::max(landings);
}

float MergeBookRewardLayer::flyCoin(Node* coin, int index, const Vec2& burst, float wait) {
    const Vec2 target = toNode(placeOf(Place::Coins));
    const float beyond = target.x + fitted(target.x > burst.x ? kSwing.x : -kSwing.x);
    const Vec2 first(beyond, burst.y + fitted(kSwing.y)), second(beyond, (burst.y + target.y) / 2);
    const float time = std::clamp(BezierUtil::getBezierLength(burst, first, second, target) / kFlyingSpeed,
                                  kMinFlyingDuration, kMaxFlyingDurtaion);
    // The coins burst together but leave one by one: the fourth waits 3 * 0.067, about 0.2
    // seconds.
    const float pause = static_cast<float>(index) * kCoinGap;
    ++flyingCoins;
    // Hidden until the wait is over, or the coins would lie on the card before they burst.
    coin->setVisible(false);
    coin->runAction(sequence({
        delay(wait),
        show(),
        exponentialOut(moveTo(kBurstTime, burst)),
        delay(pause),
        spawn({sineIn(bezierTo(time, first, second, target)), scaleTo(time, DeviceUtil::getMapButtonScaleForPad())}),
        call([this, coin] { itemFlyReached(coin); }),
        removeSelf(),
    }));
    return kBurstTime + pause + time;
}

void MergeBookRewardLayer::itemFlyReached(Node* coin) {
    SoundManager::playEffect(SoundEffect::Coin, false, true);
    SoundManager::playMatchVibration();
    // Coins that land within 0.02 seconds of the last explosion get the sound and the counter's
    // bounce, but no explosion of their own.
    if (const double now = DateUtil::now(); now - lastExplosionDate >= kExplosionGap) {
        lastExplosionDate = now;
        showExplodeWhenCollected(coin, kExplosionZOrder);
    }
    coinItem->runReceiveAction();
    if (--flyingCoins == 0) dismissCoinItem();
}

float MergeBookRewardLayer::getShownX() const {
    return quarn2d::QNResolutionManager::getSafeLeftRightMaxEdge() + fitted(kCounterMargin);
}

// The counter is anchored at its left, so its whole width has to be taken off as well.
float MergeBookRewardLayer::getOutX() const { return -fitted(kCounterBeyondEdge) - coinItem->getContentSize().width; }

void MergeBookRewardLayer::showCoinItem() {
    if (counter == Counter::Shown || counter == Counter::Showing) return;
    counter = Counter::Showing;
    // A slide out that was left running would end by hiding the counter, and could remove the
    // layer under the new coins.
    coinItem->stopActionByTag(kActionTagCoinItemDismiss);
    runAnew(coinItem, kActionTagCoinItemShow,
            sequence({show(), backOut(QNMoveX::create(kSlideTime, getShownX())),
                      call([this] { counter = Counter::Shown; })}));
}

void MergeBookRewardLayer::dismissCoinItem() {
    if (counter == Counter::Out || counter == Counter::Dismissing) return;
    counter = Counter::Dismissing;
    coinItem->stopActionByTag(kActionTagCoinItemShow);
    runAnew(coinItem, kActionTagCoinItemDismiss,
            sequence({backIn(QNMoveX::create(kSlideTime, getOutX())), hide(), call([this] {
                          // Out is set only at the end of the slide, which is where an earlier
                          // request to leave is caught up with.
                          counter = Counter::Out;
                          leaveIfDone();
                      })}));
}

// Call it after playCoinCollectAnimation: while the counter is still Out, the layer is removed at
// once.
void MergeBookRewardLayer::dismissAfterAnimation() {
    dismissRequested = true;
    leaveIfDone();
}

void MergeBookRewardLayer::leaveIfDone() {
    if (dismissRequested && counter == Counter::Out) removeFromParent();
}
