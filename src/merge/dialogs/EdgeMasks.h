#pragma once

class Node;
namespace quarn2d {
class QNScrollLayerBase;
}

// The soft edges of a row that scrolls sideways. Each fades away as the row comes to its end on that side.
struct EdgeMasks {
    // Both or neither.
    Node* left = nullptr;
    Node* right = nullptr;

    // Whether the content is wider than the view.
    static bool areNeededBy(const quarn2d::QNScrollLayerBase* layer);

    // One picture for both sides, mirrored on the left, so far from the parent's middle.
    void putMirrored(Node* parent, const char* frameName, float x, float y);
    void setVisible(bool visible) const;
    // They fade over the last `distance` of the way.
    void follow(quarn2d::QNScrollLayerBase* layer, float distance) const;
};
