/*
 * Lays out a card for each stage on a horizontal strip, framed by edges and ribbons, with a
 * progress bar above and a countdown below. addStrip makes the cards and scrolls to the stage
 * reached. A tapped card goes through cardAction, which opens or closes the shared detail bubble
 * over the container. Whatever moves or covers the cards, such as dragging, help or closing, hides
 * that bubble first. Help puts TreasureCollectAlert on top and gives it this dialog's
 * playCallback.
 */
#include "events/collect/TreasureMysteryAlert.h"

#include "data/config/DataConfig.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectCfg.h"
#include "events/EventSkeletons.h"
#include "events/collect/MysteryCard.h"
#include "events/collect/MysteryProgressItem.h"
#include "events/collect/TreasureCollectAlert.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/time/CountdownType.h"
#include "ui/words/Words.h"

#include <algorithm>

using quarn2d::QNScrollLayer;

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG11.webp", {0, 18.5f}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.extra = 40}};
constexpr TextStyle kTitle{.size = 98, .color = {174, 66, 16}, .shadow = {{243, 240, 24}, {3, -5}}};
constexpr Spot kTitleAt{0, Fit(606, (Zht | Ja)(600), Vi(603))};
constexpr Button kClose{.frame = "TreasureMysteryAlert/Close.png", .box = kCloseBox, .at = {1009.5f, 561}};
constexpr Button kHelp{.frame = "TreasureMysteryAlert/Help.png", .at = {-1020, 563}};

constexpr Size kView(1936, 690);
constexpr Spot kViewCorner{133, 280};
// The middle of the first card. Its x is also the space left after the middle of the last card.
constexpr Vec2 kFirstCard(320, 308);
// The largest of the steps below, so that a width counted with it has room for the cards on every
// screen.
constexpr float kCardWidth = 438;
// Whole pixels on every screen, so that the line between the cards has no seams.
constexpr ByDefinition kCardStep{{435.375f, 436.5f, 438, 438}};
constexpr float kBubbleOnCard = 0.3f;

}

bool TreasureMysteryAlert::init() {
    using namespace EventSkeletons;
    using namespace SharedSkeletons;
    // Comes before the frame and its contents, which use these pictures. ProgressBar.webp is the
    // fill of the bar that addProgress makes.
    resources.load(
        {.sheets = {"Alert/TreasureMysteryAlert/TreasureMysteryAlert",
                    "Alert/TreasureMysteryAlert/TreasureMysterySplice"},
         .pictures = {"Alert/TreasureMysteryAlert/ProgressBar.webp", "Alert/TreasureMysteryAlert/DetailBubble1.webp",
                      "Alert/TreasureMysteryAlert/DetailBubble2.webp"},
         .spines = {TreasureCountdownAni, TreasureMysteryAni, CupChallengeAni}});
    if (!initFrame(kFrame)) return false;
    event()->checkOpen();

    put(container, text(getTitleKey(), kTitle), kTitleAt);
    addCloseButton(kClose);
    addButton(kHelp, [this] { helpAction(); });
    addStrip();
    // The edges and ribbons are added after the strip, so that they lie over the cards at its
    // ends.
    put(container, frame("TreasureMysteryAlert/EdgeLeft.png"), {-930, -47.5f});
    put(container, frame("TreasureMysteryAlert/EdgeRight.png"), {930, -47.5f});
    put(container, frame("TreasureMysteryAlert/RibbonLeft.png"), {-842, 393.5f});
    put(container, frame("TreasureMysteryAlert/RibbonRight.png"), {852, 393.5f});
    addProgress(MysteryProgressItemType::Stages, {0, 337.5f});
    addCountdown(CountdownType::TreasureMystery, {4.5f, -507.5f});
    return true;
}

// It begins with the next stage in its middle, as far as its ends allow.
void TreasureMysteryAlert::addStrip() {
    const auto& stages =
        DataConfig::sharedInstance()->getTreasureCollectCfg()->getCollectItemCfgs(event()->getCollectType());
    const int count = static_cast<int>(stages.size());
    const int reached = event()->getCollectedStage();
    // Never narrower than the view, which also keeps the upper limit of the clamp below from
    // falling under zero. Three stages need 2 * 438 + 640 = 1516 and so get 1936; ten need 9 * 438
    // + 640 = 4582.
    const float width = std::max(kView.width, (count - 1) * kCardWidth + 2 * kFirstCard.x);
    const auto placeOf = [](int index) { return kFirstCard + Vec2(index * kCardStep.get(), 0); };

    auto* strip = QNScrollLayer::create(fitted(kView), fitted(Size(width, kView.height)));
    strip->setDirection(QNScrollLayer::Direction::Horizontal);
    strip->setOpacityCascading(true);
    // The bubble's point is given in the container and not in the strip, so it would stay behind
    // while the cards move.
    strip->beginDraggingCallback = [this](QNScrollLayer*) { hideDetailBubble(); };
    put(container, strip, kViewCorner, {.from = At::BottomLeft, .anchor = At::BottomLeft});
    for (int i = 0; i < count; ++i) {
        // The callback takes the index and not the card, which does not exist yet while its
        // callback is being made. This needs the cards to be stored in the order of the stages.
        auto* card = MysteryCard::create(stages[i], i, reached, count, [this, i](MenuItem*) { cardAction(cards[i]); });
        cards.push_back(put(strip, card, placeOf(i), {.from = At::BottomLeft}));
    }
    // With ten stages and a step of 438, stage 4 has its middle at 2072, so the strip moves left
    // by 2072 - 968 = 1104. Stage 0 would give -648 and is held at 0. After the last stage,
    // reached may equal the count; the upper limit, here 2646, then shows the end.
    strip->setContentOffset(fitted(-std::clamp(placeOf(reached).x - kView.width / 2, 0.0f, width - kView.width), 0),
                            false);
}

void TreasureMysteryAlert::cardAction(const MysteryCard* card) {
    playButtonSound();
    const Size size = card->getContentSize();
    // The point is 30 percent up the card, in its middle. It goes through world coordinates
    // because the card sits in a strip that may have been scrolled.
    toggleDetailBubble(card, card->getCollectItemCfg(),
                       container->toNode(card->toWorld({size.width / 2, size.height * kBubbleOnCard})));
}

void TreasureMysteryAlert::helpAction() {
    playButtonSound();
    hideDetailBubble();
    TreasureCollectAlert* introduction = TreasureCollectAlert::create();
    if (!introduction) return;
    // Set before the introduction is shown, so that its play button does what this dialog's owner
    // asked for.
    introduction->playCallback = playCallback;
    pushAlert(introduction);
}

void TreasureMysteryAlert::close() {
    hideDetailBubble();
    leave(Bar::ShownAfter);
}
