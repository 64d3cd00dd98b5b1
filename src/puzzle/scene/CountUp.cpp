/*
 * Runs the count as a chain of actions on the label: each run shows one number and queues the next
 * run behind its key frames, until the last number calls done.
 */
#include "puzzle/scene/CountUp.h"

#include "engine/actions/Actions.h"
#include "framework/presentation/QNLabelSpriteFrame.h"
#include "puzzle/model/BoardSkeletons.h"
#include "ui/actions/KeyFrames.h"
#include "ui/animation/Figures.h"

namespace {
constexpr UISpineAnimationID kLightLarge{419};
constexpr UISpineAnimationID kLightSmall{420};

constexpr KeyFrame kStep[] = {{.time = 0.1f, .scale = 1.5f}, {.time = 0.13f, .scale = 1}, {.time = 0.07f}};
constexpr KeyFrame kLastStep[] = {
    {.time = 0.17f, .scale = 2},    {.time = 0.16f, .scale = 0.9f}, {.time = 0.2f, .scale = 1.3f},
    {.time = 0.2f, .scale = 0.95f}, {.time = 0.2f, .scale = 1.1f},  {.time = 0.2f, .scale = 1},
};
}

CountUp::CountUp() = default;
CountUp::~CountUp() = default;

bool CountUp::showLight(quarn2d::QNLabelSpriteFrame* label, int zOrder) {
    return showSkeleton(light, label->getParent(), BoardSkeletons::PlayOnMovesAni, label->getPosition(), zOrder);
}

void CountUp::run(quarn2d::QNLabelSpriteFrame* label, int from, int to, std::function<void()> done) {
    label->setString(std::to_string(from));
    label->setScale(1);
    // From 3 to 5, the numbers 3 and 4 take the short step and 5 the long one. A start at or above
    // the end is shown once and finishes.
    if (from >= to) {
        playOnce(light, kLightLarge);
        label->runAction(sequence({keyFrames(kLastStep), call(std::move(done))}));
    } else {
        playOnce(light, kLightSmall);
        // The action holds this, so the CountUp has to live until the label's chain has ended or
        // been stopped.
        label->runAction(sequence({keyFrames(kStep), call([=, this] { run(label, from + 1, to, done); })}));
    }
}
