/*
 * Splits a clip layer into two levels: a container node that carries the scrolled content, and the
 * layer's own child list, which holds that container and whatever is added to the bound. The
 * ordinary child calls are forwarded to the container, while the bound calls go straight to the
 * base class. initContainer has to succeed before any forwarded call, because those use the
 * container without testing it.
 */
#include "framework/presentation/scrolling/QNContainerLayer.h"

#include <utility>

namespace quarn2d {

bool QNContainerLayer::initContainer(const Size& viewSize, const Size& contentSize) {
    if (!QNClipLayer::init(viewSize)) return false;
    containerNode = Node::create();
    if (!containerNode) return false;
    containerNode->setContentSize(contentSize);
    // containerNode is already assigned here, so the comparison in addChild matches and the
    // container lands in the layer's own list instead of in itself.
    addChild(containerNode);
    setAnchorIgnoredForPosition(false);
    setAnchorPoint(Vec2());
    return true;
}

void QNContainerLayer::setSwallowTouch(bool swallow) {
    // An unchanged value returns early, because a renewal would drop touches in progress for
    // nothing.
    if (swallow == swallowTouch) return;
    swallowTouch = swallow;
    renewTouchListener();
}

void QNContainerLayer::renewTouchListener() {
    // The swallow setting is handed over when the listener is made, so a change needs a new one.
    // With touch off, the stored value waits for the next enableTouch.
    if (!touchEnabled) return;
    disableTouch();
    enableTouch();
}

// The layer's own list holds the container and what stays in the view; everything else stands in the container.

void QNContainerLayer::addChild(Node* child) {
    if (child) addChild(child, child->getZOrder(), child->getTag());
}

void QNContainerLayer::addChild(Node* child, int zOrder) {
    if (child) addChild(child, zOrder, child->getTag());
}

void QNContainerLayer::addChild(Node* child, int zOrder, int tag) {
    if (child == containerNode) return QNClipLayer::addChild(child, zOrder, tag);
    containerNode->addChild(child, zOrder, tag);
}

void QNContainerLayer::addChild(Node* child, int zOrder, const std::string& name) {
    if (child == containerNode) return QNClipLayer::addChild(child, zOrder, name);
    containerNode->addChild(child, zOrder, name);
}

Node* QNContainerLayer::getChildByTag(int tag) const { return containerNode->getChildByTag(tag); }
Node* QNContainerLayer::getChildByName(const std::string& name) const { return containerNode->getChildByName(name); }
RefVector<Node>& QNContainerLayer::getChildren() { return containerNode->getChildren(); }
const RefVector<Node>& QNContainerLayer::getChildren() const { return std::as_const(*containerNode).getChildren(); }
int QNContainerLayer::getChildrenCount() const { return containerNode->getChildrenCount(); }
void QNContainerLayer::removeChild(Node* child, bool cleanup) { containerNode->removeChild(child, cleanup); }
// Empties the container only; the container itself and the children of the bound stay.
void QNContainerLayer::removeAllChildren() { containerNode->removeAllChildren(); }

void QNContainerLayer::removeAllChildrenWithCleanup(bool cleanup) {
    containerNode->removeAllChildrenWithCleanup(cleanup);
}

void QNContainerLayer::addChildToBound(Node* child) {
    if (child) addChildToBound(child, child->getZOrder(), child->getTag());
}

void QNContainerLayer::addChildToBound(Node* child, int zOrder) {
    if (child) addChildToBound(child, zOrder, child->getTag());
}

// Names the base class, since the layer's own addChild would send the child into the container.
void QNContainerLayer::addChildToBound(Node* child, int zOrder, int tag) { QNClipLayer::addChild(child, zOrder, tag); }

void QNContainerLayer::addChildToBound(Node* child, int zOrder, const std::string& name) {
    QNClipLayer::addChild(child, zOrder, name);
}

void QNContainerLayer::removeChildFromBound(Node* child, bool cleanup) { QNClipLayer::removeChild(child, cleanup); }

}
