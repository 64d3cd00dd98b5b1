/*
 * Lays reward nodes out as a fan in front of a dialog and carries them through their time there.
 * They are added unseen, spread sends them from one common point to their places, bob sways them
 * there, and fly sends them off. Nodes and places are two lists matched by index, and the places
 * are filled by spread alone, so bob does nothing before it.
 */
#include "events/boxes/RewardFan.h"

#include "home/rewards/RewardFlight.h"
#include "ui/dialogs/Dialog.h"
#include "ui/rewards/RewardNode.h"
#include "ui/util/RandomUtil.h"
#include "ui/words/Words.h"

#include <cmath>
#include <numbers>

namespace {

// Shares of the window's height.
constexpr float kStart = 0.38f;
// The fan turns about this point: an upright reward ends at 0.1 + 0.7 = 0.8 of the height.
constexpr float kMiddle = 0.1f;
constexpr float kRadius = 0.7f;

constexpr float kBob = 10;
constexpr float kGap = 0.03f;

}

RewardFan::RewardFan() = default;
RewardFan::~RewardFan() = default;

void RewardFan::add(Node* container, Reward* reward) {
    RewardNode* node = put(container, RewardNode::create(reward));
    if (!node) return;
    node->hideNum(true);
    node->setOpacity(0);
    nodes.append(node);
}

float RewardFan::spread(float angle, float wait) {
    const Size window = fitted(layoutWindow());
    const int count = static_cast<int>(nodes.size());
    const std::vector<int> order = RandomUtil::getOutOfOrderIndexVector(count);
    const Vec2 middle(window.width / 2, kMiddle * window.height);
    float end = wait;
    places.clear();
    for (int i = 0; i < count; ++i) {
        // Centres the fan on the upright: three rewards 20 degrees apart lean by -20, 0 and 20,
        // two of them by -10 and 10.
        const float lean = angle * (order[i] - (count - 1) / 2.0f);
        const float radians = lean * std::numbers::pi_v<float> / 180;
        const Vec2 ray(std::sin(radians), std::cos(radians));
        const Vec2 outer = middle + ray * (kRadius * window.height);
        // Rest lies on the same ray, a little nearer the middle, so a reward overshoots and then
        // settles.
        places.push_back({outer, outer - ray * fitted(kBob)});

        RewardNode* node = nodes[i];
        node->setPosition(middle.x, kStart * window.height);
        node->setScale(0.3f);
        node->setRotation(lean);
        FiniteAction* showAmount = call([node] { node->showNum(false); });
        IntervalAction* way = sequence({
            delay(wait + i * kGap),
            sineOut(spawn({moveTo(0.23f, outer), scaleTo(0.23f, 1), fadeIn(0.05f), showAmount})),
            sineInOut(moveTo(0.26f, places.back().rest)),
        });
        node->runAction(way);
        // Each way starts kGap later than the one before, so the last is the longest. Three
        // rewards with no wait take 0.06 + 0.23 + 0.26 = 0.55 seconds; with no rewards the answer
        // is the wait itself.
        end = way->getDuration();
    }
    return end;
}

void RewardFan::bob(Dialog* dialog) const {
    for (std::size_t i = 0; i < places.size(); ++i) {
        runAfter(dialog, 0.16f * i, [dialog, node = nodes[i], place = places[i]] {
            if (dialog->isMoving()) return;
            node->runAction(
                repeatForever(sequence({sineInOut(moveTo(0.83f, place.outer)), sineInOut(moveTo(0.83f, place.rest))})));
        });
    }
}

// Medals have no counter on the home screen.
float RewardFan::fly(Dialog* dialog, const RewardFlight& flight) const {
    RefVector<RewardNode> flying;
    for (RewardNode* node : nodes) {
        // The bobbing repeats forever and would pull against the flight.
        node->stopAllActions();
        if (node->getReward()->getID() == RewardID::Medal) {
            node->runAction(sequence({fadeOut(0.3f), removeSelf()}));
        } else {
            flying.append(node);
        }
    }
    return flight.fly(dialog, flying);
}
