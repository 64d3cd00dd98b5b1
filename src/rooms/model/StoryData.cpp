/*
 * Follows the player through the rooms of the main and snow buildings. For each kind it keeps a
 * marker at the latest unlocked room, and everything before that marker in the configured order
 * counts as unlocked. Walking to the next or previous room crosses from one building into its
 * neighbour, and the checks for unlocking combine that walk with the state of the latest room. The
 * room on screen is kept apart from the markers: only its kind is saved, and its place is taken
 * from the marker after a read.
 */
#include "rooms/model/StoryData.h"

#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryBuilding.h"
#include "rooms/model/StoryDialog.h"

using namespace quarn2d;
using enum StoryBuildingType;

namespace {
// `None` has no marker of its own, so the queries below use this to turn it away before they
// compare places.
bool hasStory(StoryBuildingType type) { return type == Main || type == Snow; }

bool hasReachedLevelOf(const RoomData* room) {
    return DataManager::currentUser()->getUnlockedLevelID() >= room->getUnlockLevel();
}
}

StoryData::StoryData(QNCodingMark* mark) : SavedData(mark) {
    for (const auto& [type, cfg] : DataConfig::sharedInstance()->getStoryBuildingConfigMap()) {
        // The map must be filled before the places below are set, because `firstPlace` looks the
        // buildings up in it.
        storyBuildings.set(type, makeRef<StoryBuilding>(cfg));
    }
    current = unlockedMain = firstPlace(Main, {kMainFirstBuildingID, kMainFirstRoomID});
    unlockedSnow = firstPlace(Snow, {kSnowFirstBuildingID, kSnowFirstRoomID});
}

StoryData::~StoryData() = default;

// The two halves fall back separately. If the first building is configured as 5 but has no data,
// the result is building 5 with the fallback's room; only a missing kind yields the whole
// fallback.
StoryData::Place StoryData::firstPlace(StoryBuildingType type, Place fallback) const {
    StoryBuilding* buildings = getStoryBuilding(type);
    if (!buildings) return fallback;
    int buildingID = buildings->getStoryBuildingCfg()->getFirstBuildingID();
    BuildingData* building = buildings->getBuildingData(buildingID);
    return {buildingID, building ? building->getFirstRoomID() : fallback.room};
}

// A kind without a story gets building 0 and room 0.
StoryData::Place StoryData::unlockedPlace(StoryBuildingType type) const {
    return type == Main ? unlockedMain : type == Snow ? unlockedSnow : Place{};
}

StoryBuilding* StoryData::getStoryBuilding(StoryBuildingType type) const { return storyBuildings.get(type); }

BuildingData* StoryData::getBuildingData(StoryBuildingType type, int buildingID) const {
    StoryBuilding* buildings = getStoryBuilding(type);
    return buildings ? buildings->getBuildingData(buildingID) : nullptr;
}

RoomData* StoryData::getRoomData(StoryBuildingType type, int buildingID, int roomID) const {
    BuildingData* building = getBuildingData(type, buildingID);
    return building ? building->getRoomData(roomID) : nullptr;
}

RoomData* StoryData::getFirstRoomData(StoryBuildingType type) const {
    StoryBuilding* buildings = getStoryBuilding(type);
    if (!buildings) return nullptr;
    BuildingData* building = buildings->getBuildingData(buildings->getStoryBuildingCfg()->getFirstBuildingID());
    // When the configured first building is missing or has no first room, the fixed first place of
    // the kind is tried, and that may still be null.
    if (RoomData* room = building ? building->getFirstRoom() : nullptr) return room;
    if (type == Main) return getRoomData(Main, kMainFirstBuildingID, kMainFirstRoomID);
    return type == Snow ? getRoomData(Snow, kSnowFirstBuildingID, kSnowFirstRoomID) : nullptr;
}

bool StoryData::isFirstSnowRoom(int buildingID, int roomID) const {
    Place first = firstPlace(Snow, {kSnowFirstBuildingID, kSnowFirstRoomID});
    // The fixed first building is accepted even when it has no data, since `firstPlace` can answer
    // with it in that case too.
    bool isKnown = getBuildingData(Snow, buildingID) || buildingID == kSnowFirstBuildingID;
    return isKnown && buildingID == first.building && roomID == first.room;
}

