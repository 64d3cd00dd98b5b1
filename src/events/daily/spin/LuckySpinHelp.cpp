/*
 * Builds a help overlay whose labels and skeleton animation are made once in init and set in
 * motion by playEntrance. The step labels get their places only in the entrance, just before they
 * drop in.
 */
#include "events/daily/spin/LuckySpinHelp.h"

#include "events/EventSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/actions/Slides.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The shadow lies two design units below.
constexpr TextStyle kTitle{.size = 143, .color = {251, 233, 0}, .shadow = {{248, 181, 0}, {0, -6.75f}}};
constexpr TextStyle kInfo{.size = 75, .color = {115, 225, 95}};
constexpr TextStyle kStep{.size = Fit(75, De(73), Ru(70), Fr(68))};
constexpr UISpineAnimationID kShow{13};

struct Step {
    const char* key;
    Vec2 at;
};
// One entry for each element of stepLabels, in the same order: the size of that array bounds both
// loops that index this table.
constexpr Step kSteps[] = {
    {"LuckySpin.Help.Step1", {-780, -415}},
    {"LuckySpin.Help.Step2", {0, -415}},
    {"LuckySpin.Help.Step3", {780, -415}},
};

}

bool LuckySpinHelp::init() {
    if (!initOverlay({.shrinksAway = true})) return false;
    titleLabel = put(content, text("LuckySpin.Title", kTitle), {0, -146}, {.from = At::Top});
    infoLabel = put(content, text("LuckySpin.Help.Info", kInfo), {0, -340}, {.from = At::Top});
    tapLabel = putTapHint(content, "Common.TapToContinue", {.color = {253, 243, 211}});
    animation =
        putSkeleton(content, EventSkeletons::LuckySpinHelpAni, {}, {.scale = DeviceUtil::getAlertScaleForPad() * 0.9f});
    for (std::size_t i = 0; i < stepLabels.size(); ++i) stepLabels[i] = put(content, text(kSteps[i].key, kStep));
    return true;
}

void LuckySpinHelp::playEntrance() {
    slideInFrom(titleLabel, {0, 300}, 0.3f, 0.15f);
    fadeInAfter(infoLabel, 0.3f, 0.16f);
    fadeInAfter(tapLabel, 0.8f, 0.2f);
    playOnce(animation, kShow);
    // Each place is multiplied by the alert scale, since the skeleton is scaled by it too; at 0.8,
    // say, the first step would stand at (-624, -332).
    for (std::size_t i = 0; i < stepLabels.size(); ++i)
        shift(stepLabels[i], kSteps[i].at * DeviceUtil::getAlertScaleForPad());
    dropInOneByOne(stepLabels);
}
