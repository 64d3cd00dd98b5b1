/*
 * Takes the kind and the ordered building ids from one record.
 */
#include "rooms/model/config/StoryBuildingCfg.h"

StoryBuildingCfg::StoryBuildingCfg(ConfigRecord record)
    : type(record.kind<StoryBuildingType>("Type")), buildings(record.integers("BuildingIDs")) {}
