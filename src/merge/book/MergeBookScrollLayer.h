#pragma once

#include "framework/presentation/scrolling/QNScrollZoomLayer.h"

// A line of cards that scrolls sideways within a page that scrolls up and down. It shares its touches with the page,
// and is cut by a stencil, since the bounds of a clip layer would take the place of the page's.
class MergeBookScrollLayer : public quarn2d::QNScrollZoomLayer {
public:
    static MergeBookScrollLayer* create(const Size& viewSize, const Size& contentSize) {
        return make<MergeBookScrollLayer>(viewSize, contentSize);
    }
    using QNScrollZoomLayer::init;
    // A line that fits its view stands still.
    bool init(const Size& viewSize, const Size& contentSize) override;

    // What the stencil hides takes no touches either: neither the line nor a box on it.
    bool getClipTopBounds() const override { return true; }
};
