#pragma once

#include "merge/model/book/MergeBookPage.h"
#include "ui/buttons/MainSpriteItem.h"

class Sprite;

// The tab of one category in the item book, with a badge while a reward waits on its page.
class MergeBookPageItem : public MainSpriteItem {
public:
    static MergeBookPageItem* create(MergeItemCategoryID category, const Callback& callback) {
        return make<MergeBookPageItem>(category, callback);
    }
    using MainSpriteItem::init;
    bool init(MergeItemCategoryID shown, const Callback& callback);

    MergeItemCategoryID getCategoryID() const { return category; }
    // Null for a category of which no kind is configured.
    MergeBookPage* getBookPage() const { return page; }
    bool hasRewardToClaim() const { return page && page->hasRewardToClaim(); }

    bool isPageSelected() const { return pageSelected; }
    void setPageSelected(bool value);
    void checkShowHint();

private:
    MergeItemCategoryID category = MergeItemCategoryID::None;
    RefPtr<MergeBookPage> page;
    Sprite* background = nullptr;
    Node* reminder = nullptr;
    bool pageSelected = false;
};
