/*
 * Draws a share of a picture, measured from either end, and builds bars whose percent is set once
 * the picture has loaded.
 */
#include "engine/controls/LoadingBar.h"

LoadingBar* LoadingBar::create(const std::string& file, float percent) {
    auto* bar = makeWith<LoadingBar>(&Sprite::initWithFile, file);
    if (bar) bar->setPercent(percent);
    return bar;
}

LoadingBar* LoadingBar::createWithSpriteFrameName(const std::string& name, float percent) {
    auto* bar = makeWith<LoadingBar>(&Sprite::initWithSpriteFrameName, name);
    if (bar) bar->setPercent(percent);
    return bar;
}

void LoadingBar::setSpriteFrame(SpriteFrame* newFrame) {
    // Read before the base call, so that a change of size in there can be undone.
    Size kept = getContentSize();
    NineSliceSprite::setSpriteFrame(newFrame);
    if (nineSlice && kept != Size()) setContentSize(kept);
}

void LoadingBar::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    float length = std::clamp(percent / 100, 0.0f, 1.0f);
    if (length <= 0) return;
    // With 30 percent from the right, length is 0.3 and start 0.7. drawPart takes these shares,
    // drawSlices the same in units of the content size.
    float start = direction == Direction::FromLeft ? 0 : 1 - length;
    if (nineSlice) {
        const Size& size = getContentSize();
        drawSlices(renderer, transform, {start * size.width, 0, length * size.width, size.height});
    } else {
        drawPart({start, 0, length, 1}, renderer, transform);
    }
}
