/*
 * Turns the row count and heights from a data source into a scrolling list with cells for the rows
 * in view. A reload measures the rows, sizes the container and fetches the visible cells anew;
 * scrolling then only swaps cells at the edges through refreshVisibleCells. Rows are measured
 * downward from the top of the content, but nodes are placed upward from its bottom, and topOffset
 * and contentHeight convert between the two. A press belongs to the dragging finger and is dropped
 * once that finger moves too far up or down.
 */
#include "framework/presentation/scrolling/QNTableLayer.h"

#include "framework/core/QNNumber.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace quarn2d {

namespace {
// A finger that moves further does not press a row any more.
constexpr float kMoveToCancel = 5;
// Points a second, and seconds.
constexpr float kScrollSpeed = 800;
constexpr float kShortestScroll = 0.3f;
constexpr float kLongestScroll = 1.5f;
}

bool QNTableLayer::init(const Size& viewSize, QNTableLayerDataSource* source) {
    if (!QNScrollLayer::init(viewSize, viewSize)) return false;
    setDirection(Direction::Vertical);
    dataSource = source;
    return true;
}

void QNTableLayer::onEnter() {
    QNScrollLayer::onEnter();
    reloadData();
}

void QNTableLayer::setRowHeight(float height) {
    // rowsInView divides by this, so it must stay above zero.
    rowHeight = height > 0 ? height : 1;
    if (getParent()) reloadData();
}

void QNTableLayer::reloadData() {
    bool wasEmpty = numberOfRows == 0;
    numberOfRows = dataSource ? static_cast<int>(dataSource->tableLayerNumberOfRows(this)) : 0;
    float height = measureRows();
    if (dataSource) height += dataSource->tableLayerHeightForFooter();
    // Even a short list gives way to the finger.
    containerNode->setContentSize({boundSize.width, std::max(height, boundSize.height + 1)});
    // When the content shrinks from 1000 to 500 in a view of 300, an old offset of -700 lies below
    // the new top at -200 and is brought back there.
    if (wasEmpty || getContentOffset().y < topOffset()) {
        stopRelocateY();
        containerNode->setPosition(0, topOffset());
    }
    refreshVisibleCells(true);
    // Checked after the refresh, because park still needs the pressed row to give its cell the
    // earlier selected state back.
    if (pressedRow >= numberOfRows) pressedRow = kNoRow;
}

float QNTableLayer::measureRows() {
    rowInfos.clear();
    if (numberOfRows == 0) return 0;
    // A negative answer for row 0 leaves `rowInfos` empty, which rowInfo and rowsInView take as
    // the sign of equal heights. Without rows the data source, which may be null, is not reached.
    if (dataSource->tableLayerHeightForRow(this, 0) < 0) return rowHeight * numberOfRows;
    rowInfos.reserve(numberOfRows);
    float bottom = 0;
    for (int row = 0; row < numberOfRows; row++) {
        // `top` takes the old bottom while `bottom` moves on: heights of 30 and 50 give 0 to 30
        // and 30 to 80. Negative heights count as 0, which keeps the bottoms in order for the
        // search in rowsInView.
        float top = std::exchange(bottom, bottom + std::max(dataSource->tableLayerHeightForRow(this, row), 0.0f));
        rowInfos.push_back({top, bottom, row});
    }
    return bottom;
}

QNTableLayer::QNTableCellRowInfo QNTableLayer::rowInfo(int row) const {
    return rowInfos.empty() ? QNTableCellRowInfo{rowHeight * row, rowHeight * (row + 1), row} : rowInfos[row];
}

QNTableLayer::Rows QNTableLayer::rowsInView() const {
    // How far the view's upper edge lies below the top of the content. With a content of 1000, a
    // view of 300 and an offset of -600 this is 100; rows of 44 then start at row 2, and row 9 at
    // 396 is the last to begin within 400.
    float top = getContentOffset().y - topOffset();
    Rows rows;
    if (rowInfos.empty()) {
        rows.first = std::max(static_cast<int>(top / rowHeight), 0);
    } else {
        auto isAbove = [top](const QNTableCellRowInfo& info) { return info.rowBottom < top; };
        rows.first = std::partition_point(rowInfos.begin(), rowInfos.end(), isAbove) - rowInfos.begin();
    }
    rows.end = rows.first;
    while (rows.end < numberOfRows && rowInfo(rows.end).rowTop <= top + boundSize.height) rows.end++;
    return rows;
}

std::vector<QNTableLayer::QNTableCellRowInfo> QNTableLayer::getVisibleCellRowInfo() const {
    std::vector<QNTableCellRowInfo> infos;
    Rows rows = rowsInView();
    for (int row = rows.first; row < rows.end; row++) infos.push_back(rowInfo(row));
    return infos;
}

