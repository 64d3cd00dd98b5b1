#pragma once

#include "data/offers/holiday/HolidaySaleType.h"
#include "offers/OfferAlert.h"
#include "store/StoreSource.h"

class HolidayOffer;
class IAPProduct;
struct SaleLook;

// The dialog of a holiday's offer: a look made of constants, which counts down. It counts as the day's pop-up, and
// before an expired offer goes for good asks the player once more.
class HolidayOfferAlert : public OfferAlert {
public:
    HolidayOfferAlert();
    ~HolidayOfferAlert() override;

    // Only where the player has asked for the offer itself, and not for a store.
    void setNeedDisplayLastChance(bool need) { needDisplayLastChance = need; }

    void close() override;
    void onTouchEnded(Touch* touch, Event* event) override;

protected:
    // Builds all of the look, in the place of `initFrame`.
    bool initOffer(const SaleLook& offerLook, StoreSource from, HolidayOffer* data);
    void buy(IAPProduct* product) const;

    // Whether the player has all that the offer gives.
    virtual bool isOfferComplete() const = 0;
    // Whether closing the dialog would ask first.
    virtual bool isLastChanceDue() const;
    bool isOverPlayOnAlert() const;

    // Once it is shown again, after a purchase for instance.
    virtual void refresh() {}
    void playEntrance() override;
    void playExit() override { hideHintBubble(); }

    void showPurchase(SpecialOfferRewardsAlert* rewards) override;
    // Whether the dialog comes back when the goods have been collected.
    virtual bool outlastsPurchase() const { return false; }

    // A bubble in the place of the last one, with its tip at a spot of the container. The next tap hides it.
    void showHintBubble(Node* bubble, const Spot& tip);
    void hideHintBubble();

    // For the packs, behind the ornaments of the look.
    Menu* packsMenu = nullptr;

private:
    RefPtr<HolidayOffer> offer;
    HolidaySaleType holiday = HolidaySaleType::None;
    TAPayScene payScene = TAPayScene::None;
    StoreSource storeSource = StoreSource::None;
    bool needDisplayLastChance = false;
    Node* hintBubble = nullptr;
};
