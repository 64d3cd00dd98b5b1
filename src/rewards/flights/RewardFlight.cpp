/*
 * Flies rewards from a dialog to the places where they count, then lands them. collectRewards
 * sorts out what doesn't fly and passes the rest to flyRewards, which picks a target for each
 * reward and sends it alone or as a train of coins. Each flight carries a landing callback that
 * hits the target, books the reward and tells the caller. The longest flight time is returned, so
 * that a dialog can wait for it. flyHeap uses the train's pieces without the heap's own picture.
 */
#include "rewards/flights/RewardFlight.h"

#include "app/sound/SoundManager.h"
#include "rewards/Landing.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/flights/FlightParts.h"
#include "rewards/nodes/RewardNode.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {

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

using Landing = std::function<void(Reward*)>;

// Pause doubles as the answer for a reward that has no button of its own, which isHeard relies on.
Place levelButtonOf(const Reward* reward) {
    switch (Reward::getPropID(reward->getID())) {
    case PropID::Hammer:
        return Place::Hammer;
    case PropID::HammerCross:
        return Place::HammerCross;
    case PropID::HammerColor:
        return Place::HammerColor;
    default:
        return Place::Pause;
    }
}

Place landingOf(const Reward* reward, const RewardFlight& look) {
    const bool isCounted = reward && std::ranges::count(look.counted, reward->getID()) > 0;
    const Place place = isCounted ? countingPlace(reward) : landingPlace(reward);
    // Level buttons are used just while the pause button is in the scene. A reward bound for the
    // coin counter keeps that target even then.
    const bool inLevel = look.toLevelButtons && isInScene(Place::Pause);
    return inLevel && place != Place::Coins ? levelButtonOf(reward) : place;
}

bool fliesAsTrain(const Reward* reward, const RewardFlight& look) {
    return reward && (reward->getID() == RewardID::Coin || (look.moneyAsTrain && reward->getID() == RewardID::Money));
}

bool isHeard(const Reward* reward, const RewardFlight& look) {
    // Quiet still lets lives, trains and hammers bound for a level button be heard. The reward
    // must not be null here; the landing callback checks that first.
    return !look.quiet || reward->isLives() || fliesAsTrain(reward, look) ||
           (look.toLevelButtons && levelButtonOf(reward) != Place::Pause);
}

float counterScale(const RewardFlight& look) { return look.keepsSize ? 1 : DeviceUtil::getMapButtonScaleForPad(); }

void appear(Node* node, const RewardFlight& look) {
    // Without a fade the node's opacity stays untouched.
    if (look.fadeInTime <= 0) return;
    node->setOpacity(0);
    node->runAction(fadeIn(look.fadeInTime));
}

FiniteAction* flight(const Vec2& from, const Vec2& to, float time, float shrinkTime, float endScale) {
    const auto [first, second] = rewardCurve(from, to);
    // The shrink may end before the flight does, and the node then keeps its final size for the
    // rest of the way.
    return spawn({sineIn(bezierTo(time, first, second, to)), scaleTo(shrinkTime, endScale)});
}

float flyAlone(RewardNode* node, const Vec2& to, float time, float shrinkTime, float endScale, const RewardFlight& look,
               const Landing& land) {
    const Reward* reward = node->getReward();
    // A merge item gets a streak whatever the look says. A node without a reward gets a streak if
    // the look asks for it, and otherwise nothing.
    if (look.streaks || (reward && reward->getID() == RewardID::MergeItem)) {
        addRewardStreak(node, to, time);
    } else if (reward) {
        addRewardTail(node);
    }
    FiniteAction* landing = call([node, land] { land(node->getReward()); });
    FiniteAction* burst = call([node] { showExplodeWhenCollected(node); });
    // Landing and burst both come before the node removes itself, as both still need it;
    // burstsFirst just swaps the two.
    node->runAction(sequence({flight(node->getPosition(), to, time, shrinkTime, endScale),
                              look.burstsFirst ? burst : landing, look.burstsFirst ? landing : burst,
                              spawn({fadeOut(kVanishTime), scaleBy(kVanishTime, 0.5f)}), removeSelf()}));
    return time + kVanishTime;
}

float flyPieces(Node* dialog, RewardNode* heap, const Vec2& to, int count, bool tail, const RewardFlight& look,
                const std::function<void(Node*)>& arrive, const Landing& land) {
    // The heap must hold a reward, as it decides the picture and is landed below.
    const bool isMoney = heap->getReward()->getID() == RewardID::Money;
    const Vec2 from = heap->getPosition();
    for (int i = 1; i <= count; ++i) {
        // The first piece gets the highest z order, so the later ones lie behind it. They share
        // the heap's parent, which lets them start from its position as it is.
        Sprite* piece = put(heap->getParent(), frame(isMoney ? "RewardsAlert/Icon31.png" : "RewardsAlert/Icon30.png"),
                            {}, {.z = count + 1 - i, .scale = heap->getScale()});
        piece->setPosition(from);
        appear(piece, look);
        if (i == 1 && tail) addRewardTail(piece);
        piece->runAction(
            sequence({delay(i * kCoinGap), flight(from, to, kFlightTime, kShrinkTime, counterScale(look) * kCoinScale),
                      call([=] { arrive(piece); }), removeSelf()}));
    }
    // The reward lands once for the whole heap, not once a piece, and just before the first piece
    // arrives at 0.85 seconds. The pointer is held because the node may be gone by then.
    runAfter(dialog, kFlightTime, [land, reward = RefPtr(heap->getReward())] { land(reward); });
    // Ten pieces give 10 * 0.05 + 0.8 = 1.3 seconds.
    return count * kCoinGap + kFlightTime;
}

