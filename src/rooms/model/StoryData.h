#pragma once

#include "data/saves/SavedData.h"
#include "engine/base/RefMap.h"
#include "rooms/model/DialogScene.h"
#include "rooms/model/StoryBuildingType.h"

class BuildingData;
class RoomData;
class StoryBuilding;
class StoryDialog;

// Where the player stands in the story: the room that the home screen shows and, for each kind of building, the latest
// room unlocked. What does not exist is answered with null, 0 or false.
class StoryData : public SavedData {
public:
    static constexpr int kMainFirstBuildingID = 1;
    static constexpr int kMainFirstRoomID = 1;
    static constexpr int kSnowFirstBuildingID = 101;
    static constexpr int kSnowFirstRoomID = 1;

    explicit StoryData(quarn2d::QNCodingMark* mark);
    ~StoryData() override;

    StoryBuilding* getStoryBuilding(StoryBuildingType type) const;
    const RefMap<StoryBuildingType, StoryBuilding>& getStoryBuildings() const { return storyBuildings; }
    BuildingData* getBuildingData(StoryBuildingType type, int buildingID) const;
    RoomData* getRoomData(StoryBuildingType type, int buildingID, int roomID) const;

    // The order of the story, from one building into the next.
    RoomData* getFirstRoomData(StoryBuildingType type) const;
    RoomData* getFirstMainRoomData() const { return getFirstRoomData(StoryBuildingType::Main); }
    RoomData* getFirstSnowRoomData() const { return getFirstRoomData(StoryBuildingType::Snow); }
    bool isFirstSnowRoom(int buildingID, int roomID) const;
    RoomData* getNextRoom(const RoomData* room) const;
    RoomData* getNextRoom(StoryBuildingType type, int buildingID, int roomID) const;
    RoomData* getPreviousRoom(const RoomData* room) const;
    RoomData* getPreviousRoom(StoryBuildingType type, int buildingID, int roomID) const;

    // After a new start this is the latest unlocked room of the kind that was shown last.
    RoomData* getCurrentRoomData();
    void setCurrentRoomData(const RoomData* room);
    StoryBuildingType getCurrentBuildingType() const { return currentType; }
    int getCurrentBuildingID() const { return current.building; }
    int getCurrentRoomID() const { return current.room; }

    RoomData* getUnlockedRoomData(StoryBuildingType type) const;
    int getUnlockedBuildingID(StoryBuildingType type) const { return unlockedPlace(type).building; }
    int getUnlockedRoomID(StoryBuildingType type) const { return unlockedPlace(type).room; }
    int getUnlockedMainBuildingID() const { return unlockedMain.building; }
    int getUnlockedMainRoomID() const { return unlockedMain.room; }
    int getUnlockedSnowBuildingID() const { return unlockedSnow.building; }
    int getUnlockedSnowRoomID() const { return unlockedSnow.room; }
    bool isCurrentUnlockedBuilding(StoryBuildingType type, int buildingID) const;
    bool isCurrentUnlockedRoom(StoryBuildingType type, int buildingID, int roomID) const;
    bool isBeforeUnlockeBuilding(StoryBuildingType type, int buildingID) const;
    bool isBeforeUnlockedRoom(StoryBuildingType type, int buildingID, int roomID) const;
    // The latest one unlocked, or one before it.
    bool isBuildingUnlocked(const BuildingData* building) const;
    bool isRoomUnlocked(const RoomData* room) const;

    // The room after the latest one unlocked.
    RoomData* getMainNextRoomData() const;
    RoomData* getSnowNextRoomData() const;
    bool canUnlockNextMainRoom() const;
    bool canUnlockNextSnowRoom() const;
    bool isNewRoomToUnlock(const RoomData* room) const;
    // The story never moves backwards.
    void unlockRoom(RoomData* room);

    StoryDialog* getStoryDialogData(DialogScene scene);

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    struct Place {
        int building = 0;
        int room = 0;
    };

    Place unlockedPlace(StoryBuildingType type) const;
    // As configured, and the fallback's where it is not.
    Place firstPlace(StoryBuildingType type, Place fallback) const;

    RefMap<StoryBuildingType, StoryBuilding> storyBuildings;
    RefMap<DialogScene, StoryDialog> dialogs;
    StoryBuildingType currentType = StoryBuildingType::Main;
    Place current;
    Place unlockedMain;
    Place unlockedSnow;
};
