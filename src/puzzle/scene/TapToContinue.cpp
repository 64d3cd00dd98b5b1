/*
 * Brings in a line of text with a light behind it, keeps both moving, and sends them off on leave.
 * The entrance plays once and hands over to keepPulsing, which starts the endless loops.
 */
#include "puzzle/scene/TapToContinue.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

namespace {
constexpr TextStyle kStyle{.size = 55, .outline = {{109, 49, 0}, 4.8f}};
constexpr float kRise = 30;
constexpr float kPulseScale = 1.06f;
constexpr float kPulseTime = 0.5f;

constexpr UISpineAnimationID kShow{499};
constexpr UISpineAnimationID kIdle{500};
constexpr UISpineAnimationID kHide{501};

FiniteAction* pulse() { return sequence({scaleTo(kPulseTime, kPulseScale), scaleTo(kPulseTime, 1)}); }
}

bool TapToContinue::init() {
    if (!Node::init()) return false;
    light = addSkeleton(this, BoardSkeletons::TapToAni, {});
    playOnce(light, kShow);

    label = put(this, text("Common.TapToContinue", kStyle), {0, -kRise}, {.scale = 0.9f});
    label->setOpacity(0);
    label->runAction(moveTo(0.33f, {}));
    // The first pulse fades the text in and the second follows at full opacity, so the loops begin
    // after two seconds. An endless action would never let a sequence finish, hence the callback.
    label->runAction(sequence({spawn({pulse(), fadeIn(kPulseTime)}), pulse(), call([this] { keepPulsing(); })}));
    return true;
}

void TapToContinue::keepPulsing() {
    playLoop(light, kIdle);
    label->runAction(repeatForever(pulse()));
}

void TapToContinue::leave() {
    if (light) light->setMix(light->getLastAnimationID(), kHide, 0.2f);
    playOnce(light, kHide);
    straighten(label);
    // The entrance may still be fading the text in when leave is called, so the way out starts
    // from full opacity.
    label->setOpacity(255);
    label->runAction(sequence({scaleTo(0.13f, 1.2f), spawn({scaleTo(0.24f, 0.5f), fadeOut(0.24f)})}));
}
