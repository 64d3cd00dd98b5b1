/*
 * Stacks a background, a fill and, on numbered segments, either the slot's number or the picture
 * that replaces it once the slot is done. The same flag picks the first look and guards the later
 * animation.
 */
#include "events/rooms/snow/SnowRoomProgressItem.h"

#include "engine/controls/LoadingBar.h"
#include "ui/words/Words.h"

#include <utility>

namespace {

// The ends of the track have a rim, which their fill keeps clear of.
constexpr float kEndInset = 7.5f;
constexpr float kFillSpeed = 100;
constexpr DigitStyle kNumber{"SnowRoomProgress/ProgressNum/"};

}

bool SnowRoomProgressItem::init(DisplayType type, int index, bool isFull) {
    if (!Node::init()) return false;
    completed = isFull;
    setOpacityCascading(true);
    // The enum's values are part of the picture names, so they have to start at 1 and keep their
    // order.
    const int kind = static_cast<int>(type);
    Sprite* background = frame("SnowRoomProgress/BG" + std::to_string(kind) + ".png");
    setContentSize(background->getContentSize());
    put(this, background);

    bar = LoadingBar::createWithSpriteFrameName("SnowRoomProgress/Bar" + std::to_string(kind) + ".png",
                                                completed ? 100 : 0);
    // An empty bar stands in, so that the later code needs no check.
    if (!bar) bar = LoadingBar::create();
    // Numbered is 2, so the head moves by 7.5, the tail by -7.5, and the middle ones stay.
    put(this, bar, {(static_cast<int>(DisplayType::Numbered) - kind) * kEndInset, 0});

    if (type != DisplayType::Numbered) return true;
    if (completed) {
        loadRightSprite();
    } else {
        number = put(this, digits(index, kNumber), {0, 1});
    }
    return true;
}

void SnowRoomProgressItem::loadRightSprite() { put(this, frame("SnowRoomProgress/Right.png"), {-4, 0}); }

float SnowRoomProgressItem::playCompleteAnim(float wait) {
    // Set at once, before the fill is seen, so a second call adds no time.
    if (std::exchange(completed, true)) return wait;
    const float time = layoutWidth(bar) / kFillSpeed;
    const auto tick = [this] {
        if (!number) return;
        std::exchange(number, nullptr)->removeFromParent();
        loadRightSprite();
    };
    bar->runAction(sequence({delay(wait), call(tick), progressTo(time, 100)}));
    return wait + time;
}
