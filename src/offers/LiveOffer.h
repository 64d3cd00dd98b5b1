#pragma once

#include "offers/EventCardBase.h"
#include "store/StoreSource.h"

class Resources;

namespace quarn2d {
class QNAlertBase;
}

// The offers that have a card, in the order in which they are given room.
enum class LiveOffer {
    Christmas,
    SecondChristmas,
    NewYear,
    LunarNewYear,
    Valentine,
    Halloween,
    Harvest,
    Thanksgiving,
    BlackFriday,
    Special,
    PiggyBank,
    GoldPass,
};

// Whether it runs and has something left to give.
bool isOnOffer(LiveOffer offer);

// What the store's cards of the running offers need.
void loadOfferCardResources(Resources& resources);

// Null where it cannot be made.
EventCardBase* createOfferCard(LiveOffer offer, EventCardType type, EventCardBase::Callback onTap);
// The dialog of a holiday offer. Null for the others, whose cards have a product to buy.
quarn2d::QNAlertBase* createOfferAlert(LiveOffer offer, StoreSource source);
