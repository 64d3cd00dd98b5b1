/*
 * Shows a fill level and pops in and out through four states, which decide what a call to show or
 * hide does. The fill runs as an action on the bar and the popping as one on the node, so stopping
 * one leaves the other alone.
 */
#include "events/rooms/treasure/TreasureBoxProgress.h"

#include "engine/base/Tell.h"
#include "engine/controls/LoadingBar.h"
#include "framework/core/QNNumber.h"
#include "ui/words/Bars.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr Rect kBarMiddle(18, 20, 20, 10);
constexpr Size kBarSize(316, 48);
constexpr float kPopTime = 0.3f;

}

bool TreasureBoxProgress::init(float startPercent) {
    if (!Node::init()) return false;
    percent = std::clamp(startPercent, 0.0f, 100.0f);
    Sprite* background = frame("TreasureRoomLayer/TreasureProgressBG.png");
    setOpacityCascading(true);
    setContentSize(background->getContentSize());
    put(this, background);

    // Turned upright, so that it fills from its foot.
    bar = stretchedBar("TreasureLayer/TreasureProgress.webp", kBarMiddle, kBarSize);
    bar->setDirection(LoadingBar::Direction::FromRight);
    bar->setPercent(percent);
    put(background, bar, {}, {.rotation = 90})->setScale(1, -1);

    // The look that belongs to State::Hidden, from which show() grows and fades it in.
    setVisible(false);
    setOpacity(0);
    setScale(0.01f);
    return true;
}

void TreasureBoxProgress::setPercent(float value, bool animated, const std::function<void()>& done) {
    if (quarn2d::QNNumber::isFloatEqual(value, percent)) return;
    // Holds the target from the start, even while the bar is still moving.
    percent = std::clamp(value, 0.0f, 100.0f);
    if (!animated) {
        bar->setPercent(percent);
        return tell(done);
    }
    // A new fill replaces the one under way, whose callback is then not called.
    bar->stopAllActions();
    bar->runAction(sequence({progressTo(0.5f, percent), delay(0.2f), done ? call(done) : nullptr}));
}

void TreasureBoxProgress::show() {
    pendingHide.reset();
    if (state == State::PoppingIn || state == State::Shown) return;
    state = State::PoppingIn;
    // Cancels a dismissal, even one still waiting, whose last step would otherwise set the state
    // to Hidden.
    stopAllActions();
    runAction(sequence(
        {::show(), spawn({backOut(scaleTo(kPopTime, 1)), fadeTo(kPopTime, 255)}), call([this] { didShow(); })}));
}

void TreasureBoxProgress::didShow() {
    state = State::Shown;
    if (const std::optional<float> wait = std::exchange(pendingHide, std::nullopt)) dismiss(*wait);
}

// Does nothing when it is hidden or on its way out, so the first wait stands.
void TreasureBoxProgress::hide(float wait) {
    if (state == State::PoppingIn) pendingHide = wait;
    if (state == State::Shown) dismiss(wait);
}

void TreasureBoxProgress::dismiss(float wait) {
    state = State::PoppingOut;
    runAction(sequence({delay(wait), spawn({backIn(scaleTo(kPopTime, 0)), fadeTo(kPopTime, 0)}), ::hide(),
                        call([this] { state = State::Hidden; })}));
}
