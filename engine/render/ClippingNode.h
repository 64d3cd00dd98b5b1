#pragma once

#include "engine/render/CustomCommand.h"
#include "engine/scene/Node.h"

// Shows its children only where its stencil is drawn or, inverted, only where it is not. The stencil is any node tree
// in the clipping node's coordinates, not a child of it; it enters, leaves and is cleaned up along with it.
// Fading reaches the content, never the stencil.
class ClippingNode : public Node {
public:
    static ClippingNode* create(Node* stencil = nullptr) { return make<ClippingNode>(stencil); }

    using Node::init;
    virtual bool init(Node* stencil);

    Node* getStencil() const { return stencil; }
    void setStencil(Node* node);
    bool isInverted() const { return inverted; }
    void setInverted(bool value) { inverted = value; }
    // Only pixels of the stencil whose own alpha exceeds the threshold count. At 1, the first value, the whole
    // rectangle of each of its pictures does.
    float getAlphaThreshold() const { return alphaThreshold; }
    void setAlphaThreshold(float threshold) { alphaThreshold = threshold; }

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void cleanup() override;
    void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) override;

private:
    RefPtr<Node> stencil;
    bool inverted = false;
    float alphaThreshold = 1;
    CustomCommand beforeStencil;
    CustomCommand beforeContent;
    CustomCommand afterContent;
};
