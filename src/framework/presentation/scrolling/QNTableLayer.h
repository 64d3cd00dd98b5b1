#pragma once

#include "engine/base/RefMap.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "framework/presentation/scrolling/QNTableLayerCell.h"
#include "framework/presentation/scrolling/QNTableLayerDataSource.h"
#include "framework/presentation/scrolling/QNTableLayerDelegate.h"

#include <string>
#include <vector>

namespace quarn2d {

// A list of rows from top to bottom, of any length: only those in view have cells. The data source and the delegate
// must outlive the table.
class QNTableLayer : public QNScrollLayer {
public:
    // Where a row lies, from the top of the content.
    struct QNTableCellRowInfo {
        float rowTop = 0;
        float rowBottom = 0;
        int row = 0;
    };

    static QNTableLayer* create(const Size& viewSize, QNTableLayerDataSource* dataSource = nullptr) {
        return make<QNTableLayer>(viewSize, dataSource);
    }
    using QNScrollLayer::init;
    bool init(const Size& viewSize) override { return init(viewSize, nullptr); }
    virtual bool init(const Size& viewSize, QNTableLayerDataSource* dataSource);

    // These take effect with the next reload.
    virtual void setDataSource(QNTableLayerDataSource* source) { dataSource = source; }
    virtual QNTableLayerDataSource* getDataSource() const { return dataSource; }
    virtual void setDelegate(QNTableLayerDelegate* listener) { delegate = listener; }
    virtual QNTableLayerDelegate* getDelegate() const { return delegate; }

    // For rows of one height.
    virtual void setRowHeight(float height);
    virtual float getRowHeight() const { return rowHeight; }

    // Asks the data source for everything anew and stays at the same place, if it can. Entering the scene does so.
    virtual void reloadData();
    virtual void scrollRowToTop(int row, bool animated);

    // For data sources: a cell that has left the view, or null.
    virtual QNTableLayerCell* dequeueReusableCellWithIdentifier(const std::string& identifier);
    // Null for a row out of view.
    virtual QNTableLayerCell* cellForRow(int row) const { return visibleCells.get(row); }
    virtual std::vector<QNTableCellRowInfo> getVisibleCellRowInfo() const;
    virtual void refreshVisibleCells(bool reload);

    void containerDidScroll() override { refreshVisibleCells(false); }
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void clearDragTouch() override;
    void onEnter() override;

private:
    using ShownCell = RefMap<int, QNTableLayerCell>::Entry;

    static constexpr int kNoRow = -1;

    // From the first to the one before the end.
    struct Rows {
        int first = 0;
        int end = 0;
    };

    float contentHeight() const { return containerNode->getContentSize().height; }
    // The offset that shows the first row at the top.
    float topOffset() const { return boundSize.height - contentHeight(); }
    float measureRows();
    QNTableCellRowInfo rowInfo(int row) const;
    Rows rowsInView() const;
    RefPtr<QNTableLayerCell> showRow(int row);
    void park(const std::vector<ShownCell>& cells);

    void press(const Touch* touch);
    void releasePressedCell();

    float rowHeight = 44;
    int numberOfRows = 0;
    QNTableLayerDataSource* dataSource = nullptr;
    QNTableLayerDelegate* delegate = nullptr;
    RefMap<int, QNTableLayerCell> visibleCells;
    // Those that left the view last.
    RefVector<QNTableLayerCell> reusableCells;
    // Only for rows with heights of their own.
    std::vector<QNTableCellRowInfo> rowInfos;

    int pressedRow = kNoRow;
    bool pressedCellWasSelected = false;
};

}