// The reward's own picture flies ahead.
float flyTrain(Node* dialog, RewardNode* node, const Vec2& to, const RewardFlight& look, const Landing& land) {
    // Streaks change what a landing coin does: with them each one bounces the counter and bursts,
    // without them the followers just play the coin effect and the picture alone bursts.
    const bool bursts = look.streaks;
    const auto arrive = [bursts](Node* coin) {
        playCoinEffect();
        if (!bursts) return;
        MainCoinItem::notifyCoinsReceived();
        showExplodeWhenCollected(coin);
    };
    if (!look.streaks) addRewardTail(node);
    const float time = flyPieces(dialog, node, to, look.train, false, look, arrive, land);
    // Waits one gap like the first piece, so the two travel together.
    node->runAction(sequence(
        {delay(kCoinGap), flight(node->getPosition(), to, kFlightTime, kShrinkTime, counterScale(look) * kCoinScale),
         call([=] { bursts ? arrive(node) : showExplodeWhenCollected(node); }), removeSelf()}));
    if (node->getReward()->getID() == RewardID::Coin) SoundManager::playEffect(SoundEffect::CoinFly);
    return time;
}

}

float flyRewards(Node* dialog, const RefVector<RewardNode>& nodes, const RewardFlight& look, const Landing& landed) {
    // The least answer, also for an empty list, is 0.2 seconds.
    float longest = kShortestFlight;
    float livesDelay = 0;
    for (RewardNode* node : nodes) {
        const Reward* reward = node->getReward();
        const Place place = landingOf(reward, look);
        const Vec2 to = node->getParent()->toNode(placeOf(place));
        // The look and the callback are copied, since landings happen after this function has
        // returned.
        const auto land = [look, landed, place](Reward* landing) {
            hitPlace(place);
            // A null reward still hits the place and reaches the caller's callback, but there is
            // nothing to book.
            if (landing) isHeard(landing, look) ? landReward(landing) : countReward(landing);
            if (landed) landed(landing);
        };
        appear(node, look);
        node->hideNum(false);
        float time = 0;
        if (fliesAsTrain(reward, look)) {
            time = flyTrain(dialog, node, to, look, land);
        } else if (reward && reward->isLives() && place != Place::Play) {
            // All lives start together but each takes 0.1 seconds longer than the last, so they
            // arrive one by one after 0.8, 0.9 and 1 second. Those bound for the play button fly
            // like other rewards instead.
            time = flyAlone(node, to, kFlightTime + livesDelay, kShrinkTime + livesDelay,
                            counterScale(look) * kLivesScale, look, land);
            livesDelay += kLivesGap;
        } else {
            // The time follows from the distance, so near rewards land sooner. A flight of 0.9
            // seconds shrinks within the first 0.6.
            const float way = rewardCurveLength(node->getPosition(), to) / look.speed;
            time = flyAlone(node, to, way, way * 2 / 3, counterScale(look) * kOtherScale, look, land);
        }
        longest = std::max(longest, time);
    }
    return longest;
}

float collectRewards(Node* dialog, const RefVector<RewardNode>& nodes, const RewardFlight& look) {
    RefVector<RewardNode> flying;
    for (RewardNode* node : nodes) {
        // Ends movements such as the fan's endless sway, which would pull against the flight.
        node->stopAllActions();
        // Matches the z order of the train's first piece, so that the other pieces lie below the
        // picture.
        if (fliesAsTrain(node->getReward(), look)) node->setZOrder(look.train);
        // Medals fade where they are and never reach a landing, so they are not booked here, and
        // their 0.3 seconds don't count in the answer. Unlike in flyRewards, each node must have a
        // reward.
        if (node->getReward()->getID() == RewardID::Medal) {
            node->runAction(sequence({fadeOut(0.3f), removeSelf()}));
        } else {
            flying.append(node);
        }
    }
    return flyRewards(dialog, flying, look);
}

float flyHeap(Node* dialog, RewardNode* heap, const Vec2& to, int pieces, const std::function<void(Node*)>& arrive) {
    const bool isMoney = heap->getReward()->getID() == RewardID::Money;
    // Just the pieces fly; the heap stays for the caller to remove. Its reward goes to
    // countReward, and the first piece has a tail unless it is money.
    return flyPieces(dialog, heap, to, pieces, !isMoney, kFromDialog, arrive, countReward);
}
