/*
 * Prepares a line of cards that scrolls sideways if EdgeMasks finds it necessary, and otherwise
 * turns off its touches and direction. A line that scrolls has its container moved into a clipping
 * node.
 */
#include "merge/book/MergeBookScrollLayer.h"

#include "engine/render/ClippingNode.h"
#include "engine/render/DrawNode.h"
#include "merge/dialogs/EdgeMasks.h"

bool MergeBookScrollLayer::init(const Size& viewSize, const Size& contentSize) {
    if (!QNScrollZoomLayer::init(viewSize, contentSize)) return false;
    setClipToBounds(false);
    setSwallowTouch(false);
    if (!EdgeMasks::areNeededBy(this)) {
        disableTouch();
        setDirection(Direction::None);
        return true;
    }
    setDirection(Direction::Horizontal);
    DrawNode* stencil = DrawNode::create();
    stencil->drawSolidRect({}, Vec2(viewSize), Color4F(Color4::White));
    ClippingNode* window = ClippingNode::create(stencil);
    window->setOpacityCascading(true);
    // A node has one parent at a time, so the container must leave the bound before the window can
    // take it.
    removeChildFromBound(containerNode);
    window->addChild(containerNode);
    addChildToBound(window);
    return true;
}
