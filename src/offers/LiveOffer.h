#pragma once

#include "app/purchase/IAPProductID.h"
#include "data/offers/holiday/HolidaySaleType.h"
#include "offers/EventCardBase.h"
#include "store/StoreSource.h"

#include <optional>

class HolidayOfferAlert;
class Resources;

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
inline constexpr int kLiveOfferCount = static_cast<int>(LiveOffer::GoldPass) + 1;

// Whether it runs and has something left to give.
bool isOnOffer(LiveOffer offer);

// What its card buys. Null for the holiday offers, whose cards open a dialog.
IAPProduct* productOf(LiveOffer offer);
// Of the sales that serve several holidays. None for a holiday that has no such sale.
std::optional<LiveOffer> offerOfSale(HolidaySaleType holiday);

// What the cards of the running offers need.
void loadOfferCardResources(Resources& resources, EventCardType type);

// Null where it cannot be made.
EventCardBase* createOfferCard(LiveOffer offer, EventCardType type, EventCardBase::Callback onTap);
// The dialog of a holiday offer. Null for the others, and while its sale serves another holiday.
HolidayOfferAlert* createOfferAlert(LiveOffer offer, StoreSource source);
// The same for a home screen, with its last chance.
HolidayOfferAlert* createHomeOfferAlert(LiveOffer offer);
