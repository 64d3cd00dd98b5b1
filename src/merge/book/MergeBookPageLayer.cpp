/*
 * Feeds the table from the page's groups and scrolls it to a wanted row. Character pages give all
 * rows one height, while on other pages the height follows from the number of lines. A character's
 * row can also bring one level into view; pendingItem keeps that level until tableLayerCellForRow
 * provides the row's cell.
 */
#include "merge/book/MergeBookPageLayer.h"

#include "framework/presentation/scrolling/QNTableLayer.h"
#include "merge/book/MergeBookCharacterCell.h"
#include "merge/book/MergeBookGroupCell.h"
#include "ui/words/Placing.h"

using quarn2d::QNTableLayer;

namespace {
constexpr Size kSize{MergeBookCell::kCellWidth1620, 1208};
}

bool MergeBookPageLayer::init(MergeBookPage* shown, const BoxCallback& callback) {
    if (!Node::init()) return false;
    page = shown;
    boxCallback = callback;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    table = put(this, QNTableLayer::create(getContentSize(), this));
    if (page && page->isCharacter()) table->setRowHeight(MergeBookCharacterCell::getRowHeight());
    return true;
}

void MergeBookPageLayer::displayToItem(MergeItemCfg* cfg) {
    if (page && cfg) displayRow(page->getIndexOfItemID(cfg->getItemID()), cfg);
}

void MergeBookPageLayer::displayToRewardItem() {
    if (page) displayRow(page->getIndexOfRewardItem(), page->getMergeItemOfReward());
}

// A negative row stands for nothing to show. The level is stored before the scroll, so that a cell
// requested by the scroll can already take it. A character cell that is there afterwards is told
// directly; the cast gives null for an ordinary row.
void MergeBookPageLayer::displayRow(int row, MergeItemCfg* cfg) {
    if (row < 0) return;
    if (page->isCharacter()) pendingItem = cfg;
    table->scrollRowToTop(row, true);
    if (auto* cell = dynamic_cast<MergeBookCharacterCell*>(table->cellForRow(row))) cell->displayItem(cfg);
}

MergeBookGroup* MergeBookPageLayer::groupAt(unsigned row) const {
    return page ? page->getGroups().at(static_cast<int>(row)) : nullptr;
}

unsigned MergeBookPageLayer::tableLayerNumberOfRows(QNTableLayer*) { return page ? page->getGroupNum() : 0; }

// The cast is unchecked, so an identifier must belong to one cell class only. A reused cell needs
// just the new group, as the cells of this table are all made with the same callback.
template <class Cell> Cell* MergeBookPageLayer::cellFor(MergeBookGroup* group, const std::string& identifier) {
    auto* cell = static_cast<Cell*>(table->dequeueReusableCellWithIdentifier(identifier));
    if (!cell) return Cell::create(group, boxCallback);
    cell->reloadCell(group);
    return cell;
}

quarn2d::QNTableLayerCell* MergeBookPageLayer::tableLayerCellForRow(QNTableLayer*, unsigned row) {
    MergeBookGroup* group = groupAt(row);
    if (!group) return nullptr;
    if (!page->isCharacter())
        return cellFor<MergeBookGroupCell>(
            group, MergeBookGroupCell::getCellReuseIdentifier(MergeBookGroupCell::linesOf(group)));
    auto* cell = cellFor<MergeBookCharacterCell>(group, MergeBookCharacterCell::kCellReuseIdentifier);
    // Taken out as it is used, so the row does not jump back to this level when it later returns
    // to view.
    if (pendingItem && pendingItem->getItemID() == group->getItemID())
        cell->displayItem(std::exchange(pendingItem, nullptr));
    return cell;
}

float MergeBookPageLayer::tableLayerHeightForRow(QNTableLayer*, unsigned row) {
    const MergeBookGroup* group = groupAt(row);
    // Leaves the height to the one that init has set for the whole table.
    if (!group || page->isCharacter()) return quarn2d::kQNTableLayerRowSameHeight;
    return MergeBookGroupCell::getRowHeight(MergeBookGroupCell::linesOf(group));
}

float MergeBookPageLayer::tableLayerHeightForFooter() {
    if (!page) return 0;
    return fitted(page->isCharacter() ? MergeBookCharacterCell::kCellTopEdge1620
                                      : MergeBookGroupCell::kCellBottomEdge1620);
}
