/*
 * Sets up the arrow hint with its own word.
 */
#include "merge/view/items/MergeItemMergeNode.h"

bool MergeItemMergeNode::init() {
    if (!Node::init()) return false;
    initArrow("MergeUI/TapUp/Merge-");
    return true;
}
