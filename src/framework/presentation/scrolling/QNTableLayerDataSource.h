#pragma once

namespace quarn2d {

class QNTableLayer;
class QNTableLayerCell;

// In place of a height: every row has the row height of the table.
constexpr float kQNTableLayerRowSameHeight = -1;

// What a table shows.
class QNTableLayerDataSource {
public:
    virtual ~QNTableLayerDataSource() = default;

    virtual unsigned tableLayerNumberOfRows(QNTableLayer* table) = 0;
    // A new cell, or one that the table hands back for reuse. Null leaves the row empty.
    virtual QNTableLayerCell* tableLayerCellForRow(QNTableLayer* table, unsigned row) = 0;
    // The answer for row 0 tells whether the others are asked as well.
    virtual float tableLayerHeightForRow(QNTableLayer* table, unsigned row) = 0;
    // Empty space below the last row.
    virtual float tableLayerHeightForFooter() = 0;
};

}
