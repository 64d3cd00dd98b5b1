#pragma once

#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// The gift box that comes with both packs of the Valentine offer.
class ValentineOfferBoxConfig : public Ref {
public:
    explicit ValentineOfferBoxConfig(ConfigRecord record)
        : id(record.integer("ID")), rewards(Reward::listFrom(record.array("Rewards"))) {}

    int getID() const { return id; }
    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    int id;
    RefVector<Reward> rewards;
};
