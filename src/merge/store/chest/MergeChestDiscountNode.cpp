#include "merge/store/chest/MergeChestDiscountNode.h"

#include "offers/OfferParts.h"

namespace {
constexpr DiscountStyle kStyle{
    .ink = edged(0, {176, 0, 0}, 6, {2, -2}),
    .rotation = -10,
    .percent = {63, {-1, 24}},
    .word = {49, {2, -27}},
    .chinese = {.at = {0, 8}, .size = 79, .wordSize = Fit(70, Zht(72)), .wordY = Fit(0, Zht(-3))},
};
}

bool MergeChestDiscountNode::init(int percent) {
    if (!initWithFile(kPicture)) return false;
    setOpacityCascading(true);
    reload(percent);
    return true;
}

void MergeChestDiscountNode::reload(int percent) {
    DiscountStyle style = kStyle;
    if (speaks(Chinese)) style.rotation = 0;
    removeAllChildren();
    putDiscount(this, percent, style);
}
