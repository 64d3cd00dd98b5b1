/*
 * Runs two arrows on the same endless path downstream, fading in, drifting and fading out. Both
 * loops last 2 s, and the second starts in the middle of the path, so one arrow is half a loop
 * behind the other.
 */
#include "puzzle/view/overlays/TileAboveExit.h"

#include "engine/actions/Actions.h"

namespace {
// In tiles from the middle: an arrow fades in up to the second place, and out from the third.
constexpr float kStart = 1.0f / 6;
constexpr float kShown = 1.0f / 3;
constexpr float kFading = 1.0f / 2;
constexpr float kEnd = 2.0f / 3;
constexpr float kHalfway = 5.0f / 12;

constexpr int kOpacity = 200;
constexpr float kFadeTime = 0.67f;
constexpr float kHalfwayTime = 0.33f;
}

bool TileAboveExit::init(TileData* tile) {
    if (!TileView::init(tile)) return false;
    auto drift = [this](float time, float tiles) { return moveTo(time, downstream(tiles)); };
    auto appear = [&] { return spawn({drift(kFadeTime, kShown), fadeTo(kFadeTime, kOpacity)}); };
    // The jump back to the start takes no time and comes after the fade, so it is not seen.
    auto vanish = [&] { return sequence({spawn({drift(kFadeTime, kEnd), fadeOut(kFadeTime)}), drift(0, kStart)}); };

    Sprite* first = addArrow(kStart);
    first->setOpacity(kOpacity);
    first->runAction(repeatForever(sequence({appear(), drift(2 * kHalfwayTime, kFading), vanish()})));
    // The first arrow reaches this place after 0.67 + 0.33 = 1 s, which gives the even spacing.
    addArrow(kHalfway)->runAction(
        repeatForever(sequence({drift(kHalfwayTime, kFading), vanish(), appear(), drift(kHalfwayTime, kHalfway)})));
    return true;
}

Sprite* TileAboveExit::addArrow(float start) {
    Sprite* arrow = addSprite(this, "TileBG/Exit.png", downstream(start));
    arrow->setAnchorPoint({0.5f, 1});
    arrow->setRotation(getGravityRotation());
    return arrow;
}