RoomData* StoryData::getNextRoom(const RoomData* room) const {
    return room ? getNextRoom(room->getBuildingType(), room->getBuildingID(), room->getID()) : nullptr;
}

// Inside a building the configured room order decides. From the last room the walk goes on to the
// first room of the next building, and it ends with null when there is none.
RoomData* StoryData::getNextRoom(StoryBuildingType type, int buildingID, int roomID) const {
    BuildingData* building = hasStory(type) ? getBuildingData(type, buildingID) : nullptr;
    if (!building) return nullptr;
    if (!building->isLastRoomID(roomID)) return building->getRoomData(building->getNextRoomID(roomID));

    // The kind is known to exist here, because `building` was found through it. An ID of 0 stands
    // for no further building.
    int nextID = getStoryBuilding(type)->getStoryBuildingCfg()->getNextBuildingID(buildingID);
    BuildingData* next = nextID ? getBuildingData(type, nextID) : nullptr;
    return next ? next->getFirstRoom() : nullptr;
}

RoomData* StoryData::getPreviousRoom(const RoomData* room) const {
    return room ? getPreviousRoom(room->getBuildingType(), room->getBuildingID(), room->getID()) : nullptr;
}

// The mirror of `getNextRoom`: from the first room of a building it steps to the last room of the
// building before.
RoomData* StoryData::getPreviousRoom(StoryBuildingType type, int buildingID, int roomID) const {
    BuildingData* building = hasStory(type) ? getBuildingData(type, buildingID) : nullptr;
    if (!building) return nullptr;
    if (!building->isFirstRoomID(roomID)) return building->getRoomData(building->getPreviousRoomID(roomID));

    int previousID = getStoryBuilding(type)->getStoryBuildingCfg()->getPreviousBuildingID(buildingID);
    BuildingData* previous = previousID ? getBuildingData(type, previousID) : nullptr;
    return previous ? previous->getLastRoom() : nullptr;
}

RoomData* StoryData::getCurrentRoomData() {
    // The shown place is used as long as its room exists; otherwise the steps below move it to the
    // latest unlocked room.
    if (RoomData* room = getRoomData(currentType, current.building, current.room)) return room;
    // The kind has to be settled first, because `unlockedPlace` would give 0 and 0 for one without
    // a story.
    if (!hasStory(currentType)) change(currentType, Main);
    current = unlockedPlace(currentType);
    return getRoomData(currentType, current.building, current.room);
}

void StoryData::setCurrentRoomData(const RoomData* room) {
    if (!room) return;
    // The place is not among the saved fields, so it is assigned directly and only the kind goes
    // through `change`.
    current = {room->getBuildingID(), room->getID()};
    change(currentType, room->getBuildingType());
}

RoomData* StoryData::getUnlockedRoomData(StoryBuildingType type) const {
    return hasStory(type) ? getRoomData(type, getUnlockedBuildingID(type), getUnlockedRoomID(type)) : nullptr;
}

bool StoryData::isCurrentUnlockedBuilding(StoryBuildingType type, int buildingID) const {
    return hasStory(type) && buildingID == getUnlockedBuildingID(type);
}

bool StoryData::isCurrentUnlockedRoom(StoryBuildingType type, int buildingID, int roomID) const {
    return isCurrentUnlockedBuilding(type, buildingID) && roomID == getUnlockedRoomID(type);
}

// Asks for buildings strictly before the marker's; the marker's own building is answered by
// `isCurrentUnlockedBuilding`.
bool StoryData::isBeforeUnlockeBuilding(StoryBuildingType type, int buildingID) const {
    StoryBuilding* buildings = hasStory(type) ? getStoryBuilding(type) : nullptr;
    return buildings && buildings->getStoryBuildingCfg()->isBuildingBefore(buildingID, getUnlockedBuildingID(type));
}

