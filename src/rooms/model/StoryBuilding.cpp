/*
 * Makes the buildings of one kind on demand and keeps them, so that repeated requests share one
 * `BuildingData`.
 */
#include "rooms/model/StoryBuilding.h"

#include "data/config/DataConfig.h"

BuildingData* StoryBuilding::getBuildingData(int buildingID) {
    if (!buildings.contains(buildingID) && cfg->isContainsBuilding(buildingID)) {
        BuildingCfg* buildingCfg = DataConfig::sharedInstance()->getBuildingCfg(getType(), buildingID);
        // Without a configuration nothing is stored, so the lookup below answers null and a later
        // call tries again.
        if (buildingCfg) buildings.set(buildingID, makeRef<BuildingData>(buildingCfg));
    }
    return buildings.get(buildingID);
}

const RefMap<int, BuildingData>& StoryBuilding::getAllBuildings() {
    generateAllBuildingData();
    return buildings;
}

bool StoryBuilding::saveRooms() {
    bool saved = true;
    // The call stands before `&& saved` so that one failure does not keep the later buildings from
    // being saved.
    for (const auto& [id, building] : buildings) saved = building->saveRooms() && saved;
    return saved;
}

void StoryBuilding::generateAllBuildingData() {
    for (int buildingID : cfg->getAllBuildingID()) getBuildingData(buildingID);
}
