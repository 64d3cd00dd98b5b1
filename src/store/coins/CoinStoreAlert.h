#pragma once

#include "data/offers/StoreCouponData.h"
#include "store/PurchaseFlow.h"
#include "store/StoreSource.h"
#include "ui/dialogs/AlertTouchBase.h"

class CoinStoreAll;
class CoinStoreCard;
class CoinStoreFeature;
class CoinStoreList;
class CouponCountdown;
class EventCardBase;
class GameData;
class IAPProduct;
class IAPTransaction;
class MainCoinItem;
enum class LiveOffer;

// Sells coins and packs for money, behind the offers of the moment, and gives some coins for a video. It fills the
// window. A purchase ends it: the result dialog takes its place, and returns to whoever has pushed the store.
class CoinStoreAlert : public AlertTouchBase {
public:
    static CoinStoreAlert* create(StoreSource source) { return make<CoinStoreAlert>(source); }

    CoinStoreAlert();
    ~CoinStoreAlert() override;

    using AlertTouchBase::init;
    bool init(StoreSource from);

    // The purchases that it grants; and those of them that a card buys at once, and not through an offer's own dialog.
    static PurchaseFlow::Kinds soldKinds();
    static PurchaseFlow::Kinds kindsBoughtOnCards();

    // With the store and the dialog that takes its place, for good or for a while.
    std::function<void(QNAlertBase*, QNAlertBase*)> willDismissWithAlertCallback;
    // Within that call-back: whether the other dialog shows goods, and is not just an offer.
    bool dismissWithRewardsAlert() const { return dismissedWithRewards; }

    // The level from which it was opened.
    GameData* getGameData() const { return gameData; }
    void setGameData(GameData* play);

    // Whether closing a store that nobody has pushed calls the home screen's buttons back.
    bool needShowItemsWhenBack() const { return showsItemsWhenBack; }
    void setNeedShowItemsWhenBack(bool need) { showsItemsWhenBack = need; }

    void close() override;
    void didShow() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void loadResources() override;

private:
    void addTopBar();
    void addRemoveAdsBanner();
    void checkPromises();
    void addFeaturedView();
    void addFullList();
    void connect(CoinStoreList* list);
    void rebuildCards();
    void showCards();
    void playEntrance() override;
    void playExit() override;

    void cardAction(CoinStoreCard* card);
    void specialCardAction(LiveOffer offer, EventCardBase* card);
    void buy(IAPProduct* product) const;
    void showMore();
    void showPurchase(IAPTransaction* transaction);
    void checkPendingTransactions();
    void giveWayTo(QNAlertBase* result);
    void announceRewards(QNAlertBase* next);
    void rewardWithAdVideoCompleted();

    StoreSource source = StoreSource::None;
    RefPtr<GameData> gameData;
    PurchaseFlow* purchases = nullptr;

    Node* titleLabel = nullptr;
    Node* backItem = nullptr;
    CouponCountdown* coupon = nullptr;
    StoreCouponData::Promise couponPromise;
    Node* couponItem = nullptr;
    MainCoinItem* coinItem = nullptr;
    Node* removeAdsBanner = nullptr;
    CoinStoreFeature* featuredView = nullptr;
    // Once it is there, it is the one in use.
    CoinStoreAll* fullList = nullptr;

    bool showsItemsWhenBack = true;
    bool dismissedWithRewards = false;
    bool cardsAreStale = false;
};
