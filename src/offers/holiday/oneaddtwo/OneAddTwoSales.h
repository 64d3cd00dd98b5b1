/*
 * Binds the skins of the one-plus-two sales to the shared card and dialog, so that each holiday
 * gets its own types without classes written for it.
 */
#pragma once

#include "offers/holiday/Skinned.h"
#include "offers/holiday/oneaddtwo/HolidaySaleOneAddTwoAlertBase.h"

namespace OneAddTwoSkins {
/* With extern these constants are single shared objects, so the types below are the same in each
   source file that uses them. */
extern const HolidaySaleOneAddTwoPackBase::Skin kThanksgivingPack, kNewYearPack;
extern const HolidaySaleOneAddTwoAlertBase::Skin kThanksgiving, kNewYear;
}

using ThanksgivingSalePack = Skinned<HolidaySaleOneAddTwoPackBase, OneAddTwoSkins::kThanksgivingPack>;
using NewYearSalePack = Skinned<HolidaySaleOneAddTwoPackBase, OneAddTwoSkins::kNewYearPack>;

using ThanksgivingSaleAlert = Skinned<HolidaySaleOneAddTwoAlertBase, OneAddTwoSkins::kThanksgiving>;
using NewYearSaleAlert = Skinned<HolidaySaleOneAddTwoAlertBase, OneAddTwoSkins::kNewYear>;
