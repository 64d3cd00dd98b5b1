/*
 * Clips by enclosing the children's drawing between two commands that set and restore the view's
 * scissor. visit only queues these commands; they run when the renderer reaches them, so the outer
 * state waits in members between the two. The clip rectangle in the window is cached and worked
 * out anew only once it is marked dirty by a new size, by entering or by a changed transform.
 */
#include "framework/presentation/scrolling/QNClipLayer.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"

namespace quarn2d {

bool QNClipLayer::init() { return init(Director::sharedInstance()->getWindowSize()); }

bool QNClipLayer::init(const Size& size) {
    if (!Layer::init()) return false;
    setContentSize(size);
    return true;
}

void QNClipLayer::setContentSize(const Size& size) {
    Layer::setContentSize(size);
    clipRectDirty = true;
}

void QNClipLayer::onEnter() {
    Layer::onEnter();
    // The layer may have come under another parent, with another position and scale.
    clipRectDirty = true;
}

void QNClipLayer::visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) {
    if (!isVisible()) return;
    if (!clipToBounds) return Layer::visit(renderer, parentTransform, parentFlags);

    // The flags tell of the nodes above, and only while this one is shown.
    Affine transform = parentTransform * getLocalTransform();
    if (parentFlags & (TransformChanged | ContentSizeChanged) || transform != drawnTransform) clipRectDirty = true;
    drawnTransform = transform;

    beforeVisitCommand.init(getGlobalZOrder(), [this] { onBeforeVisitScissor(); });
    renderer->addCommand(&beforeVisitCommand);
    Layer::visit(renderer, parentTransform, parentFlags);
    afterVisitCommand.init(getGlobalZOrder(), [this] { onAfterVisitScissor(); });
    renderer->addCommand(&afterVisitCommand);
}

void QNClipLayer::onBeforeVisitScissor() {
    View* view = Director::sharedInstance()->getView();
    if (!clipToBounds || !view) return;
    scissorWasEnabled = view->isScissorEnabled();
    if (!scissorWasEnabled) view->setScissorEnabled(true);
    clipRect = getWorldClipBoundRect();
    // Read before it is overwritten, so that an enclosing clip layer gets its rectangle back
    // afterwards.
    outerScissorRect = view->getScissorRect();
    if (clipRect != outerScissorRect) view->setScissorRect(clipRect);
}

void QNClipLayer::onAfterVisitScissor() {
    View* view = Director::sharedInstance()->getView();
    if (!clipToBounds || !view) return;
    // With no outer clipping, switching the scissor off is enough; its rectangle is not restored.
    if (!scissorWasEnabled) {
        view->setScissorEnabled(false);
    } else if (outerScissorRect != clipRect) {
        view->setScissorRect(outerScissorRect);
    }
}

Rect QNClipLayer::getWorldClipBoundRect() {
    if (!clipRectDirty) return worldClipRect;
    Size size = getContentSize();
    // The scales of the layer and all its ancestors multiply: 100 wide at scale 2 under a parent
    // at 0.5 gives 100.
    for (const Node* node = this; node; node = node->getParent()) {
        size = {size.width * node->getScaleX(), size.height * node->getScaleY()};
    }
    worldClipRect = {toWorld(Vec2()), size};
    clipRectDirty = false;
    return worldClipRect;
}

}
