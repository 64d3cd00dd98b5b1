#pragma once

#include "app/purchase/IAPProductID.h"
#include "data/saves/SavedData.h"

class IAPProduct;
class IAPTransaction;

// What all holiday offers have in common. One opens when the player comes by within its holiday's window, runs for a
// week from then, and closes once it is complete, or expired and offered for a last time.
class HolidayOffer : public SavedData {
public:
    static constexpr int kUnlockLevelID = 10;
    static constexpr int kAutoPopupLevelID = 15;
    static constexpr double kOfferDuration = 604800;

    explicit HolidayOffer(quarn2d::QNCodingMark* mark) : SavedData(mark) {}

    // The player's dearest purchase so far chooses the packs.
    void checkActive(float maxPaidUSD);
    bool isActive() const { return open; }
    // Purchases of other products are ignored.
    void completeTransaction(const IAPTransaction* transaction);
    void checkClose();

    // Both are 0 when it is closed or complete. The week starts again when the clock is set back to before it.
    double getEndDate();
    double getLeftTime();
    bool isExpired() const;

    // Once a day, and once more for the last chance.
    virtual bool shouldAutoPopup() const;
    void didAutoPopup();
    bool shouldDisplayRemainder() const;
    void didDisplayLastChance() { change(lastChanceDisplayed, true); }

    // Null while closed, and for a product that is not configured.
    IAPProduct* getOfferedProduct(IAPProductID id) const;

protected:
    // Whether the offer may open now. It notes the holiday then, so as to open only once for it.
    virtual bool enterHoliday(double now) = 0;
    virtual void didOpen(float maxPaidUSD) = 0;
    virtual void didBuy(IAPProductID id) = 0;
    // Some payments take days, and the offer may have closed meanwhile.
    virtual void didBuyLate(IAPProductID) {}
    virtual void didClose() = 0;
    virtual bool isComplete() const { return false; }
    // Something that was paid for and not taken yet keeps the offer open, and asks for attention.
    virtual bool hasGiftWaiting() const { return false; }
    virtual bool isReadyToClose() const;

    // The keys "1" to "3", which are the same in all offers.
    void describeWeek(SavedFields& fields);
    // False for a product that is not configured.
    static bool hasPaidAsMuchAs(IAPProductID id, float maxPaidUSD);
    static bool isAvatarLocked(int avatarID, bool fallback = false);

    bool open = false;
    double activeBeginDate = 0;
    double activeEndDate = 0;
    double lastPopupDate = 0;
    bool lastChanceDisplayed = false;

private:
    void startWeek(double now);
    void setOpen(bool value);
};
