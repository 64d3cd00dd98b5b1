#pragma once

#include "merge/model/bubbles/MergeExpBubble.h"
#include "merge/view/floating/MergeBubbleNode.h"

namespace quarn2d {
class QNLabelSpriteFrame;
}

// The golden bubble that keeps the heal experience which no tile can take. Its number counts towards a target.
class MergeExpBubbleNode : public MergeBubbleNode {
public:
    // Points a second.
    static constexpr float kUpdateNumSpeed = 100;
    static constexpr float kBubbleShadowOffsetY = -78;

    // With a negative number it starts at what it holds.
    static MergeExpBubbleNode* create(MergeExpBubble* bubble, int initialNumber) {
        return make<MergeExpBubbleNode>(bubble, initialNumber);
    }
    using Node::init;
    // False without a bubble.
    bool init(MergeExpBubble* shown, int initialNumber);

    MergeExpBubble* getExpBubble() const { return bubble; }
    int getExpNum() const { return bubble->getExpNum(); }
    // As much as there is; answers what it has taken.
    int takeOutExpNum(int amount);
    void addTargetExpDisplay(int amount) { setTargetExpDisplay(targetNum + amount); }
    void setTargetExpDisplay(int value);
    void synTargetExpDisplay() { setTargetExpDisplay(getExpNum()); }
    void runExpHitAction();
    // "+3", which rises and fades.
    void showAddExpNum(int amount);

    bool isEmpty() const override { return bubble->isEmpty(); }
    void updateDisplay() override;
    void dismiss() override;

private:
    void doUpdateNum(float delta);

    RefPtr<MergeExpBubble> bubble;
    Node* icon = nullptr;
    Node* plate = nullptr;
    quarn2d::QNLabelSpriteFrame* numberLabel = nullptr;
    float shownNum = 0;
    int targetNum = 0;
};
