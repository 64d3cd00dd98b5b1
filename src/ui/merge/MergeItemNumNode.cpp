/*
 * Builds the badge once, at init: a stretched plate with the item's collect count in picture
 * digits over it.
 */
#include "ui/merge/MergeItemNumNode.h"

#include "merge/model/items/MergeItem.h"
#include "ui/words/Pictures.h"
#include "ui/words/Texts.h"

namespace {

constexpr Size kSize(210, 68);
constexpr Rect kPlateMiddle(33, 32, 6, 4);
constexpr float kPlateScale = 0.88f;
constexpr DigitStyle kCount{"MergeUI/CollectTipNum/", -2};
constexpr float kCountWidth = 172;

}

bool MergeItemNumNode::init(MergeItem* item) {
    if (!Node::init()) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    put(this, stretchedFrame("MergeUI/TapDown/TapBG.png", kPlateMiddle, kSize), {}, {.scale = kPlateScale});
    // The count is read here and not followed afterwards; without an item the badge shows 0.
    shrinkTo(put(this, digits(item ? item->getDisplayCollectNum() : 0, kCount)), kCountWidth);
    return true;
}
