/*
 * The shared part of the item book's rows. initPanel keeps the group and the callback and draws
 * the panel, but leaves it to the subclass to call showGroup, which fills the row through addCard.
 * reloadCell calls showGroup again when the cell is given another group or a card is outdated.
 */
#include "merge/book/MergeBookCell.h"

#include "ui/words/Words.h"

#include <algorithm>

namespace {
constexpr Rect kBackgroundMiddle{65, 85, 50, 330};
// Half of 421 to the left, so midway between two cards.
constexpr Vec2 kArrowFromCard{-MergeBookCell::kCellCardDeltaX1620 / 2, 24};
}

bool MergeBookCell::initPanel(MergeBookGroup* shown, const BoxCallback& callback, const std::string& identifier,
                              float height) {
    if (!shown || !QNTableLayerCell::init(identifier)) return false;
    group = shown;
    boxCallback = callback;
    setOpacityCascading(true);
    put(this, stretchedPicture(kBackground, kBackgroundMiddle, {kCellWidth1620, height}), {0, -kCellBottomShadow1620},
        {.from = At::BottomLeft, .anchor = At::BottomLeft});
    return true;
}

// While this cell was out of view, another one may have shown its kind and had a box claimed.
void MergeBookCell::reloadCell(MergeBookGroup* shown) {
    if (shown == group && std::ranges::none_of(cards, [](const MergeBookItemCard* card) { return card->isOutdated(); }))
        return;
    group = shown;
    // addCard only appends, so the old cards must go first.
    cards.clear();
    showGroup();
}

void MergeBookCell::addCard(Node* parent, int level, const Vec2& at, bool withArrow) {
    MergeBookItem* item = group->getItem(level);
    if (!item) return;
    cards.append(put(parent, MergeBookItemCard::create(group, item, boxCallback), at, {.from = At::BottomLeft}));
    if (withArrow) put(parent, frame("MergeCategory/Arrow.png"), at + kArrowFromCard, {.from = At::BottomLeft});
}
