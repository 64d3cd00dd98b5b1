#pragma once

#include "offers/EventCardBase.h"

// Sells the gold pass in the coin store and beside the play-on dialog.
class GoldPassCard : public EventCardBase {
public:
    // Null without a product.
    static GoldPassCard* create(EventCardType type, IAPProduct* sold, Callback onTap) {
        return make<GoldPassCard>(type, sold, std::move(onTap));
    }
    using EventCardBase::init;
    bool init(EventCardType type, IAPProduct* sold, Callback onTap) override;
};
