#pragma once

#include "offers/EventCardBase.h"

// Sells the piggy bank, as full as it was when the card was made, in the coin store and beside the play-on dialog.
class PiggyBankCard : public EventCardBase {
public:
    // Null without a product.
    static PiggyBankCard* create(EventCardType type, IAPProduct* sold, Callback onTap) {
        return make<PiggyBankCard>(type, sold, std::move(onTap));
    }
    using EventCardBase::init;
    bool init(EventCardType type, IAPProduct* sold, Callback onTap) override;

private:
    void addSavedCoins(float coinY, float numberY, float scale);
    void addPiggy(float scale);
};
