/*
 * Maps the number of boxes opened before to configured contents. An entry without items still
 * raises the highest index but stays out of the map. Lookups point into the map, so their results
 * last no longer than this object.
 */
#include "merge/model/boxes/MergeLevelBoxCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeLevelBoxCfg::MergeLevelBoxCfg(const QNArray* entries) {
    for (const ConfigRecord entry : ConfigRecord::recordsOf(entries)) {
        const int index = entry.integer("Index");
        maxIndex = std::max(maxIndex, index);
        RefVector<Reward> rewards;
        for (const std::string& text : entry.texts("Items")) rewards.append(makeRef<Reward>(text));
        if (!rewards.empty()) openings[index] = std::move(rewards);
    }
}

const RefVector<Reward>* MergeLevelBoxCfg::getCfgRewards(int index) const {
    const auto opening = openings.find(index);
    return opening == openings.end() ? nullptr : &opening->second;
}
