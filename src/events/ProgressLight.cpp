/*
 * Sends up to three nodes along the same curve, each with its own ending, after which it removes
 * itself. Only the head reports the arrival.
 */
#include "events/ProgressLight.h"

#include "engine/base/Tell.h"
#include "engine/effects/ParticleSystem.h"
#include "ui/effects/MotionStreakEx.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kBend = 0.33f;
constexpr float kFadeTime = 0.9f;
constexpr float kTailTime = 0.6f, kTailSegment = 12, kTailWidth = 160;

}

// Both points lie at the height of the start. From (0, 0) to (300, 600) the bend is 99, which
// gives (99, 0) and (201, 0).
std::pair<Vec2, Vec2> ProgressLight::controlPoints() const {
    const Vec2 bend(kBend * (to.x - from.x), 0);
    return {from + bend, Vec2(to.x, from.y) - bend};
}

void ProgressLight::fly(Node* parent, float time) const {
    const auto send = [&](Node* node, FiniteAction* ending) {
        const auto [first, second] = controlPoints();
        node->setPosition(from);
        node->runAction(sequence({bezierTo(time, first, second, to), ending, removeSelf()}));
    };
    if (ParticleSystem* sparks = putParticles(parent, UIAnimationParticle::LuckySpinProgressLight, z)) {
        send(sparks, sequence({delay(kSparksLinger), call([sparks] { sparks->stopSystem(); }),
                               delay(sparksDieDown ? kFadeTime : 0)}));
    }
    if (auto* tail =
            MotionStreakEx::create(kTailTime, fitted(kTailSegment), fitted(kTailWidth), Color3::White, kTail)) {
        tail->setBlend(Blend::Additive);
        parent->addChild(tail, z);
        // The wait after the arrival outlasts the 0.6 seconds of the tail, so it can run out
        // before its node goes.
        send(tail, delay(kFadeTime));
    }
    Sprite* head = put(parent, picture(kHead), {}, {.z = z});
    head->setBlend(Blend::Additive);
    // The callback is copied, as the flight may outlive this struct.
    send(head, sequence({call([callback = arrives] { tell(callback); }), fadeOut(kFadeTime)}));
}
