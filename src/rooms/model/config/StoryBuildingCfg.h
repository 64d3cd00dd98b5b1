/*
 * Answers questions about the order of the buildings of one kind by passing them on to a
 * StoryOrder, which is filled once from the record.
 */
#pragma once

#include "data/config/ConfigRecord.h"
#include "rooms/model/StoryBuildingType.h"
#include "rooms/model/config/StoryOrder.h"

// The buildings of one kind, in the order of the story. Id 0 and index −1 stand for none.
class StoryBuildingCfg : public Ref {
public:
    explicit StoryBuildingCfg(ConfigRecord record);

    StoryBuildingType getType() const { return type; }
    const std::vector<int>& getAllBuildingID() const { return buildings.all(); }
    int getBuildingNum() const { return buildings.count(); }

    int getFirstBuildingID() const { return buildings.first(); }
    int getLastBuildingID() const { return buildings.last(); }
    // Without buildings the last id is 0, so 0 itself then passes this test.
    bool isLastBuildingID(int id) const { return id == buildings.last(); }
    // Neighbours go by place in the list, not by number: with 3, 1, 2 the id after 1 is 2, and the
    // one before 3 is 0.
    int getNextBuildingID(int id) const { return buildings.after(id); }
    int getPreviousBuildingID(int id) const { return buildings.before(id); }
    int getIndexOfBuildingID(int id) const { return buildings.indexOf(id); }
    bool isContainsBuilding(int id) const { return buildings.contains(id); }
    bool isBuildingBefore(int id, int other) const { return buildings.comesBefore(id, other); }

private:
    StoryBuildingType type;
    StoryOrder buildings;
};
