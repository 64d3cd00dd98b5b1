/*
 * Reads the gift records into a map by id and tracks the range of ids.
 */
#include "data/offers/NewUserGiftCfg.h"

#include "data/config/ConfigRecord.h"

NewUserGiftCfg::NewUserGiftCfg(const quarn2d::QNArray* array) {
    for (ConfigRecord record : ConfigRecord::recordsOf(array)) {
        const RefPtr<NewUserGiftItemCfg> gift = makeRef<NewUserGiftItemCfg>(record);
        const int id = gift->getID();
        // The first record replaces the defaults, so ids 3 and 5 give a minimum of 3, not 1.
        minStageID = giftCfgs.empty() ? id : std::min(minStageID, id);
        maxStageID = giftCfgs.empty() ? id : std::max(maxStageID, id);
        giftCfgs.set(id, gift);
    }
}
