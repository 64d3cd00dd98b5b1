#pragma once

#include "engine/render/NineSliceSprite.h"
#include "engine/render/Progress.h"

// A bar that shows a part of its picture: cut at the percent or, in nine-slice mode, stretched to it with its borders
// kept.
class LoadingBar : public NineSliceSprite, public Progress {
public:
    enum class Direction { FromLeft = 0, FromRight = 1 };

    static LoadingBar* create() { return make<LoadingBar>(); }
    // Null when the picture is missing.
    static LoadingBar* create(const std::string& file, float percent = 0);
    static LoadingBar* createWithSpriteFrameName(const std::string& name, float percent = 0);

    float getPercent() const override { return percent; }
    // Stored as given; what is drawn stays within 0 to 100.
    void setPercent(float newPercent) override { percent = newPercent; }
    Direction getDirection() const { return direction; }
    void setDirection(Direction value) { direction = value; }
    bool isNineSlice() const { return nineSlice; }
    void setNineSlice(bool enabled) { nineSlice = enabled; }

    // In nine-slice mode a new picture keeps the size.
    using NineSliceSprite::setSpriteFrame;
    void setSpriteFrame(SpriteFrame* newFrame) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

private:
    float percent = 0;
    Direction direction = Direction::FromLeft;
    bool nineSlice = false;
};
