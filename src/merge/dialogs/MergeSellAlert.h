#pragma once

#include "merge/model/items/MergeItem.h"
#include "ui/dialogs/AlertBase.h"

// Asks whether an item is to be sold. The opener sells it.
class MergeSellAlert : public AlertBase {
public:
    // The back key and a tap outside are no button.
    enum ButtonTag : int { ButtonTagNone, ButtonTagClose, ButtonTagSell };

    static MergeSellAlert* create(MergeItem* item) { return make<MergeSellAlert>(item); }
    using AlertBase::init;
    bool init(MergeItem* offered);

    // Once, at the end of the exit.
    std::function<void(MergeSellAlert*, ButtonTag)> buttonTagCallback;

    MergeItem* getItem() const { return item; }

    void close() override { leave(Bar::ShownAfter); }
    void closeAction() override { closeWith(ButtonTagClose); }
    void didDismiss() override;

private:
    void addItem(Node* stand);
    void addSellButton();
    void closeWith(ButtonTag tag);

    RefPtr<MergeItem> item;
    ButtonTag buttonTag = ButtonTagNone;
};
