/*
 * Counts medals towards the next cup on a bar and a label, and shows that cup small beside them,
 * with a bubble of coins that a tap opens and closes. The challenge keeps displayed values next to
 * the real ones: doUpdateProgress runs from the displayed medals to the real ones and then calls
 * done. playProgressCompleteAnim reads the displayed cup, so the displayed level must have risen
 * before it is called. The flags for updating, dismissing and the opening bubble keep a second
 * call from disturbing a running one.
 */
#include "events/rooms/cup/CupProgressItem.h"

#include "data/events/challenge/TCCupCfg.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "engine/controls/LoadingBar.h"
#include "engine/controls/Menu.h"
#include "events/EventSkeletons.h"
#include "framework/core/QNNumber.h"
#include "ui/actions/CupProgressLabelAction.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

using namespace cup;

namespace {

constexpr UISpineAnimationID kComplete{81};
constexpr UISpineAnimationID kSmallIdle2{96};
constexpr UISpineAnimationID kSmallShine2{100};
constexpr UISpineAnimationID kUpgradeSmallLv2{104};
constexpr int kHighest = static_cast<int>(CupChallengeLevel::Highest);

constexpr TextStyle kMedals{
    .font = kNumberFont, .size = 48, .outline = {{150, 56, 0}, 4}, .shadow = {{95, 22, 0, 230}, {2, -2}}};
constexpr Size kCupSize(200, 180);
constexpr Vec2 kCupAt(454, 22);
constexpr float kBubbleScale = 0.8f;
constexpr float kGoneBubbleScale = 0.2f;
constexpr float kSecondsPerMedal = 0.8f / 5;

// With no next cup the current one gives the target, so that the label of the highest cup does not
// fall to 0.
int medalsNeeded() {
    const TCCupCfg* next = challenge()->getNextCupCfgDisplay();
    const TCCupCfg* cfg = next ? next : challenge()->getCurrentCupCfgDisplay();
    return cfg ? cfg->getMedal() : 0;
}

}

bool CupProgressItem::init() {
    if (!Node::init()) return false;
    Sprite* background = frame("CupChallengeAlert/ProgressBG.png");
    setOpacityCascading(true);
    setContentSize(background->getContentSize());
    put(this, background);
    bar = LoadingBar::create("TreasureLayer/CupChallengeAlert/Progress.webp", challenge()->getCupDisplayPercent());
    // The plain bar stands in when the picture gives none, because the other methods use bar
    // without a test.
    if (!bar) bar = LoadingBar::create();
    put(this, bar, {0, 1});
    medalLabel = put(this, literal("", kMedals), {-1, -4.5f});
    showMedals(challenge()->getMedalNumDisplay());
    put(this, frame("CupChallengeAlert/Medal.png"), {-408.5f, 6.5f});

    Node* face = group(kCupSize);
    smallCup = putSkeleton(face, EventSkeletons::CupChallengeAni1);
    showCupIdle();
    cupItem = putButton(putMenu(this), face, kCupAt, [this] {
        playButtonSound();
        bubbleShown ? hideCupCoin() : showCupCoin();
    });
    return true;
}

void CupProgressItem::showMedals(int medals) {
    medalLabel->setString(std::to_string(medals) + " / " + std::to_string(medalsNeeded()));
}

// The animations of a row follow the levels, so the idle of level 4 is 96 + 4 - 2 = 98. A level
// outside the row, such as the 0 of a missing next cup, hides the small cup.
void CupProgressItem::playOnCup(UISpineAnimationID ofSecondLevel, int level, int lastLevel) {
    if (!smallCup) return;
    if (level < 2 || level > lastLevel) return smallCup->setVisible(false);
    smallCup->setAnimation(after(ofSecondLevel, level - 2), false);
}

void CupProgressItem::showCupIdle() { playOnCup(kSmallIdle2, levelOf(challenge()->getNextCupCfgDisplay()), kHighest); }

void CupProgressItem::playCupShineAnim() {
    playOnCup(kSmallShine2, levelOf(challenge()->getNextCupCfgDisplay()), kHighest);
}

