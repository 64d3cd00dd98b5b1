#pragma once

#include "engine/render/NineSliceSprite.h"
#include "engine/render/Progress.h"

// A bar that shows a part of its picture: cut at the percent or, in nine-slice mode, stretched to it with its borders
// kept.
class LoadingBar : public Node, public Progress {
public:
    enum class Direction { FromLeft = 0, FromRight = 1 };

    static LoadingBar* create() { return make<LoadingBar>(); }
    // Null when the picture is missing.
    static LoadingBar* create(const std::string& file, float percent = 0);
    static LoadingBar* createWithSpriteFrameName(const std::string& name, float percent = 0);

    LoadingBar();
    bool init() override;

    float getPercent() const override { return percent; }
    // Stored as given; what is drawn stays within 0 to 100.
    void setPercent(float percent) override;
    Direction getDirection() const { return direction; }
    void setDirection(Direction direction);
    bool setTexture(const std::string& file);
    bool setSpriteFrame(const std::string& name);

    bool isNineSlice() const { return nineSlice; }
    void setNineSlice(bool enabled);
    void setMiddle(const Rect& rect);
    void setContentSize(const Size& size) override;

private:
    void layOut();

    RefPtr<NineSliceSprite> bar;
    float percent = 0;
    Direction direction = Direction::FromLeft;
    bool nineSlice = false;
};
