#pragma once

#include "merge/model/store/MergeStoreItem.h"

class IAPTransaction;

// The slots of one page of the merge store, as they were drawn for the day.
class MergeStorePage : public SavedData {
public:
    enum class PageType : int { None, Box, Item, Money };

    // Whether the player can watch videos at all.
    static bool isFreeItemUnlocked();
    // Whether the store may sell a kind: the player has to know it.
    static bool isItemUnlocked(const MergeItemTypeCfg* type);

    explicit MergeStorePage(PageType type = PageType::None);

    PageType getPageType() const { return type; }
    const RefVector<MergeStoreItem>& getStoreItems() const { return slots; }
    MergeStoreItem* getFreeItem() const;
    // For a page that was drawn before there were videos.
    void checkAddFreeItem();

    bool isPageDisplayed() const { return displayed; }
    void pageDisplayed() { change(displayed, true); }
    // Whether its tab carries a reminder.
    bool needHint() const;

    void completeTransaction(const IAPTransaction* transaction);

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    struct Stock;

    void initBoxPage();
    void initItemPage();
    void initMoneyPage();
    void addSpecialItems(Stock& stock);
    // Each of another kind, which leaves the stock.
    void addItems(Stock& stock, MergeStoreItemType storeClass, int level, int count);
    void addMoneyNormalIAPItems();
    bool addFreeItem();

    PageType type;
    bool displayed = false;
    RefVector<MergeStoreItem> slots;
};
