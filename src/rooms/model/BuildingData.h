#pragma once

#include "engine/base/RefVector.h"
#include "rooms/model/config/BuildingCfg.h"

#include <set>

class RoomData;

// The rooms of one building. They are saved three to a file, and read when one of the three is first asked for.
class BuildingData : public Ref {
public:
    explicit BuildingData(BuildingCfg* cfg);
    ~BuildingData() override;

    int getID() const { return cfg->getID(); }
    StoryBuildingType getType() const { return cfg->getType(); }
    BuildingCfg* getBuildingCfg() const { return cfg; }
    bool isSameBuilding(const BuildingData* other) const;

    int getTotalRoomCount() const { return cfg->getTotalRoomCount(); }
    int getIndexOfRoomID(int roomID) const { return cfg->getIndexOfRoomID(roomID); }
    int getFirstRoomID() const { return cfg->getFirstRoomID(); }
    int getLastRoomID() const { return cfg->getLastRoomID(); }
    bool isFirstRoomID(int roomID) const { return roomID == getFirstRoomID(); }
    bool isLastRoomID(int roomID) const { return cfg->isLastRoomID(roomID); }
    int getNextRoomID(int roomID) const { return cfg->getNextRoomID(roomID); }
    int getPreviousRoomID(int roomID) const { return cfg->getPreviousRoomID(roomID); }

    // Null for a room that is neither saved nor configured.
    RoomData* getRoomData(int roomID);
    RoomData* getFirstRoom();
    RoomData* getLastRoom();
    // Rooms are completed in their order, so the last one tells.
    bool isAllRoomComplete();

    // Writes the room's file, when any room in it has changed.
    void save(const RoomData* room);
    // The files of all rooms that have changes left, such as those of a failed write. Tells whether that has worked.
    bool saveRooms();

private:
    void readFile(int fileID);
    bool saveFile(int fileID);
    RefVector<RoomData> roomsOfFile(int fileID);

    RefPtr<BuildingCfg> cfg;
    RefMap<int, RoomData> rooms;
    std::set<int> filesRead;
};