void CupProgressItem::playCupUpgradeAnim() {
    const int level = levelOf(challenge()->getCurrentCupCfgDisplay());
    if (level < 2) return;
    // The row of upgrades ends one level earlier: at the highest cup there is no next one to show,
    // and the small cup is hidden.
    playOnCup(kUpgradeSmallLv2, level, kHighest - 1);
    runAfter(this, 1.5f, [this] { showCupIdle(); });
}

void CupProgressItem::doUpdateProgress(const std::function<void()>& done) {
    if (updating) return;
    // With nothing to count, done runs at once, before this method returns.
    if (quarn2d::QNNumber::isFloatEqual(bar->getPercent(), challenge()->getCupPercent())) return done();
    updating = true;
    // An empty bar, as playProgressCompleteAnim leaves it after a rise, counts from 0 and not from
    // the displayed medals.
    const int from = bar->getPercent() == 0 ? 0 : challenge()->getMedalNumDisplay();
    const int to = challenge()->getMedalNum();
    // Five medals take 0.8 seconds; two would take 0.32 and are held at 0.5, ten would take 1.6
    // and are held at 1.
    const float time = std::clamp((to - from) * kSecondsPerMedal, 0.5f, 1.0f);
    medalLabel->runAction(CupProgressLabelAction::create(from, to, medalsNeeded(), time));
    // Medals beyond the target fill the bar just to its end: with 12 medals for a cup of 10 it
    // runs to 100.
    bar->runAction(progressTo(time, to < medalsNeeded() ? challenge()->getCupPercent() : 100));
    runAfter(this, time, [this, done] {
        // Cleared before done, so that done may start the next count; otherwise that call would be
        // ignored.
        updating = false;
        done();
    });
}

void CupProgressItem::playProgressCompleteAnim() {
    if (Node* flash = playOnce(this, EventSkeletons::CupChallengeAni1, kComplete))
        flash->runAction(sequence({delay(0.8f), removeSelf()}));
    stopAllActions();
    setScale(1);
    runAction(sequence({scaleTo(0.16f, 1.1f, 1.2f), scaleTo(0.1f, 0.96f), scaleTo(0.27f, 1)}));
    if (!challenge()->isMaxCupLevelDisplay()) {
        // A movement still running would overwrite the zero. At the highest displayed cup this is
        // skipped, and the bar keeps its level.
        bar->stopAllActions();
        medalLabel->stopAllActions();
        bar->setPercent(0);
        showMedals(0);
    }
    playCupUpgradeAnim();
}

void CupProgressItem::showCupCoin() {
    const TCCupCfg* next = challenge()->getNextCupCfgDisplay();
    // Without a next cup bubbleShown stays false, so a further tap comes here again and not to
    // hideCupCoin.
    if (bubbleAnimating || !next) return;
    if (!coinBubble.node) {
        coinBubble = CoinBubble::create(-5.5f);
        // The bubble hangs by its top edge from {454, -59}, which is 0.45 * 180 = 81 below the
        // middle of the small cup.
        put(this, coinBubble.node, kCupAt - Vec2(0, 0.45f * kCupSize.height), {.anchor = At::Top});
    }
    // Set at each opening, since the next cup may have changed since the last one.
    coinBubble.label->setString(std::to_string(next->getRewardCoins()));
    bubbleAnimating = bubbleShown = true;
    popIn(coinBubble.node, {.scale = kBubbleScale, .done = [this] { bubbleAnimating = false; }});
}

void CupProgressItem::hideCupCoin() {
    if (bubbleAnimating) return;
    bubbleShown = false;
    popOut(coinBubble.node, {.scale = kBubbleScale, .goneScale = kGoneBubbleScale});
}

void CupProgressItem::dismiss(const std::function<void()>& done) {
    if (dismissing) return;
    if (!isVisible()) return done();
    dismissing = true;
    // dismissing falls only after done has run, so a dismiss called from within done is ignored.
    runAction(sequence({fadeTo(0.8f, 0), hide(), call(done), call([this] { dismissing = false; })}));
}
