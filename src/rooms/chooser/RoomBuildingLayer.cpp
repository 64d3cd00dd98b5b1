/*
 * Builds a column of buildings for the main type, while other types get the background alone. The
 * items map and selectedID hold the state of the list: the map finds an item by its building's ID,
 * and selectedID says which one is lit. A tap goes through buildingAction, which moves the light
 * first and then tells the listener. A caller that uses selectBuilding moves the light in silence.
 */
#include "rooms/chooser/RoomBuildingLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "rooms/chooser/BuildingItem.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryBuilding.h"
#include "rooms/model/StoryData.h"
#include "ui/util/ScrollMenu.h"
#include "ui/words/Words.h"

using quarn2d::QNResolutionManager;
using quarn2d::QNScrollLayer;

namespace {

constexpr float kPictureHeight = 1620;
// Beyond the list's right edge.
constexpr float kPanelOverhang = 42;
constexpr float kItemStep = 390;
// How far the items may move into the room beside a notch.
constexpr float kMostNotchShift = 32;

}

bool RoomBuildingLayer::init(StoryBuildingType type) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    setContentSize(fitted(Size(kWidth * DeviceUtil::getAlertScaleForPad(), layoutWindow().height)));
    addBackground();
    if (type == StoryBuildingType::Main) addItems();
    return true;
}

// The frame hangs from the right: it starts 42 beyond the list's right edge, runs across the
// list's 364 and goes on over the safe edge at the left. Lengths measured in the window are
// divided by the scale here because the frame is scaled up again when it is put.
void RoomBuildingLayer::addBackground() {
    const float scale = DeviceUtil::getAlertScaleForPad();
    const Size size(unfitted(QNResolutionManager::getSafeLeftEdge()) / scale + kWidth + kPanelOverhang,
                    layoutWindow().height / scale);
    put(this, stretchedFrame("RoomSelectAlert/BuildingBG.png", {0, 0, 2, kPictureHeight}, size),
        {kPanelOverhang * scale, 0}, {.from = At::Right, .anchor = At::Right, .scale = scale});
}

void RoomBuildingLayer::addItems() {
    const StoryData* story = DataManager::currentUser()->getStoryData();
    const RoomData* latest = story->getUnlockedRoomData(StoryBuildingType::Main);
    // The list opens on the building of the latest unlocked room, or on the first main building
    // while there is no such room.
    selectedID = latest ? latest->getBuildingID() : StoryData::kMainFirstBuildingID;

    std::vector<BuildingItem*> column;
    const auto add = [&](BuildingData* building) {
        BuildingItem* item = BuildingItem::create(
            building, [this](MenuItem* sender) { buildingAction(static_cast<BuildingItem*>(sender)); });
        item->setSelected(building && building->getID() == selectedID);
        return column.emplace_back(item);
    };
    if (StoryBuilding* buildings = story->getStoryBuilding(StoryBuildingType::Main)) {
        for (int id : buildings->getStoryBuildingCfg()->getAllBuildingID()) {
            // An ID without building data gets no item, and so no gap in the column.
            if (BuildingData* building = buildings->getBuildingData(id)) items[id] = add(building);
        }
    }
    // The item for those to come goes last and stays out of the map, so no ID finds it and
    // selectBuilding never lights it. It also keeps the column from being empty.
    add(nullptr);
    putColumn(column);
}

void RoomBuildingLayer::putColumn(const std::vector<BuildingItem*>& column) {
    const Size& view = getContentSize();
    const float step = fitted(kItemStep);
    const float height = step * static_cast<float>(column.size());
    QNScrollLayer* scroll = QNScrollLayer::create(view, {view.width, std::max(view.height, height)});
    scroll->setDirection(QNScrollLayer::Direction::Vertical);
    scroll->setBounce(QNScrollLayer::Bounce::None);
    scroll->setClipToBounds(false);
    scroll->setAnchorPoint(At::BottomLeft);
    scroll->setPosition(-std::min(fitted(kMostNotchShift), QNResolutionManager::getSafeLeftEdge() / 2), 0);
    addChild(scroll);
    Menu* menu = ScrollMenu::create();
    scroll->addChild(menu);

    // A column shorter than the view is spread about its middle. Three items with a step of 390 in
    // a view of 1620 stand at 1200, 810 and 420.
    float y = view.height > height ? (view.height + height - step) / 2 : height - step;
    for (BuildingItem* item : column) {
        item->setScale(DeviceUtil::getAlertScaleForPad());
        item->setPosition(view.width / 2, y);
        menu->addChild(item);
        y -= step;
    }
}

BuildingItem* RoomBuildingLayer::getBuildingItem(int buildingID) const {
    const auto found = items.find(buildingID);
    return found == items.end() ? nullptr : found->second;
}

// Each item is set anew, which puts out the old light as well. selectedID takes over only an ID
// that the map knows.
void RoomBuildingLayer::selectBuilding(int buildingID) {
    if (buildingID == selectedID) return;
    for (const auto& [id, item] : items) item->setSelected(id == buildingID);
    if (items.contains(buildingID)) selectedID = buildingID;
}

// A tap on the chosen building makes its sound and ends there. For another one the selection has
// moved before the listener is told, so it can already ask for the new selected item. The item of
// those to come leaves the selection alone, and the listener knows it by its null building data.
void RoomBuildingLayer::buildingAction(BuildingItem* item) {
    playButtonSound();
    if (const BuildingData* building = item->getBuildingData()) {
        if (building->getID() == selectedID) return;
        selectBuilding(building->getID());
    }
    tell(buildingCallback, item);
}
