/*
 * Produces for a whole map, one kind of item at a time. For each kind produce collects the
 * producers that are due from all registered tables, lets them work within what getGlobalRemainNum
 * allows, and returns those that made something, which updateProduceItem sorts into items and
 * building slots. Kinds that have reached the map's cap are marked in capped, kinds whose
 * producers are all full in full; halt sets a mark and stops the producers, and a marked kind is
 * passed over.
 */
#include "merge/model/produce/MergeMapProduce.h"

#include "data/Amounts.h"
#include "framework/core/time/QNDateOnline.h"
#include "merge/model/MergeCfg.h"

using namespace quarn2d;

namespace {

using Producers = std::vector<MergeProduceDelegate*>;

// The limit holds for each producer and not for all together, so a cap may be passed only with a
// single producer.
Producers produceUpTo(int limit, const Producers& ready) {
    Producers makers;
    for (MergeProduceDelegate* producer : ready) {
        if (producer->getProduceItem()->produceItems(limit) > 0) makers.push_back(producer);
    }
    return makers;
}

// Shares what the cap still allows: one batch at a time, round after round, first to those who have waited longest.
Producers produceInTurns(int allowance, Producers waiting) {
    std::ranges::stable_sort(waiting, {},
                             [](auto* producer) { return producer->getProduceItem()->getNextProduceDate(); });
    Producers makers;
    for (bool firstRound = true; !waiting.empty(); firstRound = false) {
        // The exchange leaves waiting empty, so whoever is put back during this round makes up the
        // next.
        for (MergeProduceDelegate* producer : std::exchange(waiting, {})) {
            MergeItemProduce* record = producer->getProduceItem();
            // With an allowance of 5 and two producers of batch 2, the first round makes 2 and 2,
            // and in the second the first producer gets the remaining 1.
            const int made = record->produceItems(std::min(record->getOneTimeProduceNum(), allowance));
            if (made < 1) continue;
            // Later rounds hold only producers that made something in the first, so each is listed
            // once.
            if (firstRound) makers.push_back(producer);
            allowance -= made;
            if (allowance < 1) return makers;
            if (record->isReadyToProduce()) waiting.push_back(producer);
        }
    }
    return makers;
}

}

template <class Visit> void MergeMapProduce::forEachTable(Visit visit) const {
    for (const auto& [landID, table] : pageTables) visit(*table);
    for (const auto& [landID, table] : buildingTables) visit(*table);
}

void MergeMapProduce::addTilePageProduce(MergeTilePageProduce* table) {
    if (table) pageTables.set(table->getLandID(), table);
}

void MergeMapProduce::addLandBuildProduce(MergeLandBuildProduce* table) {
    if (table) buildingTables.set(table->getLandID(), table);
}

int MergeMapProduce::getGlobalProducedNum(MergeItemID id) const {
    int held = 0;
    forEachTable([&](const auto& table) { held = cappedSum(held, table.getProducedNum(id)); });
    return held;
}

// Not a mere query: reaching the cap halts the kind. A cap of 10 with 7 held leaves 3; with 10
// held the kind is stopped and the answer is 0.
int MergeMapProduce::getGlobalRemainNum(MergeItemID id) {
    if (id == MergeItemID::None || capped.contains(id)) return 0;
    const MergeGlobalProduceCfg* cap = MergeCfg::current()->getGlobalProduceCfg(id);
    if (!cap || cap->getMaxRewardNum() < 0) return kNoCap;
    const int held = getGlobalProducedNum(id);
    if (held < cap->getMaxRewardNum()) return cappedDifference(cap->getMaxRewardNum(), held);
    halt(id, capped);
    return 0;
}

void MergeMapProduce::stopAllProduce(MergeItemID id) {
    forEachTable([&](auto& table) { table.stopProduce(id); });
}

void MergeMapProduce::updateProduceItems(RefVector<MergeItem>& items, RefVector<MergeBuildSlotData>& slots) {
    for (MergeItemID id : MergeCfg::current()->getAllProduceItemIDs()) updateProduceItem(id, items, slots);
}

void MergeMapProduce::updateProduceItem(MergeItemID id, RefVector<MergeItem>& items,
                                        RefVector<MergeBuildSlotData>& slots) {
    if (full.contains(id) || !QNDateOnline::isUpdated()) return;
    for (MergeProduceDelegate* maker : produce(id)) {
        items.append(dynamic_cast<MergeItem*>(maker));
        slots.append(dynamic_cast<MergeBuildSlotData*>(maker));
    }
}

double MergeMapProduce::getNextProduceDate() const {
    const std::vector<MergeItemID>& ids = MergeCfg::current()->getAllProduceItemIDs();
    const auto coversAll = [&](const std::set<MergeItemID>& marks) {
        return std::ranges::all_of(ids, [&](MergeItemID id) { return marks.contains(id); });
    };
    double date = MergeItemProduce::kNoDate;
    if (!QNDateOnline::isUpdated() || coversAll(capped) || coversAll(full)) return date;
    forEachTable([&](const auto& table) { date = MergeItemProduce::earlier(date, table.getNextProduceDate()); });
    return date;
}

Producers MergeMapProduce::produce(MergeItemID id) {
    const int allowance = getGlobalRemainNum(id);
    if (allowance == 0) return {};
    MergeDueProducers due;
    forEachTable([&](const auto& table) { table.getReadyAndStopProduceItems(id, due); });

    if (allowance != kNoCap && due.readyNum > allowance) {
        Producers makers =
            due.ready.size() == 1 ? produceUpTo(allowance, due.ready) : produceInTurns(allowance, due.ready);
        // Halting comes after the items are made, because a stopped producer has no startDate and
        // thus no elapsed periods.
        halt(id, capped);
        return makers;
    }

    Producers makers = produceUpTo(MergeItemProduce::kNoLimit, due.ready);
    if (!due.ready.empty() && isAllItemsFull(id)) {
        halt(id, full);
    } else {
        // Producers that stood still begin a new period here; resumeProduce leaves full ones and
        // running ones alone.
        for (MergeProduceDelegate* producer : due.stopped) producer->getProduceItem()->resumeProduce();
    }
    return makers;
}

bool MergeMapProduce::isAllItemsFull(MergeItemID id) const {
    bool allFull = true;
    forEachTable([&](const auto& table) { allFull = allFull && table.isAllItemsFull(id); });
    return allFull;
}

void MergeMapProduce::halt(MergeItemID id, std::set<MergeItemID>& marks) {
    marks.insert(id);
    stopAllProduce(id);
}
