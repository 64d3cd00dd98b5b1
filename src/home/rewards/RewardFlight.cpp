/*
 * Sends collected rewards from a dialog to their counters or buttons and releases the amounts
 * shown there on arrival. `collect` sorts out medals and passes the rest to `fly`, which gives
 * each node one of three flights: lives in turn, a train of coins, or a single flight timed by its
 * length. All follow the curve of `rewardCurve`. Where a temporary amount is held back,
 * `landReward` and `countReward` finish it in the data before they notify the counter.
 */
#include "home/rewards/RewardFlight.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/Reward.h"
#include "engine/armature/Armature.h"
#include "engine/effects/ParticleSystem.h"
#include "home/items/MainPlayItem.h"
#include "home/items/counters/MainCoinItem.h"
#include "home/items/counters/MainCrownItem.h"
#include "home/items/counters/MainFlowerItem.h"
#include "home/items/counters/MainLivesItem.h"
#include "home/items/counters/MainMoneyItem.h"
#include "home/items/counters/MainStarItem.h"
#include "home/items/merge/MainMergeLevelBoxItem.h"
#include "home/scene/bar/MainButtonBottom.h"
#include "home/scene/bar/MainButtonTop.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/effects/LightTrail.h"
#include "ui/rewards/RewardNode.h"
#include "ui/util/BezierUtil.h"
#include "ui/words/Words.h"

namespace {

// `showAllRewards` uses the counter data of each of these without a null check, so an ID may join
// the list only if it has a counter.
constexpr RewardID kCounters[] = {RewardID::Lives,  RewardID::Coin,      RewardID::Money, RewardID::Crown,
                                  RewardID::Flower, RewardID::MergeStar, RewardID::Honey, RewardID::MergeLevelBox};

constexpr int kTailTag = 100;

constexpr float kStreakWidth = 150;
constexpr float kStreakTime = 0.36f;
constexpr float kFlightTime = 0.8f;
constexpr float kShrinkTime = 0.5f;
constexpr float kLivesGap = 0.1f;
constexpr float kCoinGap = 0.05f;
constexpr float kVanishTime = 0.05f;
constexpr float kShortestFlight = 0.2f;
// From a reward's picture to the icon of its counter.
constexpr float kLivesScale = 168.0f / 245;
constexpr float kCoinScale = 148.0f / 208;
constexpr float kOtherScale = 0.68f;

void notifyCounter(RewardID id) {
    switch (id) {
    case RewardID::Crown:
        return MainCrownItem::notifyCrownChanged();
    case RewardID::Flower:
        return MainFlowerItem::notifyFlowerChanged();
    case RewardID::Lives:
    case RewardID::UnlimitedLives:
        return MainLivesItem::notifyLivesChanged();
    case RewardID::Coin:
        return MainCoinItem::notifyCoinsChanged();
    case RewardID::Money:
        return MainMoneyItem::notifyMoneyChanged();
    case RewardID::MergeStar:
        return MainStarItem::notifyStarChanged();
    case RewardID::MergeLevelBox:
        return MainMergeLevelBoxItem::notifyBoxChanged();
    case RewardID::UnlimitedMultiplier:
        return MainPlayItem::notifyDoubleTimeChanged();
    // IDs without a case, such as Honey, are passed over in silence.
    default:
        break;
    }
}

IntervalAction* flight(const Vec2& from, const Vec2& to, float time, float shrinkTime, float endScale) {
    const auto [first, second] = rewardCurve(from, to);
    // Spawn lasts as long as its longer part, so a shorter shrink doesn't cut the flight off.
    return spawn({sineIn(bezierTo(time, first, second, to)), scaleTo(shrinkTime, endScale)});
}

}

// Coins are notified without a sound here, while lives and other rewards end with the prop sound.
void landReward(Reward* reward) {
    if (!reward) return;
    UserData* user = DataManager::currentUser();
    if (reward->getID() == RewardID::Coin) {
        user->getCoinData()->finishDisplayRewardTemp(reward);
        return MainCoinItem::notifyCoinsChanged();
    }
    if (reward->isLives()) {
        user->getLivesData()->finishDisplayRewardTemp(reward);
        MainLivesItem::notifyLivesChanged();
    }
    if (reward->getID() == RewardID::UnlimitedMultiplier) MainPlayItem::notifyDoubleTimeChanged();
    SoundManager::playEffect(SoundEffect::Prop);
}

void countReward(Reward* reward) {
    const RewardID id = reward->getID();
    // A reward without a counter skips this and still reaches the notification.
    if (CounterData* counter = DataManager::currentUser()->getCounterData(id)) counter->finishDisplayRewardTemp(reward);
    notifyCounter(id);
}

