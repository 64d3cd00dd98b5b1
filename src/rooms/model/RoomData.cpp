/*
 * Holds a room's progress as a set of flags and a map of slots, and answers questions about it by
 * combining both with the room's configuration. The slots are created from the configuration
 * first, and a save is then laid over them. Building a slot leads to a pass that unlocks the slots
 * waiting for it, while completion is worked out from slot prices on each request instead of being
 * stored. One description of the fields serves the save format, so its keys have to stay as they
 * are for existing saves to be read.
 */
#include "rooms/model/RoomData.h"

#include "data/config/DataConfig.h"
#include "framework/core/QNNumber.h"
#include "framework/presentation/resources/QNAssetPack.h"
#include "rooms/model/RoomFolder.h"
#include "rooms/model/SavedEntries.h"
#include "rooms/model/StoryData.h"

#include <algorithm>

using namespace quarn2d;

namespace {
constexpr const char* kCoderKeyRoomID = "1";

constexpr int kMainSecondRoomID = 2;

bool isFull(float percent) { return percent > 100 || QNNumber::isFloatEqual(percent, 100); }
}

// The first main room and the first snow room start out unlocked. Both checks read the type,
// building and ID, which are declared before the flag and so are already set here.
RoomData::RoomData(StoryBuildingType buildingType, int buildingID, RoomCfg* cfg)
    : buildingType(buildingType),
      buildingID(buildingID),
      id(cfg ? cfg->getID() : 0),
      cfg(cfg),
      unlocked(isMainFirstRoom() || isFirstSnowRoom()) {
    createSlots();
}

// The ID has to come first, as the configuration is looked up by it, and the slots have to exist
// before the dictionary is read, as saved slots are matched to them by ID.
RoomData::RoomData(StoryBuildingType buildingType, int buildingID, QNDictionary* saved)
    : buildingType(buildingType), buildingID(buildingID), id(ConfigRecord(saved).integer(kCoderKeyRoomID)) {
    createSlots();
    initWithDictionary(saved);
    // An update may have added a slot to what is built already.
    updateAllUnlockSlotStatus();
}

RoomData* RoomData::clone() const { return makeValue<RoomData>(buildingType, buildingID, getRoomCfg()); }

void RoomData::createSlots() {
    if (!getRoomCfg()) return;
    for (const auto& [slotID, slotCfg] : cfg->getSlotCfgs()) {
        slots.set(slotID, makeRef<SlotData>(mark, slotCfg, id, buildingID, buildingType));
    }
}

// Adds up in 64 bits, so large prices do not overflow on the way. A function that answers true or
// false makes this a count.
template <class Function> std::int64_t RoomData::sum(Function function) const {
    std::int64_t total = 0;
    for (const auto& [slotID, slot] : slots) total += function(*slot);
    return total;
}

bool RoomData::is(StoryBuildingType type, int building, int room) const {
    return buildingType == type && buildingID == building && id == room;
}

bool RoomData::isSameRoom(const RoomData* other) const { return other && other->is(buildingType, buildingID, id); }

bool RoomData::isMainFirstRoom() const {
    return is(StoryBuildingType::Main, StoryData::kMainFirstBuildingID, StoryData::kMainFirstRoomID);
}

bool RoomData::isMainSecondRoom() const {
    return is(StoryBuildingType::Main, StoryData::kMainFirstBuildingID, kMainSecondRoomID);
}

bool RoomData::isFirstSnowRoom() const {
    return is(StoryBuildingType::Snow, StoryData::kSnowFirstBuildingID, StoryData::kSnowFirstRoomID);
}

// Looked up on first use and then kept; a lookup that finds nothing is repeated on the next call.
// Other methods call this before they touch cfg directly, which may still be null until then.
RoomCfg* RoomData::getRoomCfg() const {
    if (!cfg) cfg = DataConfig::sharedInstance()->getRoomCfg(buildingType, buildingID, id);
    return cfg;
}

int RoomData::getUnlockLevel() const { return getRoomCfg() ? cfg->getUnlockLevel() : 0; }

RoomRewardCfg* RoomData::getRoomRewardCfg() const { return getRoomCfg() ? cfg->getRoomRewardCfg() : nullptr; }

float RoomData::getParticleDelay() const { return getRoomCfg() ? cfg->getParticleDelayTime() : 0; }