bool StoryData::isBeforeUnlockedRoom(StoryBuildingType type, int buildingID, int roomID) const {
    // Room IDs are compared only within the marker's building. With the marker at building 2, room
    // 3, every room ID given for an earlier building passes, and for a later building none does.
    if (!isCurrentUnlockedBuilding(type, buildingID)) return isBeforeUnlockeBuilding(type, buildingID);
    BuildingData* building = getBuildingData(type, buildingID);
    return building && building->getBuildingCfg()->isRoomBefore(roomID, getUnlockedRoomID(type));
}

bool StoryData::isBuildingUnlocked(const BuildingData* building) const {
    return building && (isCurrentUnlockedBuilding(building->getType(), building->getID()) ||
                        isBeforeUnlockeBuilding(building->getType(), building->getID()));
}

bool StoryData::isRoomUnlocked(const RoomData* room) const {
    // The marker's room is not before itself, so both tests are needed to include it.
    return room && (isCurrentUnlockedRoom(room->getBuildingType(), room->getBuildingID(), room->getID()) ||
                    isBeforeUnlockedRoom(room->getBuildingType(), room->getBuildingID(), room->getID()));
}

RoomData* StoryData::getMainNextRoomData() const { return getNextRoom(Main, unlockedMain.building, unlockedMain.room); }

RoomData* StoryData::getSnowNextRoomData() const { return getNextRoom(Snow, unlockedSnow.building, unlockedSnow.room); }

// Needs the latest main room complete and a room after it; at the end of the story the missing
// next room makes this false.
bool StoryData::canUnlockNextMainRoom() const {
    RoomData* latest = getUnlockedRoomData(Main);
    return latest && latest->isComplete() && getMainNextRoomData();
}

bool StoryData::canUnlockNextSnowRoom() const {
    RoomData* latest = getUnlockedRoomData(Snow);
    // Snow rooms ask for more than main rooms: the latest one must also be claimed, and the player
    // must have reached the unlock level of the next.
    RoomData* next = latest && latest->isComplete() && latest->isClaimed() ? getSnowNextRoomData() : nullptr;
    return next && hasReachedLevelOf(next);
}

// Tests one given room: it must directly follow the latest unlocked room of its kind, which must
// be complete. Snow adds the level condition, but the claim is not looked at here.
bool StoryData::isNewRoomToUnlock(const RoomData* room) const {
    RoomData* latest = room ? getUnlockedRoomData(room->getBuildingType()) : nullptr;
    if (!latest || !latest->isComplete()) return false;
    if (room->getBuildingType() == Snow && !hasReachedLevelOf(room)) return false;
    return room->isSameRoom(getNextRoom(latest));
}

void StoryData::unlockRoom(RoomData* room) {
    if (!room) return;
    // The room itself is unlocked in any case; only the marker depends on the test below.
    room->unlock();
    // With the marker at room 3, unlocking room 2 of the same building leaves it there, while room
    // 4 moves it on. Whether the step is allowed is not checked, so callers ask first.
    if (!hasStory(room->getBuildingType()) || isRoomUnlocked(room)) return;
    (room->getBuildingType() == Main ? unlockedMain : unlockedSnow) = {room->getBuildingID(), room->getID()};
    dataChanged();
}

StoryDialog* StoryData::getStoryDialogData(DialogScene scene) {
    // The dialogue is kept after its first use, so its reading progress lasts between calls until
    // it is reset.
    if (!dialogs.contains(scene)) {
        StoryDialogCfg* cfg = DataConfig::sharedInstance()->getStoryDialogConfig(scene);
        if (cfg) dialogs.set(scene, makeRef<StoryDialog>(cfg));
    }
    return dialogs.get(scene);
}

// The shown building and room are left out on purpose of the format: `didRead` derives them from
// the kind and its marker.
void StoryData::describe(SavedFields& fields) {
    fields.field("1", currentType, Main);
    fields.field("4", unlockedMain.building, kMainFirstBuildingID);
    fields.field("5", unlockedMain.room, kMainFirstRoomID);
    fields.field("6", unlockedSnow.building, kSnowFirstBuildingID);
    fields.field("7", unlockedSnow.room, kSnowFirstRoomID);
}

void StoryData::didRead() {
    // A kind without a story is left alone here; `getCurrentRoomData` replaces it with the main
    // one when its room is not found.
    if (hasStory(currentType)) current = unlockedPlace(currentType);
}
