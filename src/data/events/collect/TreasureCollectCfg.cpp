/*
 * Looks up stages in two lists, one for each kind, and finds the lowest and highest ID in each.
 * TreasureCollect climbs by asking for the ID one above the last, starting with 1, so the IDs of a
 * kind must run from 1 without gaps.
 */
#include "data/events/collect/TreasureCollectCfg.h"

#include "data/Lists.h"
#include "data/config/ConfigFile.h"

namespace {

std::ranges::minmax_result<int> idRangeOf(const RefVector<TreasureCollectItemCfg>& stages) {
    if (stages.empty()) return {1, 1};
    // The IDs are compared, so the order of the list does not matter.
    const auto [first, last] = std::ranges::minmax_element(stages, {}, &TreasureCollectItemCfg::getID);
    return {(*first)->getID(), (*last)->getID()};
}

}

TreasureCollectCfg::TreasureCollectCfg(const quarn2d::QNArray* red, const quarn2d::QNArray* single)
    : redCfgs(recordsIn<TreasureCollectItemCfg>(red)), singleCfgs(recordsIn<TreasureCollectItemCfg>(single)) {}

TreasureCollectItemCfg* TreasureCollectCfg::getRedCfg(int id) const {
    return firstWith(redCfgs, &TreasureCollectItemCfg::getID, id);
}

TreasureCollectItemCfg* TreasureCollectCfg::getSingleCfg(int id) const {
    return firstWith(singleCfgs, &TreasureCollectItemCfg::getID, id);
}

TreasureCollectItemCfg* TreasureCollectCfg::getStageCfg(ElementCollectType type, int id) const {
    if (type == ElementCollectType::Red) return getRedCfg(id);
    return type == ElementCollectType::Single ? getSingleCfg(id) : nullptr;
}

int TreasureCollectCfg::getMaxStage(ElementCollectType type) const {
    if (type == ElementCollectType::Red) return getMaxRedStageID();
    // With 0, TreasureCollect takes an unknown kind as completed from the start, whereas an empty
    // list gives 1 and is not completed at stage 0.
    return type == ElementCollectType::Single ? getMaxSingleStageID() : 0;
}

int TreasureCollectCfg::getMinRedStageID() const { return idRangeOf(redCfgs).min; }

int TreasureCollectCfg::getMaxRedStageID() const { return idRangeOf(redCfgs).max; }

int TreasureCollectCfg::getMinSingleStageID() const { return idRangeOf(singleCfgs).min; }

int TreasureCollectCfg::getMaxSingleStageID() const { return idRangeOf(singleCfgs).max; }
