#pragma once

#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/holiday/OfferLock.h"

class ValentineOfferPack;
class ValentineOpenAlert;

// The Valentine offer: the cheap pack unlocks the dear one, and both a gift box. After each purchase the dialog comes
// back and opens the next lock; the box is granted as it leaves.
class ValentineOfferAlert : public HolidayOfferAlert {
public:
    static ValentineOfferAlert* create(StoreSource source) { return make<ValentineOfferAlert>(source); }
    using HolidayOfferAlert::init;
    bool init(StoreSource source);

    // With the dialog that opens the box, once this one has left for it.
    std::function<void(QNAlertBase*, ValentineOpenAlert*)> didDismissWithRewardsCallback;

    void close() override;
    void didShow() override;
    void didDismiss() override;
    void loadResources() override;

private:
    struct Pack {
        ValentineOfferPack* card = nullptr;
        Node* item = nullptr;
    };

    Pack addPack(ValentineOfferPack* card, float x, const ButtonAction& buy);
    void addBoxCard();
    Node* addArrow(float x);

    bool isOfferComplete() const override;
    bool isLastChanceDue() const override;
    bool outlastsPurchase() const override;
    void refresh() override;
    void raise(Node* item);
    void lightPack(const Pack& pack, bool steady);
    void lightBoxBG(bool steady);
    void playBoxJumpAnimation();

    void onBuyActionClick1();
    void onBuyActionClick2();
    void detailAction();
    void claimBox();
    void grantBox();

    Pack lowPack;
    Pack highPack;
    Node* boxCard = nullptr;
    Node* boxCardItem = nullptr;
    Node* boxItem = nullptr;
    LabelExt* claimLabel = nullptr;
    UISpineAnimation* boxLight = nullptr;
    OfferLock boxLock;
    Node* lowArrow = nullptr;
    Node* highArrow = nullptr;
    bool isBoxJumping = false;
    bool claimBoxOnDismiss = false;
};
