#pragma once

#include "engine/scene/Node.h"
#include "rooms/model/StoryBuildingType.h"

#include <functional>
#include <map>

class BuildingItem;

// The list of the main buildings at the chooser's left edge. It scrolls when they do not fit.
class RoomBuildingLayer : public Node {
public:
    static constexpr float kWidth = 364;

    static RoomBuildingLayer* create(StoryBuildingType type) { return make<RoomBuildingLayer>(type); }
    using Node::init;
    bool init(StoryBuildingType type);

    // The player has chosen another building, or tapped the item of those to come.
    std::function<void(BuildingItem*)> buildingCallback;

    // Without the call-back.
    void selectBuilding(int buildingID);
    int getSelectedBuildingID() const { return selectedID; }
    // Null for a building that is not in the list.
    BuildingItem* getBuildingItem(int buildingID) const;
    BuildingItem* getSelectedBuildingItem() const { return getBuildingItem(selectedID); }

private:
    void addBackground();
    void addItems();
    void putColumn(const std::vector<BuildingItem*>& column);
    void buildingAction(BuildingItem* item);

    int selectedID = 1;
    std::map<int, BuildingItem*> items;
};