void QNTableLayer::refreshVisibleCells(bool reload) {
    Rows rows = rowsInView();
    std::vector<ShownCell> leaving;
    for (const ShownCell& shown : visibleCells) {
        if (reload || shown.first < rows.first || shown.first >= rows.end) leaving.push_back(shown);
    }
    for (const auto& [row, cell] : leaving) visibleCells.erase(row);
    if (reload) reusableCells.clear();
    for (int row = rows.first; row < rows.end; row++) {
        if (!visibleCells.contains(row)) visibleCells.set(row, showRow(row));
    }
    // Parked only after the new rows have been filled, so cells that leave now can be reused from
    // the next refresh on. A reload has emptied the store before and so gets none of the old cells
    // back.
    if (!leaving.empty()) park(leaving);
}

void QNTableLayer::park(const std::vector<ShownCell>& cells) {
    reusableCells.clear();
    for (const auto& [row, cell] : cells) {
        // The data source may have given it to another row by itself.
        auto isSame = [&cell = cell](const ShownCell& shown) { return shown.second == cell; };
        if (std::any_of(visibleCells.begin(), visibleCells.end(), isSame)) continue;
        // Its fade ends here, and whichever row it shows next is not pressed.
        cell->setSelected(row == pressedRow ? pressedCellWasSelected : cell->getIsSelected(), false);
        reusableCells.append(cell);
        removeChild(cell);
    }
}

RefPtr<QNTableLayerCell> QNTableLayer::showRow(int row) {
    RefPtr<QNTableLayerCell> cell = dataSource ? dataSource->tableLayerCellForRow(this, row) : nullptr;
    if (!cell) return nullptr;
    QNTableCellRowInfo info = rowInfo(row);
    // In a content of 1000, a row from 100 to 144 is placed at 856.
    cell->setPosition(0, contentHeight() - info.rowBottom);
    cell->setContentSize({boundSize.width, info.rowBottom - info.rowTop});
    addChild(cell);
    return cell;
}

QNTableLayerCell* QNTableLayer::dequeueReusableCellWithIdentifier(const std::string& identifier) {
    auto isAlike = [&identifier](const auto& cell) { return cell->getReuseIdentifier() == identifier; };
    auto found = std::find_if(reusableCells.begin(), reusableCells.end(), isAlike);
    if (found == reusableCells.end()) return nullptr;
    // Holds the cell while it leaves the list, whose reference may be the last one.
    RefPtr<QNTableLayerCell> cell = *found;
    reusableCells.remove(cell);
    return autoreleased(cell);
}

void QNTableLayer::scrollRowToTop(int row, bool animated) {
    if (numberOfRows == 0) reloadData();
    row = std::max(std::min(row, numberOfRows - 1), 0);
    float top = numberOfRows == 0 ? 0 : rowInfo(row).rowTop;
    float target = axisY().resting(top + topOffset());
    float way = std::fabs(target - getContentOffset().y);
    if (QNNumber::isFloatEqual(way, 0)) return;
    // 400 points take 0.5 s; 80 points would take 0.1 s and are slowed to 0.3 s, and 4000 are cut
    // from 5 s to 1.5 s.
    setContentOffset({0, target}, animated ? std::clamp(way / kScrollSpeed, kShortestScroll, kLongestScroll) : 0.0f);
    refreshVisibleCells(false);
}

// Only the finger that drags presses a row.

bool QNTableLayer::onTouchBegan(Touch* touch, Event* event) {
    if (!QNScrollLayer::onTouchBegan(touch, event)) return false;
    if (touch == dragTouch) press(touch);
    return true;
}

void QNTableLayer::onTouchMoved(Touch* touch, Event* event) {
    bool isScrolling = std::fabs(touch->getLocation().y - touch->getStartLocation().y) > kMoveToCancel;
    if (touch == dragTouch && isScrolling) releasePressedCell();
    QNScrollLayer::onTouchMoved(touch, event);
}

void QNTableLayer::onTouchEnded(Touch* touch, Event* event) {
    // The delegate is told before the base class handles the end, since clearDragTouch forgets the
    // pressed row.
    if (touch == dragTouch && pressedRow != kNoRow && delegate) delegate->tableLayerDidSelectRow(this, pressedRow);
    QNScrollLayer::onTouchEnded(touch, event);
}

void QNTableLayer::clearDragTouch() {
    releasePressedCell();
    QNScrollLayer::clearDragTouch();
}

void QNTableLayer::press(const Touch* touch) {
    for (const auto& [row, cell] : visibleCells) {
        if (!touch->hits(cell, Rect(Vec2(), cell->getContentSize()))) continue;
        pressedRow = row;
        pressedCellWasSelected = cell->getIsSelected();
        cell->setSelected(true, true);
        return;
    }
}

void QNTableLayer::releasePressedCell() {
    // Without a press, or with the row out of view, there is no cell to release; park has already
    // restored one that scrolled away. A cell that was selected before the press stays so.
    QNTableLayerCell* cell = cellForRow(std::exchange(pressedRow, kNoRow));
    if (cell && !pressedCellWasSelected) cell->setSelected(false, true);
}

}
