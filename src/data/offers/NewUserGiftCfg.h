/*
 * Gives access by id to the configured gifts, which NewUserGift walks through one after the other.
 */
#pragma once

#include "data/offers/NewUserGiftItemCfg.h"
#include "engine/base/RefMap.h"

// The chain of gifts for a new player.
class NewUserGiftCfg : public Ref {
public:
    explicit NewUserGiftCfg(const quarn2d::QNArray* array);

    // Null for an unknown id, from which NewUserGift learns that the chain has ended.
    NewUserGiftItemCfg* getGiftCfg(int id) const { return giftCfgs.get(id); }
    int getMinStageID() const { return minStageID; }
    int getMaxStageID() const { return maxStageID; }

private:
    RefMap<int, NewUserGiftItemCfg> giftCfgs;
    // Both keep this value when there are no gifts.
    int minStageID = NewUserGiftItemCfg::kFirstID;
    int maxStageID = NewUserGiftItemCfg::kFirstID;
};
