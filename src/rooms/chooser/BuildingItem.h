#pragma once

#include "engine/controls/MenuItem.h"

class BuildingData;

// A building in the chooser's list: its icon and name, a light while it is chosen and a lock until it is reached.
// Without a building it stands for those still to come.
class BuildingItem : public MenuItem {
public:
    static BuildingItem* create(BuildingData* building, const Callback& pressed) {
        return make<BuildingItem>(building, pressed);
    }
    BuildingItem();
    ~BuildingItem() override;
    using MenuItem::init;
    bool init(BuildingData* building, const Callback& pressed);

    BuildingData* getBuildingData() const { return buildingData; }
    void setSelected(bool value);

private:
    void addName();
    bool isLocked() const;

    RefPtr<BuildingData> buildingData;
    Node* lightBehind = nullptr;
    Node* lightInFront = nullptr;
};
