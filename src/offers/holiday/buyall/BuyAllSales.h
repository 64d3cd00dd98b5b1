/*
 * Makes the pack and dialog classes of five sales by binding two base classes to skins. A skin is
 * a template argument by reference, so two skins give two distinct types even with equal values.
 */
#pragma once

#include "offers/holiday/Skinned.h"
#include "offers/holiday/buyall/HolidaySaleBuyAllAlertBase.h"

namespace BuyAllSkins {
/* Without extern, const objects at namespace scope would be private to each source file. */
extern const HolidaySaleBuyAllPackBase::Skin kHalloweenPack, kHarvestPack, kBlackFridayPack, kChristmasPack,
    kLunarNewYearPack;
/* These need not be constexpr: the template uses only their addresses. */
extern const HolidaySaleBuyAllAlertBase::Skin kHalloween, kHarvest, kBlackFriday, kChristmas, kLunarNewYear;
}

using HalloweenOfferPack = Skinned<HolidaySaleBuyAllPackBase, BuyAllSkins::kHalloweenPack>;
using HarvestSalePack = Skinned<HolidaySaleBuyAllPackBase, BuyAllSkins::kHarvestPack>;
using BlackFridayPack = Skinned<HolidaySaleBuyAllPackBase, BuyAllSkins::kBlackFridayPack>;
using ChristmasGiftPack2 = Skinned<HolidaySaleBuyAllPackBase, BuyAllSkins::kChristmasPack>;
using LunarNewYearOfferPack = Skinned<HolidaySaleBuyAllPackBase, BuyAllSkins::kLunarNewYearPack>;

using HalloweenOfferAlert = Skinned<HolidaySaleBuyAllAlertBase, BuyAllSkins::kHalloween>;
using HarvestSaleAlert = Skinned<HolidaySaleBuyAllAlertBase, BuyAllSkins::kHarvest>;
using BlackFridayAlert = Skinned<HolidaySaleBuyAllAlertBase, BuyAllSkins::kBlackFriday>;
using ChristmasGiftAlert2 = Skinned<HolidaySaleBuyAllAlertBase, BuyAllSkins::kChristmas>;
using LunarNewYearOfferAlert = Skinned<HolidaySaleBuyAllAlertBase, BuyAllSkins::kLunarNewYear>;
