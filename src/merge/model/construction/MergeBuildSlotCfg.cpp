/*
 * Reads one building step from its config entry. The hammer and the camera move are optional and
 * stay null without text, so callers have to check them. The production is kept as a number and
 * looked up on each call.
 */
#include "merge/model/construction/MergeBuildSlotCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/MergeCfg.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

MergeBuildSlotCfg::MergeBuildSlotCfg(int mapID, int landID, const QNDictionary* entry) : mapID(mapID), landID(landID) {
    const ConfigRecord record(entry);
    slotID = record.integer("ID");
    preID = record.integer("PreID");
    price = record.integer("Price");
    renovateTiles = record.integer("RenovateTiles") != 0;
    for (const std::string& text : record.parts("Rewards")) {
        // An empty part is no reward and must not become one.
        if (!text.empty()) rewards.append(makeRef<Reward>(text));
    }
    if (record.hasText("Hammer")) hammer = makeRef<MergeBuildHammerCfg>(record.text("Hammer"));
    if (record.hasText("Map")) mapDisplay = makeRef<MergeBuildMapDisplayCfg>(record.text("Map"));
    produceID = record.integer("Produce");
    producePos = fitted(record.parts("ProducePos").vec2());
}

MergeItemProduceCfg* MergeBuildSlotCfg::getProduceCfg() const {
    // A number of 0 or less means that the slot makes nothing, and the answer is null.
    return produceID > 0 ? MergeCfg::current()->getProduceCfg(produceID) : nullptr;
}
