/*
 * Shows the number of purchases left on a plate whose colour follows the slot. updateLeftNum does
 * all the drawing, for init as well as for later changes.
 */
#include "merge/store/cards/MergeStoreCardLeft.h"

#include "merge/model/store/MergeStoreItem.h"
#include "ui/words/Words.h"

namespace {
struct Plate {
    const char* frame;
    Color4 outline;
};
constexpr Plate kSoldOut{"MergeShop/RemainGray.png", {103, 103, 103}};
constexpr Plate kRare{"MergeShop/RemainRed.png", {172, 23, 22}};
constexpr Plate kPlain{"MergeShop/RemainPurple.png", {163, 0, 165}};

constexpr float kNumberSize = 54;
constexpr Fit kWordSize(kNumberSize, Ko(48));
constexpr float kOutlineWidth = 6;
constexpr RowStyle kLabels{.maxWidth = 275};

// Stock comes before rarity: a gold or purple slot with 0 left is grey, not red.
const Plate& plateOf(const MergeStoreItem* slot) {
    if (slot->getLeftNum() <= 0) return kSoldOut;
    return slot->isGoldOrPurple() ? kRare : kPlain;
}
}

MergeStoreCardLeft::MergeStoreCardLeft() = default;
MergeStoreCardLeft::~MergeStoreCardLeft() = default;

bool MergeStoreCardLeft::init(MergeStoreItem* storeItem) {
    slot = storeItem;
    // The slot is tested first because plateOf reads it.
    if (!slot || !initWithSpriteFrameName(plateOf(slot).frame)) return false;
    setOpacityCascading(true);
    updateLeftNum();
    return true;
}

void MergeStoreCardLeft::updateLeftNum() {
    const Plate& plate = plateOf(slot);
    setSpriteFrame(plate.frame);
    // The words are made anew each time, as their outline takes the colour of the plate.
    if (labels) labels->removeFromParent();
    const TextStyle word{.size = kWordSize, .outline = {plate.outline, kOutlineWidth}};
    // The number keeps size 54 in every language, while the word beside it shrinks to 48 in Ko.
    LabelExt* count = literal(std::to_string(slot->getLeftNum()), word.sized(kNumberSize).inFont(kNumberFont));
    labels = put(this, row({{text("MergeShop.Left", word)}, {count}}, kLabels), {0, 1});
}
