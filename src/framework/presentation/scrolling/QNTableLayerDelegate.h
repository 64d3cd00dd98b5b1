#pragma once

namespace quarn2d {

class QNTableLayer;

// Hears which rows of a table are tapped.
class QNTableLayerDelegate {
public:
    virtual ~QNTableLayerDelegate() = default;

    virtual void tableLayerDidSelectRow(QNTableLayer* table, int row) = 0;
};

}