const ParticleItemCfgs& RoomData::getParticleItemCfgs() const {
    // Static, because the caller gets a reference that must outlive this call.
    static const ParticleItemCfgs kNone;
    return getRoomCfg() ? cfg->getParticleItemCfgs() : kNone;
}

std::string RoomData::getDesignFrameName(QNAssetPack* pack) const {
    std::string name = roomFolder(buildingID, id) + "/Design.webp";
    return pack ? pack->fullPathForFile(name) : name;
}

bool RoomData::hasPreStory() const { return getRoomCfg() && cfg->hasPreStory(); }

RoomBeginDisplayCfg* RoomData::getBeginDisplayCfg() const { return getRoomCfg() ? cfg->getBeginDisplayCfg() : nullptr; }

bool RoomData::shouldDisplayBeginStoryAnimation() const {
    // Once a slot other than the fixed one is built, the animation is no longer due, even if it
    // was never marked as completed.
    return isSnowRoom() && !beginStoryCompleted && getBeginDisplayCfg() && isAllOld();
}

DialogScene RoomData::getBeginDialogScene() const {
    return isSnowRoom() && getRoomCfg() ? cfg->getBeginDialogScene() : DialogScene::None;
}

DialogScene RoomData::getEndDialogScene() const {
    return isSnowRoom() && getRoomCfg() ? cfg->getEndDialogScene() : DialogScene::None;
}

bool RoomData::isSlotActived(int slotID) const {
    SlotData* slot = getSlot(slotID);
    return slot && slot->isActive();
}

bool RoomData::isSlotUnlocked(int slotID) const {
    SlotData* slot = getSlot(slotID);
    return slot && (slot->getSlotStatus() == SlotStatus::Unlocked || slot->isActive());
}

bool RoomData::isSlotNewSkin(int slotID) const {
    SlotData* slot = getSlot(slotID);
    return slot && slot->isSelectedNewSkin();
}

int RoomData::getLastSlotID() const {
    int last = 0;
    for (const auto& [slotID, slot] : slots) last = std::max(last, slotID);
    return last;
}

std::vector<SlotData*> RoomData::getAffordableSlots(int funds) const {
    std::vector<SlotData*> affordable;
    for (const auto& [slotID, slot] : slots) {
        // Each price is held against the full funds on its own: with 100 to spend, slots at 60 and
        // 70 are both listed, though they cannot both be paid for.
        if (slot->getSlotStatus() == SlotStatus::Unlocked && slot->getPrice() <= funds) affordable.push_back(slot);
    }
    return affordable;
}

std::vector<int> RoomData::getActiveButUncompleteSlots() const {
    std::vector<int> ids;
    for (const auto& [slotID, slot] : slots) {
        if (slot->isActive() && slot->getRealSelectSkinID() == SkinCfg::kOldSkinID) ids.push_back(slotID);
    }
    return ids;
}

bool RoomData::isAllOld() const {
    // The fixed slot is left out, so a room where it alone is active still counts as untouched.
    return sum([](const SlotData& slot) { return slot.getID() != SlotData::kFixedSlotID && slot.isActive(); }) == 0;
}

void RoomData::activeSlot(int slotID) {
    if (SlotData* slot = getSlot(slotID)) slot->active();
    updateAllUnlockSlotStatus();
}

// A slot is unlocked when none of its predecessors is still to be built: one that names 2 and 3
// waits until both are active. A slot without predecessors passes at once, and an ID that the room
// has no slot for holds nothing up. Slots that are already built go through unlock again on every
// pass.
void RoomData::updateAllUnlockSlotStatus() {
    auto isStillToBuild = [this](int slotID) { return getSlot(slotID) && !isSlotActived(slotID); };
    for (const auto& [slotID, slot] : slots) {
        if (std::ranges::none_of(slot->getPreIDs(), isStillToBuild)) slot->unlock();
    }
}

// Goes by the skin really selected. A step that names the slot itself is skipped, and so is one
// for a slot that the room does not have.
void RoomData::checkExtraStepWhenSelectSkin(const SlotData* slot) {
    SkinDataQN* skin = slot ? slot->getSkinData(slot->getRealSelectSkinID()) : nullptr;
    if (!skin || !skin->getSkinInvocationCfg()) return;
    for (ExtraStepCfg* step : skin->getSkinInvocationCfg()->getExtraStepCfgs()) {
        SlotData* other = getSlot(step->getSlotID());
        if (other && step->getSlotID() != slot->getID()) other->selectSkinReal(step->getSkinID());
    }
}

