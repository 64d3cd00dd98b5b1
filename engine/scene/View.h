#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

// The surface that the game is drawn on: its size in pixels, and the design area that is fitted into it with one scale
// for both axes, centred, with black bars beside it.
class View : public Ref {
public:
    static View* create(const std::string& name, const Size& frameSize) { return make<View>(name, frameSize); }
    bool init(const std::string& name, const Size& frameSize);

    const std::string& getName() const { return name; }

    // In pixels, valid from the start.
    const Size& getFrameSize() const { return frameSize; }
    void setFrameSize(const Size& pixels);

    // Until one is set, a design unit is a pixel.
    const Size& getDesignSize() const { return designSize; }
    void setDesignSize(const Size& units);

    // The part of the design area that can be seen, in design units.
    Rect getVisibleRect() const { return {Vec2(), designSize}; }
    // Where the design area lies on the surface, in pixels from the bottom left.
    const Rect& getViewport() const { return viewport; }
    // Pixels for each design unit.
    float getScaleX() const { return scale; }
    float getScaleY() const { return scale; }
    // A point in pixels from the top left, as input devices give it, in design units. On the black bars it lies outside
    // the design area.
    Vec2 pointFromPixels(const Vec2& pixels) const;

    // Drawing can be cut to a rectangle, given and read back in design units. Nothing else in the engine touches it.
    // After a new context or surface size it reads as empty.
    bool isScissorEnabled() const { return scissorEnabled; }
    void setScissorEnabled(bool enabled);
    const Rect& getScissorRect() const { return scissorRect; }
    void setScissorRect(const Rect& rect);
    void contextRecreated();

private:
    void fitDesignArea();

    std::string name;
    Size frameSize;
    Size designSize;
    Rect viewport;
    float scale = 1;
    bool scissorEnabled = false;
    Rect scissorRect;
};
