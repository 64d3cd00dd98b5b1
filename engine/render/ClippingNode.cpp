/*
 * Draws its children through the shape of another node, the stencil. The stencil is not among the
 * children, so each step of the node's life is passed on to it by hand, and visit draws it between
 * commands that switch the renderer from stencil to content and back.
 */
#include "engine/render/ClippingNode.h"

#include "engine/render/Renderer.h"

#include <utility>

bool ClippingNode::init(Node* newStencil) {
    if (!Node::init()) return false;
    setStencil(newStencil);
    return true;
}

void ClippingNode::setStencil(Node* node) {
    if (node == stencil) return;
    // Holds the former stencil until it has been told to leave.
    RefPtr<Node> former = std::exchange(stencil, node);
    if (former && isRunning()) {
        former->onExitTransitionDidStart();
        former->onExit();
    }
    // A new stencil catches up with what this node has already been through.
    if (stencil && isRunning()) stencil->onEnter();
    if (stencil && isTransitionFinished()) stencil->onEnterTransitionDidFinish();
}

void ClippingNode::onEnter() {
    Node::onEnter();
    if (stencil) stencil->onEnter();
}

void ClippingNode::onEnterTransitionDidFinish() {
    Node::onEnterTransitionDidFinish();
    if (stencil) stencil->onEnterTransitionDidFinish();
}

void ClippingNode::onExitTransitionDidStart() {
    // Leaving goes in the reverse order of entering: the stencil first, then the node.
    if (stencil) stencil->onExitTransitionDidStart();
    Node::onExitTransitionDidStart();
}

void ClippingNode::onExit() {
    if (stencil) stencil->onExit();
    Node::onExit();
}

void ClippingNode::cleanup() {
    if (stencil) stencil->cleanup();
    Node::cleanup();
}

void ClippingNode::visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) {
    if (!isVisible() || Node::getChildrenCount() == 0) return;
    if (!stencil) {
        // Without a stencil nothing is cut out: inverted shows all the content, otherwise none is
        // shown.
        if (inverted) Node::visit(renderer, parentTransform, parentFlags);
        return;
    }
    float z = getGlobalZOrder();
    // The renderer gets the addresses of these members, not copies. The inverted flag and the
    // threshold are read when the command runs.
    beforeStencil.init(z, [this, renderer] { renderer->beginStencil(inverted, alphaThreshold); });
    beforeContent.init(z, [renderer] { renderer->beginClipped(); });
    afterContent.init(z, [renderer] { renderer->endClipped(); });

    renderer->addCommand(&beforeStencil);
    // Placed like a child, with this node's transform multiplied in, whereas Node::visit below
    // gets the parent's.
    stencil->visit(renderer, parentTransform * getLocalTransform(), TransformChanged);
    renderer->addCommand(&beforeContent);
    Node::visit(renderer, parentTransform, parentFlags);
    renderer->addCommand(&afterContent);
}
