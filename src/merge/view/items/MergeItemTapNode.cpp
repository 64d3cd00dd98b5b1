/*
 * Picks the look of the tap hint from the item's tip type; a null item counts as None and still
 * gives a valid node.
 */
#include "merge/view/items/MergeItemTapNode.h"

#include "merge/model/items/MergeItem.h"

bool MergeItemTapNode::init(const MergeItem* item) {
    if (!Node::init()) return false;
    const MergeTapTipType type = item ? item->getDisplayTapTipType() : MergeTapTipType::None;
    if (type == MergeTapTipType::Plate) initPlate("MergeUI/TapDown/Tap-");
    if (type == MergeTapTipType::Arrow) initArrow("MergeUI/TapUp/Tap-");
    return true;
}
