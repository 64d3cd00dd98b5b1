/*
 * Builds and moves the help page that the currency pages fill in. A subclass hands its Page to
 * initPage() from init(), which places each part at its resting position and keeps pointers to
 * them. playEntrance() then moves the parts in from elsewhere to those positions, with staggered
 * delays. A tap closes the page, calls the home bar back and fades everything out.
 */
#include "home/help/CurrencyHelpAlert.h"

#include "events/HelpStamp.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .shadow = 0.9f * 220 / 255,
                       .silent = true,
                       .ownEntrance = {.time = 1.2f, .shadowTime = 0.5f},
                       .ownExit = {.time = 0.4f}};
constexpr TextStyle kLine{.size = 68, .outline = {{156, 82, 9}, 6}};
constexpr Fit kStepRaise(0, Cjk(-8));
// One delay for each of the page's three steps; a fourth step would need a fourth number.
constexpr float kStepDelays[] = {0.4f, 0.6f, 0.7f};
constexpr TextStyle kGo{.size = Fit(145, Ja(115), Ko(142), Th(158)),
                        .gradient = {{255, 252, 89}, {255, 249, 46}},
                        .outline = {{204, 73, 21}, 8},
                        .shadow = {{204, 73, 21}, {0, -3}}};
constexpr Spot kGoShift{Fit(34, Zh(77), Zht(60), Ja(55)), Fit(0, (Zht | Ja)(-7))};
constexpr TapHint kTapHint{.size = 70, .y = 100, .color = {253, 243, 211}};

// Starts 50 to the left of and 260 below the resting place. The scaling and the moves run side by
// side and both last 1.1 seconds, so they settle together.
void bounceIn(Node* node) {
    const Vec2 rest = node->getPosition();
    node->setScale(0);
    node->setOpacity(0);
    node->setPosition(rest + fitted(-50, -260));
    node->runAction(sequence({scaleTo(0.23f, 1.1f), scaleTo(0.24f, 0.82f), scaleTo(0.3f, 1.1f), scaleTo(0.33f, 1)}));
    node->runAction(sequence({spawn({moveTo(0.4f, rest + fitted(0, 20)), rotateTo(0.4f, -5), fadeIn(0.4f)}),
                              spawn({moveTo(0.37f, rest + fitted(0, -20)), rotateTo(0.37f, 3)}),
                              spawn({moveTo(0.33f, rest), rotateTo(0.33f, 0)})}));
}

// Hides the node at once, then after the wait lets it fall from 150 above, pass the resting place
// by 10 and come back.
void dropIn(Node* node, float wait) {
    const Vec2 rest = node->getPosition();
    node->setScale(0);
    node->setOpacity(0);
    node->setPosition(rest + fitted(0, 150));
    node->runAction(
        sequence({delay(wait), spawn({fadeIn(0.3f), moveTo(0.3f, rest + fitted(0, -10)), scaleTo(0.3f, 1.05f)}),
                  spawn({moveTo(0.3f, rest), scaleTo(0.3f, 1)})}));
}

}

bool CurrencyHelpAlert::initPage(const Page& page) {
    resources.load({.sheets = {"Common/Complete"}, .spines = {page.illustration}});
    if (!initFrame(kFrame)) return false;
    // Lets the fade in playExit() reach the children as well.
    setOpacityCascading(true);
    entrance = page.entrance;
    helpAnimation = putSkeleton(container, page.illustration);
    // A container scaled down pushes the title higher: at 0.8 it stands at 730 instead of 700.
    if (page.title) titleLabel = put(container, text(page.title, kLine), {0, 700 + 150 * (1 - alertContainerScale())});

    Sprite* complete = helpStamp();
    // Anchored by its right edge yet centred on x = 12: a width of 400 puts that edge at 212 and
    // the left one at -188.
    pictureSprite = put(container, complete, {12 + layoutWidth(complete) / 2, page.pictureY}, {.anchor = At::Right});
    for (const auto& [key, at] : page.steps)
        stepLabels.push_back(put(container, text(key, kLine), {at.x, at.y + kStepRaise.get()}));
    goLabel = put(container, text("CrownHelp.Go", kGo.wrapped(layoutWindow().width)),
                  {kGoShift.x, page.goY + kGoShift.y.get()});
    tapLabel = putTapHint(this, "Common.TapToContinue", kTapHint);
    return true;
}

void CurrencyHelpAlert::playEntrance() {
    playOnce(helpAnimation, entrance);
    bounceIn(pictureSprite);
    for (std::size_t i = 0; i < stepLabels.size(); ++i) dropIn(stepLabels[i], kStepDelays[i]);
    if (titleLabel) fadeInAfter(titleLabel, 0.6f, 0.5f);
    popInAfter(goLabel, 0.7f, 1.3f, 0.23f, 0.37f);
    fadeInAfter(tapLabel, 0.8f, 0.5f);
}

void CurrencyHelpAlert::dismiss(Animation style) {
    // A tap while the page is moving neither closes it nor calls the bar.
    if (isMoving()) return;
    HomeBar::notifyShowItems();
    Dialog::dismiss(style);
}

// Takes its time from the frame, so the fade lasts exactly as long as the exit declared there.
void CurrencyHelpAlert::playExit() { runAction(fadeOut(kFrame.ownExit.time)); }
