#pragma once

#include "merge/model/store/MergeStorePage.h"
#include "ui/buttons/MainSpriteItem.h"

class Sprite;

// The tab of one page of the merge store. A badge says that the page has something to give.
class MergeStorePageItem : public MainSpriteItem {
public:
    // Null for a type that has no page.
    static MergeStorePageItem* create(MergeStorePage::PageType type, const Callback& callback) {
        return make<MergeStorePageItem>(type, callback);
    }

    using MainSpriteItem::init;
    bool init(MergeStorePage::PageType type, const Callback& callback);

    MergeStorePage* getPage() const { return page; }
    MergeStorePage::PageType getPageType() const { return page->getPageType(); }

    void setSelected(bool chosen);
    // The player has seen the page.
    void pageDisplayed();
    // Takes the new page of its type.
    void refresh();

    void updateHint();
    // Watches the rest of the page's free slot, if it rests: the badge comes back at its end.
    void checkUpdateTime();

private:
    bool isFreeSlotResting() const;
    void updateTime(float);

    RefPtr<MergeStorePage> page;
    Sprite* background = nullptr;
    Node* hintBadge = nullptr;
};
