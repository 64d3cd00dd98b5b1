#pragma once

#include "framework/presentation/scrolling/QNTableLayerDataSource.h"
#include "merge/book/MergeBookCell.h"
#include "merge/model/book/MergeBookPage.h"
#include "merge/model/items/MergeItemCfg.h"

// One page of the item book: a table with a row for each kind of its category.
class MergeBookPageLayer : public Node, public quarn2d::QNTableLayerDataSource {
public:
    using BoxCallback = MergeBookItemCard::BoxCallback;

    // Without a page it is empty.
    static MergeBookPageLayer* create(MergeBookPage* page, const BoxCallback& callback) {
        return make<MergeBookPageLayer>(page, callback);
    }
    using Node::init;
    bool init(MergeBookPage* shown, const BoxCallback& callback);

    // Each scrolls a row to the top, if there is such a row.
    void displayToItem(MergeItemCfg* cfg);
    void displayToRewardItem();

    unsigned tableLayerNumberOfRows(quarn2d::QNTableLayer*) override;
    quarn2d::QNTableLayerCell* tableLayerCellForRow(quarn2d::QNTableLayer*, unsigned row) override;
    float tableLayerHeightForRow(quarn2d::QNTableLayer*, unsigned row) override;
    float tableLayerHeightForFooter() override;

private:
    MergeBookGroup* groupAt(unsigned row) const;
    void displayRow(int row, MergeItemCfg* cfg);
    // One that has left the view, or else a new one.
    template <class Cell> Cell* cellFor(MergeBookGroup* group, const std::string& identifier);

    RefPtr<MergeBookPage> page;
    BoxCallback boxCallback;
    quarn2d::QNTableLayer* table = nullptr;
    // A character's level that is to be brought into view once its row has a cell.
    RefPtr<MergeItemCfg> pendingItem;
};
