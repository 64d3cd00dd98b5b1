#include "rooms/model/StoryBuilding.h"

#include "data/config/DataConfig.h"

BuildingData* StoryBuilding::getBuildingData(int buildingID) {
    if (!buildings.contains(buildingID) && cfg->isContainsBuilding(buildingID)) {
        BuildingCfg* buildingCfg = DataConfig::sharedInstance()->getBuildingCfg(getType(), buildingID);
        if (buildingCfg) buildings.set(buildingID, makeRef<BuildingData>(buildingCfg));
    }
    return buildings.get(buildingID);
}

const RefMap<int, BuildingData>& StoryBuilding::getAllBuildings() {
    generateAllBuildingData();
    return buildings;
}

void StoryBuilding::generateAllBuildingData() {
    for (int buildingID : cfg->getAllBuildingID()) getBuildingData(buildingID);
}
