/*
 * Pairs a product ID, which HolidaySaleRewardsCfg uses as the key, with the rewards of that
 * product.
 */
#pragma once

#include "app/purchase/IAPProductID.h"
#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// What one pack holds at one holiday.
class IAPProductRewardsCfg : public Ref {
public:
    explicit IAPProductRewardsCfg(ConfigRecord record);

    IAPProductID getProductID() const { return productID; }
    // A reference into this object; RotatingSale hands out a copy of the list.
    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    IAPProductID productID;
    RefVector<Reward> rewards;
};
