#pragma once

#include "merge/model/items/MergeItem.h"
#include "merge/view/tips/MergeTipAlertBase.h"

// Over an item that was held: a button that tells more of it, and one that sells it.
class MergeLongTouchTipAlert : public MergeTipAlertBase {
public:
    static MergeLongTouchTipAlert* create(MergeItem* item) { return make<MergeLongTouchTipAlert>(item); }
    using Layer::init;
    bool init(MergeItem* held);

    MergeItem* getItem() const { return item; }

private:
    RefPtr<MergeItem> item;
};
