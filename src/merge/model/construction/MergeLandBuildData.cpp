/*
 * Tracks the slots and skins of one land's building. Slot records come from two sources: restore
 * brings in the saved ones, and the next getAllSlots adds one for each configured slot that still
 * lacks it, then works out which are open. Queries about slots go through getAllSlots for that
 * reason. Building a slot with activeSlotData fills its production and opens the slots that waited
 * for it, while currentSlot remembers where the hammer stands. Skin records are made one by one,
 * when they are asked for.
 */
#include "merge/model/construction/MergeLandBuildData.h"

#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/construction/MergeLandBuildCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/produce/MergeProduceTable.h"

using Status = MergeBuildSlotData::Status;

MergeLandBuildData::MergeLandBuildData(const MergeLandCfg* landCfg) {
    if (!landCfg) return;
    mapID = landCfg->getMapID();
    landID = landCfg->getLandID();
    produce = makeRef<MergeLandBuildProduce>(mapID, landID);
}

// Leaves landID at 0 and produce null. Reading sets both, and addSlot must not run before produce
// exists.
MergeLandBuildData::MergeLandBuildData(int mapID) : mapID(mapID) {}

// Defined here because the header only forward-declares MergeLandBuildProduce, which the
// destructor of produce may need in full.
MergeLandBuildData::~MergeLandBuildData() = default;

MergeLandCfg* MergeLandBuildData::getLandCfg() const { return MergeCfg::current()->getMergeLandCfg(mapID, landID); }

MergeLandBuildCfg* MergeLandBuildData::getLandBuildCfg() const {
    const MergeLandCfg* land = getLandCfg();
    return land ? land->getLandBuildCfg() : nullptr;
}

const RefMap<int, MergeBuildSlotData>& MergeLandBuildData::getAllSlots() {
    const MergeLandBuildCfg* building = slotsComplete ? nullptr : getLandBuildCfg();
    // Without a building configuration slotsComplete stays false, so a later call looks for it
    // again.
    if (!building) return slots;
    const bool isFirstMainLand = MergeCfg::current()->getMergeMapCfg(mapID)->getFirstMainLandID() == landID;
    for (const auto& [slotID, slotCfg] : building->getSlotCfgs()) {
        // Records that are already there win over the configuration, so restored slots keep their
        // progress.
        if (!slots.contains(slotID)) addSlot(makeRef<MergeBuildSlotData>(mapID, landID, slotCfg, isFirstMainLand));
    }
    slotsComplete = true;
    // Must follow the loop: a slot can only be opened once the record of its predecessor is
    // present.
    updateAllSlotsStatus();
    return slots;
}

bool MergeLandBuildData::isSlotActive(int slotID) {
    const MergeBuildSlotData* slot = getSlotData(slotID);
    return slot && slot->isBuilt();
}

bool MergeLandBuildData::isAllSlotComplete() {
    // With no slots at all the answer is true, as all_of is for an empty range.
    return std::ranges::all_of(getAllSlots(), [](const auto& entry) { return entry.second->isBuilt(); });
}

int MergeLandBuildData::getUnlockSlotNum() {
    return static_cast<int>(
        std::ranges::count_if(getAllSlots(), [](const auto& entry) { return !entry.second->isLocked(); }));
}

MergeBuildSlotData* MergeLandBuildData::getCurrentSlotData() {
    for (const auto& [slotID, slot] : getAllSlots()) {
        // The first current slot in the map's order is kept. When activeSlotData has found no
        // successor and left currentSlot null, this search picks up another slot that is still
        // current, if there is one.
        if (!currentSlot && slot->getStatus() == Status::Current) currentSlot = slot;
    }
    return currentSlot;
}

Vec2 MergeLandBuildData::getCurrentHammerPos() {
    // The call to getCurrentSlotData also fills currentSlot, which is why the member can be used
    // right after it.
    const MergeBuildSlotCfg* slotCfg = getCurrentSlotData() ? currentSlot->getSlotCfg() : nullptr;
    if (slotCfg && slotCfg->getHammerCfg()) return slotCfg->getHammerCfg()->getPosition();
    const MergeLandBuildCfg* building = getLandBuildCfg();
    // The hammer of the whole building stands in when there is no current slot or it has no hammer
    // of its own. Without either the answer is a default Vec2.
    return building && building->getHammerCfg() ? building->getHammerCfg()->getPosition() : Vec2();
}

void MergeLandBuildData::activeSlotData(MergeBuildSlotData* slot) {
    // A slot that is already built is left alone, so a repeated call neither refills its
    // production nor moves the hammer.
    if (!slot || slot->isBuilt()) return;
    slot->setStatus(Status::Built);
    if (MergeItemProduce* record = slot->getProduceItem()) {
        record->fillToFullStatus();
        produce->addProduceItem(slot);
    }
    currentSlot = nullptr;
    // This walks the records as they are, without completing them, so the waiting slots must
    // already have been added through getAllSlots. If several waited for this slot, all become
    // current and the hammer goes to the last one visited.
    for (const auto& [slotID, waiting] : slots) {
        if (!waiting->isLocked() || waiting->getPreSlotID() != slot->getSlotID()) continue;
        waiting->setStatus(Status::Current);
        currentSlot = waiting;
    }
    dataChanged();
}