void showAllRewards() {
    for (RewardID id : kCounters) {
        DataManager::currentUser()->getCounterData(id)->changeToDisplayReal();
        notifyCounter(id);
    }
}

void playCoinEffect() { SoundManager::playEffect(SoundEffect::Coin, false, true); }

// From (100, 200) to (300, 600) the control points are (300, 200) and (300, 400): the reward sets
// off sideways and comes in vertically.
std::pair<Vec2, Vec2> rewardCurve(const Vec2& from, const Vec2& to) {
    return {{to.x, from.y}, {to.x, (from.y + to.y) / 2}};
}

float rewardCurveLength(const Vec2& from, const Vec2& to) {
    const auto [first, second] = rewardCurve(from, to);
    return BezierUtil::getBezierLength(from, first, second, to);
}

void addRewardTail(Node* node, float scale) {
    ParticleSystem* tail = UIAnimationLoader::sharedInstance()->getPartcile(UIAnimationParticle::RewardStarsTail);
    // The tag lets `stopRewardTail` find the tail again among the node's children.
    if (put(node, tail, {}, {.z = -1, .scale = scale})) tail->setTag(kTailTag);
}

void addRewardStreak(const Node* node, const Vec2& to, float time) {
    Node* streak = lightTrail(kWideTrailPicture, kStreakWidth, kStreakTime);
    if (!streak) return;
    const auto [first, second] = rewardCurve(node->getPosition(), to);
    streak->setPosition(node->getPosition());
    // The streak is a sibling one step behind the node and runs the same curve with the same
    // easing, so for equal times the two stay together.
    node->getParent()->addChild(streak, node->getZOrder() - 1);
    // After arriving it waits for its trail to run out before it goes.
    streak->runAction(sequence({sineIn(bezierTo(time, first, second, to)), delay(kStreakTime), removeSelf()}));
}

void stopRewardTail(Node* node) {
    if (auto* tail = dynamic_cast<ParticleSystem*>(node->getChildByTag(kTailTag))) tail->stopSystem();
}

void showExplodeWhenCollected(Node* node, int z) {
    stopRewardTail(node);
    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    if (Armature* stars = loader->getArmature(UIAnimationID::RewardStarsExplode)) {
        // The stars hang on the parent, so they outlast the node, which the flights remove right
        // after the burst.
        stars->setPosition(node->getPosition());
        node->getParent()->addChild(stars, z);
        loader->playArmature(stars, "RewardStarsExplode", true, false);
    }
    SoundManager::playMatchVibration();
}

// Starts all flights in one go and gives the seconds until the last ends, at least 0.2 even for an
// empty list.
float RewardFlight::fly(Node* dialog, const RefVector<RewardNode>& nodes) const {
    float longest = kShortestFlight;
    float livesDelay = 0;
    for (RewardNode* node : nodes) {
        const Reward* reward = node->getReward();
        appear(node);
        // Streaks take the place of tails; otherwise a `tail` function, if set, replaces the
        // standard one.
        if (reward && !streaks) tail ? tail(node) : addRewardTail(node);
        node->hideNum(false);
        float time = 0;
        if (livesInTurn && reward && reward->isLives()) {
            // Lives start together but each takes 0.1 seconds longer, 0.8, 0.9, 1.0, so they
            // arrive one after another.
            time = flyAndLand(node, kFlightTime + livesDelay, kShrinkTime + livesDelay, counterScale() * kLivesScale);
            livesDelay += kLivesGap;
        } else if (fliesAsTrain(reward)) {
            time = flyCoins(dialog, node);
        } else {
            // `way` is a time, the curve's length over the speed: 900 at 1500 gives 0.6 seconds,
            // with the shrinking done after 0.4.
            const float way = rewardCurveLength(node->getPosition(), targetOf(node)) / speed;
            time = flyAndLand(node, way, way * 2 / 3, counterScale() * kOtherScale);
        }
        longest = std::max(longest, time);
    }
    return longest;
}

// Each node must carry a reward here, unlike in `fly`. Running actions are stopped first, so they
// can't pull against the flight. Medals fade where they stand and don't count in the time
// returned.
float RewardFlight::collect(Node* dialog, const RefVector<RewardNode>& nodes) const {
    RefVector<RewardNode> flying;
    for (RewardNode* node : nodes) {
        node->stopAllActions();
        putAheadOfTrain(node);
        if (node->getReward()->getID() == RewardID::Medal) {
            node->runAction(sequence({fadeOut(0.3f), removeSelf()}));
        } else {
            flying.append(node);
        }
    }
    return fly(dialog, flying);
}

