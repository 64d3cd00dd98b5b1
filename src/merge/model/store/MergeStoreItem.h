#pragma once

#include "app/purchase/IAPProductID.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/store/MergeStoreItemType.h"

class IAPProduct;

// One slot of the merge store: what it sells, how often, and at which price.
class MergeStoreItem : public SavedData {
public:
    // The seconds for which a free slot rests after its video.
    static constexpr double kVideoAdCoolTime = 300;

    // To be read from a saved form.
    MergeStoreItem() = default;
    // Without an item the slot chooses one by its type.
    explicit MergeStoreItem(MergeStoreItemType type, MergeItem* item = nullptr);
    explicit MergeStoreItem(IAPProductID productID);

    MergeStoreItemType getType() const { return type; }
    bool isUseMoneyPrice() const;
    bool isUseCoinPrice() const;
    bool isIAPItem() const;
    bool isFreeItem() const;
    bool isNormalMoneyIAPItem() const;
    bool isSpecialMoneyIAPItem() const;
    bool isBoxItem() const;
    // Whether it is shown in a finer frame.
    bool isGoldOrPurple() const;

    // What one purchase gives. Null when there is nothing to choose from.
    MergeItem* getRewardItem() const;
    int getRewardItemNum() const;
    int getMoneyPrice() const;
    int getCoinPrice() const;
    IAPProductID getProductID() const { return productID; }
    IAPProduct* getProduct() const;

    int getMaxNum() const { return maxNum; }
    int getSoldNum() const { return soldNum; }
    // The normal packs of money never run out.
    int getLeftNum() const;
    void soldOne() { sold(1); }
    void sold(int count);

    // By the device's clock. Where that has been set back, the rest begins again.
    void videoWatched();
    bool isInCoolTime() const;
    double getCoolTime();

protected:
    void describe(SavedFields& fields) override;

private:
    RefPtr<MergeItem> chooseRewardItem() const;
    int getPurchaseLimit() const;

    MergeStoreItemType type = MergeStoreItemType::None;
    int soldNum = 0;
    int maxNum = 1;
    double lastWatchedDate = 0;
    mutable RefPtr<MergeItem> rewardItem;
    IAPProductID productID = 0;
};