bool MergeLandBuildData::shouldDisplayOldTiles() {
    if (!MergeLandCfg::isMainLandID(landID)) return false;
    for (const auto& [slotID, slot] : getAllSlots()) {
        // The first slot that renovates the tiles decides, and later ones are not looked at. If no
        // slot does, a main land keeps its old tiles.
        if (slot->shouldRenovateTiles()) return !slot->isBuilt();
    }
    return true;
}

MergeBuildSkinData* MergeLandBuildData::getSkinData(int skinID) {
    // The configuration is consulted only for a skin without a record, so a skin restored as
    // unlocked is not replaced.
    if (const MergeLandBuildCfg* building = skins.contains(skinID) ? nullptr : getLandBuildCfg()) {
        if (const MergeBuildSkinCfg* skin = building->getSkinCfg(skinID))
            skins.set(skinID, makeRef<MergeBuildSkinData>(mapID, landID, skin));
    }
    return skins.get(skinID);
}

MergeBuildSkinData* MergeLandBuildData::getOldSkin() { return getSkinData(MergeBuildSkinCfg::kSkinIDOld); }

MergeBuildSkinData* MergeLandBuildData::getSelectedSkin() {
    const MergeLandBuildCfg* building = getLandBuildCfg();
    // The 0 is resolved on each call and not stored, so a player who never chose a skin follows a
    // change of the configured default.
    return getSkinData(selectedSkinID == 0 && building ? building->getDefaultSkinID() : selectedSkinID);
}

// Slots carry changes of their own, which have to trigger saving even when no field of this object
// has changed.
bool MergeLandBuildData::isCoderNeed() const { return SavedData::isCoderNeed() || haveChanges(slots); }

void MergeLandBuildData::coderCompleted() {
    SavedData::coderCompleted();
    markSaved(slots);
}

void MergeLandBuildData::describe(SavedFields& fields) {
    // Both lists are temporary: for writing they are filled from the live records, and after
    // reading they are handed to restore.
    std::vector<int> unlockedSkinIDs = getUnlockedSkinIDs();
    RefVector<MergeBuildSlotData> savedSlots =
        partsWhere(partsOf(slots), [](const auto& slot) { return !slot.isLocked(); });
    fields.field("0", landID);
    fields.field("1", selectedSkinID);
    fields.field("2", unlockedSkinIDs);
    // The land's ID has to be read before this, since it is passed on to the slots.
    fields.list("3", savedSlots, mapID, landID);
    if (fields.isReading()) restore(unlockedSkinIDs, savedSlots);
}

void MergeLandBuildData::addSlot(MergeBuildSlotData* slot) {
    slots.set(slot->getSlotID(), slot);
    produce->addProduceItem(slot);
}

void MergeLandBuildData::updateAllSlotsStatus() {
    for (const auto& [slotID, slot] : slots) {
        // Built and current slots are skipped, so progress never goes backwards here.
        if (!slot->isLocked()) continue;
        const MergeBuildSlotData* previous = slots.get(slot->getPreSlotID());
        // Only a built predecessor opens a slot, and this loop never sets Built. One pass is
        // therefore enough, in whatever order the slots come: with 1 built, 2 waiting for 1 and 3
        // waiting for 2, slot 2 opens and 3 stays locked.
        if (slot->getPreSlotID() == MergeBuildSlotCfg::kOpenFromStart || (previous && previous->isBuilt())) {
            slot->setStatus(Status::Current);
            if (currentSlot) currentSlot = slot;
        }
    }
}

std::vector<int> MergeLandBuildData::getUnlockedSkinIDs() const {
    std::vector<int> ids;
    for (const auto& [skinID, skin] : skins) {
        // The old skin is left out of the save. Its record is made from the configuration when
        // getSkinData is asked for it.
        if (skinID != MergeBuildSkinCfg::kSkinIDOld && !skin->isLocked()) ids.push_back(skinID);
    }
    return ids;
}

void MergeLandBuildData::restore(const std::vector<int>& unlockedSkinIDs,
                                 const RefVector<MergeBuildSlotData>& savedSlots) {
    // Comes before the slots, because addSlot registers each of them with produce.
    produce = makeRef<MergeLandBuildProduce>(mapID, landID);
    for (int skinID : unlockedSkinIDs) skins.set(skinID, makeRef<MergeBuildSkinData>(mapID, landID, skinID, false));
    for (MergeBuildSlotData* slot : savedSlots) addSlot(slot);
    // Locked slots were not saved, so the next getAllSlots has to add them again.
    slotsComplete = false;
}
