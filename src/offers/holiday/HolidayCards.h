/*
 * Gives each holiday's card a type of its own by joining `HolidayCard` to a constant skin, so the
 * cards differ in data and not in code.
 */
#pragma once

#include "offers/holiday/HolidayCard.h"
#include "offers/holiday/Skinned.h"

namespace CardSkins {
/* Without `extern` a const at namespace scope would be private to each source file. Declared so,
   each skin is one object with one address, defined in HolidayCards.cpp. */
extern const HolidayCard::Skin kChristmas, kSecondChristmas, kNewYear, kLunarNewYear, kValentine, kHalloween, kHarvest,
    kThanksgiving, kBlackFriday;
}

using ChristmasGiftCard = Skinned<HolidayCard, CardSkins::kChristmas>;
using ChristmasGiftCard2 = Skinned<HolidayCard, CardSkins::kSecondChristmas>;
using NewYearSaleCard = Skinned<HolidayCard, CardSkins::kNewYear>;
using LunarNewYearOfferCard = Skinned<HolidayCard, CardSkins::kLunarNewYear>;
using ValentineOfferCard = Skinned<HolidayCard, CardSkins::kValentine>;
using HalloweenOfferCard = Skinned<HolidayCard, CardSkins::kHalloween>;
using HarvestSaleCard = Skinned<HolidayCard, CardSkins::kHarvest>;
using ThanksgivingSaleCard = Skinned<HolidayCard, CardSkins::kThanksgiving>;
using BlackFridayCard = Skinned<HolidayCard, CardSkins::kBlackFriday>;
