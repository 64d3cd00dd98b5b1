#include "merge/store/chest/MergeChestScrollLayer.h"

#include "engine/events/Touch.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/DrawNode.h"
#include "ui/util/Fitted.h"

namespace {
// Further out the list cuts the row off.
constexpr float kHiddenBand = 100;
}

bool MergeChestScrollLayer::init(const Size& viewSize, const Size& contentSize, bool single) {
    if (!QNScrollZoomLayer::init(viewSize, contentSize)) return false;
    if (single) return true;
    setSwallowTouch(false);
    // Its own bounds would take the place of the list's, and the row would be seen above and below that.
    setClipToBounds(false);
    if (viewSize.width < contentSize.width) hideBesideView();
    return true;
}

void MergeChestScrollLayer::hideBesideView() {
    const Color4F solid(Color4::White);
    DrawNode* bands = DrawNode::create();
    bands->drawSolidRect({-fitted(kHiddenBand), 0}, {0, boundSize.height}, solid);
    bands->drawSolidRect({boundSize.width, 0}, {boundSize.width + fitted(kHiddenBand), boundSize.height}, solid);

    ClippingNode* clip = ClippingNode::create(bands);
    clip->setInverted(true);
    clip->setOpacityCascading(true);
    removeChildFromBound(containerNode, false);
    clip->addChild(containerNode);
    addChildToBound(clip);
}

bool MergeChestScrollLayer::onTouchBegan(Touch* touch, Event* event) {
    return touch->hits(this, Rect(Vec2(), boundSize)) && QNScrollZoomLayer::onTouchBegan(touch, event);
}
