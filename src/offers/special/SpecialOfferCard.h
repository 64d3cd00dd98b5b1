#pragma once

#include "offers/TimedEventCard.h"

// Sells the special offer in the coin store and beside the play-on dialog.
class SpecialOfferCard : public TimedEventCard {
public:
    // Null without a product.
    static SpecialOfferCard* create(EventCardType type, IAPProduct* sold, Callback onTap) {
        return make<SpecialOfferCard>(type, sold, std::move(onTap));
    }
    using TimedEventCard::init;
    bool init(EventCardType type, IAPProduct* sold, Callback onTap) override;
};