// Weighs slots by price: with slots at 100 and 300, of which only the second is built and has a
// skin, the result is 75. A built slot still on the old skin adds nothing. Without any price to
// divide by the answer is 0, so a room without slots is not complete.
float RoomData::percentWith(int (SlotData::*skinID)() const) const {
    std::int64_t total = sum([](const SlotData& slot) { return slot.getPrice(); });
    std::int64_t built = sum([skinID](const SlotData& slot) {
        return slot.isActive() && (slot.*skinID)() != SkinCfg::kOldSkinID ? slot.getPrice() : 0;
    });
    return total == 0 ? 0 : static_cast<float>(built) / static_cast<float>(total) * 100;
}

bool RoomData::isComplete() const { return isFull(getCompletePercent()); }

bool RoomData::isCompleteReal() const { return isFull(getCompletePercentReal()); }

// Counts slots regardless of price and leaves the constant ones out, so this can differ from the
// percentage, which includes them by their price.
int RoomData::getCompleteSlotCount() const {
    return static_cast<int>(sum([](const SlotData& slot) {
        return !slot.isConstantSlot() && slot.isActive() && slot.getSelectSkinID() != SkinCfg::kOldSkinID;
    }));
}

int RoomData::getTotalSlotCount() const {
    return static_cast<int>(sum([](const SlotData& slot) { return !slot.isConstantSlot(); }));
}

std::string RoomData::getCompletePrecentString() const {
    return std::to_string(getCompleteSlotCount()) + "-" + std::to_string(getTotalSlotCount());
}

// Only slots still to be built cost anything here. The result can be 0 while the room is
// incomplete, when a built slot is still on the old skin.
int RoomData::getTotalRemainPrice() const {
    return static_cast<int>(sum([](const SlotData& slot) { return slot.isActive() ? 0 : slot.getPrice(); }));
}

void RoomData::addSlotLockActioInfo(int slotID, int timingSlotID, int itemID, StorySpriteAction action) {
    // The first entry for a slot and item stays; a second one is ignored, even with another timing
    // slot or action.
    if (getLockActionInfo(slotID, itemID)) return;
    lockActions.append(makeRef<SlotLockActionInfo>(slotID, timingSlotID, itemID, action));
}

SlotLockActionInfo* RoomData::getLockActionInfo(int slotID, int itemID) const {
    for (SlotLockActionInfo* info : lockActions) {
        if (info->getSlotID() == slotID && info->getItemID() == itemID) return info;
    }
    return nullptr;
}

RefVector<SlotLockActionInfo> RoomData::getLockActionByTimingSlotID(int timingSlotID) const {
    // A list of its own, so the caller can complete these actions while going through it.
    RefVector<SlotLockActionInfo> waiting;
    for (SlotLockActionInfo* info : lockActions) {
        if (info->getTimingSlotID() == timingSlotID) waiting.append(info);
    }
    return waiting;
}

void RoomData::completeSlotLockAction(int slotID, int itemID) { lockActions.remove(getLockActionInfo(slotID, itemID)); }

bool RoomData::isEmpty() const {
    return !unlocked && sum([](const SlotData& slot) { return !slot.isEmpty(); }) == 0;
}

void RoomData::reset() {
    unlocked = claimed = preStoryCompleted = beginStoryCompleted = false;
    for (const auto& [slotID, slot] : slots) slot->reset();
    // The flags were set directly, without change, so the room has to be marked here.
    dataChanged();
}

void RoomData::describe(SavedFields& fields) {
    // A copy, so that reading cannot alter the ID by which the constructor has already created the
    // slots.
    int savedID = id;
    fields.always(kCoderKeyRoomID, savedID);
    fields.field("2", unlocked);
    describeEntries(fields, "3", slots, SlotData::kCoderKeySlotID,
                    [](const SlotData& slot) { return !slot.isEmpty(); });
    fields.field("4", claimed);
    fields.field("5", preStoryCompleted);
    fields.field("6", beginStoryCompleted);
    fields.field("7", beginDialogCompleted);
    fields.field("8", endDialogCompleted);
}
