#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Texts.h"

#include <functional>

class MergeItem;
class MergeStoreCardButton;
class MergeStoreCardLeft;
class MergeStoreItem;

// One slot of the merge store: an item with its level and count, or an amount of money, over the button that buys it.
class MergeStoreCard : public Sprite {
public:
    using Callback = std::function<void(MergeStoreCard*)>;

    // Null without a slot.
    static MergeStoreCard* create(MergeStoreItem* slot) { return make<MergeStoreCard>(slot); }

    MergeStoreCard();
    ~MergeStoreCard() override;
    using Sprite::init;
    bool init(MergeStoreItem* storeItem);

    // Of the help button, and of the one that buys.
    Callback detailCallback;
    Callback buyCallback;

    MergeStoreItem* getMergeStoreItem() const { return slot; }
    MergeItem* getMergeItem() const;
    MergeStoreCardButton* getButton() const { return button; }
    // Money has neither a picture of an item nor a help button.
    bool sellsMoney() const;
    // Of the foot of the item's picture; (0, 0) and 1 without one.
    Vec2 getMergeItemWorldPos() const;
    float getMergeItemScale() const;

    // After a sale.
    void updateLeftNum();
    void updateButtonStatus();
    void updateIAPPrice();
    // The coupon is over: the card shows the plain amount again.
    void updateCouponStatus();

private:
    const char* getFrameName() const;
    void addMoney();
    void addCoupon(int plainAmount);
    void showAmount(int amount);
    void addItemPicture();
    void addItemLabels();
    void addDiscount();

    RefPtr<MergeStoreItem> slot;
    MergeStoreCardButton* button = nullptr;

    Node* moneyRow = nullptr;
    // While a coupon adds to the amount.
    Digits* plainAmountLabel = nullptr;
    Node* couponTag = nullptr;

    Node* itemPicture = nullptr;
    MergeStoreCardLeft* leftBadge = nullptr;
};
