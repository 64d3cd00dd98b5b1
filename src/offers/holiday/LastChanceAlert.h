#pragma once

#include "data/offers/holiday/HolidaySaleType.h"
#include "ui/dialogs/AlertBase.h"

// Pushed by the dialog of an expired offer that the player wants to close. "Yes" gives the offer up for good, and ends
// both dialogs; anything else goes back to it.
class LastChanceAlert : public AlertBase {
public:
    using OfferType = HolidaySaleType;

    // Null for no holiday.
    static LastChanceAlert* create(OfferType type) { return make<LastChanceAlert>(type); }
    using AlertBase::init;
    bool init(OfferType type);

    void close() override { leave(Bar::ShownAfter); }

private:
    void playEntrance() override;
    void quitAction();

    OfferType offerType = OfferType::Christmas;
};
