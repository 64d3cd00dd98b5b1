/*
 * Builds the countdown of an offer's card and, on a play-on card, the tag with its rope, its gleam
 * and the bubble that explains it. `addHintTag` makes tag and rope together, so a set
 * `hintBackground` also stands for a rope, and the hint methods return at once without it. Gleam
 * and bubble are made when first asked for and then kept. The help button on the tag switches the
 * bubble on and off.
 */
#include "offers/TimedEventCard.h"

#include "engine/controls/Menu.h"
#include "level/loss/PlayOnAlert.h"
#include "rewards/nodes/DetailBubble.h"
#include "ui/effects/Gleam.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kTag = "PlayOnSaleMoves/HintBG.png";
constexpr TextStyle kFree = edged(Fit(36, (Id | Es | Pt)(30)), {188, 22, 0}, 5, {0, -4});
constexpr Size kHelpBox(160, 160);
// Tells the swing from other actions on the same node, so that `runHintDisplayAction` can see
// whether it is still running.
constexpr int kSwingTag = 200;

constexpr Size kBubbleSize(520, 220);
constexpr Vec2 kBubbleTip(0.82f, 1);
constexpr TextStyle kDetail{.size = Fit(46, De(44), (Ja | Vi)(40)), .color = {195, 99, 37}, .wrap = 420};

FiniteAction* swing(float width, float angle) {
    return sineInOut(spawn({scaleTo(0.2f, width, 1), rotateTo(0.2f, angle)}));
}

}

TreasureCountdown* TimedEventCard::addCountdown(CountdownType type, const Spot& at, std::function<double()> endDate) {
    TreasureCountdown* countdown = put(this, TreasureCountdown::create(0, type), at);
    countdown->follow(std::move(endDate));
    return countdown;
}

void TimedEventCard::addHintTag(const Spot& tagAt, const Spot& ropeAt) {
    // The anchor lies near the top edge, so the swing's turning and scaling pivot there, as if the
    // tag hung from that point.
    hintBackground = put(this, frame(kTag), tagAt, {.anchor = {0.46f, 0.88f}});
    put(hintBackground, text("Common.Free", kFree), {25.5f, -25}, {.rotation = -5});
    MainSpriteItem* help =
        putButton(putMenu(hintBackground), frame("PlayOnSaleMoves/Help.png"), {3.5f, 1.2f}, [this] { helpAction(); });
    help->setContentSize(fitted(kHelpBox));
    shift(help->getSpriteNode(), {38, 46.8f}, At::BottomLeft);
    rope = put(this, frame("PlayOnSaleMoves/Rope.png"), ropeAt);
}

void TimedEventCard::runHintDisplayAction() {
    // A call during the swing is ignored; a call after its end plays it again from the start.
    if (!hintBackground || hintBackground->getActionByTag(kSwingTag)) return;
    for (Node* part : {hintBackground, rope}) {
        part->stopAllActions();
        part->setOpacity(0);
    }
    // The starting pose is narrow and turned far to one side. After 0.16 seconds three swings of
    // 0.2 and two turns of 0.3 bring it to rest, 1.36 seconds in all.
    hintBackground->setScale(0.1f, 1);
    hintBackground->setRotation(-60);
    hintBackground
        ->runAction(sequence({delay(0.16f), fadeIn(0), swing(1.1f, 10), swing(0.9f, -20), swing(1, 10),
                              sineInOut(rotateTo(0.3f, -5)), sineInOut(rotateTo(0.3f, 0))}))
        ->setTag(kSwingTag);
    rope->runAction(sequence({delay(0.16f), fadeIn(0)}));
}

void TimedEventCard::runHintShineAction() {
    if (!hintBackground || gleam) return;
    gleam = put(hintBackground, Gleam::create(kTag));
    gleam->start();
}

void TimedEventCard::runHintShineFadeOutAction() {
    if (gleam) gleam->fade();
}

void TimedEventCard::helpAction() {
    playButtonSound();
    detailBubble && detailBubble->isVisible() ? hideDetailBubble() : showDetailBubble();
}

void TimedEventCard::showDetailBubble() {
    if (!hintBackground || (detailBubble && detailBubble->isVisible())) return;
    if (!detailBubble) {
        detailBubble = put(this, detailBubblePicture(kBubbleSize), {}, {.anchor = kBubbleTip});
        // Tag and bubble are both children of the card, so their positions can be compared
        // directly.
        detailBubble->setPosition(hintBackground->getPosition() - fitted(0, 150));
        put(detailBubble, frame("PlayOnAlert/DetailArrow.png"), {0, -13},
            {.from = kBubbleTip, .anchor = {0.5f, 0.36f}});
        put(detailBubble, text("SpecialOffer.Card.PlayOn", kDetail), {0, 2});
    }
    popIn(detailBubble);
}

void TimedEventCard::hideDetailBubble() { popOut(detailBubble); }
