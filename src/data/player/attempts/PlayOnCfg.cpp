/*
 * Indexes the offers by number and keeps the highest number, which bounds the lookup for later
 * play-ons.
 */
#include "data/player/attempts/PlayOnCfg.h"

#include "data/config/ConfigRecord.h"

PlayOnCfg::PlayOnCfg(const quarn2d::QNArray* array) {
    for (ConfigRecord record : ConfigRecord::recordsOf(array)) {
        const RefPtr<PlayOnItem> item = makeRef<PlayOnItem>(record);
        items.set(item->getNum(), item);
        maxNum = std::max(maxNum, item->getNum());
    }
}
