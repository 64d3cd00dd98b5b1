#pragma once

#include "app/purchase/IAPProductID.h"
#include "data/TimeWindow.h"
#include "data/saves/SavedData.h"

class GameData;
class IAPProduct;
class IAPTransaction;

// The special offer: every so many levels one product is offered for two days, a little dearer than the most that the
// player has ever paid.
class SpecialOfferData : public SavedData {
public:
    using SavedData::SavedData;

    static constexpr int kUnlockLevelID = 10;
    // Later offers start at multiples of the interval, and at least so many levels after the one before.
    static constexpr int kLevelInterval = 50;
    static constexpr int kLevelMinRange = 30;
    static constexpr double kOfferDuration = 172800;
    static constexpr int kMaxOfferNum = 1;

    // The tier that follows a bought one; 0 after the last.
    static IAPProductID nextSpecialOfferID(IAPProductID id);

    // While no offer runs these are false, 0 and null.
    bool isActive();
    IAPProductID getActiveProductID() { return isActive() ? activeProductID : 0; }
    IAPProduct* getActiveProduct();
    double getLeftTime();
    double getEndDate() { return isActive() ? window.end : 0; }
    // Once a day.
    bool shouldAutoPopup();
    void didAutoPopup() { change(lastPopupDate, DateUtil::now()); }

    // Starts an offer when one is due at this level. `maxPaid` is in US dollars.
    void checkActiveOffer(GameData* game, float maxPaid);
    void activeOffer(GameData* game, float maxPaid);
    void completeTransaction(IAPTransaction* transaction);

protected:
    void describe(SavedFields& fields) override;

private:
    bool isDueAt(int levelID) const;
    IAPProductID chooseTier(float maxPaid) const;
    void start(IAPProductID productID);

    int activeLevelID = 0;
    TimeWindow window;
    IAPProductID lastPaidProductID = 0;
    IAPProductID activeProductID = 0;
    // The tiers that the running offer has reached.
    int activeNum = 0;
    double lastPopupDate = 0;
};
