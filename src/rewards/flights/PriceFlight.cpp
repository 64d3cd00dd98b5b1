/*
 * Flies the pieces of a price one by one from a counter to a slot, each with its own light trail.
 * start works out one curve and one duration for all of them and queues every launch at once,
 * spaced by delays. The caller's callbacks run per piece as it leaves and lands, and the answer
 * says when the last piece has vanished.
 */
#include "rewards/flights/PriceFlight.h"

#include "app/sound/SoundManager.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/effects/LightTrail.h"
#include "ui/util/BezierUtil.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

// Design units a second.
constexpr float kSpeed = 480;
constexpr float kShortestTime = 0.6f, kLongestTime = 1;

// A slot this far to the left of the counter is approached from above, a nearer one in a bow to the left.
constexpr float kFarLeft = 300;
constexpr float kOvershoot = 100;
constexpr float kWidestBow = 600;

constexpr float kInterval = 0.2f;
constexpr float kVanishTime = 0.2f;
constexpr float kTrailTime = 0.36f, kTrailWidth = 150;

// Where fitted changes nothing, (900, 1200) to (400, 600) is far and gives (400, 1200) and (300,
// 800). From (500, 1000) to (400, 600) is near: the bow is 400, which gives (100, 1000) and (100,
// 600).
std::pair<Vec2, Vec2> controlPoints(const Vec2& from, const Vec2& to) {
    if (from.x - to.x >= fitted(kFarLeft))
        return {{to.x, from.y}, {to.x - fitted(kOvershoot), to.y + (from.y - to.y) / 3}};
    const float bow = std::min(from.y - to.y, fitted(kWidestBow));
    return {{from.x - bow, from.y}, {from.x - bow, to.y}};
}

void burst(Node* layer, const Vec2& at) {
    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    if (Armature* stars = loader->getArmature(UIAnimationID::RewardStarsExplode)) {
        stars->setPosition(at);
        layer->addChild(stars);
        loader->playArmature(stars, "RewardStarsExplode", true, false);
    }
    SoundManager::playEffect(SoundEffect::Prop);
    SoundManager::playMatchVibration();
}

}

float roomFlightTime(const Vec2& from, const Vec2& control1, const Vec2& control2, const Vec2& to) {
    // Lengths under 288 take the shortest time of 0.6 seconds, and those over 480 the longest of 1
    // second.
    return std::clamp(BezierUtil::getBezierLength(from, control1, control2, to) / kSpeed, kShortestTime, kLongestTime);
}

float PriceFlight::start(Node* layer) const {
    const auto controls = controlPoints(from, to);
    const float time = roomFlightTime(from, controls.first, controls.second, to);
    const auto launch = [&](Node* node, int zOrder, int index, FiniteAction* before, FiniteAction* after) {
        node->setPosition(from);
        // Hidden until its turn, or all the pieces would lie waiting on the counter.
        node->setVisible(false);
        layer->addChild(node, zOrder);
        node->runAction(sequence({delay(index * kInterval), show(), before,
                                  bezierTo(time, controls.first, controls.second, to), after, removeSelf()}));
    };
    // Both callbacks hold a copy of the whole flight, since they run after start has returned and
    // this object may be gone. Either function may be empty, which is checked before the call.
    const auto leave = [flight = *this] {
        if (flight.leaves) flight.leaves();
        SoundManager::playEffect(SoundEffect::CrownUse);
    };
    const auto land = [flight = *this, layer] {
        burst(layer, flight.to);
        if (flight.lands) flight.lands();
    };

    for (int i = 0; i < count; ++i) {
        // The member hides the function of the same name, hence the global scope.
        Sprite* piece = ::frame(frame);
        piece->setScale(DeviceUtil::getMapButtonScaleForPad());
        launch(piece, z + 1, i, call(leave),
               sequence({call(land), spawn({fadeOut(kVanishTime), scaleTo(kVanishTime, 0.5f)})}));

        // The trail shares the piece's delay and curve but lies one layer below, and lingers after
        // landing so that its light can fade.
        if (Node* trail = lightTrail(kWideTrailPicture, kTrailWidth, kTrailTime))
            launch(trail, z, i, nullptr, delay(kTrailTime));
    }
    // Three pieces with a time of 0.8 give 2 * 0.2 + 0.8 + 0.2 = 1.4 seconds.
    return count > 0 ? (count - 1) * kInterval + time + kVanishTime : 0;
}
