#pragma once

#include "rooms/model/BuildingData.h"
#include "rooms/model/config/StoryBuildingCfg.h"

// The buildings of one kind, each made when it is first asked for.
class StoryBuilding : public Ref {
public:
    explicit StoryBuilding(StoryBuildingCfg* cfg) : cfg(cfg) {}

    StoryBuildingCfg* getStoryBuildingCfg() const { return cfg; }
    StoryBuildingType getType() const { return cfg->getType(); }

    // Null for a building of another kind, or one without a configuration.
    BuildingData* getBuildingData(int buildingID);
    const RefMap<int, BuildingData>& getAllBuildings();
    void generateAllBuildingData();
    bool saveRooms();

private:
    RefPtr<StoryBuildingCfg> cfg;
    RefMap<int, BuildingData> buildings;
};
