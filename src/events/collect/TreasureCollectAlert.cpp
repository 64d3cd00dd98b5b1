/*
 * Builds the introduction around a frame, with a progress bar, a countdown and a play button, and
 * stands two figures at the lower edge of the window. The figures are children of the dialog and
 * not of its container, so they are scaled and moved separately. addFigure records where each one
 * stands and where it hides, and playEntrance and playExit move them between these two places.
 * Both ways out, the play button and close, end the dialog, but only the first calls playCallback.
 */
#include "events/collect/TreasureCollectAlert.h"

#include "data/events/collect/TreasureCollect.h"
#include "engine/base/Tell.h"
#include "events/collect/GrandPrizeNode.h"
#include "events/collect/MysteryProgressItem.h"
#include "ui/actions/Slides.h"
#include "ui/time/CountdownType.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG12.webp", {-0.5f, -26.5f}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -10, .extra = 60}};

struct Kind {
    const char* art;
    const char* girl;
    // Russian titles, for example, are set at 90 instead of 95.
    Fit titleSize;
};
constexpr Kind kGems{"TreasureCollectAlert/GlintBG.png", "TreasureCollectAlert/GlintGirl.png", Fit(95, Ru(90))};
constexpr Kind kFireworks{"TreasureCollectAlert/FireworkBG.png", "TreasureCollectAlert/FireworkGirl.png",
                          Fit(95, (Ru | Vi)(90), De(92))};

constexpr TextStyle kTitle = edged(0, {134, 0, 126}, 5, {4, -4}).colored({255, 229, 50});
constexpr Spot kTitleAt{0, Fit(615, (Zh | Ko)(621), Vi(612))};
constexpr TextStyle kHint{.size = Fit(62, Ru(56), (Pt | De | Tr | Ja)(59), (Es | Fr)(60), Vi(54), Id(52)),
                          .color = {213, 114, 61},
                          .shadow = {Color4::White, {2, -2}}};
constexpr Button kClose{.picture = "Alert/AlertBG/Close0.webp", .box = kCloseBox, .at = {730, 498.5f}};
constexpr Button kPlay{.picture = "Alert/AlertBG/Button2.webp",
                       .at = {-3.5f, -580.5f},
                       .key = "Common.Button.PlayMin",
                       .style = edged(Fit(115, Zh(100), (Zht | Ko | Ja)(102), Vi(105)), {0, 145, 0}, 5, {4, -4}),
                       .captionAt = {0, Fit(15, (Pt | Es)(17), (Zht | Ja)(6), Vi(9))}};
// Added to the girl's width, so that a hidden figure is a little further away than its own width.
constexpr float kHidesBeyond = 19;

}

bool TreasureCollectAlert::init() {
    resources.load(
        {.sheets = {"Alert/TreasureCollectAlert/TreasureCollectAlert", "Alert/TreasureCollectAlert/GrandPrize"}});
    if (!initFrame(kFrame)) return false;
    // Comes before the look is chosen and before the progress and the countdown are built, so that
    // they all see the event after the check.
    event()->checkOpen();
    const Kind& kind = isOfGems() ? kGems : kFireworks;

    put(container, frame(kind.art), {0, 126});
    put(container, frame("TreasureCollectAlert/TitleBG.png"), {0, 558});
    put(container, text(getTitleKey(), kTitle.sized(kind.titleSize)), kTitleAt);
    addCloseButton(kClose);
    addProgress(MysteryProgressItemType::Event, {0, 356});
    addCountdown(CountdownType::Event, {0, -246});
    put(container, text("TreasureMystery.Hint", kHint), {0, -377});
    addButton(kPlay, [this] { playAction(); });

    // Both distances depend on the shape of the screen and are counted from its middle. They are
    // given unscaled; addFigure applies the scale.
    const float girlAt =
        byShape({{R1620x2880, 1050}, {R1620x2160, 990}, {R1620x3240, 1040}, {R1620x3506, 1070}, {R1620x3888, 1120}});
    const float prizeAt =
        byShape({{R1620x2880, 1000}, {R1620x2160, 990}, {R1620x3240, 1020}, {R1620x3506, 1050}, {R1620x3888, 1100}});
    Sprite* girl = frame(kind.girl);
    // One way serves both figures: the prize leaves by it to the right and the girl, with the sign
    // turned, to the left.
    const float way = layoutWidth(girl) + kHidesBeyond;
    figures = {addFigure(GrandPrizeNode::create(), prizeAt, way), addFigure(girl, -girlAt, -way)};
    return true;
}

TreasureCollectAlert::Figure TreasureCollectAlert::addFigure(Node* node, float distance, float hiddenBy) {
    // The container's scale applies to the distance as well as to the figure, so that it keeps its
    // place beside the frame when the dialog is made smaller.
    const float scale = alertContainerScale();
    addTouchBlock(put(this, node, {distance * scale, 0}, {.from = At::Bottom, .anchor = At::Bottom, .scale = scale}));
    // The place is read back from the node after put has set it, so both places are in the same
    // coordinates.
    return {node, node->getPosition(), node->getPosition() + fitted(hiddenBy, 0)};
}

void TreasureCollectAlert::playEntrance() {
    for (const Figure& figure : figures) stepIn(figure.node, figure.hidingPlace, figure.place, 0.5f);
}

void TreasureCollectAlert::playExit() {
    for (const Figure& figure : figures) stepOut(figure.node, figure.place, figure.hidingPlace);
}

void TreasureCollectAlert::playAction() {
    // Keeps the dialog alive to the end of this method, even if the callback lets go of the last
    // other reference to it.
    const RefPtr<TreasureCollectAlert> held(this);
    playButtonSound();
    tell(playCallback);
    dismiss();
}

void TreasureCollectAlert::close() {
    // A tap during a movement is dropped, so leaving does not start in the middle of it.
    if (isMoving()) return;
    hideDetailBubble();
    leave(Bar::ShownBefore);
}
