#pragma once

#include "merge/view/floating/MergeItemBubbleNode.h"

// The bubble in the home bar.
class MergeButtonBubbleNode : public MergeItemBubbleNode {
public:
    // One that starts empty shows nothing until it is updated.
    static MergeButtonBubbleNode* create(MergeBubble* bubble, bool startsEmpty) {
        return make<MergeButtonBubbleNode>(bubble, startsEmpty);
    }
    using MergeItemBubbleNode::init;
    bool init(MergeBubble* shown, bool startsEmpty);

    void pauseUpdateDisplay();
    void resumeUpdateDisplay();
    bool isPausedDisplay() const { return displayPaused; }
    void updateToDisplayItem(const MergeBubbleItem* item);

private:
    bool displayPaused = false;
};
