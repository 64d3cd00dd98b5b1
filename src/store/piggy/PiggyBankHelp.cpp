/*
 * Builds and animates the overlay that explains the piggy bank. init puts the parts at their
 * resting places and keeps pointers to those that move; playEntrance then sets them back to a
 * hidden start and lets each run in on its own delay. The hint's amounts are read from the bank
 * while the overlay is built.
 */
#include "store/piggy/PiggyBankHelp.h"

#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "store/StoreSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/util/LocalizedFrame.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr UISpineAnimationID kShow{140};
constexpr float kStampScale = 0.94f;
constexpr TextStyle kTitle{.size = 118,
                           .gradient = {{255, 253, 57}, {255, 202, 20}},
                           .outline = {{213, 103, 15}, 5},
                           .shadow = {{213, 103, 15}, {0, -4}}};
constexpr Spot kTitleAt{4.5f,
                        Fit(132, Ru(136), Pt(159), (Es | De)(140), (It | Ja)(150), Fr(152), Vi(148), (Tr | Id)(156))};
constexpr TextStyle kHint{.size = Fit(57, Ru(47), (Pt | It)(52), (Es | Vi)(49), Chinese(54), (De | Ja)(50), Ko(55)),
                          .outline = {{125, 66, 9}, 5},
                          .wrap = Fit(1380, Ru(1260), (Pt | It)(1280), (Es | Vi)(1160), Chinese(1150), De(1330),
                                      Fr(1340), Ja(1200), Ko(1420))};
constexpr Spot kHintAt{7.5f, Fit(-38.5f, Ru(-42), Pt(-36.5f), Zh(-39), Ja(-37.5f), Id(-33))};

constexpr TextStyle kStep{.size = 57, .color = {255, 237, 33}, .outline = {{156, 82, 9}, 5}};
struct Step {
    const char* key;
    Vec2 at;
    float wait;
};
// The waits stagger the labels. A drop takes 0.6 s, so the last one rests at 0.9 + 0.6 = 1.5 s,
// the readyAfter given in init; longer waits call for a later readyAfter.
constexpr Step kSteps[] = {{"CrownHelp.StepGame", {7.5f, 286.5f}, 0.4f},
                           {"PiggyBank.Help.Save", {1089, -242}, 0.56f},
                           {"PiggyBank.Help.Buy", {0, -652}, 0.73f},
                           {"Common.Upgrade", {-1011, -340}, 0.9f}};

std::string hintText() {
    PiggyBankData* bank = DataManager::currentUser()->getPiggyBankData();
    // uiText gets the minimum first, and the maximum then goes into the text it returns, so the
    // nesting decides which number stands where.
    return StringUtil::replaceLocalizedStringNum(uiText("PiggyBank.Help.Hint", bank->getCurrentCollectMinNum()),
                                                 bank->getCurrentCollectMaxNum());
}

void dropIn(Node* label, const Step& step) {
    const Vec2 rest = pointIn(label->getParent(), step.at);
    label->setPosition(rest + fitted(0, 150));
    label->setScale(0);
    label->setOpacity(0);
    label->runAction(sequence(
        {delay(step.wait), sineInOut(spawn({moveTo(0.3f, rest + fitted(0, -10)), scaleTo(0.3f, 1.05f), fadeIn(0.3f)})),
         sineInOut(spawn({moveTo(0.3f, rest), scaleTo(0.3f, 1)}))}));
}

}

bool PiggyBankHelp::init() {
    if (!initOverlay({.readyAfter = 1.5f, .scale = DeviceUtil::getPlayOnScaleForPad()})) return false;
    helpAnimation = putSkeleton(content, StoreSkeletons::PiggyBankHelpAni);
    stamp = localizedFrame("Complete/Complete.png");
    // With the right edge as anchor, half the scaled width puts the middle at x = 1: a width of
    // 400 gives a right edge at 189 and a left one at -187.
    put(content, stamp, {1 + kStampScale * layoutWidth(stamp) / 2, 544.5f},
        {.anchor = At::Right, .scale = kStampScale});
    // Has to be read after put has placed the stamp, since throwStamp measures its path from here.
    stampRest = stamp->getPosition();
    titleLabel = put(content, text("PiggyBank.Help.Title", kTitle), kTitleAt);
    LabelExt* hint = put(content, literal("", kHint), kHintAt);
    StringUtil::setHighlightStringForLabel(hint, hintText(), Color3::White, {74, 196, 0});
    hintLabel = hint;
    for (const Step& step : kSteps) stepLabels.push_back(put(content, text(step.key, kStep), step.at));
    tapLabel = putTapHint(this, "Common.TapToContinue");
    return true;
}

void PiggyBankHelp::playEntrance() {
    playOnce(helpAnimation, kShow);
    throwStamp();
    for (Node* label : {titleLabel, hintLabel}) {
        label->setScale(0);
        label->runAction(sequence({delay(0.7f), sineInOut(scaleTo(0.23f, 1.3f)), sineInOut(scaleTo(0.2f, 1))}));
    }
    // stepLabels was filled in the order of kSteps, so one index fits both.
    for (std::size_t i = 0; i < stepLabels.size(); ++i) dropIn(stepLabels[i], kSteps[i]);
    fadeInAfter(tapLabel, 1, 0.3f);
}

void PiggyBankHelp::throwStamp() {
    const auto swing = [this](float time, const Vec2& to, float degrees) {
        return sineInOut(spawn({moveTo(time, stampRest + fitted(to)), rotateTo(time, degrees)}));
    };
    stamp->setScale(0, kStampScale / 2);
    stamp->setPosition(stampRest + fitted(-418, -12.5f));
    stamp->setRotation(-16.5f);
    stamp->setOpacity(0);
    // Three tracks run side by side. Scaling takes 0.26 + 0.14 + 0.36 + 0.34 = 1.1 s and the
    // swings 0.4 + 0.36 + 0.34 = 1.1 s, so the stretch in width begins just as the first swing
    // ends. Change the times of both together.
    stamp->runAction(spawn({
        sequence({sineInOut(scaleTo(0.26f, kStampScale)), delay(0.14f),
                  sineInOut(scaleTo(0.36f, 1.1f * kStampScale, kStampScale)), sineInOut(scaleTo(0.34f, kStampScale))}),
        sequence({swing(0.4f, {89, -3.3f}, 4), swing(0.36f, {-34.5f, 1.3f}, -2.3f), swing(0.34f, {}, 0)}),
        sineInOut(fadeIn(0.4f)),
    }));
}

// The tap hint hangs on the overlay, not on content, so it gets a fade of its own.
void PiggyBankHelp::playExit() { tapLabel->runAction(fadeOut(0.2f)); }
