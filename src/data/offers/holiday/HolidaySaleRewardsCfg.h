/*
 * Reads one holiday's record into a type, by which HolidaySaleCfg files it, and a map of packs, in
 * which RotatingSale looks up a single product.
 */
#pragma once

#include "data/offers/holiday/HolidaySaleType.h"
#include "data/offers/holiday/IAPProductRewardsCfg.h"

// The packs of one holiday.
class HolidaySaleRewardsCfg : public Ref {
public:
    explicit HolidaySaleRewardsCfg(ConfigRecord record)
        : type(record.kind<HolidaySaleType>("Type")),
          products(ConfigRecord::byKey<IAPProductRewardsCfg>(record.records("Products"),
                                                             &IAPProductRewardsCfg::getProductID)) {}

    HolidaySaleType getHolidayType() const { return type; }
    const RefMap<IAPProductID, IAPProductRewardsCfg>& getProductRewards() const { return products; }
    // RotatingSale takes a null result as a pack without rewards.
    IAPProductRewardsCfg* getProductRewards(IAPProductID id) const { return products.get(id); }

private:
    HolidaySaleType type;
    RefMap<IAPProductID, IAPProductRewardsCfg> products;
};
