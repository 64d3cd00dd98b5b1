/*
 * Sets up an item bubble without a shadow whose display can be frozen: while paused it ignores new
 * items, and resuming refreshes it at once.
 */
#include "merge/view/floating/MergeButtonBubbleNode.h"

bool MergeButtonBubbleNode::init(MergeBubble* shown, bool startsEmpty) {
    if (shown && startsEmpty) shown->enterDisplayIndex(MergeBubble::kNoIndex);
    Look kind = kItemLook;
    kind.type = Type::Button;
    kind.ball = "MainTopInfo/Bubble.png";
    kind.shadowScale = 0;
    kind.rise = 7.8f;
    kind.riseTime = 2.334f;
    kind.sinkTime = 2.833f;
    return initItems(shown, kind);
}

void MergeButtonBubbleNode::pauseUpdateDisplay() {
    displayPaused = true;
    stopCycling();
}

void MergeButtonBubbleNode::resumeUpdateDisplay() {
    displayPaused = false;
    updateDisplay();
}

void MergeButtonBubbleNode::updateToDisplayItem(const MergeBubbleItem* item) {
    if (!item || displayPaused) return;
    // An item that the bubble holds becomes the displayed one. Any other leaves a current display
    // alone, and leads to a refresh only while the index is negative.
    if (const int index = getBubble()->getIndexOfItem(item); index != MergeBubble::kNoIndex) {
        getBubble()->enterDisplayIndex(index);
    } else if (getBubble()->getDisplayIndex() >= 0) {
        return;
    }
    updateDisplay();
}
