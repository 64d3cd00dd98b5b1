#pragma once

#include "data/config/ConfigRecord.h"
#include "rooms/model/StoryBuildingType.h"
#include "rooms/model/config/StoryOrder.h"

class RoomCfg;

// The rooms of one building, in the order of the story; id 0 and index −1 stand for none. A room is read when it is
// first asked for, together with the others of its pack.
class BuildingCfg : public Ref {
public:
    static constexpr const char* kCfgKeyBuildingID = "ID";

    BuildingCfg(StoryBuildingType type, int buildingID, ConfigRecord record);
    ~BuildingCfg() override;

    StoryBuildingType getType() const { return type; }
    int getID() const { return id; }

    const std::vector<int>& getAllRoomID() const { return rooms.all(); }
    int getTotalRoomCount() const { return rooms.count(); }
    int getMinRoomID() const;
    int getMaxRoomID() const;
    int getFirstRoomID() const { return rooms.first(); }
    int getLastRoomID() const { return rooms.last(); }
    bool isLastRoomID(int roomID) const { return roomID == rooms.last(); }
    int getNextRoomID(int roomID) const { return rooms.after(roomID); }
    int getPreviousRoomID(int roomID) const { return rooms.before(roomID); }
    int getIndexOfRoomID(int roomID) const { return rooms.indexOf(roomID); }
    int getRoomIDAtIndex(int index) const { return rooms.at(index, -1); }
    bool isContainsRoom(int roomID) const { return rooms.contains(roomID); }
    bool isRoomBefore(int roomID, int other) const { return rooms.comesBefore(roomID, other); }

    // Null for a room that the building or its pack lacks. `fromSingleFile` tries the room's development file first.
    RoomCfg* getRoomCfg(int roomID, bool fromSingleFile);
    quarn2d::QNDictionary* parseRoomDicFromSingleFile(int roomID) const;

private:
    RoomCfg* parseRoomFromPackageFile(int roomID);
    RoomCfg* parseRoomFromSingleFile(int roomID);

    StoryBuildingType type;
    int id;
    StoryOrder rooms;
    RefMap<int, RoomCfg> roomCfgs;
};
