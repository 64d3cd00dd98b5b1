#pragma once

#include "data/offers/StoreCouponData.h"
#include "engine/base/RefMap.h"
#include "merge/model/store/MergeStorePage.h"
#include "merge/store/chest/MergeChestAlert.h"
#include "ui/dialogs/AlertTouchBase.h"

class CouponCountdown;
class IAPTransaction;
class MainMergeBubbleItem;
class MergeBubbleItem;
class MergeStoreCard;
class MergeStoreCardLayer;
class MergeStorePageMenu;
class MergeStoreRefreshNode;
class PurchaseFlow;
class VideoFlow;

// The store of the merge map: chests, items and money, on three pages that change every day. It fills the window.
// What is bought goes into the map's main bubble at once, and flies into a copy of that which the store shows.
class MergeStoreAlert : public AlertTouchBase {
public:
    using PageType = MergeStorePage::PageType;

    static MergeStoreAlert* create(PageType page) { return make<MergeStoreAlert>(page); }

    MergeStoreAlert();
    ~MergeStoreAlert() override;
    using AlertTouchBase::init;
    bool init(PageType page);

    // Shows a short message above all dialogs.
    std::function<void(const std::string&)> messageCallback;

    // With what the main bubble holds now, unless it is there already.
    void createRewardBubble();

    bool isActionDisabled() const;
    // Null for a slot whose page has not been shown.
    MergeStoreCard* getCard(const MergeStoreItem* slot) const;

    void close() override;
    void didShow() override;
    void loadResources() override;
    void onEnter() override;
    void onExit() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void addTopRow();
    void addCouponItem(float x);
    void addPageMenu(PageType page);
    // A button's action: it sounds, and acts unless actions are disabled.
    ButtonAction guarded(ButtonAction action);
    std::vector<Node*> getTopRow() const;
    Vec2 getRewardBubblePosition() const;

    void displayCurrentPage();
    MergeStoreCardLayer* addCardLayer(MergeStorePage* page);
    void checkCoupon();
    void playEntrance() override;
    void playExit() override;

    void refreshAction();
    void buyRefresh();
    void refreshStore();
    void openCoinStore();

    // The purchases, in MergeStoreAlertPurchases.cpp.
    void attachFlows();
    void onStoreCardDetailAction(MergeStoreCard* card);
    void onStoreCardBuyAction(MergeStoreCard* card);
    void onChestDidDismiss(MergeStoreItem* slot, MergeChestAlert::ButtonTag tag);
    void buyWithMoney(MergeStoreCard* card);
    void buyWithCoins(MergeStoreCard* card);
    void showNotEnoughMoney();
    void watchVideo(MergeStoreCard* card);
    void updateCurrentFreeCardStatus();
    void rewardWithAdVideoCompleted();
    void showPurchase(IAPTransaction* transaction);
    void doRewardBoughtItem(MergeStoreCard* card);
    void doFlyRewardToBubble(MergeStoreCard* card);
    void didFlyToBubble(MergeBubbleItem* item);

    Node* coinItem = nullptr;
    Node* moneyItem = nullptr;
    Node* closeItem = nullptr;
    MergeStoreRefreshNode* refreshNode = nullptr;
    Node* refreshItem = nullptr;
    // Both only while a coupon runs.
    CouponCountdown* couponCountdown = nullptr;
    Node* couponItem = nullptr;
    StoreCouponData::Promise couponPromise;
    MergeStorePageMenu* pageMenu = nullptr;
    // Every page that was shown since the last refresh.
    RefMap<PageType, MergeStoreCardLayer> cardLayers;
    MergeStoreCardLayer* currentCardLayer = nullptr;
    MainMergeBubbleItem* rewardBubbleItem = nullptr;

    PurchaseFlow* purchases = nullptr;
    VideoFlow* video = nullptr;
    // The card whose video is awaited.
    RefPtr<MergeStoreCard> videoCard;
    // What was chosen in the chest dialog, while the store is on its way back.
    std::function<void()> afterEntrance;
    bool isRefreshing = false;
};
