#pragma once

#include "merge/store/MergePriceButton.h"
#include "ui/words/Texts.h"

class MergeStoreItem;
class PriceTag;

// The button at the foot of a card: how its slot is bought right now, or why it cannot be. It spends nothing itself.
class MergeStoreCardButton : public MergePriceButton {
public:
    enum class Look { None, Free, CoinPrice, MoneyPrice, IAPPrice, SoldOut, Loading, Countdown };

    static MergeStoreCardButton* create(MergeStoreItem* slot, const Callback& callback) {
        return make<MergeStoreCardButton>(slot, callback);
    }

    MergeStoreCardButton();
    ~MergeStoreCardButton() override;
    using MergePriceButton::init;
    bool init(MergeStoreItem* storeItem, const Callback& callback);

    Look getLook() const { return look; }
    // Chooses the look anew. Only the end of a countdown does that by itself.
    void updateButtonStatus();
    // For a price that has come after the button was made.
    void updateIAPPrice();

private:
    struct Currency;

    Look chooseLook() const;
    void showLook();
    void showFree();
    void showPrice(int price, const Currency& currency);
    void showIAPPrice();
    void showLoading();
    void showCountdown();
    void updateTime(float) { updateButtonStatus(); }

    RefPtr<MergeStoreItem> slot;
    Look look = Look::None;
    // Each in its own look only.
    PriceTag* priceTag = nullptr;
    Digits* timeLabel = nullptr;
};
