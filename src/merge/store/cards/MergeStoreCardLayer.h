#pragma once

#include "engine/base/RefVector.h"
#include "merge/model/store/MergeStorePage.h"
#include "merge/store/cards/MergeStoreCard.h"

class Touch;

// One page of the merge store: up to eight cards, in two rows of four.
class MergeStoreCardLayer : public Node {
public:
    static MergeStoreCardLayer* create(MergeStorePage* page) { return make<MergeStoreCardLayer>(page); }

    using Node::init;
    bool init(MergeStorePage* page);

    // Those of its cards.
    MergeStoreCard::Callback detailCallback;
    MergeStoreCard::Callback buyCallback;

    MergeStorePage::PageType getPageType() const { return pageType; }
    // Null where there is none.
    MergeStoreCard* getCard(const MergeStoreItem* slot) const;
    MergeStoreCard* getCardForTouch(const Touch* touch) const;

    // The cards come from left to right, and go from right to left. Both tell how long that takes.
    float show();
    float dismiss();

    void updateIAPPrice();
    void updateIAPLeftNum();
    void updateFreeCardStatus();
    void updateCouponStatus();

private:
    void addCard(MergeStoreItem* slot, int index);

    MergeStorePage::PageType pageType = MergeStorePage::PageType::None;
    // Each has its column as its tag.
    RefVector<MergeStoreCard> cards;
};
