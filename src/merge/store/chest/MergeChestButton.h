#pragma once

#include "merge/store/MergePriceButton.h"
#include "ui/words/Texts.h"

class MergeItem;
class MergeStoreItem;

// The one button of the chest dialog: how the chest is opened or bought right now, or why it cannot be. The dialog
// decides what a press does.
class MergeChestButton : public MergePriceButton {
public:
    enum class Status { None, Open, MoneyPrice, CoinPrice, SoldOut, CoolTime, WatchAd, LoadingAd };

    // A chest of the map has no slot.
    static MergeChestButton* create(MergeItem* chest, MergeStoreItem* slot, const Callback& callback) {
        return make<MergeChestButton>(chest, slot, callback);
    }

    MergeChestButton();
    ~MergeChestButton() override;
    using MergePriceButton::init;
    bool init(MergeItem* chest, MergeStoreItem* slot, const Callback& callback);

    Status getStatus() const { return status; }
    // Chooses the status anew. The end of a rest and a video that has been loaded do that by themselves.
    void updateStatus();

    int getMoneyPrice() const;
    int getCoinPrice() const;

private:
    struct Currency;

    bool asksForCoins() const;
    Status chooseStatus() const;
    Status chooseStoreStatus() const;
    void showStatus();
    // Answers the node that holds it.
    Node* showPrice(int price, const Currency& currency);
    void showMoneyPrice();
    void showCoolTime();
    void showWatchAd();
    void showLoadingAd();
    void doUpdateCoolTime(float) { updateStatus(); }

    RefPtr<MergeItem> item;
    RefPtr<MergeStoreItem> storeItem;
    Status status = Status::None;
    // During a rest only.
    Digits* timeLabel = nullptr;
};
