/*
 * Runs one place of a room through its stages, from locked to unlocked to built, and keeps the
 * skin chosen for it. Each configured skin gets a `SkinDataQN` at construction, except that the
 * old skin is added when it is first shown. The shown skin may run ahead of the real one, and
 * reading a save sets both to the real one. Skins are saved inside the slot's own entry.
 */
#include "rooms/model/SlotData.h"

#include "framework/core/QNNumber.h"
#include "rooms/model/SavedEntries.h"

#include <algorithm>

using namespace quarn2d;

namespace {
// A slot that follows another this late changes without a sparkle.
constexpr float kQuietFollowDelay = 1;
}

// `initialStatus` reads the configuration, so `cfg` must stay declared before `status` in the
// class, as members are initialised in that order.
SlotData::SlotData(QNCodingMark* mark, SlotCfg* cfg, int roomID, int buildingID, StoryBuildingType buildingType)
    : SavedEntry(mark),
      cfg(cfg),
      roomID(roomID),
      buildingID(buildingID),
      buildingType(buildingType),
      status(initialStatus()) {
    for (const auto& [skinID, skinCfg] : cfg->getSkinCfgs()) addSkin(skinCfg);
    // The sorted list refers to the same objects as the map, so the map has to be filled first.
    for (int skinID : cfg->getNewSkinOrder()) sortedSkins.append(getSkinData(skinID));
}

SlotStatus SlotData::initialStatus() const {
    if (getID() == kFixedSlotID) return SlotStatus::Built;
    return getPreIDs().empty() ? SlotStatus::Unlocked : SlotStatus::Locked;
}

void SlotData::addSkin(SkinCfg* skinCfg) {
    skins.set(skinCfg->getID(), makeRef<SkinDataQN>(mark, skinCfg, getID(), roomID, buildingID, buildingType));
}

void SlotData::unlock() {
    // An unlocked or built slot is left as it is, so a repeated call cannot take a built slot
    // back.
    if (status == SlotStatus::Locked) change(status, SlotStatus::Unlocked);
}

void SlotData::active() {
    if (status != SlotStatus::Unlocked) return;
    status = SlotStatus::Built;
    for (const auto& [skinID, skin] : skins) {
        // A skin with a video price of 0 passes at once, as 0 >= 0; one with a price of 2 and a
        // single video watched stays unearned.
        if (skin->canActive()) skin->active();
    }
    dataChanged();
}

void SlotData::selectSkin(int skinID, bool real) {
    // Without `real` the choice is only a preview: it is not saved, and the saved skin returns
    // after the next read.
    shownSkinID = skinID;
    if (real) selectSkinReal(skinID);
}

void SlotData::selectSkinReal(int skinID) { change(realSkinID, skinID); }

void SlotData::selectSingleDefaultSkinID() {
    // Skin 1 is preferred, then the first other skin that is not the old one. A slot with neither
    // keeps its present choice.
    if (skins.contains(kFirstNewSkinID)) return selectSkin(kFirstNewSkinID, true);
    for (const auto& [skinID, skin] : skins) {
        if (skinID != SkinCfg::kOldSkinID) return selectSkin(skinID, true);
    }
}

SkinDataQN* SlotData::getSelectedSkin() {
    // Adding the old skin makes the map larger, which is why `getNewSkinCount` subtracts it.
    if (shownSkinID == SkinCfg::kOldSkinID && !hasOldSkin() && cfg->getSkinOldCfg()) addSkin(cfg->getSkinOldCfg());
    return getSkinData(shownSkinID);
}

int SlotData::getActiveNewSkinCount() const {
    int count = 0;
    for (const auto& [skinID, skin] : skins) count += skinID != SkinCfg::kOldSkinID && skin->isActive();
    return count;
}

bool SlotData::isAllSkinActive() const {
    // True for a slot without skins, and the old skin is tested too once it has been added.
    return std::ranges::all_of(skins, [](const auto& entry) { return entry.second->isActive(); });
}

bool SlotData::isSingleNewSkin() const {
    // A slot that follows another leaves no choice of its own. Otherwise skin 1 alone gives 1 <=
    // 1, true, but a lone skin 2 gives 1 <= 0, false.
    return getFollowSlotID() != 0 || getNewSkinCount() <= (skins.contains(kFirstNewSkinID) ? 1 : 0);
}

bool SlotData::isHideOrDirectNewSkin(int skinID) const {
    SkinDataQN* skin = getSkinData(skinID);
    return skin && skin->getSkinInvocationCfg() && skin->getSkinInvocationCfg()->isHideOrDirectNewSkin();
}

void SlotData::addCarrySlotID(int slotID) {
    if (std::ranges::find(carrySlotIDs, slotID) == carrySlotIDs.end()) carrySlotIDs.push_back(slotID);
}

bool SlotData::followSlotNeedNotPlayParticle() const {
    // The equality test lets a delay that rounding has left just below the limit count as having
    // reached it.
    return getFollowDelay() > kQuietFollowDelay || QNNumber::isFloatEqual(getFollowDelay(), kQuietFollowDelay);
}

void SlotData::reset() {
    status = initialStatus();
    realSkinID = shownSkinID = 0;
    dataChanged();
}

void SlotData::initWithDictionary(QNDictionary* dictionary) {
    if (ConfigRecord(dictionary).integer(kCoderKeySlotID) == getID()) SavedEntry::initWithDictionary(dictionary);
}

void SlotData::describe(SavedFields& fields) {
    int id = getID();
    fields.always(kCoderKeySlotID, id);
    fields.always("2", status);
    fields.always("3", realSkinID);
    // Skins without progress are left out, and so is the old skin, which is made again on demand.
    describeEntries(fields, "4", skins, SkinDataQN::kCoderKeySkinID,
                    [](const SkinDataQN& skin) { return skin.getID() != SkinCfg::kOldSkinID && !skin.isEmpty(); });
}
