#pragma once

#include "merge/model/bubbles/MergeBubble.h"
#include "merge/view/floating/MergeBubbleNode.h"

class MergeItemNode;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// A bubble with items that wait for a tile. It shows them in turn.
class MergeItemBubbleNode : public MergeBubbleNode {
public:
    static constexpr float kBubbleDisplayIconDuration = 4;
    static constexpr float kBubbleDisplayIconMaxSize = 48;
    static constexpr float kBubbleShadowOffsetY = -62.5f;

    static MergeItemBubbleNode* create(MergeBubble* bubble) { return make<MergeItemBubbleNode>(bubble); }
    using Node::init;
    // False without a bubble.
    bool init(MergeBubble* shown) { return initItems(shown, kItemLook); }

    MergeBubble* getBubble() const { return bubble; }
    // What a tap takes out. Entries that have run out are dropped on the way.
    MergeBubbleItem* getCurrentItem();
    // Null while none is shown.
    MergeItemNode* getIconNode() const { return icon; }

    bool isEmpty() const override { return bubble->isEmpty(); }
    void updateDisplay() override;
    void dismiss() override;

protected:
    static const Look kItemLook;

    bool initItems(MergeBubble* shown, const Look& kind);
    void stopCycling();

private:
    void showItemIcon();
    void updateDisplayItemNum(int count, bool animated);
    void didShowMergeItemIcon();
    void doUpdatingItemIcon();

    RefPtr<MergeBubble> bubble;
    MergeItemNode* icon = nullptr;
    quarn2d::QNLabelSpriteFrame* countLabel = nullptr;
    bool cycling = false;
};
