/*
 * Lays out a help page from a Page table and moves it in and out by itself, as the frame's own
 * animation is off. initPage() has to succeed before either motion runs, since it makes the labels
 * they act on. The title, the steps and the tap hint come in on separate delays, while the exit
 * fades the container and the hint together.
 */
#include "merge/dialogs/help/MergeHelpAlert.h"

#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getPlayOnScaleForPad,
                       .block = Frame::kNoBlock,
                       .animation = Dialog::Animation::None,
                       .silent = true,
                       .ownExit = {.time = 0.42f, .shadowTime = 0.2f, .shadowDelay = 0.2f, .announced = false}};
constexpr TextStyle kTitle{.size = 129,
                           .gradient = {{255, 253, 74}, {255, 210, 9}},
                           .outline = {{198, 98, 0}, 5},
                           .shadow = {{198, 98, 0}, {0, -2}}};
constexpr Spot kTitleAt{0, 601};
constexpr float kTitleMargins = 80;
constexpr TextStyle kStep{.outline = {{156, 82, 9}, 5}};
constexpr float kStepTop = -330;

// A text falls from above a little too far, fading in, and rises to its place.
struct Drop {
    float height, dip;
    float fallTime, fadeTime, riseTime;
};
constexpr Drop kTitleDrop{344, 26, 0.2f, 0.05f, 0.2f};
constexpr Drop kStepDrop{44, 20, 0.234f, 0.234f, 0.266f};
constexpr float kTitleDelay = 0.1f;
// The last step comes to rest at 1.067 + 0.234 + 0.266 = 1.567 seconds, after the tap hint is up.
constexpr float kStepDelays[MergeHelpAlert::kSteps] = {0.233f, 0.7f, 1.067f};

// The label has to stand in its final place already, as that is read here as the goal. The title
// starts 344 above it, is 26 below it after 0.1 + 0.2 seconds, and rests at 0.5.
void dropIn(Node* label, float wait, const Drop& drop) {
    const Vec2 rest = label->getPosition();
    // Without this the label would be seen hanging above its place during the wait.
    label->setOpacity(0);
    label->setPosition(rest + fitted(0, drop.height));
    label->runAction(sequence({
        delay(wait),
        spawn({sineInOut(moveTo(drop.fallTime, rest - fitted(0, drop.dip))), fadeIn(drop.fadeTime)}),
        sineInOut(moveTo(drop.riseTime, rest)),
    }));
}

}

bool MergeHelpAlert::initPage(const Page& page) {
    resources.load({.spines = {page.illustration}});
    if (!initFrame(kFrame)) return false;
    entrance = page.entrance;
    illustration = putSkeleton(container, page.illustration);
    // A title wraps only at twice the window's width, and is then shrunk to the window less the
    // margins.
    titleLabel = put(container, text(page.title, kTitle.wrapped(2 * layoutWindow().width)), kTitleAt);
    shrinkTo(titleLabel, layoutWindow().width - kTitleMargins);
    for (int i = 0; i < kSteps; ++i) {
        const Step& step = page.steps[i];
        stepLabels[i] = put(container, text(step.key, kStep.sized(step.size).wrapped(step.wrap)), {step.x, kStepTop},
                            {.anchor = At::Top});
    }
    tapLabel = putTapHint(this, "Common.TapToContinue");
    return true;
}

void MergeHelpAlert::playEntrance() {
    playOnce(illustration, entrance);
    dropIn(titleLabel, kTitleDelay, kTitleDrop);
    for (int i = 0; i < kSteps; ++i) dropIn(stepLabels[i], kStepDelays[i], kStepDrop);
    fadeInAfter(tapLabel, 0.8f, 0.2f);
}

void MergeHelpAlert::playExit() {
    container->stopAllActions();
    fadeOutAfter(container, 0.02f, 0.2f);
    // The hint hangs on the dialog, not on the container, and so needs its own fade. Its entrance
    // is stopped first, or after an early tap it would still light up at 0.8 seconds.
    tapLabel->stopAllActions();
    tapLabel->runAction(fadeTo(0.2f, 0));
}