void RewardFlight::putAheadOfTrain(RewardNode* node) const {
    // Level with the first piece of its train and above the rest, whose order falls to 1.
    if (fliesAsTrain(node->getReward())) node->setZOrder(extraCoins);
}

bool RewardFlight::fliesAsTrain(const Reward* reward) const {
    return reward && (reward->getID() == RewardID::Coin || (moneyAsTrain && reward->getID() == RewardID::Money));
}

void RewardFlight::appear(Node* node) const {
    if (fadeInTime <= 0) return;
    node->setOpacity(0);
    node->runAction(fadeIn(fadeInTime));
}

Vec2 homeTargetOf(const Reward* reward) {
    if (reward && reward->isLives()) return MainButtonTop::kWorldLivesItemPosition;
    if (reward && reward->getID() == RewardID::Coin) return MainButtonTop::kWorldCoinsItemPosition;
    return MainButtonBottom::kWorldPlayItemPosition;
}

// In the node's parent.
Vec2 RewardFlight::targetOf(const RewardNode* node) const {
    const Reward* reward = node->getReward();
    Vec2 world = homeTargetOf(reward);
    // `target` may decline with an empty value; the home position then holds.
    if (target) world = target(reward).value_or(world);
    return node->getParent()->toNode(world);
}

float RewardFlight::flyAndLand(RewardNode* node, float time, float shrinkTime, float endScale) const {
    if (streaks) addRewardStreak(node, targetOf(node), time);
    // `land` is copied into the action, which runs after this call has returned and so can't rely
    // on this object still being there.
    FiniteAction* landing = call([node, land = land] { land(node->getReward()); });
    FiniteAction* burst = call([node] { showExplodeWhenCollected(node); });
    node->runAction(sequence({flight(node->getPosition(), targetOf(node), time, shrinkTime, endScale),
                              burstsFirst ? burst : landing, burstsFirst ? landing : burst,
                              spawn({fadeOut(kVanishTime), scaleBy(kVanishTime, 0.5f)}), removeSelf()}));
    return time + kVanishTime;
}

float RewardFlight::counterScale() const { return scale.value_or(DeviceUtil::getMapButtonScaleForPad()); }

float RewardFlight::flyCoins(Node* dialog, RewardNode* node) const {
    const Vec2 to = targetOf(node);
    const float time = flyPieces(
        dialog, node, to, extraCoins, coinArrives ? coinArrives : [](Node*) { playCoinEffect(); });
    // The heap leaves 0.05 seconds late, together with the first piece.
    node->runAction(sequence(
        {delay(kCoinGap), flight(node->getPosition(), to, kFlightTime, kShrinkTime, counterScale() * kCoinScale),
         call([node, arrive = coinArrives] { arrive ? arrive(node) : showExplodeWhenCollected(node); }),
         removeSelf()}));
    if (node->getReward()->getID() == RewardID::Coin) SoundManager::playEffect(SoundEffect::CoinFly);
    return time;
}

float RewardFlight::flyPieces(Node* dialog, RewardNode* heap, const Vec2& to, int count,
                              const std::function<void(Node*)>& arrive) const {
    const bool isMoney = heap->getReward()->getID() == RewardID::Money;
    const Vec2 from = heap->getPosition();
    for (int i = 1; i <= count; ++i) {
        Sprite* piece = put(heap->getParent(), frame(isMoney ? "RewardsAlert/Icon31.png" : "RewardsAlert/Icon30.png"),
                            {}, {.z = count + 1 - i, .scale = heap->getScale()});
        piece->setPosition(from);
        appear(piece);
        // Only the first coin gets a tail, and only if the heap has none.
        if (i == 1 && !isMoney && !streaks && !heap->getChildByTag(kTailTag)) addRewardTail(piece);
        // Piece i leaves after i times 0.05 seconds, so the pieces form a train; `arrive` is
        // copied into each call.
        piece->runAction(
            sequence({delay(i * kCoinGap), flight(from, to, kFlightTime, kShrinkTime, counterScale() * kCoinScale),
                      call([=] { arrive(piece); }), removeSelf()}));
    }
    // The whole amount lands once, just before the first piece arrives at 0.85 seconds. The RefPtr
    // keeps the reward alive even if the heap has gone.
    runAfter(dialog, kFlightTime, [land = land, reward = RefPtr(heap->getReward())] { land(reward); });
    // The last piece sets the time: ten of them give 1.3 seconds.
    return count * kCoinGap + kFlightTime;
}
