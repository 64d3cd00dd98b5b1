/*
 * Builds the shared pieces of a reward's flight: the curve, the tail or streak behind it, and the
 * burst at its end. The tail is found again by its tag, so whoever ends it needs just the node.
 * Streaks and bursts are added to the node's parent, so the node must have one by then.
 */
#include "rewards/flights/FlightParts.h"

#include "app/sound/SoundManager.h"
#include "engine/armature/Armature.h"
#include "engine/effects/ParticleSystem.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/effects/LightTrail.h"
#include "ui/util/BezierUtil.h"
#include "ui/words/Words.h"

namespace {
constexpr int kTailTag = 100;
constexpr float kStreakWidth = 150;
constexpr float kStreakTime = 0.36f;
}

// From (100, 200) to (500, 1000) the control points are (500, 200) and (500, 600).
std::pair<Vec2, Vec2> rewardCurve(const Vec2& from, const Vec2& to) {
    return {{to.x, from.y}, {to.x, (from.y + to.y) / 2}};
}

float rewardCurveLength(const Vec2& from, const Vec2& to) {
    const auto [first, second] = rewardCurve(from, to);
    return BezierUtil::getBezierLength(from, first, second, to);
}

void addRewardTail(Node* node, float scale) {
    ParticleSystem* tail = UIAnimationLoader::sharedInstance()->getPartcile(UIAnimationParticle::RewardStarsTail);
    if (put(node, tail, {}, {.z = -1, .scale = scale})) tail->setTag(kTailTag);
}

void addRewardStreak(const Node* node, const Vec2& to, float time) {
    Node* streak = lightTrail(kWideTrailPicture, kStreakWidth, kStreakTime);
    if (!streak) return;
    const auto [first, second] = rewardCurve(node->getPosition(), to);
    streak->setPosition(node->getPosition());
    node->getParent()->addChild(streak, node->getZOrder() - 1);
    // The same curve and easing as a node's own flight keep the two together. The wait lets the
    // last of the streak fade before it is removed.
    streak->runAction(sequence({sineIn(bezierTo(time, first, second, to)), delay(kStreakTime), removeSelf()}));
}

void stopRewardTail(Node* node) {
    // A node without a tail, or with some other child under that tag, is left as it is.
    if (auto* tail = dynamic_cast<ParticleSystem*>(node->getChildByTag(kTailTag))) tail->stopSystem();
}

void showExplodeWhenCollected(Node* node, int z) {
    stopRewardTail(node);
    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    if (Armature* stars = loader->getArmature(UIAnimationID::RewardStarsExplode)) {
        stars->setPosition(node->getPosition());
        // The stars belong to the parent, because the flights remove the node right after this and
        // would take its children along.
        node->getParent()->addChild(stars, z);
        loader->playArmature(stars, "RewardStarsExplode", true, false);
    }
    SoundManager::playMatchVibration();
}
