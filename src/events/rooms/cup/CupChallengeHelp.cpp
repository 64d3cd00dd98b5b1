/*
 * Lays out the help page that explains the cup in three captioned steps, and plays its entrance.
 * init makes the labels, the skeleton, the stamp and the captions; playEntrance relies on them and
 * sets them moving, each with its own delay. The skeleton, the captions and the stamp share one
 * pad scale, so a change to it has to reach all three.
 */
#include "events/rooms/cup/CupChallengeHelp.h"

#include "events/EventSkeletons.h"
#include "events/HelpStamp.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr UISpineAnimationID kHelp{69};
constexpr TextStyle kTitle = edged(Fit(134, (Cjk | Vi | De)(130)), {183, 91, 1}, 5, {3, -3}).colored({255, 239, 60});
constexpr Spot kTitleBelowTop{0, -146};
constexpr TextStyle kHint{.size = Fit(72, (Ru | De | Ja)(66), (Pt | Es | Vi)(70), Fr(68)),
                          .outline = {{156, 82, 9}, 4},
                          .shadow = {{0, 0, 0, 191}, {2, -2}}};
constexpr TextStyle kCaption =
    kHint.sized(Fit(68, (Ru | Pt | Es)(63), De(58), Fr(51), Ja(50), (Ko | Vi)(57), Tr(62), Id(61)));
constexpr TextStyle kTap{.size = 55, .color = {253, 243, 211}};

struct Step {
    const char* key;
    Vec2 at;
};
constexpr Step kSteps[] = {
    {"CupChallenge.Level", {-894.5f, -355}}, {"CupChallenge.Medal", {2, -355}}, {"CupChallenge.Rewards", {906, -355}}};

float padScale() { return DeviceUtil::getDailyBonusScaleForPad(); }

}

bool CupChallengeHelp::init() {
    if (!initOverlay({.shrinksAway = true})) return false;
    titleLabel = put(content, text("CupChallenge.Title", kTitle));
    hintLabel = put(content, text("CupChallenge.Hint", kHint), {0, 450});
    tapLabel = put(content, text("Common.TapToContinue", kTap), {0, -737});
    helpAnimation = putSkeleton(content, EventSkeletons::TreasureRoomHelpAni);
    if (helpAnimation) helpAnimation->setScale(padScale());
    stamp = put(content, helpStamp());
    // The place is scaled like the skeleton, so that a caption keeps its distance to the picture:
    // at a scale of 0.8, {906, -355} becomes {724.8, -284}.
    for (const Step& step : kSteps) captions.push_back(put(content, text(step.key, kCaption), step.at * padScale()));
    return true;
}

void CupChallengeHelp::playEntrance() {
    const Vec2 titleAt = pointIn(content, kTitleBelowTop, {.from = At::Top});
    // The title waits above its place and drops into it, landing after 0.15 + 0.3 = 0.45 seconds.
    titleLabel->setPosition(titleAt + fitted(0, 300));
    titleLabel->runAction(sequence({delay(0.15f), backOut(moveTo(0.3f, titleAt))}));
    fadeInAfter(hintLabel, 0.3f, 0.16f);
    fadeInAfter(tapLabel, 0.8f, 0.2f);
    playOnce(helpAnimation, kHelp);
    playStamp();

    dropInOneByOne(captions);
}

void CupChallengeHelp::playStamp() {
    const auto to = [this](float time, const Vec2& place, float scale, FiniteAction* more = nullptr) {
        return sineInOut(
            spawn({moveTo(time, pointIn(content, place * padScale())), scaleTo(time, scale * padScale()), more}));
    };
    // The stamp starts unseen and without width, swells to 1.4, dips to 0.9 and settles at 1,
    // which takes 0.23 + 0.37 + 0.26 = 0.86 seconds.
    shift(stamp, Vec2(-992, -48) * padScale());
    stamp->setScale(0, 1);
    stamp->setOpacity(0);
    stamp->runAction(sequence(
        {to(0.23f, {-859, -41}, 1.4f, fadeIn(0.23f)), to(0.37f, {-886, -51.5f}, 0.9f), to(0.26f, {-882, -48}, 1)}));
}
