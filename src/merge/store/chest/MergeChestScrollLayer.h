#pragma once

#include "framework/presentation/scrolling/QNScrollZoomLayer.h"

// The row of a panel of rewards. Inside the list of panels it shares its touches with that, and each moves along its
// own axis.
class MergeChestScrollLayer : public quarn2d::QNScrollZoomLayer {
public:
    static MergeChestScrollLayer* create(const Size& viewSize, const Size& contentSize, bool single) {
        return make<MergeChestScrollLayer>(viewSize, contentSize, single);
    }

    using QNScrollZoomLayer::init;
    bool init(const Size& viewSize, const Size& contentSize, bool single);

    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void hideBesideView();
};
